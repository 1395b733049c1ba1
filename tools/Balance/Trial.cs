namespace Lampway.Balance;

/// <summary>How a battle went. Two are equal only if the battles were.</summary>
/// <param name="Stars">0 for a defeat; null if it didn't end in time.</param>
/// <param name="Alarms">How often the gate was close to being reached, or was: once for all who come together.</param>
/// <param name="LateAlarms">Those of the last third of the waves.</param>
/// <param name="Losses">The flames that went out.</param>
/// <param name="LateLosses">Those that did so in the last third of the waves.</param>
/// <param name="Seconds">Of game time.</param>
/// <param name="Errors">What the log said of it, and who left the field with what wasn't his, line by line.</param>
public sealed record Outcome(int? Stars, int Lives, int Alarms, int LateAlarms, int Losses, int LateLosses, int Gold, int Wave, float Seconds, string Errors);

/// <summary>What battles of one kind have in common.</summary>
static class Outcomes
{
    /// <summary>Of all flames that went out, how many did so in the last third; none is none.</summary>
    public static double ShareOfLateLosses(this IReadOnlyCollection<Outcome> all) =>
        all.Sum(it => it.LateLosses) / (double)Math.Max(all.Sum(it => it.Losses), 1);

    /// <summary>In how many the gate was in danger in the last third.</summary>
    public static double ShareWithLateAlarms(this IReadOnlyCollection<Outcome> all) => all.Average(it => it.LateAlarms > 0 ? 1.0 : 0);
}

/// <summary>One battle in a world of its own, played by a bot. On a late map its player owns all towers, and has trained his heroes as he would have by then.</summary>
public sealed class Trial : IDisposable
{
    /// <summary>An endless one, that is.</summary>
    public const float LongestSeconds = 60 * 60;

    /// <summary>The longest that a tick can be.</summary>
    const float Frame = 1 / 30f;
    const int FramesAMove = 15;

    /// <summary>An enemy with no more of its road before it alarms the player; and he must have been calm for so long to be alarmed anew.</summary>
    const float CloseToGate = 5, CalmSeconds = 5;

    readonly BlindHost _host;
    readonly Bot _bot;
    readonly List<BaseEnemy> _enemies = [];
    readonly Leavers _leavers = new();
    readonly Idlers _idlers = new();
    readonly HashSet<string> _mistakes = [];
    float _alarmedAt = -CalmSeconds;
    int _alarms, _lateAlarms, _lateLosses, _flames, _heroLevel;

    /// <param name="heroes">If none are named, the team that he would send.</param>
    public Trial(int map, string way, int seed, params HeroType[] heroes) : this(map, Bot.Ways[way](seed), seed, heroes is [] ? null : heroes) { }

    /// <param name="heroes">Without a list, the team that he would send.</param>
    public Trial(int map, Bot bot, int seed, HeroType[]? heroes = null) : this(new(GameMode.CAMPAIGN, map), DifficultyType.NORMAL, bot, seed, heroes) { }

    /// <param name="heroes">Without a list, the team that he would send.</param>
    public Trial(Battleground ground, DifficultyType difficulty, Bot bot, int seed, HeroType[]? heroes = null) : this(new BlindHost(), SettingsStore.InMemory(), bot, seed)
    {
        UsualPlayer.ComeTo(ground, difficulty);
        Begin(ground, difficulty, heroes?.Select(hero => (int)hero));
    }

    /// <summary>For a player with a profile of his own, who has yet to <see cref="Begin"/>.</summary>
    public Trial(BlindHost host, SettingsStore profile, Bot bot, int seed)
    {
        _host = host;
        World = Startup.NewWorld(host, profile, seed);
        _bot = bot;
        Startup.StartServices(World);
    }

    public World World { get; }

    /// <summary>How many times as much health the enemies of each wave have as those of the wave before, beside what the level gives them.</summary>
    public float Toughness { get; init; } = 1;

    /// <summary>Gold on top of what the map gives to begin with.</summary>
    public int Wealth { get; init; }

    /// <summary>The full health of all who have fallen so far.</summary>
    public float HealthFelled { get; private set; }

    /// <summary>All that has gone wrong so far.</summary>
    public IEnumerable<string> Mistakes =>
        _host.Reports.Where(report => report.How == Severity.Error).Select(report => $"{report.What} {report.Error?.StackTrace}").Concat(_mistakes);

    /// <summary>Called after every frame; without it the battle is blind.</summary>
    public Action<World>? Show { get; init; }

    /// <summary>All there are.</summary>
    public static List<Battleground> Battlegrounds()
    {
        using var world = Startup.NewWorld(new BlindHost(), SettingsStore.InMemory(), seed: 0);
        Startup.StartServices(world);
        return Battleground.All();
    }

    /// <summary>Those whom a player can bring and who have a template.</summary>
    public static List<HeroType> PlayableHeroes()
    {
        using var world = Startup.NewWorld(new BlindHost(), SettingsStore.InMemory(), seed: 0);
        return [.. Enum.GetValues<HeroType>().Where(hero => world.Content.Has<BaseHero>(PrefabPathUtils.Hero((int)hero)) && hero != HeroType.Asura)];
    }

