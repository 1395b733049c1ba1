namespace Lampway.Balance;

/// <summary>The results of one run in the tournament.</summary>
/// <param name="Gems">How many gems enemies dropped.</param>
/// <param name="Early">The part of the points that was earned by calling waves early.</param>
/// <param name="Falls">How often a hero fell.</param>
/// <param name="Losses">How many flames each wave cost, by the wave's number.</param>
/// <param name="LastPurchase">The last wave in which the player bought something.</param>
/// <param name="LateIncome">The gold earned per minute after the first ten minutes.</param>
/// <param name="Team">The names of the player's heroes.</param>
/// <param name="Towers">For how much gold the towers of each family could have been sold at the end.</param>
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

    /// <summary>Counts what happens in the current battle, from its events.</summary>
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
