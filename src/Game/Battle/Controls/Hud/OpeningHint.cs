namespace Lampway;

/// <summary>
/// Tells a player who hasn't won any map how to start a battle: build a tower, if there is enough gold, and call the first wave.
/// Hidden while the ring or a popup is open.
/// </summary>
public class OpeningHint : BattleHint
{
    public Node build = null!;

    int _cheapest;

    /// <summary>Hides the hint if the player has already won a map, and in the prologue, where the tutorial explains all this.</summary>
    public override void Started()
    {
        Node.Active = !StartGameData.IsStory && !BaseUser.Instance.InfoData.Maps.Exists(map => map.Id > 0 && map.Star > 0);
        if (Node.Active)
            _cheapest = LowestPrice;
    }

    public override void Step()
    {
        enabled = GameData.Instance.CurrentWave == 0;
        build.Active = GameData.Instance.Gold >= _cheapest;
        Show(enabled && !TowerOption.Instance.IsOpen && SceneManager.Instance.GetCurrentScreen() == SceneNameConstants.GAME_PLAY);
    }
}
