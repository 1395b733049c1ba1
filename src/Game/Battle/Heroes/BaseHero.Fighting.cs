namespace Lampway;

// He steps up to whoever comes near, and holds them there; if he can shoot, he does while nobody is near.
public partial class BaseHero
{
    /// <summary>He begins a blow or a shot; one of his shots arrives.</summary>
    public Signal OnHeroBeginAttack = new(), OnHeroDealDamageAttack = new();

    /// <summary>Whom he aimed at when he drew.</summary>
    UnitRef _rangedTarget;

    /// <summary>His opponent stood still for somebody when he went for it.</summary>
    bool _isOpponentHeld;

    public override AttackType PreferAttackType => CanRanger ? AttackType.RANGED : AttackType.MELEE;

    bool IsInMelee => target != null && attackModule.AttackTypeUnit == AttackType.MELEE;

    /// <summary>All his clips raise the plain events, whatever their number.</summary>
    public override void RegisterAnimationEvents()
    {
        SubscribeAnimationEvent(Attack, AnimationConstants.ATTACK_MELEE_NAME);
        SubscribeAnimationEvent(AttackRange, AnimationConstants.ATTACK_RANGE_NAME);
        SubscribeAnimationEvent(Tread, AnimationConstants.STEP_NAME);
    }

    public override void Attack()
    {
        if (target is not { isDead: false })
            return;

        base.Attack();
        PlayAttackSound();
    }

    /// <summary>He lets go of his opponent, and stops where he is.</summary>
    public override void OnCancelCombat()
    {
        var held = IsInMelee && target!.target == this ? target : null;
        target = null;
        canAttack = true;
        attackModule.IsAttack = false;
        _restSeconds = 0;
        held?.OnCancelCombat();
        if (skillModule.IsSkillActivePlaying && !isDead)
            return;

        Halt();
        SetState(StateUnit.IDLE);
    }

    public void ReadyToAttack() => attackModule.ReloadSeconds = 0;

    /// <summary>The wait for his next attack begins anew. What a tick has overshot counts towards it, so his pace is the same at any frame rate.</summary>
    public void ResetReadyAttack() => attackModule.ReloadSeconds = attackSpeed + Math.Min(attackModule.ReloadSeconds, 0);

    protected virtual void HeroAttack()
    {
        OnHeroBeginAttack.Raise();
        if (IsInMelee)
            StartMeleAttack();
        else if (target != null)
            StartRangeAttack(target);
    }

    protected virtual void StartMeleAttack() => PlayAttackClip(AnimationType.MELEE_ATTACK);

    protected virtual void StartRangeAttack(BaseUnit enemy)
    {
        Aim(enemy);
        PlayAttackClip(AnimationType.RANGE_ATTACK);
    }

    /// <summary>The shot of the next clip is for that one.</summary>
    protected void Aim(BaseUnit enemy) => _rangedTarget = new(enemy);

    protected virtual void AttackRange()
    {
        if (_rangedTarget.Unit is { } enemy)
        {
            Shoot(enemy, Math.Max(GetRandomRangedDamage(), 0));
            soundModule?.PlaySound(SoundType.ATTACK_RANGE);
        }
        _rangedTarget = default;
    }

    /// <summary>One of his own missiles, from his <see cref="FirePoint"/>.</summary>
    protected virtual void Shoot(BaseUnit enemy, float damage) { }

    protected virtual void PlayAttackSound() => soundModule?.PlaySound(SoundType.ATTACK);

    /// <summary>Whether he has an opponent.</summary>
    protected virtual bool UpdateCombat()
    {
        if (target != null && !attackModule.CanGoOnWith(target, isOnHisWay: myState == StateUnit.MOVE))
            OnCancelCombat();
        if (canAttack && attackModule.canAttack && skillModule.IsPlaySkillFinish && !animationModule.IsBusy)
            ChooseOpponent();
        if (target == null)
            return false;

        if (myState != StateUnit.MOVE)
            UpdateAttack(target);
        return true;
    }

    void ChooseOpponent()
    {
        if (IsInMelee)
        {
            // Whoever held it has fallen or left. Once he stands at its back, he takes over when his next blow is due.
            if (_isOpponentHeld && target!.target == null && (attackModule.ReadyToAttack || !attackModule.IsAttack) && !TryStepUpTo(target))
                OnCancelCombat();
        }
        else if (attackModule.GetEnemyAttack() is { } near && TryStepUpTo(near))
        {
            return;
        }
        else if (target == null && !movementModule.IsMove && attackModule.GetEnemyAttackRange() is { } far)
        {
            target = far;
            attackModule.AttackTypeUnit = AttackType.RANGED;
            myState = StateUnit.ATTACK;
        }
    }

    bool TryStepUpTo(BaseUnit enemy)
    {
        var place = attackModule.GetPointEnemyAttack(enemy);
        if (BaseHeroMovementModule.CheckLimitPositionMap(place))
            return false;

        target = enemy;
        attackModule.AttackTypeUnit = AttackType.MELEE;
        attackModule.IsAttack = false;
        if (enemy.target == null)
            (enemy as BaseEnemy)?.GetChallenged(this);
        _isOpponentHeld = enemy.target != null;
        Move(place, isAI: true);
        return true;
    }

    void UpdateAttack(BaseUnit enemy)
    {
        myState = StateUnit.ATTACK;
        if (!attackModule.IsAttack)
        {
            attackModule.IsAttack = true;
            Face(enemy.Position);
            if (IsInMelee && enemy.target == this)
                (enemy as BaseEnemy)?.OnTargetComeClose(this);
        }
        if (!attackModule.ReadyToAttack || !attackModule.canAttack || !skillModule.IsPlaySkillFinish)
            return;

        ResetReadyAttack();
        Face(enemy.Position);
        if (CheckCanUseSkill() && skillModule.GetSkillReady() is { } skill)
            skill.PlaySkill();
        else
            HeroAttack();
    }

    /// <summary>One who can't shoot back goes for whoever disturbs his rest, if nobody is nearer.</summary>
    void Answer(BaseUnit? attacker)
    {
        if (!CanRanger && !isStun && attackModule is { canAttack: true, myDetectAttack.listUnitDetect.Count: 0 }
            && attacker is { isDead: false } && BaseHeroAttackModule.IsWithinReach(attacker))
        {
            TryStepUpTo(attacker);
        }
    }

    void Halt()
    {
        if (!movementModule.IsMove)
            return;

        movementModule.Stop();
        PlayIdleAnim();
    }

    /// <summary>Sped up just enough to be over before the next attack, also while he is slowed: else it would be cut off before it strikes.</summary>
    void PlayAttackClip(AnimationType type)
    {
        var clip = GetAnimationName(type);
        AttackAnimationSpeedTimeScale = Math.Max(AttackAnimationSpeed, animationModule.SecondsFor(clip) / StatsUtils.ClampAttackSpeed(attackSpeed));
        animationModule.PlayOnce(clip, AttackAnimationSpeedTimeScale);
    }
}
