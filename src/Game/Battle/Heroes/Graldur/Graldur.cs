namespace Lampway;

/// <summary>Graldur takes a sledge for long ways if he wears his midwinter outfit, and gets off wherever he stops.</summary>
public class Graldur : BaseHero
{
    const string TRANFORM_START = "tranform_start", TRANFORM_END = "tranform_end", GRADUL_RUN_XMAS = "run_xmas";

    /// <summary>How far away a place must be for Graldur to get on his sledge, in a straight line and in world units.</summary>
    const float DISTANCE_TRIGGER_CHANGE_STATUS_MOVE = 3.5f;

    const int MidwinterSkin = 2;

    /// <summary>The snow that the sledge throws up.</summary>
    public Particles spray = null!;

    Action OnSeated => field ??= () => animationModule.Loop(GRADUL_RUN_XMAS);
    Action OnAfoot => field ??= () => base.HandleOnMoveComplete(Position);

    bool IsRiding
    {
        get;
        set
        {
            if (value && !field)
                spray.Play();
            else if (!value)
                spray.Stop();
            field = value;
        }
    }

    public override string GetAnimationName(AnimationType type) => type == AnimationType.MOVE && IsRiding ? GRADUL_RUN_XMAS : base.GetAnimationName(type);

    public override void Move(Vector3 point, bool isAI)
    {
        if (isDead || isStun)
            return;

        // If a new order has stopped Graldur on his way in this very tick, he has only begun to get off, and stays on the sledge.
        var isSeated = IsRiding || myAnimSkeleton?.Now() is { Clip: TRANFORM_END, Time: 0 };
        var isFar = TakesSledgeTo(point);
        IsRiding = isSeated || isFar;
        base.Move(point, isAI);
        if (!IsRiding)
            return;

        if (isFar)
            movementModule.Pace = moveSpeedFast / maxMoveSpeed;
        if (!isSeated)
            animationModule.PlayAndHold(TRANFORM_START, OnSeated);
    }

    public override void PlayIdleAnim()
    {
        if (!IsRiding)
        {
            base.PlayIdleAnim();
            return;
        }

        IsRiding = false;
        animationModule.PlayOnce(TRANFORM_END);
        attackModule.ReloadSeconds = Math.Max(attackModule.ReloadSeconds, animationModule.SecondsFor(TRANFORM_END));
    }

    public override float SecondsToCast((Vector3 Place, float Length) way) =>
        TakesSledgeTo(way.Place) ? way.Length / moveSpeedFast + animationModule.SecondsFor(TRANFORM_END) : base.SecondsToCast(way);

    /// <summary>Lets Graldur get off the sledge before he uses his active skill.</summary>
    protected override void HandleOnMoveComplete(Vector3 point)
    {
        if (!IsRiding || !skillModule.skillActiveReady)
        {
            base.HandleOnMoveComplete(point);
            return;
        }

        IsRiding = false;
        animationModule.PlayAndHold(TRANFORM_END, OnAfoot);
    }

    bool TakesSledgeTo(Vector3 point) =>
        SkinId == MidwinterSkin && Vector2.Distance(Position.AsVector2(), point.AsVector2()) >= DISTANCE_TRIGGER_CHANGE_STATUS_MOVE;
}
