namespace Lampway;

/// <summary>
/// A tower that shoots at the enemy who has been in its range the longest. It sees, and sets the pace; its crew takes turns to act.
/// Its stats and its stun are its crew's too.
/// </summary>
public abstract class RangedTower : BaseTower, HasRangeUnit, IUpdatable
{
    /// <summary>Its object is active only while the tower is in play.</summary>
    public RangeDetectEnemy myRangeDetectEnemy = null!;
    public List<TowerCrew> crew = [];

    AttackTimer _timer;
    int _turn;

    /// <summary>The shares of armour and of resistance that its crew's hits ignore. Those that a skill sends in the tower's own name don't.</summary>
    public float armorPenetrate { get; set; }
    public float resistancePenetrate { get; set; }

    /// <summary>Who acted last.</summary>
    public TowerCrew Shooter => crew[_turn];
    public Vector3 ShootPoint => Shooter.ShootPoint;

    /// <summary>The skills that take the place of an attack when they are ready, the first before the second.</summary>
    protected virtual ReadOnlySpan<int> AttackSkills => [];

    /// <summary>Seconds from one attack to the next.</summary>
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
        // Effects lend it range without a word.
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

    /// <summary>The clip of that skill has come to its event.</summary>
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

    /// <summary>The next attack waits until the skill's clip is over.</summary>
    protected virtual void StartSkill(int index) => StartAttackCountDown(Shooter.BeginSkill(index, target));

    protected void StartAttackCountDown(float seconds) => _timer.Start(World.Clock, seconds);

    /// <summary>Ask once a turn: a skill may be ready by chance.</summary>
    protected int? ReadySkill()
    {
        foreach (var index in AttackSkills)
        {
            if (IsSkillReady(index))
                return index;
        }
        return null;
    }

    protected override IEnumerable<string> Mistakes() => crew.Count == 0 ? ["it has no crew"] : base.Mistakes();
}
