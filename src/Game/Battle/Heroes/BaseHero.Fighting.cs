namespace Lampway;

// How a hero fights: he walks up to enemies on the ground that come near, for melee. If he can shoot, he does so while none is near.
public partial class BaseHero
{
    /// <summary>Called when the hero begins an attack, but not when a skill replaces it.</summary>
    public Signal OnHeroBeginAttack = new();

    /// <summary>Called when the flight of a hero's shot ends, whether or not it has hit. Some kinds of shots don't report this.</summary>
    public Signal OnHeroDealDamageAttack = new();

    /// <summary>The enemy at which the hero's next shot will fly. Chosen when the clip of the attack begins.</summary>
    UnitRef _rangedTarget;

    /// <summary>True if the hero's opponent had stopped to fight him or another unit when he set out towards it.</summary>
    bool _isOpponentHeld;

    public override AttackType PreferAttackType => CanRanger ? AttackType.RANGED : AttackType.MELEE;

    bool IsInMelee => target != null && attackModule.AttackTypeUnit == AttackType.MELEE;

    /// <summary>Subscribes to the events in the hero's clips: a blow hits, a shot leaves, a foot touches the ground.</summary>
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

    /// <summary>Ends the hero's fight. Also stops him where he is, unless he is using his active skill.</summary>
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

    /// <summary>Restarts the wait for the hero's next attack. Makes up for the last one's delay, so the frame rate doesn't change his pace.</summary>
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

    /// <summary>Sends one of the hero's shots from his <see cref="FirePoint"/> to the enemy. Does nothing if he can't shoot.</summary>
    protected virtual void Shoot(BaseUnit enemy, float damage) { }

    protected virtual void PlayAttackSound() => soundModule?.PlaySound(SoundType.ATTACK);

    /// <summary>Updates the hero's fight. Returns true to keep him from walking back and from resting.</summary>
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
            // Nobody blocks the enemy any more. The hero takes over: at once if he is still on his way, otherwise when his next attack is due.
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

    /// <summary>Lets the resting hero attack a unit that has hurt him, if he can reach it, can't shoot, and has no enemy near him.</summary>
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

    /// <summary>Plays an attack clip, sped up if it would last until the hero's next attack, which could cut it off before it hits.</summary>
    void PlayAttackClip(AnimationType type)
    {
        var clip = GetAnimationName(type);
        AttackAnimationSpeedTimeScale = Math.Max(AttackAnimationSpeed, animationModule.SecondsFor(clip) / StatsUtils.ClampAttackSpeed(attackSpeed));
        animationModule.PlayOnce(clip, AttackAnimationSpeedTimeScale);
    }
}
