using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Aldrych throws flames out of his lantern, far or near. If he has learned to, he fights on for a while as a ghost when he dies.</summary>
public class Aldrych : BallHero
{
    const string RestClip = "rest";

    /// <summary>How many seconds Aldrych stands still after a walk, unless something interrupts this.</summary>
    const float BreathSeconds = 0.2f;

    /// <summary>The skin in which Aldrych is a ghost, for each of his outfits.</summary>
    public List<string> ghosts = [];
    public AldrychSkill3 afterlife = null!;

    /// <summary>True while Aldrych is a ghost. Nothing can hurt him then.</summary>
    public bool IsSkillImmortal { get; private set; }

    /// <summary>The longest cooldown of Aldrych's active skill while he is a ghost, in seconds.</summary>
    public float CooldownImmortal { get; set; }

    protected override string BlowEvent => ATTACK_RANGE_NAME;

    AldrychMovementModule Travel => (AldrychMovementModule)movementModule;

    Action OnRested => field ??= EndWalk;

    /// <summary>Replaces the clip of Aldrych's death while he is a ghost, because a ghost can't fall.</summary>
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

    /// <summary>Lets Aldrych get up as a ghost. He keeps his buffs and debuffs.</summary>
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

        // Aldrych may have died on the way to use his active skill.
        if (skillModule.skillActiveReady)
            Skill(skillModule.NextPoint);
    }

    /// <summary>Kills Aldrych when his time as a ghost is over, whatever protects him.</summary>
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

    /// <summary>True if Aldrych can't begin his active skill yet: also if the point is in range, but he is still travelling by coffin.</summary>
    protected override bool MustWaitToCast(Vector3 point) => base.MustWaitToCast(point) || (Travel.IsTeleporting && skillModule.CheckUseSkillInRange(point));

    /// <summary>Called when the aiming of Aldrych's active skill ends without a chosen point. Also ends his fight, unless he is moving.</summary>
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

    /// <summary>Ends Aldrych's rest after a walk, unless he does something else by now.</summary>
    void EndWalk()
    {
        if (myState == StateUnit.MOVE && !movementModule.IsMove)
            HandleOnMoveAnimationComplete();
    }
}
