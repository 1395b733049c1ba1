namespace Lampway;

/// <summary>
/// A tower that shoots at the enemy that has been in range the longest. The tower notices enemies and decides when to attack; its crew attacks in
/// turn. Stats and stuns of the tower apply to the crew.
/// </summary>
public abstract class RangedTower : BaseTower, HasRangeUnit, IUpdatable
{
    /// <summary>Notices the enemies in range. Its object is only active while the tower is in play.</summary>
    public RangeDetectEnemy myRangeDetectEnemy = null!;
    public List<TowerCrew> crew = [];

    AttackTimer _timer;
    int _turn;

    /// <summary>The share of armour that the crew's hits ignore. In a golem tower, hits credited to the tower itself do so too.</summary>
    public float armorPenetrate { get; set; }

    /// <summary>The share of resistance that hits ignore. Counts for the same hits as <see cref="armorPenetrate"/>.</summary>
    public float resistancePenetrate { get; set; }

    /// <summary>The member of the crew who attacks now or, between two attacks, attacked last.</summary>
    public TowerCrew Shooter => crew[_turn];
    public Vector3 ShootPoint => Shooter.ShootPoint;

    /// <summary>The skills that replace an attack when they are ready. The first one goes before the second.</summary>
    protected virtual ReadOnlySpan<int> AttackSkills => [];

    /// <summary>The seconds from one attack to the next.</summary>
    protected virtual float AttackInterval => attackSpeed;

    public override void Deactivated()
    {
        base.Deactivated();
        UpdateManager.Instance.Unregister(this);
        enemyInSight.Clear();
        IgnorStartAttackSkillEvent();
        target = null;
    }

    public override void OnInactive()
    {
        base.OnInactive();
        myRangeDetectEnemy.Node.Active = false;
    }

    public void UpdateManually()
    {
        // Effects change the range without telling the tower.
        if (myRangeDetectEnemy.GetRange() != attackRange)
            myRangeDetectEnemy.SetRange(attackRange);

        if (!canAttack || isStun || !_timer.IsOver(World.Clock))
            return;

        if ((target = this.FirstInSight()) != null)
        {
            _turn = (_turn + 1) % crew.Count;
            TakeTurn(target);
        }
        else if (_timer.IsOver(World.Clock, since: Sight.RestSeconds))
        {
            foreach (var member in crew)
                member.Rest();
        }
    }

    public virtual void OnDetectEnemyInRange(BaseUnit enemy) => this.Notice(enemy);
    public void OnEnemyGetOutRange(BaseUnit enemy) => this.LoseSightOf(enemy);

    /// <summary>Called at the event of that skill's clip. Unless overridden, uses the skill.</summary>
    public virtual void OnSkillEvent(int index) => GetTowerSkill(index)?.Utilize();

    protected override void SubInitTower()
    {
        _timer = default;
        _turn = crew.Count - 1;
        armorPenetrate = resistancePenetrate = Perks.IgnoredDefence;
        foreach (var member in crew)
            member.Init();
        myRangeDetectEnemy.SetRange(attackRange);
        myRangeDetectEnemy.Node.Active = true;
        UpdateManager.Instance.Register(this);
    }

    protected virtual void TakeTurn(BaseUnit enemy)
    {
        if (ReadySkill() is { } skill)
        {
            StartSkill(skill);
            return;
        }
        StartTurn();
        Shooter.BeginAttack(enemy, within: AttackInterval);
    }

    protected void StartTurn()
    {
        StartAttackCountDown(AttackInterval);
        HandleOnStartAttack();
    }

    /// <summary>Begins a skill. The next attack waits until its clip is over.</summary>
    protected virtual void StartSkill(int index) => StartAttackCountDown(Shooter.BeginSkill(index, target));

    protected void StartAttackCountDown(float seconds) => _timer.Start(World.Clock, seconds);

    /// <summary>Finds the skill that replaces this attack, or null. Ask only once for each attack, because some are ready by chance.</summary>
    protected int? ReadySkill()
    {
        foreach (var index in AttackSkills)
        {
            if (IsSkillReady(index))
                return index;
        }
        return null;
    }

    protected override IEnumerable<string> Mistakes() => crew.Count == 0 ? ["crew is empty, so this tower would never attack"] : base.Mistakes();
}
