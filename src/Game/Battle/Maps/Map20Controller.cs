namespace Lampway;

/// <summary>The map "The Lender's Rock". One scene shows the dragon's arrival, another how she gives way to her Steward.</summary>
public class Map20Controller : MapController
{
    public Node cutsceneStart = null!, cutsceneChangePhase = null!;

    /// <summary>Seconds from the creation of the map until the first scene begins.</summary>
    public float timeDelayStartCutscene;

    Action<Component, object?> OnChangePhase => field ??= SpawnCutSceneEndWave;

    /// <summary>Lets heroes follow enemies as far as this map reaches. It is larger than in all other battles.</summary>
    public override void Created()
    {
        base.Created();
        if (GameController.IsNull)
            return;

        (GameController.Instance.limitWidth, GameController.Instance.limitHeight) = (plan.Field.Max.X, plan.Field.Max.Y);
        if (!BaseUser.Instance.InfoData.HasSeenEnding)
            _ = World.Content.Template(SceneNameConstants.ENDING);   // loads the ending now, because later that would delay the way home
    }

    public override void Activated()
    {
        InvokeProxy.Iinvoke.Invoke(this, SpawnCutSceneStart, timeDelayStartCutscene);
        EventDispatcher.Instance.RegisterListener(EventID.SpawnCutSceneChangePhase20, OnChangePhase);
    }

    public override void Deactivated() => EventDispatcher.StopListening(EventID.SpawnCutSceneChangePhase20, OnChangePhase);

    /// <summary>Plays the first scene. Does nothing if the map is only looked at, without a battle.</summary>
    public void SpawnCutSceneStart()
    {
        if (!GameController.IsNull)
            cutsceneStart.Copy(Node);
    }

    public void SpawnCutSceneEndWave(Component sender, object? param) => cutsceneChangePhase.Copy(Node);
}
