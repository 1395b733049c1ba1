namespace Lampway.Balance;

/// <summary>The result of a battle. If two results are equal, the battles almost certainly went alike.</summary>
/// <param name="Stars">0 for a defeat. Null if the battle didn't end in time.</param>
/// <param name="Alarms">How often enemies came close to the gate or through it. A group that comes together counts once.</param>
/// <param name="LateAlarms">Those alarms that came in the last third of the waves.</param>
/// <param name="Losses">How many flames were lost.</param>
/// <param name="LateLosses">How many flames were lost in the last third of the waves.</param>
/// <param name="Seconds">How long the battle took, in seconds of game time.</param>
/// <param name="Errors">Errors in the log, units that left with effects or changed stats, and heroes who were stuck. Empty if all is well.</param>
public sealed record Outcome(int? Stars, int Lives, int Alarms, int LateAlarms, int Losses, int LateLosses, int Gold, int Wave, float Seconds, string Errors);

/// <summary>Summarises the results of several battles.</summary>
static class Outcomes
{
    /// <summary>Returns which part of all lost flames was lost in the last third of the waves. 0 if none were lost.</summary>
    public static double ShareOfLateLosses(this IReadOnlyCollection<Outcome> all) =>
        all.Sum(it => it.LateLosses) / (double)Math.Max(all.Sum(it => it.Losses), 1);

    /// <summary>Returns in which part of the battles the gate was in danger in the last third of the waves.</summary>
    public static double ShareWithLateAlarms(this IReadOnlyCollection<Outcome> all) => all.Average(it => it.LateAlarms > 0 ? 1.0 : 0);
}

/// <summary>A battle, played by a bot in a world of its own. Unless a profile is given, the bot owns what players usually own on that map.</summary>
public sealed class Trial : IDisposable
{
    /// <summary>The most seconds of game time that a battle is played. Even endless ones end sooner.</summary>
    public const float LongestSeconds = 60 * 60;

    /// <summary>The seconds from one frame to the next: as many as a single tick can simulate.</summary>
    const float Frame = 1 / 30f;
    const int FramesAMove = 15;

    /// <summary>An enemy with less of the road left than this is close to the gate, which raises an alarm.</summary>
    const float CloseToGate = 5;

    /// <summary>There is no new alarm until no enemy has been close to the gate for this many seconds.</summary>
    const float CalmSeconds = 5;

    readonly BlindHost _host;
    readonly Bot _bot;
    readonly List<BaseEnemy> _enemies = [];
    readonly Leavers _leavers = new();
    readonly Idlers _idlers = new();
    readonly HashSet<string> _mistakes = [];
    float _alarmedAt = -CalmSeconds;
    int _alarms, _lateAlarms, _lateLosses, _flames, _heroLevel;

    /// <param name="heroes">If none are named, the strongest team.</param>
    public Trial(int map, string way, int seed, params HeroType[] heroes) : this(map, Bot.Ways[way](seed), seed, heroes is [] ? null : heroes) { }

    /// <param name="heroes">Null for the strongest team.</param>
    public Trial(int map, Bot bot, int seed, HeroType[]? heroes = null) : this(new(GameMode.CAMPAIGN, map), DifficultyType.NORMAL, bot, seed, heroes) { }

    /// <param name="heroes">Null for the strongest team.</param>
    public Trial(Battleground ground, DifficultyType difficulty, Bot bot, int seed, HeroType[]? heroes = null) : this(new BlindHost(), SettingsStore.InMemory(), bot, seed)
    {
        UsualPlayer.ComeTo(ground, difficulty);
        Begin(ground, difficulty, heroes?.Select(hero => (int)hero));
    }

    /// <summary>Starts the game with a given profile. The caller must call <see cref="Begin"/> to start the battle.</summary>
    public Trial(BlindHost host, SettingsStore profile, Bot bot, int seed)
    {
        _host = host;
        World = Startup.NewWorld(host, profile, seed);
        _bot = bot;
        Startup.StartServices(World);
    }

    public World World { get; }

    /// <summary>The factor by which enemies' health grows with each wave, on top of what the level gives them.</summary>
    public float Toughness { get; init; } = 1;

