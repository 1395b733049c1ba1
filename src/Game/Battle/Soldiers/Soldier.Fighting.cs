namespace Lampway;

// An enemy is held by one unit, which stands in its way. Any number of others flank it, and one of them takes over when it is let go.
public partial class Soldier : HasRangeUnit, IUpdateAttackAnimationSpeed
{
    /// <summary>It goes for whoever hurts it from within so many times the rally range of its barracks.</summary>
    const float RetaliationReach = 1.5f;

    public RangeDetectEnemy? myDetectRangeDetectEnemy;

    /// <summary>What its kind adds to the sound of every soldier's blow.</summary>
    public SoundClip? blowSound;

    float _attackAnimationLength;
    bool _followsTaunt;

    /// <summary>It flanks its target, which another holds.</summary>
    public bool secondaryTarget { get; protected set; }

    /// <summary>It stands at its <see cref="combatPoint"/>.</summary>
    public bool closeToAttack { get; protected set; }
    public Vector3 combatPoint { get; protected set; }

    /// <summary>The shares of a defence that it ignores.</summary>
    public float armorPenetrate { get; set; }
    public float resistancePenetrade { get; set; }

    public override AttackType PreferAttackType => AttackType.MELEE;

    public bool CheckCanAttack() => canAttack && !isStun;

    public virtual void OnDetectEnemyInRange(BaseUnit enemy)
    {
        if (enemy.IsType(UnitType.FLY))
            return;

        if (!enemyInSight.Contains(enemy))
            enemyInSight.Add(enemy);
        DetectNewEnemy(enemy);
    }

    /// <summary>
    /// Whoever holds an enemy lets it go when that leaves his sight; a flanker only one that lives on where nobody notices it. Both follow one that a
    /// taunt pulls away.
    /// </summary>
    public virtual void OnEnemyGetOutRange(BaseUnit enemy)
    {
        if (enemyInSight.Remove(enemy) && enemy == target && !enemy.isTaunt && (enemy.target == this || !(enemy.IsDead || LayerConstants.IsEnemy(enemy.Node.Layer))))
            OnCancelCombat();
    }

    /// <summary>After each fight it goes home, and sees nobody until it is there.</summary>
    public override void OnCancelCombat()
    {
        ReleaseTarget();
        if (!isDead)
            ReturnToRallyPoint();
    }

    public override void Attack()
    {
        if (isDead || !IsPresent(target))
            return;

        base.Attack();
        if (SoundManager.IsNull)
            return;

        SoundManager.Instance.PlayBarrackCast();
        SoundManager.Instance.PlaySound(blowSound);
    }

    public override float GetModifyDealDamage(CombatEvent hit) => hit.Piercing(armorPenetrate, resistancePenetrade);

    /// <summary>Its blows are never slower than drawn, and faster where they wouldn't fit.</summary>
    public virtual void UpdateAttackAnimationSpeed() => SetAttackAnimationSpeed(attackSpeed > 0 ? Math.Max(_attackAnimationLength / attackSpeed, 1) : 1);

    protected virtual void ActiveDetectRange(bool isOn)
    {
        myDetectRangeDetectEnemy?.Node.Layer = isOn ? LayerConstants.ENEMY_ONLY : LayerConstants.DEFAULT;
        if (!isOn)
            enemyInSight.Clear();
    }

    /// <summary>An idle soldier takes on anybody; one that only flanks leaves that for an enemy whom nobody holds.</summary>
    protected virtual void DetectNewEnemy(BaseUnit unit)
    {
        if (!CheckCanAttack() || unit is not BaseEnemy { IsDead: false } enemy)
            return;

        if (myState == AI_STATE.NONE)
            GoFor(enemy);
        else if (myState == AI_STATE.ATTACK && secondaryTarget && IsFree(enemy))
            ChallengeEnemy(enemy);
    }

    protected void ChallengeEnemy(BaseEnemy enemy)
    {
        Engage(enemy, enemy.GetCombatPoint(this), flanks: false);
        enemy.GetChallenged(this);
    }

