namespace Lampway;

/// <summary>A map where the player can still win stars of a certain kind, with its name and the stars already won.</summary>
public class StarMapUI : Component
{
    public Text mapName = null!;

    /// <summary>The pictures for won stars, each on top of an empty place.</summary>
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

    /// <summary>Called when the map is clicked. The world map then closes this screen and normally opens the choice of heroes.</summary>
    public void OnClickMap() => this.PostEvent(EventID.SelectMapWorldmap, new WorldmapSelectMapData(_battle.MapId, _battle.GameMode, _battle.DifficultyType));
}
