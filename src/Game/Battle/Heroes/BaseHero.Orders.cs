namespace Lampway;

// The player's orders to a hero, and what happens to one that he can't follow at once.
public partial class BaseHero
{
    /// <summary>A stun that nothing has ended ends by itself this many seconds after its time.</summary>
    const float StunGraceSeconds = 0.2f;

    /// <summary>The time assumed for a stun that was given none, in seconds.</summary>
    const float UntimedStunSeconds = 10;

    /// <summary>Called when the player sends the hero to a place, and again when he sets off for it after a stun.</summary>
    public Signal<Vector3> OnHeroMove = new();

    float _stunSecondsLeft;

    /// <summary>True if the player can send the hero somewhere. Not while he is dead, uses his active skill, or is immune to orders.</summary>
    public bool TakesOrders => !isDead && movementModule.CanControl && !skillModule.IsSkillActivePlaying;

    protected Action<Vector3> Arrival => field ??= HandleOnMoveComplete;

    public override void SelectUnit()
    {
        if (isDead || UIManager.Instance.isLock)
            return;

        // Closes whatever is open first. If that closed later, it would also close the hero's panel and hide his range.
        UIManager.Instance.CloseCurrentUI(isFree: true);
        EventManager.OnSelectUnit(this);
        HeroSelected.Raise();
    }

    /// <summary>Sends the hero to a point, which he then guards. He ignores enemies on the way. If he is stunned, he goes afterwards.</summary>
    public void HandleOnSelectPosition(Vector3 point)
    {
        if (TakesOrders)
            GoTo(point);
    }

    void GoTo(Vector3 point)
    {
        point = GamePlayUtils.UpdatePosition(point);
        OnHeroMove.Raise(point);
        if (skillModule.skillActiveReady)
        {
            skillModule.btnSkillUI?.CancelSkill();
            CancelSkill();
        }
        movementModule.RallyPoint = point;
        movementModule.MoveReady = isStun;
        if (isStun)
            return;

        OnCancelCombat();
        March(point);
        soundModule?.Answer();
    }

    /// <param name="isAI">True to walk round obstacles, false to go in a straight line.</param>
    public virtual void Move(Vector3 point, bool isAI)
    {
        if (isDead || isStun)
            return;

        animationModule.Loop(GetAnimationName(AnimationType.MOVE));
        movementModule.Move(point, isAI, Arrival);
        myState = StateUnit.MOVE;
        _restSeconds = 0;
    }

    /// <summary>Orders the hero to use his active skill at that point. If needed, he first goes closer. Stunned or silenced, he waits.</summary>
    public virtual void Skill(Vector3 point)
    {
        if (isDead || !skillModule.canSkill || skillModule.IsSkillActivePlaying || skillModule.GetSkillCurrent() is not { Level: >= 0 })
            return;

        point = GamePlayUtils.UpdatePosition(point);
        skillModule.NextPoint = point;
        skillModule.skillActiveReady = true;
        movementModule.MoveReady = false;
        if (MustWaitToCast(point))
            return;

        OnCancelCombat();
        GoAndCast(point);
    }

    /// <summary>Cancels the order for the active skill, unless the hero has begun it. He stops, and normally guards the place where he is.</summary>
    public virtual void CancelSkill()
    {
        if (!skillModule.skillActiveReady)
            return;

        skillModule.skillActiveReady = false;
        movementModule.RallyPoint = PostFor(skillModule.NextPoint);
        OnCancelCombat();
    }

    /// <summary>Begins the hero's active skill at that point. Afterwards he returns to <see cref="PostFor"/>, normally where he stands now.</summary>
    public virtual void PlaySkillActive(Vector3 point)
    {
        if (isDead || skillModule.GetSkillCurrent() is not { } skill)
            return;

        skillModule.skillActiveReady = false;
        myState = StateUnit.SKILL;
        movementModule.RallyPoint = PostFor(point);
        skillModule.btnSkillUI?.CompleteSkill();
        Face(point);
        ResetReadyAttack();
        skill.PlaySkill(point);
    }

