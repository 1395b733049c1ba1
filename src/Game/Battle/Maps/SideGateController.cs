namespace Lampway;

/// <summary>
/// The gate of a side road. In the campaign, it opens with the first wave that uses the road, and rattles during the wave before.
/// Elsewhere it opens when the battle's first wave begins.
/// </summary>
public class SideGateController : Component
{
    const string AnimClose = "close", AnimRattle = "rattle", AnimOpen = "open", AnimIdle = "idle";

    public Puppet gateSkeleton = null!;
    public SoundClip? soundOpenGate;

    int _waveTrigger;

    public override void Started()
    {
        _waveTrigger = StartGameData.selectedMode == GameMode.TOURNAMENT
            ? 0
            : BaseData.Instance.GetWaveTriggerSideGate(StartGameData.selectedMapId, StartGameData.selectedDifficulty);
        gateSkeleton.Play(AnimClose, loop: true);
        EventManager.NewWaveStarted += OnNewWaveStarted;
    }

    public override void Destroyed() => EventManager.NewWaveStarted -= OnNewWaveStarted;

    void OnNewWaveStarted(int wave)
    {
        if (wave == _waveTrigger - 1)
            gateSkeleton.Play(AnimRattle, loop: true);
        if (wave != _waveTrigger)
            return;

        SoundManager.Instance.PlaySound(soundOpenGate);
        gateSkeleton.Play(AnimOpen);
        gateSkeleton.Queue(AnimIdle, loop: true);
    }
}
