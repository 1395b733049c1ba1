namespace Lampway;

// How a soldier fights. One unit blocks an enemy by standing in its way. Any number of others flank it, and one takes over when the blocker leaves.
public partial class Soldier : HasRangeUnit, IUpdateAttackAnimationSpeed
{
    /// <summary>How far from the soldier an attacker may be for him to strike back, as a multiple of his barracks' rally range.</summary>
    const float RetaliationReach = 1.5f;

    public RangeDetectEnemy? myDetectRangeDetectEnemy;

    /// <summary>Played in addition to the sound that all soldiers make when they strike in melee.</summary>
    public SoundClip? blowSound;

    float _attackAnimationLength;
    bool _followsTaunt;

    /// <summary>True if the soldier attacks its target without blocking it, usually because another unit does.</summary>
    public bool secondaryTarget { get; protected set; }

    /// <summary>True once the soldier stands at its <see cref="combatPoint"/>.</summary>
    public bool closeToAttack { get; protected set; }
    public Vector3 combatPoint { get; protected set; }

    /// <summary>The share of its target's armour that hits credited to the soldier ignore.</summary>
    public float armorPenetrate { get; set; }

    /// <summary>The share of its target's resistance that hits credited to the soldier ignore.</summary>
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
    /// Called when an enemy has left the soldier's sight. Ends the fight with it if the soldier blocked it, or if it is alive but hidden.
    /// Follows an enemy that a taunt pulls away.
    /// </summary>
    public virtual void OnEnemyGetOutRange(BaseUnit enemy)
    {
        if (enemyInSight.Remove(enemy) && enemy == target && !enemy.isTaunt && (enemy.target == this || !(enemy.IsDead || LayerConstants.IsEnemy(enemy.Node.Layer))))
            OnCancelCombat();
    }

    /// <summary>Ends the fight and sends the soldier back to its place. It sees no enemies until it is there.</summary>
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

    /// <summary>Speeds attack clips up if the longest melee clip takes longer than <see cref="BaseUnit.attackSpeed"/>. Slows none down.</summary>
    public virtual void UpdateAttackAnimationSpeed() => SetAttackAnimationSpeed(attackSpeed > 0 ? Math.Max(_attackAnimationLength / attackSpeed, 1) : 1);

    protected virtual void ActiveDetectRange(bool isOn)
    {
        myDetectRangeDetectEnemy?.Node.Layer = isOn ? LayerConstants.ENEMY_ONLY : LayerConstants.DEFAULT;
        if (!isOn)
            enemyInSight.Clear();
    }

    /// <summary>Sends an idle soldier to that enemy. If nobody blocks that enemy yet, also sends a soldier that only flanks another one.</summary>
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
        // A stunned flanker can't block an enemy that has become free, so it lets that walk on.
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
            // A flanker may notice only now, when its next attack is due, that its enemy has died.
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

    /// <summary>Heals the soldier by its life steal.</summary>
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

    /// <summary>Adapts to a change of who blocks the enemy: blocks it if nobody does any more, and flanks it if another unit does.</summary>
    void KeepUpWith(BaseEnemy enemy)
    {
        if (enemy.isTaunt)
        {
            if (!_followsTaunt)
                Engage(enemy, enemy.GetCombatPointTaunt(this), flanks: true);
            _followsTaunt = true;
            return;
        }

        // After a taunt the enemy may stand anywhere, so the soldier walks up to it again.
        var holds = !secondaryTarget && enemy.target == this;
        if (!holds && IsFree(enemy))
            ChallengeEnemy(enemy);
        else if (!holds && (!secondaryTarget || _followsTaunt))
            FlankEnemy(enemy);
    }

    /// <summary>Drops the target. If this soldier blocked it, the enemy is free to walk on.</summary>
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
