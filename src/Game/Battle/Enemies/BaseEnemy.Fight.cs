using static Lampway.MapController;

namespace Lampway;

// Being blocked takes four steps: GetChallenged stops it, the blocker walks to GetCombatPoint, OnTargetComeClose lets it strike,
// and OnCancelCombat sends it on its way.
public partial class BaseEnemy
{
    /// <summary>Those who crowd round one unit stand up to so far from their exact place.</summary>
    const float Scatter = 0.1f;

    /// <summary>A skill's clip must not be broken off.</summary>
    public bool isAnim;

    bool _standsToCast;
    Vector2 _posTaunt;
    Tween _pull;

    Action Ready => field ??= ReadyToAttack;
    Action Unlock => field ??= ReadyToAnim;

    /// <summary>Whether there is still someone to stand and fight: one who fights it too, or whose taunt binds it. One that casts at nobody always has.</summary>
    protected virtual bool HasOpponent => IsPresent(target) && (target.target == this || isTaunt);

    /// <summary>Slowed clips slow its attacks; faster ones don't hasten them.</summary>
    protected override float RecoveryPace => Math.Min(GetAnimationSpeed(), 1);

    /// <summary>One that says so finishes the skill that it has begun, whoever leaves the fight meanwhile. Only a stun, a taunt or a new challenger prevents it.</summary>
    public virtual bool IsPlayingSkill => false;

    /// <summary>Whether a skill keeps it from attacking.</summary>
    protected virtual bool IsBusy => isAnim;

    /// <summary>The side on which it meets a blocker: 1 is right.</summary>
    float Front => _direction.X >= 0 ? 1 : -1;

    public bool CheckCanAttack() => readyToAttack && canAttack && !isStun && !isDead;
    public bool CheckCanUseSkill() => CheckCanAttack() && !isSilent && !isAnim;
    public bool CheckCanSkill() => canAttack && !CheckStopSkill();

    /// <summary>Whether it can't keep up a skill.</summary>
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

    /// <summary>It stands and waits for the challenger.</summary>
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

    /// <summary>Where its blocker stands.</summary>
    public Vector3 GetCombatPoint(BaseUnit unit) => OnMap(Beside(Place, Front, unit));

    /// <summary>Where any other stands: behind it.</summary>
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

    /// <summary>It walks on, unless a taunt still pulls it. In the middle of a skill it only forgets its opponent, and walks on afterwards.</summary>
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

    /// <summary>Tells whoever blocks it that the fight is over.</summary>
    public void CheckCancelCombat()
    {
        if (target.Exists() && target.target == this)
            target.OnCancelCombat();
    }

    /// <summary>Fights on if it still has an opponent, else walks on.</summary>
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

        // A fight may have begun meanwhile.
        if (_standsToCast && AIState == AI_STATE.NONE)
            UpdateAIState();
        _standsToCast = false;
    }

    [Kept] public void ReadyToAnim() => isAnim = false;

    /// <summary>Begins nothing for so many seconds, however slowed it is.</summary>
    [Kept]
    public void SetReadyAttack(float seconds)
    {
        RecoverIn(float.PositiveInfinity);   // only the call ends this wait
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

        // It stood for a cast that the stun has broken off.
        if (_standsToCast && AIState == AI_STATE.NONE)
            ReadyToAttack();
        Resume();
    }

    /// <summary>It goes on fighting whoever it reaches.</summary>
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

        PlaceAt(Place);   // the pull has left its depth behind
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

    /// <summary>Turns to whom its next attack or skill is for.</summary>
    protected virtual void TakeAim() => UpdateDirection();

    /// <summary>Its next ordinary attack. The blow lands when the clip says so.</summary>
    protected virtual void BeginAttack()
    {
        if (clips.melee.Count == 0)
            return;

        _blow = ChooseBlow();
        TakeAim();
        PlayBeginAttackSound();
        PlayAttack(clips.melee[_blow]);
    }

    /// <summary>Which of its melee clips it plays next.</summary>
    protected virtual int ChooseBlow() => RandomUtils.Range(0, clips.melee.Count);

    /// <summary>
    /// Begins the first skill that is ready, and answers whether there was one. For as long as that takes it does nothing else, and stands if it was on its way.
    /// </summary>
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
        // A blocker who has fallen or gone may not have said so, or not have been heard.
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

    /// <summary>A taunt or a skill may have carried it past a point of its lane.</summary>
    void WalkOn() => FindPoint(currentPoint, Position);

    protected void ReleaseBlocker()
    {
        var blocker = target;
        target = null;
        if (blocker.Exists() && blocker.target == this)
            Dismiss(blocker);
    }

    /// <summary>Out of its sight first, or it would choose this one again.</summary>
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
