namespace Lampway;

/// <summary>
/// Tells a player who has won no map yet how a battle begins, until it has: to build while he can pay for it, and to call.
/// It makes room for the ring's card, and for whatever is announced.
/// </summary>
public class OpeningHint : BattleHint
{
    public Node build = null!;

    int _cheapest;

    /// <summary>The prologue doesn't count: there the guide says it.</summary>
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
