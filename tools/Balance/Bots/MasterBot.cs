namespace Lampway.Balance;

/// <summary>
/// Plays like the tournament's best players: chooses towers for a long battle, calls waves early while the lamp is safe, overlooks no hero who needs
/// an order, saves power-ups for the last moment, and buys fallen heroes back when they are needed.
/// </summary>
public sealed class MasterBot : SensibleBot
{
    /// <summary>How close to the lamp an enemy must be for a power-up, once half of the flames are lost.</summary>
    const float LastSteps = 5;

    /// <summary>It buys back fallen heroes only if an enemy was close to the lamp in the last so many seconds.</summary>
    const float MomentOfDanger = 10;

    /// <summary>It buys back only heroes who would otherwise stay away for more seconds than this.</summary>
    const float SecondsMissed = 6;

    /// <summary>It doesn't buy heroes back in the first so many seconds of a battle, because towers are worth more.</summary>
    const float TimeForTowers = 600;

    /// <summary>If the first ten waves have more enemies than this on average, it expects crowds of weak ones, otherwise a few strong ones.</summary>
    const int Crowd = 14;

    /// <summary>The specialisation that it chooses against strong enemies, for each tower family. Counted from 0.</summary>
    static readonly ImmutableArray<int> Favourites = [0, 0, 1, 1];
    static readonly ImmutableArray<TowerType> StrongMix = [TowerType.Archer, TowerType.Mage, TowerType.Barrack, TowerType.Archer, TowerType.Mage, TowerType.Golem];

    /// <summary>It calls a wave early only if there are no more than this many enemies on the map.</summary>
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
