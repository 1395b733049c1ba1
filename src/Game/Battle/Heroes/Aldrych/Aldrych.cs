using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Aldrych throws flames out of his lantern, far or near. When he dies, he fights on for a while as a ghost.</summary>
public class Aldrych : BallHero
{
    const string RestClip = "rest";

    /// <summary>How many seconds Aldrych stands still after a walk before he does anything else.</summary>
    const float BreathSeconds = 0.2f;

    /// <summary>The ghost's skin for each of Aldrych's outfits.</summary>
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

    /// <summary>Lets Aldrych get up as a ghost. The effects on him stay.</summary>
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

    /// <summary>Ends the ghost's time. Nothing that protects Aldrych can prevent this.</summary>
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

    /// <summary>Also true while Aldrych travels by coffin and the point is already in range, because he can't use his skill in there.</summary>
    protected override bool MustWaitToCast(Vector3 point) => base.MustWaitToCast(point) || (Travel.IsTeleporting && skillModule.CheckUseSkillInRange(point));

    /// <summary>Called when the player deselects Aldrych's active skill. This also ends his fight, unless he is walking.</summary>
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