    protected virtual void FlankEnemy(BaseEnemy enemy) => Engage(enemy, enemy.GetFlankPoint(this), flanks: true);

    protected virtual void ExecuteAttackState()
    {
        // Whom he only flanked walks on if nobody can hold it.
        if (target is not BaseEnemy { IsActive: true } enemy || (secondaryTarget && isStun && IsFree(enemy)))
        {
            OnCancelCombat();
            return;
        }
        if (isStun)
            return;

        if (!enemy.IsDead)
            KeepUpWith(enemy);
        if (!closeToAttack)
        {
            if (MoveTo(combatPoint))
                PrepareClosedAttack(enemy);
        }
        else if (canAttack && readyToAttack)
        {
            // A flanker misses the fallen only when his next blow is due. Until then he may take on a newcomer.
            Flip(enemy.Position.X);
            if (enemy.IsDead)
                OnCancelCombat();
            else if (!SkillAttack())
                NormalAttack();
        }
    }

    protected virtual void PrepareClosedAttack(BaseEnemy enemy)
    {
        closeToAttack = true;
        Flip(enemy.Position.X);
        PlayIdleAnim();
        if (!secondaryTarget)
            enemy.OnTargetComeClose(this);
    }

    protected virtual void NormalAttack() => PlayAttack(RandomUtils.Random(clips.melee)!);

    /// <summary>Its life steal.</summary>
    protected override void HandleOnDealDamage(CombatEvent hit)
    {
        if (lifeSteal <= 0 || hit.Damage <= 0 || isDead)
            return;

        Heal(lifeSteal * hit.Damage);
        var heart = EffectSpawner.Take<DynamicEffect>(EffectIdConstants.REGEN_2);
        heart.SetData(0, Position, this, size: 1, isFlip: false);
        heart.Init();
    }

    void InitFighting()
    {
        armorPenetrate = 0;
        resistancePenetrade = 0;
        _attackAnimationLength = LongestOf(clips.melee);
        UpdateAttackAnimationSpeed();
    }

    bool IsFree(BaseEnemy enemy) => !enemy.isTaunt && (enemy.target == null || enemy.target == this);

    void Engage(BaseEnemy enemy, Vector3 point, bool flanks)
    {
        target = enemy;
        secondaryTarget = flanks;
        combatPoint = BaseHeroMovementModule.OnGround(point, around: enemy.Position);
        myState = AI_STATE.ATTACK;
        closeToAttack = false;
        _followsTaunt = false;
        Flip(combatPoint.X);
        ShowGait();
    }

    void GoFor(BaseEnemy enemy)
    {
        if (IsFree(enemy))
            ChallengeEnemy(enemy);
        else
            FlankEnemy(enemy);
    }

    /// <summary>Who holds the enemy may have changed since the last tick.</summary>
    void KeepUpWith(BaseEnemy enemy)
    {
        if (enemy.isTaunt)
        {
            if (!_followsTaunt)
                Engage(enemy, enemy.GetCombatPointTaunt(this), flanks: true);
            _followsTaunt = true;
            return;
        }

        // Whom a taunt let go may stand anywhere, so he closes in again.
        var holds = !secondaryTarget && enemy.target == this;
        if (!holds && IsFree(enemy))
            ChallengeEnemy(enemy);
        else if (!holds && (!secondaryTarget || _followsTaunt))
            FlankEnemy(enemy);
    }

    /// <summary>Only the one who holds an enemy can let it go.</summary>
    void ReleaseTarget()
    {
        var enemy = target;
        target = null;
        if (enemy.Exists() && enemy.target == this)
            enemy.OnCancelCombat();
    }

    void Retaliate(BaseUnit? attacker)
    {
        if (myState == AI_STATE.NONE && !CanRanger && myOffice != null && attacker is BaseEnemy { IsActive: true, IsDead: false } enemy
            && enemy.CanTarget() && !enemy.IsType(UnitType.FLY) && MathUtils.IsSmallerThanRange(Position, enemy.Position, RetaliationReach * myOffice.rallyRange))
            FlankEnemy(enemy);
    }
}
