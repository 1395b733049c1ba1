namespace Lampway;

// What the player tells him, and what becomes of an order that he can't follow at once.
public partial class BaseHero
{
    /// <summary>No stun outlasts its time by more than a moment, even if nobody ends it.</summary>
    const float StunGraceSeconds = 0.2f, UntimedStunSeconds = 10;

    /// <summary>He was sent to that place.</summary>
    public Signal<Vector3> OnHeroMove = new();

    float _stunSecondsLeft;

    /// <summary>The fallen don't, nor does one whom a skill has in hand.</summary>
    public bool TakesOrders => !isDead && movementModule.CanControl && !skillModule.IsSkillActivePlaying;

    protected Action<Vector3> Arrival => field ??= HandleOnMoveComplete;

    public override void SelectUnit()
    {
        if (isDead || UIManager.Instance.isLock)
            return;

        // Whatever is open takes its leave first, or it would take his panel and his range along.
        UIManager.Instance.CloseCurrentUI(isFree: true);
        EventManager.OnSelectUnit(this);
        HeroSelected.Raise();
    }

    /// <summary>That is his place from now on. He goes there past all enemies; if he is stunned, once that is over.</summary>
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

    /// <param name="isAI">Round obstacles, instead of in a straight line.</param>
    public virtual void Move(Vector3 point, bool isAI)
    {
        if (isDead || isStun)
            return;

        animationModule.Loop(GetAnimationName(AnimationType.MOVE));
        movementModule.Move(point, isAI, Arrival);
        myState = StateUnit.MOVE;
        _restSeconds = 0;
    }

    /// <summary>Casts his active skill at that point, from as near as he must.</summary>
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

    /// <summary>He gives up a cast that hasn't begun, and stays where he is.</summary>
    public virtual void CancelSkill()
    {
        if (!skillModule.skillActiveReady)
            return;

        skillModule.skillActiveReady = false;
        movementModule.RallyPoint = PostFor(skillModule.NextPoint);
        OnCancelCombat();
    }

    /// <summary>Where he begins to cast is his place from now on. If the skill takes him elsewhere, he comes back to it.</summary>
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

    /// <summary>To where he casts at that point.</summary>
    public virtual (Vector3 Place, float Length) WayToCast(Vector3 point) => skillModule.Approach(point);

    /// <summary>From an order to cast until he begins, if he first has to go there by so long a way.</summary>
    public virtual float SecondsToCast((Vector3 Place, float Length) way) => way.Length / moveSpeed;

    /// <summary>Where he belongs when he casts at that point, or gives it up.</summary>
    protected virtual Vector3 PostFor(Vector3 aim) => Position;

    protected virtual void GoAndCast(Vector3 point)
    {
        if (skillModule.CheckUseSkillInRange(point))
            PlaySkillActive(point);
        else
            March(skillModule.GetPointSkill(point));
    }

    public bool CheckCanUseSkill() => !isDead && !isSilent && !isStun;

    /// <summary>An order to cast there stands, but he can't set about it yet.</summary>
    protected virtual bool MustWaitToCast(Vector3 point) => !CheckCanUseSkill();

    // His skill's button was armed, was put back, ran out of charges, or would arm itself for the next charge.
    public virtual void SelectSkillHero() { }
    public virtual void CancelSelectSkillHero() { }
    public virtual void UseAllSkillStack() { }
    public virtual bool CheckCanAutoSelectSkill() => true;

    /// <summary>While a skill has him in hand, neither the player nor a debuff does.</summary>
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

    /// <summary>He has both feet on the ground again.</summary>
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
