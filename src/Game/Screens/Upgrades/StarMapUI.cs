namespace Lampway;

/// <summary>A map on which stars of some kind are still to be won: its name, and how many of them the player has.</summary>
public class StarMapUI : Component
{
    public Text mapName = null!;

    /// <summary>Each covers the socket that it has filled.</summary>
    public List<Image> stars = [];

    MapPlayData _battle = null!;

    public void SetData(MapPlayData battle, Picture star)
    {
        _battle = battle;
        mapName.key = LocalizeKey.MAP_NAME + battle.MapId;
        var won = BaseUser.Instance.InfoData.GetMap(battle.MapId)!.StarsOf(battle.DifficultyType);
        foreach (var (place, it) in stars.Index())
        {
            it.Node.Active = place < won;
            it.picture = star;
        }
    }

    /// <summary>The world map closes this screen, and lets him choose his heroes.</summary>
    public void OnClickMap() => this.PostEvent(EventID.SelectMapWorldmap, new WorldmapSelectMapData(_battle.MapId, _battle.GameMode, _battle.DifficultyType));
}
