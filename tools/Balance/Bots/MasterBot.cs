namespace Lampway.Balance;

/// <summary>
/// Plays as those do who stay up for the tournament: chooses its towers for a long night, calls waves while the lamp is safe, looks after all
/// heroes at once, opens the bag at the last moment, and buys a fallen hero back when he is missed.
/// </summary>
public sealed class MasterBot : SensibleBot
{
    /// <summary>Once half of its flames are gone, whoever comes so close to the lamp is worth a power-up.</summary>
    const float LastSteps = 5;

    /// <summary>A hero is missed if somebody was at the lamp a moment ago and he would stay away for so much longer.</summary>
    const float MomentOfDanger = 10, SecondsMissed = 6;

    /// <summary>Until then every tower is worth more than a hero.</summary>
    const float TimeForTowers = 600;

    /// <summary>Where fewer come in a wave, they are strong ones.</summary>
    const int Crowd = 14;

    /// <summary>Against strong ones, by family.</summary>
    static readonly ImmutableArray<int> Favourites = [0, 0, 1, 1];
    static readonly ImmutableArray<TowerType> StrongMix = [TowerType.Archer, TowerType.Mage, TowerType.Barrack, TowerType.Archer, TowerType.Mage, TowerType.Golem];

    /// <summary>So many may still be on their way when it calls for more.</summary>
    const int Stragglers = 14;

    bool _isSaving;

    public MasterBot(int seed) : base(seed, doubt: .05f) => Nerve = Nerve.Bold;

    static bool FacesCrowds => Battle.enemyWaves.Take(10).Average(wave => wave.listEnemies.Count) > Crowd;

    public override void Move()
    {
        if (Battle.CurrentWave == 0 && !FacesCrowds)
            Mix = StrongMix;
        var missed = Controller.Time > TimeForTowers && SecondsOfCalm < MomentOfDanger ? UIManager.Instance.listBtnHero.Find(IsMissed) : null;
        _isSaving = missed != null;
        if (missed != null && BuyBackHeroService.Instance.CanBuyBack(missed.myHero!, missed.GetCooldownDeadRemain()))
        {
            missed.buyBack.OnClickBtn();
            missed.buyBack.OnClickBtn();
        }
        base.Move();
    }

    /// <summary>For a hero who is missed it gives up the next upgrade.</summary>
    protected override void Spend()
    {
        if (!_isSaving)
            base.Spend();
    }

    protected override List<BaseTower> Wanted(TowerPointController spot) =>
        base.Wanted(spot) is { Count: > 1 } choices && !FacesCrowds ? choices.FindAll(tower => tower.branch == Favourites[tower.id]) : base.Wanted(spot);

    protected override bool IsSafe => base.IsSafe && Controller.waveController.EnemiesLeft <= Stragglers;

    protected override void LeadOne(BaseEnemy foremost)
    {
        foreach (var portrait in UIManager.Instance.listBtnHero)
        {
            if (TryLead(portrait, foremost))
                return;
        }
    }

    protected override void UsePowers(BaseEnemy foremost)
    {
        if (2 * Battle.CurrentHealth <= Battle.TotalHealth && WayLeft(foremost) < LastSteps)
            Use(PowerType.Jupiter, foremost.Position);
    }

    /// <summary>Only the tournament sells him.</summary>
    static bool IsMissed(HeroButton portrait) => portrait is { buyBack.Node.Active: true, myHero.isDead: true } && portrait.GetCooldownDeadRemain() > SecondsMissed;
}
