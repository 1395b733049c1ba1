namespace Lampway;

/// <summary>
/// Tells a player who hasn't won any map but the prologue's how to start a battle: build a tower, if there is enough gold, and call the first wave.
/// Hidden in the prologue, and while a popup or the ring of buttons around a build spot is open.
/// </summary>
public class OpeningHint : BattleHint
{
    public Node build = null!;

    int _cheapest;

    /// <summary>Hides the hint if the player has won a map after the prologue, and in the prologue, where the tutorial explains all this.</summary>
    public override void Started()
    {
        Node.Active = !StartGameData.IsStory && !BaseUser.Instance.InfoData.Maps.Exists(map => map.Id > 0 && map.Star > 0);
        if (Node.Active)
            _cheapest = LowestPrice;
    }

    public override void Step()
    {
        enabled = GameData.Instance.CurrentWave == 0;
        build.Active = GameData.Instance.Gold >= (TowerSpawner.Instance.TowersActive.Count == 0 ? _cheapest : Plenty);
        Show(enabled && !TowerOption.Instance.IsOpen && SceneManager.Instance.GetCurrentScreen() == SceneNameConstants.GAME_PLAY);
    }
}