    /// <summary>Extra gold at the start, on top of what the map gives.</summary>
    public int Wealth { get; init; }

    /// <summary>The sum of the full health of all enemies who have fallen so far.</summary>
    public float HealthFelled { get; private set; }

    /// <summary>All errors in the log so far, and everything that was wrong with units.</summary>
    public IEnumerable<string> Mistakes =>
        _host.Reports.Where(report => report.How == Severity.Error).Select(report => $"{report.What} {report.Error?.StackTrace}").Concat(_mistakes);

    /// <summary>Called after every frame, for example to draw it. Null to show nothing.</summary>
    public Action<World>? Show { get; init; }

    /// <summary>Returns all maps with the modes in which they are played.</summary>
    public static List<Battleground> Battlegrounds()
    {
        using var world = Startup.NewWorld(new BlindHost(), SettingsStore.InMemory(), seed: 0);
        Startup.StartServices(world);
        return Battleground.All();
    }

    /// <summary>Returns all heroes that players can bring and that have a template.</summary>
    public static List<HeroType> PlayableHeroes()
    {
        using var world = Startup.NewWorld(new BlindHost(), SettingsStore.InMemory(), seed: 0);
        return [.. Enum.GetValues<HeroType>().Where(hero => world.Content.Has<BaseHero>(PrefabPathUtils.Hero((int)hero)) && hero != HeroType.Asura)];
    }

    /// <param name="heroes">Null for the strongest team.</param>
    public void Begin(Battleground ground, DifficultyType difficulty, IEnumerable<int>? heroes = null)
    {
        _heroLevel = BaseUser.Instance.InfoData.Heroes[0].Level;
        if (ground.Mode == GameMode.TOURNAMENT)
            new Player(World).StepUntil(() => TournamentService.Instance.Config.score.enemy_score.Count > 0, atMost: 30);   // the server sends the points per kill
        Startup.StartBattle(World, ground, difficulty);
        if (ground.Mode == GameMode.TOURNAMENT)
            StartGameData.ChooseNumberItem(TournamentService.Instance.Config.player.max_item_usage);
        StartGameData.ChooseHeroes(heroes?.ToList() ?? StrongestTeam(ground.Mode));
        new Player(World).StepUntil(() => GameController.IsReady, atMost: 5);
    }

    /// <summary>Chooses the team with the highest levels. At a feast, its guest hero leads the team.</summary>
    static List<int> StrongestTeam(GameMode mode)
    {
        var user = BaseUser.Instance;
        user.SettingData.SetTeam(mode, [.. user.InfoData.GetListHero().Where(hero => hero.IsUnlock).OrderByDescending(hero => hero.Level).Select(hero => hero.Id)]);
        return user.SettingData.GetTeam(mode);
    }

    /// <summary>Plays until the result is shown, or for so many seconds if that is sooner.</summary>
    public Outcome Play(float seconds = LongestSeconds)
    {
        if (Toughness != 1)
            EventManager.NewEnemySpawned += enemy => enemy.health = enemy.maxHealth *= MathF.Pow(Toughness, GameData.Instance.CurrentWave - 1);
        GameData.Instance.Gold += Wealth;
        _flames = GameData.Instance.CurrentHealth;
        EventManager.UnitKillAnEnemy += (enemy, _) => HealthFelled += enemy.maxHealth;

        // Frames are limited too: game time stands still in a pause, and a battle that hangs in one must still end.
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

    /// <summary>Starts the same battle again, and checks that the heroes return with the same stats.</summary>
    public void Replay()
    {
        // Undo what the heroes have learned, so that they are the same.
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

    /// <summary>True in the last third of the waves.</summary>
    static bool IsLate => 3 * GameData.Instance.CurrentWave > 2 * GameData.Instance.TotalWave;

    /// <summary>True once the result is shown, or the screen about heroes who have reached the highest level, which comes before it.</summary>
    static bool IsOver => GameController.isEndGame
        && Array.Exists([SceneNameConstants.REWARD_POPUP, SceneNameConstants.TOURNAMENT_RESULT, SceneNameConstants.HeroLevelUpScene], SceneManager.Instance.IsSceneActive);
}
