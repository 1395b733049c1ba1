namespace Lampway;

/// <summary>A soldier who blocks the road, usually sent by a barracks. Its walking, fighting and skills have their own files.</summary>
public partial class Soldier : Combatant
{
    public enum AI_STATE { NONE, RALLY, ATTACK, DIE }

    const float CorpseSeconds = 3, LeavingSeconds = .5f;

    /// <summary>A soldier heals once a second, after it has been idle and unhurt for this many seconds.</summary>
    const float RestSeconds = 2;

    /// <summary>Played in addition to the sound that all soldiers make when they die.</summary>
    public SoundClip? fallSound;

    float _secondsToHeal;

    /// <summary>The soldier's barracks. Null if the soldier was summoned or has left the field, or if the barracks was sold or replaced.</summary>
    public BarrackTower? myOffice { get; private set; }

    public AI_STATE myState
    {
        get;
        protected set
        {
            field = value;
            _secondsToHeal = RestSeconds;
        }
    }

    /// <param name="variation">The soldier's place in the formation; -1 for none.</param>
    public virtual void Init(BarrackTower? office, Vector3 firstRallyPoint, int variation)
    {
        // Comes before Init, which would otherwise use the stats of the soldier's last life.
        CopyTowerData(office);
        Init();
        myOffice = office;
        myState = AI_STATE.NONE;
        soldierRallyModule.id = variation;
        InitFighting();
        InitSkills();
        SetNewRallyPoint(firstRallyPoint);
        SetOpacity(0);
    }

    public override void UpdateManually()
    {
        // A hit that raises no events has killed the soldier. Without this, its barracks would never replace it.
        if (isDead && myState != AI_STATE.DIE)
            EventGetKilled(0, DamageType.DIRECT, AttackType.DAMAGE_OVER_TIME, null, this);

        switch (myState)
        {
            case AI_STATE.NONE: ExecuteNoneState(); break;
            case AI_STATE.RALLY: ExecuteRallyState(); break;
            case AI_STATE.ATTACK: ExecuteAttackState(); break;
        }
        base.UpdateManually();
    }

    /// <summary>Takes over the place and the fight of a soldier from the barracks that was upgraded, unless that soldier is dead.</summary>
    public void OnUpgradeFrom(Soldier old)
    {
        if (old.myState == AI_STATE.DIE)
            return;

        Node.WorldPosition = old.Position;
        ReturnToRallyPoint();
        SetOpacity(1);
        SetFlip(old.isFlip);
        if (old.myState != AI_STATE.ATTACK || old.target is not BaseEnemy enemy)
            return;

        ActiveDetectRange(true);
        if (old.secondaryTarget)
            FlankEnemy(enemy);
        else
            ChallengeEnemy(enemy);
    }

    /// <summary>Called when the soldier loses its barracks. The soldier lets its enemy go, and fades away.</summary>
    public virtual void OnSell()
    {
        myOffice = null;
        SellSkills();
        if (myState == AI_STATE.DIE)
            return;

        RemoveAllEffect();
        Retire(LeavingSeconds);
        PlayIdleAnim();
    }

    /// <summary>Removes the soldier at once, because a new one has taken its place. A dead soldier's body still fades away first.</summary>
    public void OnReplaced()
    {
        var isFallen = myState == AI_STATE.DIE;
        OnSell();
        if (!isFallen)
            PushSoldier();
    }

