using static Lampway.MapController;

namespace Lampway;

// The enemy's fights. One with a blocker takes four steps:
// GetChallenged stops the enemy, the blocker walks to GetCombatPoint, OnTargetComeClose lets the enemy attack, and OnCancelCombat ends the fight.
public partial class BaseEnemy
{
    /// <summary>The largest random shift along each axis, in world units, of a taunted enemy or of a unit that attacks one from behind.</summary>
    const float Scatter = 0.1f;

    /// <summary>True while a skill keeps the enemy from attacking. Always false in the game, which never calls <see cref="SetReadyAnim"/>.</summary>
    public bool isAnim;

    bool _standsToCast;
    Vector2 _posTaunt;
    Tween _pull;

    Action Ready => field ??= ReadyToAttack;
    Action Unlock => field ??= ReadyToAnim;

    /// <summary>True if the enemy's target is alive, and either fights this enemy or has taunted it. Some enemies override this.</summary>
    protected virtual bool HasOpponent => IsPresent(target) && (target.target == this || isTaunt);

    /// <summary>How fast the enemy recovers from an attack: 1 is normal. What slows its clips slows this too; faster clips don't matter.</summary>
    protected override float RecoveryPace => Math.Min(GetAnimationSpeed(), 1);

    /// <summary>True while a skill plays that the enemy finishes even if its opponent leaves.</summary>
    public virtual bool IsPlayingSkill => false;

    /// <summary>True if a skill keeps the enemy from attacking, although it has recovered from its last attack.</summary>
    protected virtual bool IsBusy => isAnim;

    /// <summary>The side on which the enemy meets a blocker: 1 for right, -1 for left.</summary>
    float Front => _direction.X >= 0 ? 1 : -1;

    public bool CheckCanAttack() => readyToAttack && canAttack && !isStun && !isDead;
    public bool CheckCanUseSkill() => CheckCanAttack() && !isSilent && !isAnim;
    public bool CheckCanSkill() => canAttack && !CheckStopSkill();

    /// <summary>True if the enemy is dead, stunned or silenced, which keeps it from starting most skills.</summary>
    public bool CheckStopSkill() => isDead || isStun || isSilent;

    [Kept] public bool IsMeleeAttack() => !isDead && target != null && AIState == AI_STATE.ATTACK;

    public BaseSkillEnemy? GetSkill(int index) => (uint)index < skills.Count ? skills[index] : null;

    public BaseSkillEnemy? GetSkillActiveReady()
    {
        foreach (var skill in skills)
        {
            if (skill.skillType == BaseSkillEnemy.SKILL_TYPE.ACTIVE && skill.CheckCondition())
                return skill;
        }
        return null;
    }

    /// <summary>Makes the enemy stop, so that the challenger can block it.</summary>
    public virtual void GetChallenged(BaseUnit challenger)
    {
        if (isDead)
        {
            Dismiss(challenger);
            return;
        }

        target = challenger;
        canAttack = false;
        AIState = AI_STATE.ATTACK;
        PlayIdleAnim();
    }

    /// <summary>The place where a unit stands to block the enemy: to the left or right of it, on the side that it faces.</summary>
    public Vector3 GetCombatPoint(BaseUnit unit) => OnMap(Beside(Place, Front, unit));

    /// <summary>Returns a slightly random place for an attacker who isn't the blocker: beside the enemy, on the side that it doesn't face.</summary>
    public Vector3 GetFlankPoint(BaseUnit unit) => OnMap(Scattered(Beside(Place, -Front, unit)));

    public override Vector3 GetCombatPointTaunt(BaseUnit target) => OnMap(Beside(_posTaunt, Front, target));

    public virtual void OnTargetComeClose(BaseUnit target)
    {
        if (!isDead)
        {
            this.target = target;
            canAttack = true;
        }
    }

    /// <summary>Ends the fight, and the enemy walks on, even in mid-skill, unless <see cref="IsPlayingSkill"/>. Not while a taunt pulls it.</summary>
    public override void OnCancelCombat()
    {
        if (IsPlayingSkill)
        {
            target = null;
            return;
        }
        if (isTaunt && !isDead && target == null)
            return;

        target = null;
        readyToAttack = true;
        if (isDead)
            return;

        canAttack = true;
        AIState = AI_STATE.MOVE;
        WalkOn();
    }

    /// <summary>Tells the unit that blocks the enemy that the fight is over.</summary>
    public void CheckCancelCombat()
    {
        if (target.Exists() && target.target == this)
            target.OnCancelCombat();
    }

    /// <summary>Continues the fight if there is still an opponent, otherwise walks on.</summary>
    public virtual void UpdateAIState()
    {
        if (isDead)
            return;

        if (HasOpponent)
        {
            AIState = AI_STATE.ATTACK;
            return;
        }
        CheckCancelCombat();
        OnCancelCombat();
    }

    public override void ReadyToAttack()
    {
        base.ReadyToAttack();
        isAnim = false;

        // The enemy had stopped on its way to use a skill. It goes on now, unless a fight has begun meanwhile.
        if (_standsToCast && AIState == AI_STATE.NONE)
            UpdateAIState();
        _standsToCast = false;
    }

    [Kept] public void ReadyToAnim() => isAnim = false;

