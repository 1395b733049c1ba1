namespace Lampway;

// A hero walks up to enemies that come near, and blocks them. If he can shoot, he does so while none is near.
public partial class BaseHero
{
    /// <summary>Raised when the hero begins an attack, and when one of his shots arrives.</summary>
    public Signal OnHeroBeginAttack = new(), OnHeroDealDamageAttack = new();

    /// <summary>The enemy at which the hero aimed when the clip began.</summary>
    UnitRef _rangedTarget;

    /// <summary>True if the hero's opponent was blocked, by him or by somebody else, when he went for it.</summary>
    bool _isOpponentHeld;

    public override AttackType PreferAttackType => CanRanger ? AttackType.RANGED : AttackType.MELEE;

    bool IsInMelee => target != null && attackModule.AttackTypeUnit == AttackType.MELEE;

    /// <summary>Subscribes to the events of attack clips. All of a hero's clips raise the same ones, whatever their number.</summary>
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

    /// <summary>Ends the fight and stops the hero where he is.</summary>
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

    /// <summary>Restarts the wait for the hero's next attack. What is left of this tick counts, so the frame rate doesn't change his pace.</summary>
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

    /// <summary>Chooses the target for the shot in the next clip.</summary>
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

    /// <summary>Sends one of the hero's own shots from his <see cref="FirePoint"/>.</summary>
    protected virtual void Shoot(BaseUnit enemy, float damage) { }

    protected virtual void PlayAttackSound() => soundModule?.PlaySound(SoundType.ATTACK);

    /// <summary>Updates the hero's fight. Returns false if he has no opponent.</summary>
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
            // The unit that blocked the enemy has died or left. The hero behind it takes over, but only when his next attack is due.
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

    /// <summary>Attacks a unit that hurts the hero while he rests, if he can't shoot and no enemy is nearer.</summary>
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

    /// <summary>Plays an attack clip, sped up if needed to end before the hero's next attack. Otherwise that would cut it off before it hits.</summary>
    void PlayAttackClip(AnimationType type)
    {
        var clip = GetAnimationName(type);
        AttackAnimationSpeedTimeScale = Math.Max(AttackAnimationSpeed, animationModule.SecondsFor(clip) / StatsUtils.ClampAttackSpeed(attackSpeed));
        animationModule.PlayOnce(clip, AttackAnimationSpeedTimeScale);
    }
}
