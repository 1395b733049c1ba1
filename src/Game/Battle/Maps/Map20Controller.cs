namespace Lampway;

/// <summary>The Lender's Rock. One scene tells of the dragon's coming, another of how she gives way to her Steward.</summary>
public class Map20Controller : MapController
{
    public Node cutsceneStart = null!, cutsceneChangePhase = null!;

    /// <summary>Seconds after the map: when the loading bar is gone.</summary>
    public float timeDelayStartCutscene;

    Action<Component, object?> OnChangePhase => field ??= SpawnCutSceneEndWave;

    /// <summary>It is larger than all other maps, and heroes may go as far.</summary>
    public override void Created()
    {
        base.Created();
        if (GameController.IsNull)
            return;

        (GameController.Instance.limitWidth, GameController.Instance.limitHeight) = (plan.Field.Max.X, plan.Field.Max.Y);
        if (!BaseUser.Instance.InfoData.HasSeenEnding)
            _ = World.Content.Template(SceneNameConstants.ENDING);   // seven countries are read while the loading bar still shows, not on the way home
    }

    public override void Activated()
    {
        InvokeProxy.Iinvoke.Invoke(this, SpawnCutSceneStart, timeDelayStartCutscene);
        EventDispatcher.Instance.RegisterListener(EventID.SpawnCutSceneChangePhase20, OnChangePhase);
    }

    public override void Deactivated() => EventDispatcher.StopListening(EventID.SpawnCutSceneChangePhase20, OnChangePhase);

    /// <summary>Where there is nobody to see it, as on a map that is only looked at, none is played.</summary>
    public void SpawnCutSceneStart()
    {
        if (!GameController.IsNull)
            cutsceneStart.Copy(Node);
    }

    public void SpawnCutSceneEndWave(Component sender, object? param) => cutsceneChangePhase.Copy(Node);
}
