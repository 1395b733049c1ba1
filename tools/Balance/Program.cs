namespace Lampway.Balance;

/// <summary>Lets bots play many battles in parallel, and prints the results.</summary>
static class Program
{
    /// <summary>All commands. The first is used if the command line names none.</summary>
    static readonly Command[] Commands =
    [
        new("battles", "how ways of playing fare on maps; this word may be left out", it => Battles.Play(it.Grounds, it.Difficulties, it.Names, it.Times(Battles.Usual), it.Heroes)),
        new("road", "what is too hard or too easy, on every difficulty", it => WholeRoad.Play(it.Grounds, it.Difficulties, it.Times(WholeRoad.UsualBattles))),
        new("mixes", "which towers win where", it => Mixes.Play(it.Grounds, it.Times(Mixes.UsualBattles))),
        OnMap("specialisations", "what each specialisation and power-up is worth", (map, battles, _) => Contest.Hold(map, battles)),
        OnMap("heroes", "what each hero is worth", HeroContest.Hold),
        OnMap("pairs", "what goes wrong with any two heroes", Pairs.Hold),
        OnMap("bosses", "how players fare who heed a boss's marks, and who don't", BossContest.Hold),
        new("life", $"what {string.Join(", ", WholeLife.Names)} players own on each map", it => WholeLife.Play(it.Difficulties.Append(DifficultyType.NORMAL).Max(), it.Times(WholeLife.UsualLives), it.Names))
        {
            Fits = it => it.Names.TrueForAll(WholeLife.Names.Contains),
        },
        new("feast", $"what a feast earns: {string.Join(", ", WholeFeast.Names)}", it => WholeFeast.Play(it.Times(WholeFeast.UsualLives), it.Names))
        {
            Fits = it => it.Names.TrueForAll(name => WholeFeast.Names.Contains(name) || Bot.Ways.ContainsKey(name)),
        },
        new("tournament", "how far players of all strengths come in the endless maps", it => WholeTournament.Play(it.On(GameMode.TOURNAMENT), it.Times(WholeTournament.UsualBattles), it.Names)),
        new("trials", "how far players come with each hero who is tried", it => HeroTrials.Play(it.Times(HeroTrials.UsualBattles))),
        new("sounds", "which sound is heard too often", it => Evening.Play(it.On(GameMode.CAMPAIGN))),
        new("handover", "nothing: 'handover 5 FOLDER' leaves the profile of a player's fifth day there", it =>
        {
            Handover.Leave(int.Parse(it.Words[0]), it.Words[1]);
            return 0;
        })
        {
            Fits = it => it.Words is [var days, _] && int.TryParse(days, out var count) && count > 0,
        },
        new("enemies", "nothing: it writes the tables of enemies on nightmare and hell from that on normal", _ => EnemyTables.Write())
        {
            Fits = it => it.Words is [],
        },
    ];

    static string Help => $"""
        ./balance COMMAND tells
        {string.Join('\n', Commands.Select(it => $"  {it.Word,-17}{it.Tells}"))}

        More words choose what is played, in any order: map_3 hell sensible lucius 200
          battlegrounds    {string.Join(", ", Choice.AllGrounds)}
          difficulties     {string.Join(", ", Choice.AllDifficulties.Keys)}
          ways of playing  {string.Join(", ", Bot.Ways.Keys)}
          heroes           {string.Join(", ", Choice.AllHeroes.Keys)}
          how often        any number

        docs/balance.md says when to run which.
        """;

    static int Main(string[] words)
    {
        if (words is [] or ["--help" or "-h"])
        {
            Console.WriteLine(Help);
            return 0;
        }

        // Only the first command word counts: a folder named later may be called like another command.
        var command = words.Select(word => Array.Find(Commands, it => it.Word == word)).FirstOrDefault(it => it != null) ?? Commands[0];
        List<string> others = [.. words];
        others.Remove(command.Word);
        var choice = new Choice(others);
        if (!command.Fits(choice))
        {
            Console.Error.WriteLine($"Nothing here plays '{string.Join(' ', words)}'.\n\n{Help}");
            return 2;
        }

        // All battles are queued at once, so that no core is idle while the last battle of a row runs.
        ThreadPool.SetMaxThreads(Environment.ProcessorCount, Environment.ProcessorCount);
        return command.Play(choice) == 0 ? 0 : 1;
    }

    /// <summary>Makes a command that compares battles on campaign maps on normal. Without a map it plays the last one; without heroes, it uses all.</summary>
    static Command OnMap(string word, string tells, Action<int, int, HeroType[]> hold) => new(word, tells, it =>
    {
        const int UsualBattles = 40;
        foreach (var ground in it.Named is [] ? it.On(GameMode.CAMPAIGN)[^1..] : it.Named)
            hold(ground.MapId, it.Times(UsualBattles), [.. it.Heroes]);
        return 0;
    })
    {
        Fits = it => it.Names is [] && it.Difficulties is [] && it.Named.TrueForAll(ground => ground.Mode == GameMode.CAMPAIGN),
    };

    /// <param name="Play">Returns how many things went wrong.</param>
    sealed record Command(string Word, string Tells, Func<Choice, int> Play)
    {
        /// <summary>True if the command can use everything that the command line selects.</summary>
        public Func<Choice, bool> Fits { get; init; } = it => it.Names.TrueForAll(Bot.Ways.ContainsKey);
    }
}
