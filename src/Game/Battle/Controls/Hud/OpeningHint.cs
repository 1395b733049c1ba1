namespace Lampway;

/// <summary>Tells a player who has won no map yet how a battle begins, until it has. It makes room for the ring's card.</summary>
public class OpeningHint : Component
{
    const float FadeSeconds = .2f;

    public Group fader = null!;

    bool _isShown = true;

    /// <summary>The prologue doesn't count: there the guide says it.</summary>
    public override void Started() => Node.Active = !StartGameData.IsStory && !BaseUser.Instance.InfoData.Maps.Exists(map => map.Id > 0 && map.Star > 0);

    public override void Step()
    {
        enabled = GameData.Instance.CurrentWave == 0;
        var isWanted = enabled && !TowerOption.Instance.IsOpen;
        if (isWanted != _isShown)
            fader.FadeTo(isWanted ? 1 : 0, FadeSeconds).RealTime();
        _isShown = isWanted;
    }
}
