namespace Lampway;

// The player's orders to a hero, and what happens to one that he can't follow at once.
public partial class BaseHero
{
    /// <summary>If nobody ends a stun, it ends by itself: this many seconds after its time or, if it has none, after the second value.</summary>
    const float StunGraceSeconds = 0.2f, UntimedStunSeconds = 10;

    /// <summary>Raised when the player sends the hero to a place.</summary>
    public Signal<Vector3> OnHeroMove = new();

    float _stunSecondsLeft;

    /// <summary>False while the hero is dead, or a skill controls him.</summary>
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

    /// <summary>Sends the hero to a point, which becomes his place. He ignores enemies on the way. If he is stunned, he goes afterwards.</summary>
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

    /// <summary>Uses the hero's active skill at that point. If it is out of range, he first goes closer.</summary>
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

    /// <summary>Cancels an active skill that hasn't begun yet. The hero stays where he is.</summary>
    public virtual void CancelSkill()
    {
        if (!skillModule.skillActiveReady)
            return;

        skillModule.skillActiveReady = false;
        movementModule.RallyPoint = PostFor(skillModule.NextPoint);
        OnCancelCombat();
    }

    /// <summary>Begins the active skill. The hero's place is now where he stands; if the skill moves him, he comes back to it.</summary>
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

    /// <summary>The way to where the hero can use his active skill at that point.</summary>
    public virtual (Vector3 Place, float Length) WayToCast(Vector3 point) => skillModule.Approach(point);

    /// <summary>The seconds from the order to use the active skill until the hero begins it, if he first has to go this way.</summary>
    public virtual float SecondsToCast((Vector3 Place, float Length) way) => way.Length / moveSpeed;

    /// <summary>The hero's place after he has used his active skill at that point, or cancelled it.</summary>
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

    // Called by the button of the active skill: it was selected, was deselected, has no charges left, or would select itself for the next charge.
    public virtual void SelectSkillHero() { }
    public virtual void CancelSelectSkillHero() { }
    public virtual void UseAllSkillStack() { }
    public virtual bool CheckCanAutoSelectSkill() => true;

    /// <summary>Makes the hero ignore orders and debuffs while a skill controls him.</summary>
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