    /// <param name="heroes">Without a list, the team that he would send.</param>
    public void Begin(Battleground ground, DifficultyType difficulty, IEnumerable<int>? heroes = null)
    {
        _heroLevel = BaseUser.Instance.InfoData.Heroes[0].Level;
        if (ground.Mode == GameMode.TOURNAMENT)
            new Player(World).StepUntil(() => TournamentService.Instance.Config.score.enemy_score.Count > 0, atMost: 30);   // the server says what a kill is worth
        Startup.StartBattle(World, ground, difficulty);
        if (ground.Mode == GameMode.TOURNAMENT)
            StartGameData.ChooseNumberItem(TournamentService.Instance.Config.player.max_item_usage);
        StartGameData.ChooseHeroes(heroes?.ToList() ?? StrongestTeam(ground.Mode));
        new Player(World).StepUntil(() => GameController.IsReady, atMost: 5);
    }

    /// <summary>A feast's guest leads it.</summary>
    static List<int> StrongestTeam(GameMode mode)
    {
        var user = BaseUser.Instance;
        user.SettingData.SetTeam(mode, [.. user.InfoData.GetListHero().Where(hero => hero.IsUnlock).OrderByDescending(hero => hero.Level).Select(hero => hero.Id)]);
        return user.SettingData.GetTeam(mode);
    }

    /// <summary>Until the result is shown, or for so many seconds if that is sooner.</summary>
    public Outcome Play(float seconds = LongestSeconds)
    {
        if (Toughness != 1)
            EventManager.NewEnemySpawned += enemy => enemy.health = enemy.maxHealth *= MathF.Pow(Toughness, GameData.Instance.CurrentWave - 1);
        GameData.Instance.Gold += Wealth;
        _flames = GameData.Instance.CurrentHealth;
        EventManager.UnitKillAnEnemy += (enemy, _) => HealthFelled += enemy.maxHealth;

        // Game time stands still in a pause, and a battle that hangs in one must end too.
        for (var frame = 0; frame * Frame < 2 * seconds && GameController.Instance.Time < seconds && !IsOver; frame++)
        {
            if (frame % FramesAMove == 0 && !GameController.isEndGame)
            {
                if (MapController.Instance is Map20Controller)
                    World.First<MapCutScene>()?.SkipCutScene();
                World.Guard(_bot, static bot => bot.Move(), _bot);
                WatchGates();
                WatchFlames();
                _mistakes.UnionWith(_leavers.Check());
            }
            if (!GameController.isEndGame)
                _mistakes.UnionWith(_idlers.Check());
            World.Step(Frame);
            Show?.Invoke(World);
        }

        WatchFlames();
        var controller = GameController.Instance;
        var battle = GameData.Instance;
        return new(IsOver ? controller.Result!.IsVictory ? battle.CountStars() : 0 : null, battle.CurrentHealth, _alarms, _lateAlarms, battle.TotalHealth - battle.CurrentHealth, _lateLosses, battle.Gold, battle.CurrentWave, controller.Time, string.Join('\n', Mistakes));
    }

    /// <summary>Begins the same battle anew once it has ended: its heroes must be the same.</summary>
    public void Replay()
    {
        // They may have learned something.
        foreach (var hero in GameController.Instance.Heroes)
            BaseUser.Instance.InfoData.GetHeroItem(hero.id)!.SetLevel(_heroLevel);
        var last = GameController.Instance;
        GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
        new Player(World).StepUntil(() => GameController.IsReady && GameController.Instance != last, atMost: 5);
        _mistakes.UnionWith(_leavers.Check());
    }

    public void Dispose() => World.Dispose();

    void WatchGates()
    {
        EnemySpawner.Instance.Node.GetAll(_enemies);
        if (!_enemies.Exists(static enemy => enemy is { isDead: false, path: not null } && enemy.path.LengthFrom(enemy.nextPoint) < CloseToGate))
            return;

        var now = GameController.Instance.Time;
        if (now - _alarmedAt > CalmSeconds)
        {
            _alarms++;
            _lateAlarms += IsLate ? 1 : 0;
        }
        _alarmedAt = now;
    }

    void WatchFlames()
    {
        var flames = GameData.Instance.CurrentHealth;
        if (IsLate)
            _lateLosses += _flames - flames;
        _flames = flames;
    }

    /// <summary>Whether the last third of the waves has begun.</summary>
    static bool IsLate => 3 * GameData.Instance.CurrentWave > 2 * GameData.Instance.TotalWave;

    /// <summary>A hero who has just learned all is cheered first, until somebody taps.</summary>
    static bool IsOver => GameController.isEndGame
        && Array.Exists([SceneNameConstants.REWARD_POPUP, SceneNameConstants.TOURNAMENT_RESULT, SceneNameConstants.HeroLevelUpScene], SceneManager.Instance.IsSceneActive);
}
