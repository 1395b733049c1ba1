using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Lydia shoots orbs of glass. Over long distances she flies instead of walking, but along the same way and no faster.</summary>
public class Lydia : BallHero
{
    const float LongestWalk = 2.5f;

    /// <summary>How many times as large as usual an orb of thin glass is.</summary>
    const float ThinSize = 1.6f;

    /// <summary>If Lydia aims her active skill more steeply than this angle, in degrees, she plays a clip for aiming up or down.</summary>
    const float Steep = 60;

    const string AimUpClip = "skill_active_90", AimDownClip = "skill_active_270";

    bool _isFarOff;

    Action OnLanded => field ??= () => base.HandleOnMoveComplete(Position);

    /// <summary>The place where one of Lydia's orbs last broke.</summary>
    public Vector3 LastBulletFinishPosition { get; private set; }

    /// <summary>True while Lydia's orbs are of thin glass. Each may burst, which hurts all enemies around.</summary>
    public bool IsGlassThin { get; set; }

    public override string GetAnimationName(AnimationType type) => type switch
    {
        AnimationType.MOVE when _isFarOff => FLY_NAME,
        AnimationType.SKILL0 => ClipTowards(skillModule.NextPoint),
        _ => base.GetAnimationName(type),
    };

    public override void Move(Vector3 point, bool isAI)
    {
        _isFarOff = IsFar(point);
        base.Move(point, isAI);
    }

    /// <summary>Stands idle. After a flight, Lydia first drops to her feet.</summary>
    public override void PlayIdleAnim()
    {
        if (IsSkeletonName(FLY_NAME))
            animationModule.PlayOnce(FLY_TO_IDLE_NAME);
        else
            base.PlayIdleAnim();
    }

    public override float SecondsToCast((Vector3 Place, float Length) way) =>
        base.SecondsToCast(way) + (IsFar(way.Place) ? animationModule.SecondsFor(FLY_TO_IDLE_NAME) : 0);

    /// <summary>Shoots an orb at once, without playing a clip.</summary>
    public void Blow(BaseUnit enemy)
    {
        Shoot(enemy, Math.Max(GetRandomRangedDamage(), 0));
        soundModule?.PlaySound(SoundType.ATTACK_RANGE);
    }

    /// <summary>Lets Lydia land before she uses her active skill.</summary>
    protected override void HandleOnMoveComplete(Vector3 point)
    {
        if (skillModule.skillActiveReady && IsSkeletonName(FLY_NAME))
            animationModule.PlayAndHold(FLY_TO_IDLE_NAME, OnLanded);
        else
            base.HandleOnMoveComplete(point);
    }

    protected override void Shoot(BaseUnit enemy, float damage) => Loose(enemy, damage, damageType).Node.Scale = new(IsGlassThin ? ThinSize : 1);

    protected override void HandleOnArrival(Vector3 place)
    {
        LastBulletFinishPosition = place;
        base.HandleOnArrival(place);
    }

    bool IsFar(Vector3 point) => Vector2.Distance(Position.AsVector2(), point.AsVector2()) > LongestWalk;

    string ClipTowards(Vector3 point) => MathUtils.AngleOf((point - Position).AsVector2()) switch
    {
        > Steep and <= 180 - Steep => AimUpClip,
        > Steep - 180 and <= -Steep => AimDownClip,
        _ => SKILL_ACTIVE_NAME,
    };
}
