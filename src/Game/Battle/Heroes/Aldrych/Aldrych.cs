using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>He throws flames out of his lantern, far or near, and goes on working after his death.</summary>
public class Aldrych : BallHero
{
    const string RestClip = "rest";

    /// <summary>So long he stands after a walk before he does anything else.</summary>
    const float BreathSeconds = 0.2f;

    /// <summary>What is left of him in each outfit.</summary>
    public List<string> ghosts = [];
    public AldrychSkill3 afterlife = null!;

    /// <summary>He has died, and works on: nothing can hurt him.</summary>
    public bool IsSkillImmortal { get; private set; }

    /// <summary>For how long a ghost waits for his next blast, at most.</summary>
    public float CooldownImmortal { get; set; }

    protected override string BlowEvent => ATTACK_RANGE_NAME;

    AldrychMovementModule Travel => (AldrychMovementModule)movementModule;

    Action OnRested => field ??= EndWalk;

    /// <summary>A ghost can't fall.</summary>
    public override string GetAnimationName(AnimationType type) =>
        type == AnimationType.DIE && myAnimSkeleton?.skin == ForSkin(ghosts) ? RestClip : base.GetAnimationName(type);

    public override void Init()
    {
        IsSkillImmortal = false;
        heroSkinComponent?.SetId(SkinId);
        base.Init();
    }

    public override void TakeDamage(CombatEvent hit)
    {
        if (IsSkillImmortal && hit.Damage >= 0)
            return;

        base.TakeDamage(hit);
        if (isDead && afterlife.IsReady)
            afterlife.PlaySkill();
    }

    /// <summary>He gets up again, with all that troubled him.</summary>
    public void BecomeGhost()
    {
        isDead = false;
        health = 1;
        IsSkillImmortal = true;
        myAnimSkeleton?.skin = ForSkin(ghosts);
        SetActiveHealthBar(false);
        OnCancelCombat();
        FitAnimationSpeedToEffects();
        HastenBlast();

        // He may have been on his way to it.
        if (skillModule.skillActiveReady)
            Skill(skillModule.NextPoint);
    }

    /// <summary>His time is up, whoever may still protect him.</summary>
    public void LayToRest()
    {
        IsSkillImmortal = false;
        SetImportal(false);
        EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.DAMAGE_OVER_TIME, null, this);
    }

    public void HastenBlast()
    {
        if (IsSkillImmortal && skillModule.GetSkillCurrent() is { } blast)
            blast.ReduceCooldown(blast.cooldown - CooldownImmortal);
    }

    public override bool CheckCanAutoSelectSkill() => !Travel.IsTeleporting;

    public override float SecondsToCast((Vector3 Place, float Length) way) =>
        way.Length == 0 ? Travel.RideSecondsLeft : Travel.RidesTo(way.Place) ? Travel.RideSeconds : base.SecondsToCast(way) + BreathSeconds;

    /// <summary>Nobody digs in a coffin.</summary>
    protected override bool MustWaitToCast(Vector3 point) => base.MustWaitToCast(point) || (Travel.IsTeleporting && skillModule.CheckUseSkillInRange(point));

    /// <summary>Whoever puts his blast away calls him off his fight, too, unless he is on his way.</summary>
    public override void CancelSelectSkillHero()
    {
        skillModule.skillActiveReady = false;
        if (myState != StateUnit.MOVE)
            OnCancelCombat();
    }

    protected override void HandleOnMoveComplete(Vector3 point)
    {
        if (!IsSkeletonName(RUN_NAME))
        {
            base.HandleOnMoveComplete(point);
            return;
        }
        PlayIdleAnim();
        InvokeProxy.Iinvoke.Invoke(this, OnRested, BreathSeconds);
    }

    protected override void StartMeleAttack()
    {
        Aim(target!);
        base.StartMeleAttack();
    }

    protected override void Shoot(BaseUnit enemy, float damage) => Loose(enemy, damage, damageType);

    /// <summary>Unless he does something else by now.</summary>
    void EndWalk()
    {
        if (myState == StateUnit.MOVE && !movementModule.IsMove)
            HandleOnMoveAnimationComplete();
    }
}