    /// <summary>Adds a change to one of the soldier's stats. It stays until the opposite change is added.</summary>
    public void ChangeStat(StatType stat, StatChange change)
    {
        switch (stat)
        {
            case StatType.HEALTH: health = StatsUtils.ClampHealth(health + change.Value); break;
            case StatType.MOVE_SPEED: moveSpeed += change.Value; break;
            case StatType.ATTACK_SPEED: SetAttackSpeed(attackSpeed + change.Value); break;
            case StatType.ARMOR: armor += change.Value; break;
            case StatType.RESISTANCE: resistance += change.Value; break;
            case StatType.CRIT_RATE: critChance += change.Value; break;
            case StatType.CRIT_DAMAGE: critDamage += change.Value; break;
            case StatType.LIFE_STEAL: lifeSteal += change.Value; break;
            case StatType.ATTACK_RANGE: attackRange += change.Value; break;
            case StatType.HP_REGEN: regenRate += change.Value; break;
            case StatType.DAMAGE:
                (minDamage, maxDamage) = (minDamage + change.MinDamage, maxDamage + change.MaxDamage);
                if (maxRangedDamageInit > 0)
                    (minRangedDamage, maxRangedDamage) = (minRangedDamage + change.MinRangedDamage, maxRangedDamage + change.MaxRangedDamage);
                break;
        }
    }

    public override void TakeDamage(CombatEvent hit)
    {
        base.TakeDamage(hit);
        if (hit.Damage <= 0 || isDead)
            return;

        _secondsToHeal = RestSeconds;
        Retaliate(hit.Attacker);
    }

    public override bool CheckCanTakeDamage() => !isDead;
    public override string GetUnitTagKey() => $"tower/soldier_tag_{id}";
    public override void SetUnitDetectAttack(bool value) => SetLayer(value && !isDead ? LayerConstants.ALLY : LayerConstants.DEFAULT);

    protected virtual void ExecuteNoneState()
    {
        if (enemyInSight.Count > 0)
            DetectNewEnemy(enemyInSight[0]);

        _secondsToHeal = Opponent == null ? _secondsToHeal - World.Clock.Delta : RestSeconds;
        if (_secondsToHeal > 0)
            return;

        _secondsToHeal++;
        if (health < maxHealth && regenRate > 0)
            EventGetAttacked(-regenRate, DamageType.DIRECT, AttackType.DAMAGE_OVER_TIME, null, this);
    }

    protected override void HandleOnGetKilled(CombatEvent hit)
    {
        base.HandleOnGetKilled(hit);
        OnDeath();
    }

    protected virtual void OnDeath()
    {
        Retire(CorpseSeconds);
        SetAnimation(clips.die, loop: false);
        if (SoundManager.IsNull)
            return;

        SoundManager.Instance.PlayBarrackDie();
        SoundManager.Instance.PlaySound(fallSound);
    }

    protected override void Retire(float seconds)
    {
        base.Retire(seconds);
        myState = AI_STATE.DIE;
        InvokeProxy.Iinvoke.DropInvoke(this);
        ActiveDetectRange(false);
        ReleaseTarget();
    }

    protected override void Vanished() => PushSoldier();

    /// <summary>Takes the soldier off the field, so that its barracks may train another.</summary>
    protected virtual void PushSoldier()
    {
        var office = myOffice;
        myOffice = null;
        RemoveAllEffect();
        SoldierSpawner.Instance.PushSoldier(this);
        office?.OnSoldierGetKilled(this);
    }

    void CopyTowerData(BarrackTower? barracks)
    {
        if (barracks == null)
            return;

        MyName = barracks.MyName;
        damageType = barracks.damageType;
        damageRangeType = barracks.damageRangeType;
        maxHealth = barracks.maxHealth;
        maxArmor = barracks.maxArmor;
        maxResistance = barracks.maxResistance;
        maxRegenRate = barracks.maxRegenRate;
        maxMoveSpeed = barracks.maxMoveSpeed;
        maxAttackSpeed = barracks.maxAttackSpeed;
        maxAttackRange = barracks.maxAttackRange;
        (minDamageInit, maxDamageInit) = (barracks.minDamageInit, barracks.maxDamageInit);
        (minRangedDamageInit, maxRangedDamageInit) = (barracks.minRangedDamageInit, barracks.maxRangedDamageInit);
        maxCritChance = barracks.maxCritChance;
        maxCritDamage = barracks.maxCritDamage;
    }
}
