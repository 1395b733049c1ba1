namespace Lampway.Balance;

/// <summary>
/// Plays like the tournament's best players: chooses towers for a long battle, calls waves early while the lamp is safe, commands all heroes in every
/// move, saves power-ups for the last moment, and buys fallen heroes back when they are needed.
/// </summary>
public sealed class MasterBot : SensibleBot
{
    /// <summary>How close to the lamp an enemy must be for a power-up, once half of the flames are lost.</summary>
    const float LastSteps = 5;

    /// <summary>A fallen hero is needed if an enemy was near the lamp in the last ten seconds, and the hero would stay away for at least six more.</summary>
    const float MomentOfDanger = 10, SecondsMissed = 6;

    /// <summary>For so many seconds of battle, it doesn't buy heroes back, because towers are worth more.</summary>
    const float TimeForTowers = 600;

    /// <summary>If waves have fewer enemies on average, these are strong ones.</summary>
    const int Crowd = 14;

    /// <summary>The specialisation of each family that it chooses against strong enemies.</summary>
    static readonly ImmutableArray<int> Favourites = [0, 0, 1, 1];
    static readonly ImmutableArray<TowerType> StrongMix = [TowerType.Archer, TowerType.Mage, TowerType.Barrack, TowerType.Archer, TowerType.Mage, TowerType.Golem];

    /// <summary>It calls the next wave only if no more than this many enemies are left.</summary>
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

    /// <summary>Buys towers and upgrades, unless it saves its gold to buy a hero back.</summary>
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

    /// <summary>True if a fallen hero can be bought back, which only the tournament offers, and would otherwise stay away for long.</summary>
    static bool IsMissed(HeroButton portrait) => portrait is { buyBack.Node.Active: true, myHero.isDead: true } && portrait.GetCooldownDeadRemain() > SecondsMissed;
}