    /// <summary>Makes the enemy ready to attack after that many seconds, even if it is slowed.</summary>
    [Kept]
    public void SetReadyAttack(float seconds)
    {
        RecoverIn(float.PositiveInfinity);   // so that the delayed call below ends the wait, not the usual recovery
        InvokeProxy.Iinvoke.Invoke(this, Ready, seconds);
    }

    [Kept]
    public void SetReadyAnim(float seconds)
    {
        isAnim = true;
        InvokeProxy.Iinvoke.Invoke(this, Unlock, seconds);
    }

    public override void Stun(float time)
    {
        if (isDead)
            return;

        isStun = true;
        PlayIdleAnim();
    }

    public override void RemoveStun()
    {
        isStun = false;

        // The enemy had stopped to use a skill, which the stun has interrupted.
        if (_standsToCast && AIState == AI_STATE.NONE)
            ReadyToAttack();
        Resume();
    }

    /// <summary>Keeps the enemy from walking, but not from fighting, until <see cref="RemoveRooting"/> is called. Ignores the time.</summary>
    public override void Rooting(float time)
    {
        if (isDead)
            return;

        isRooting = true;
        if (AIState == AI_STATE.MOVE)
            PlayIdleAnim();
    }

    public override void RemoveRooting()
    {
        isRooting = false;
        if (AIState == AI_STATE.MOVE)
            Resume();
    }

    public virtual void PrepareTaunt(BaseHero hero, float timeMove)
    {
        if (isDead || target == hero)
            return;

        readyToAttack = false;
        canAttack = false;
        isTaunt = true;
        target = null;
        PlayIdleAnim();
        _posTaunt = GetPointHeroAttack(hero);
        _pull = Node.MoveTo(_posTaunt, timeMove);
    }

    public virtual void Taunt(BaseHero hero)
    {
        if (isDead)
            return;

        PlaceAt(Place);   // the pull moved the enemy without changing its depth
        GetChallenged(hero);
        readyToAttack = true;
        canAttack = true;
    }

    public virtual void RemoveTaunt(BaseHero hero)
    {
        isTaunt = false;
        _pull.Stop();
        if (isDead)
            return;

        WalkOn();
        if (hero.target != this || target != hero)
            OnCancelCombat();
    }

    /// <summary>Turns to the target of the next attack or skill.</summary>
    protected virtual void TakeAim() => UpdateDirection();

    /// <summary>Starts an ordinary attack. The hit comes at the clip's event.</summary>
    protected virtual void BeginAttack()
    {
        if (clips.melee.Count == 0)
            return;

        _blow = ChooseBlow();
        TakeAim();
        PlayBeginAttackSound();
        PlayAttack(clips.melee[_blow]);
    }

    /// <summary>Returns the index of the melee clip that plays next.</summary>
    protected virtual int ChooseBlow() => RandomUtils.Range(0, clips.melee.Count);

    /// <summary>Starts the first usable skill, or returns false if there is none. The enemy stops until the skill is over or broken off.</summary>
    protected bool TryBeginSkill()
    {
        if (!CheckCanUseSkill() || GetSkillActiveReady() is not { } skill)
            return false;

        RecoverIn(skill.GetDurationSkill());
        _standsToCast = AIState == AI_STATE.MOVE;
        if (_standsToCast)
            AIState = AI_STATE.NONE;
        TakeAim();
        skill.PlaySkill();
        return true;
    }

    void Fight()
    {
        // A blocker that has died or left may not have reported the end of the fight.
        if (!HasOpponent)
            OnCancelCombat();
        else if (CheckCanAttack() && !IsBusy && !TryBeginSkill())
            BeginAttack();
    }

    void Resume()
    {
        if (isDead || isStun)
            return;

        if (AIState == AI_STATE.MOVE && !isRooting && !isTaunt)
            WalkOn();
        else
            PlayIdleAnim();
    }

    /// <summary>Looks up the lane's next point again, as a taunt may have moved the enemy past some, and lets it walk on if it can.</summary>
    void WalkOn() => FindPoint(currentPoint, Position);

    protected void ReleaseBlocker()
    {
        var blocker = target;
        target = null;
        if (blocker.Exists() && blocker.target == this)
            Dismiss(blocker);
    }

    /// <summary>Ends a unit's fight with this enemy, and removes the enemy from those that the unit has in sight.</summary>
    void Dismiss(BaseUnit blocker)
    {
        blocker.enemyInSight.Remove(this);
        blocker.OnCancelCombat();
    }

    Vector2 GetPointHeroAttack(BaseHero hero)
    {
        var apart = Math.Min(distanceAttack + hero.distanceAttack, hero.attackModule.CloseRange);
        var place = Scattered(hero.Position.AsVector2() + new Vector2(RandomUtils.GetBool(0.5f) ? apart : -apart, 0));
        return BaseHeroMovementModule.OnGround(OnMap(place), around: hero.Position).AsVector2();
    }

    Vector2 Beside(Vector2 place, float side, BaseUnit unit) => place + new Vector2(side * (distanceAttack + unit.distanceAttack), 0);

    static Vector2 Scattered(Vector2 place) => place + new Vector2(RandomUtils.Range(-Scatter, Scatter), RandomUtils.Range(-Scatter, Scatter));
}
