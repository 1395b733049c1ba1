namespace Lampway.Balance;

/// <summary>The commands of ./balance. Most let bots play many battles in parallel, and print the results.</summary>
static class Program
{
    /// <summary>All commands. The first is used if the command line has words, but none of them is a command.</summary>
    static readonly Command[] Commands =
    [
        new("battles", "how ways of playing fare on maps; this word may be left out", it => Battles.Play(it.Grounds, it.Difficulties, it.Names, it.Times(Battles.Usual), it.Heroes)),
        new("road", "what is too hard or too easy, on every difficulty", it => WholeRoad.Play(it.Grounds, it.Difficulties, it.Times(WholeRoad.UsualBattles))),
        new("thieves", "which enemies take how many flames, and how many of them fast packs take", it => Thieves.Play(it.Named, it.Difficulties, it.Names, it.Times(Thieves.UsualBattles))),
        new("mixes", "which towers win where", it => Mixes.Play(it.Grounds, it.Times(Mixes.UsualBattles))),
        OnMap("specialisations", "what each specialisation and power-up is worth", (map, battles, _) => Contest.Hold(map, battles)),
        OnMap("heroes", "what each hero is worth", HeroContest.Hold),
        OnMap("pairs", "what goes wrong with any two heroes", Pairs.Hold),
        OnMap("bosses", "how players fare who avoid the attacks that a boss announces, and who don't", BossContest.Hold),
        new("life", $"what {string.Join(", ", WholeLife.Names)} players own on each map", it => WholeLife.Play(it.Difficulties.Append(DifficultyType.NORMAL).Max(), it.Times(WholeLife.UsualLives), it.Names))
        {
            Fits = it => it.Names.TrueForAll(WholeLife.Names.Contains),
        },
        new("feast", $"what players earn at a feast: {string.Join(", ", WholeFeast.Names)}", it => WholeFeast.Play(it.Times(WholeFeast.UsualLives), it.Names))
        {
            Fits = it => it.Names.TrueForAll(name => WholeFeast.Names.Contains(name) || Bot.Ways.ContainsKey(name)),
        },
        new("tournament", "how far players of all strengths come in the endless maps", it => WholeTournament.Play(it.On(GameMode.TOURNAMENT), it.Times(WholeTournament.UsualBattles), it.Names)),
        new("trials", "how far players come with each hero whom they try out", it => HeroTrials.Play(it.Times(HeroTrials.UsualBattles))),
        new("sounds", "which sound is heard too often", it => Evening.Play(it.On(GameMode.CAMPAIGN))),
        new("handover", "nothing: 'handover 5 FOLDER' saves in that folder the profile that a player has after five days", it =>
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
        if (words is [])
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
            Console.Error.WriteLine($"Nothing is played, because no command understands '{string.Join(' ', words)}'.\n\n{Help}");
            return 2;
        }

        // Commands queue many battles at once. Without this limit, .NET would in time run more of them together than there are cores.
        ThreadPool.SetMaxThreads(Environment.ProcessorCount, Environment.ProcessorCount);
        return command.Play(choice) == 0 ? 0 : 1;
    }

    /// <summary>Makes a command that compares battles in the campaign on normal: on the named maps or, if there are none, on the last one.</summary>
    /// <param name="hold">Plays and prints. Gets the map, the number of battles, and the heroes that the command line names.</param>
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

    /// <summary>A word that <c>./balance</c> understands, and what it does.</summary>
    /// <param name="Tells">What the command prints, for the help text.</param>
    /// <param name="Play">Runs the command. The program's exit code is 0 only if this returns 0.</param>
    sealed record Command(string Word, string Tells, Func<Choice, int> Play)
    {
        /// <summary>False if the command refuses these words. Most refuse only unknown ones, and ignore others that they can't use.</summary>
        public Func<Choice, bool> Fits { get; init; } = it => it.Names.TrueForAll(Bot.Ways.ContainsKey);
    }
}