    /// <summary>The place from which the hero can use his active skill at that point, and the length of the way there in world units.</summary>
    public virtual (Vector3 Place, float Length) WayToCast(Vector3 point) => skillModule.Approach(point);

    /// <summary>The seconds from the order to use the active skill until the hero begins it, if he first has to go this way.</summary>
    public virtual float SecondsToCast((Vector3 Place, float Length) way) => way.Length / moveSpeed;

    /// <summary>The place that the hero guards after using his active skill at that point, or cancelling it: normally where he is now.</summary>
    protected virtual Vector3 PostFor(Vector3 aim) => Position;

    protected virtual void GoAndCast(Vector3 point)
    {
        if (skillModule.CheckUseSkillInRange(point))
            PlaySkillActive(point);
        else
            March(skillModule.GetPointSkill(point));
    }

    public bool CheckCanUseSkill() => !isDead && !isSilent && !isStun;

    /// <summary>True if the hero can't begin his active skill yet, for example because he is stunned.</summary>
    protected virtual bool MustWaitToCast(Vector3 point) => !CheckCanUseSkill();

    /// <summary>Called when the aiming of the active skill begins.</summary>
    public virtual void SelectSkillHero() { }

    /// <summary>Called when the aiming of the active skill ends without a chosen point.</summary>
    public virtual void CancelSelectSkillHero() { }

    /// <summary>Called when the hero uses the last charge of his active skill.</summary>
    public virtual void UseAllSkillStack() { }

    /// <summary>True if the next aiming of the active skill may begin by itself when the player has used one of several charges.</summary>
    public virtual bool CheckCanAutoSelectSkill() => true;

    /// <summary>Makes the hero ignore orders to go somewhere, and refuse new debuffs, until <see cref="RemoveImmuneToSkill"/>.</summary>
    public void ImmuneToSkill()
    {
        movementModule.CanControl = false;
        Immune();
    }

    public void RemoveImmuneToSkill()
    {
        movementModule.CanControl = true;
        RemoveImmune();
    }

    public override void Stun(float time)
    {
        base.Stun(time);
        if (isDead)
            return;

        _stunSecondsLeft = Math.Max(_stunSecondsLeft, (time > 0 ? time : UntimedStunSeconds) + StunGraceSeconds);
        btnHeroUI?.UpdateLock();
        skillModule.btnSkillUI?.UpdateLock();
        if (myState != StateUnit.MOVE)
            return;

        movementModule.MoveReady |= !canAttack && !skillModule.skillActiveReady;
        OnCancelCombat();
    }

    public override void RemoveStun()
    {
        base.RemoveStun();
        _stunSecondsLeft = 0;
        if (isDead)
            return;

        if (IsSkeletonName(StunClip))
            PlayIdleAnim();
        if (skillModule.skillActiveReady)
            Skill(skillModule.NextPoint);
        else if (movementModule.MoveReady && TakesOrders)
            GoTo(movementModule.RallyPoint);
    }

    protected virtual void HandleOnMoveComplete(Vector3 point)
    {
        PlayIdleAnim();
        HandleOnMoveAnimationComplete();
    }

    /// <summary>Called when the hero has arrived and stands still.</summary>
    protected virtual void HandleOnMoveAnimationComplete()
    {
        SetState(StateUnit.IDLE);
        canAttack = true;
        _restSeconds = 0;
        if (skillModule.skillActiveReady && CheckCanUseSkill())
            PlaySkillActive(skillModule.NextPoint);
    }

    protected void March(Vector3 point)
    {
        canAttack = false;
        Move(point, isAI: true);
    }

    void UpdateStun(float seconds)
    {
        if ((_stunSecondsLeft -= seconds) <= 0)
            RemoveStun();
        else if (!animationModule.IsBusy && GetAnimationSpeed() > 0)
            animationModule.Loop(StunClip);
    }

    void HandleOnSilent(bool isOn)
    {
        if (isOn)
            skillModule.btnSkillUI?.UpdateLock();
        else if (skillModule.skillActiveReady)
            Skill(skillModule.NextPoint);
    }
}
