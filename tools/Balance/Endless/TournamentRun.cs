namespace Lampway.Balance;

/// <summary>How one run in the tournament went.</summary>
/// <param name="Gems">That fell from enemies.</param>
/// <param name="Early">Of its points, those for waves that were called early.</param>
/// <param name="Falls">How often a hero fell.</param>
/// <param name="Losses">The flames that each wave put out, by its number.</param>
/// <param name="LastPurchase">The wave in which he last had something to buy.</param>
/// <param name="LateIncome">Gold a minute, from the tenth on.</param>
/// <param name="Team">The names of his heroes.</param>
/// <param name="Towers">What each family was worth at the end.</param>
sealed record TournamentRun(Outcome Battle, int Points, int Gems, int Early, int Falls, int BoughtBack, IReadOnlyDictionary<int, int> Losses, int LastPurchase, float LateIncome, string Team, IReadOnlyDictionary<TowerType, int> Towers)
{
    const float LateSeconds = 10 * 60;

    public float Minutes => Battle.Seconds / 60;

    public static TournamentRun Play(Battleground ground, Contender contender, int seed)
    {
        using var trial = new Trial(new BlindHost(), SettingsStore.InMemory(), contender.Bot(seed), seed);
        if (contender.IsVeteran)
            UsualPlayer.GrowUpTo(Contender.LastMap, DifficultyType.HELL);
        else
            UsualPlayer.ComeTo(ground, ground.Difficulties[0]);
        trial.Begin(ground, ground.Difficulties[0], contender.Heroes?.Select(hero => (int)hero));

        var tally = new Tally();
        var outcome = trial.Play();
        var score = GameController.Instance.tournamentModeController!;
        var towers = MapController.Instance.Spots.Select(spot => spot.myTower).OfType<BaseTower>();
        return new(outcome, score.Score, GameData.Instance.gem, score.SecondsEarly * TournamentService.Instance.Config.score.score_per_second_call_wave_early, tally.Falls, BuyBackHeroService.Instance.BuyBackNumber,
            tally.Losses, tally.LastPurchase, tally.LateGold / Math.Max((outcome.Seconds - LateSeconds) / 60, 1), string.Join(", ", GameController.Instance.Heroes.Select(hero => hero.MyName)),
            towers.GroupBy(tower => (TowerType)tower.id).ToDictionary(family => family.Key, family => family.Sum(tower => tower.GetSellCost())));
    }

    /// <summary>Listens to the battle that has just begun.</summary>
    sealed class Tally
    {
        readonly Dictionary<BaseEnemy, int> _waves = [];
        int _gold = GameData.Instance.Gold;

        public Tally()
        {
            EventManager.KillAnHero += _ => Falls++;
            EventManager.NewEnemySpawned += enemy => _waves[enemy] = GameData.Instance.CurrentWave;
            EventManager.EnemyPassGate += enemy => Losses[_waves[enemy]] = Losses.GetValueOrDefault(_waves[enemy]) + enemy.cost;
            GameData.OnGoldChange += CountGold;
        }

        public int Falls { get; private set; }
        public int LateGold { get; private set; }
        public int LastPurchase { get; private set; }
        public Dictionary<int, int> Losses { get; } = [];

        void CountGold()
        {
            var now = GameData.Instance.Gold;
            if (GameController.Instance.Time > LateSeconds)
                LateGold += Math.Max(now - _gold, 0);
            if (now < _gold)
                LastPurchase = GameData.Instance.CurrentWave;
            _gold = now;
        }
    }
}
