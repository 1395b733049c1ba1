namespace Lampway.Balance;

/// <summary>
/// Plays every battleground on every difficulty with those who should win, lose little, lose much and lose all, and prints one line for each.
/// It ends with what lies outside its bounds, so that a number can be changed and tried on the whole road at once.
/// </summary>
static class WholeRoad
{
    public const string Word = "road";

    public const int UsualBattles = 12;

    /// <summary>Who does nothing does the same in each battle.</summary>
    const int IdleBattles = 2;

    static readonly string[] Ways = ["sensible", "learner", "careless", "idle"];

    /// <summary>Answers with the number of battles that went wrong.</summary>
    public static int Play(List<Battleground> grounds, IReadOnlyList<DifficultyType> difficulties, int battles)
    {
        var rows = from ground in grounds
                   from difficulty in ground.Difficulties
                   where difficulties is [] || difficulties.Contains(difficulty)
                   select (ground, difficulty, Ways: Ways.Select(way => Enumerable.Range(0, way == "idle" ? IdleBattles : battles).Select(seed => Task.Run(() => Play(ground, difficulty, way, seed))).ToList()).ToList());

        Console.WriteLine($"battles won, flames left and times the gate was in danger{string.Concat(Ways.Select(way => $"{way,20}"))}  minutes");
        var faults = 0;
        List<string> complaints = [];
        foreach (var (ground, difficulty, played) in rows.ToList())
        {
            var ways = played.ConvertAll(battles => Task.WhenAll(battles).Result);
            var means = ways.ConvertAll(all => new Mean(all));
            Console.WriteLine($"{$"{ground} {difficulty.ToString().ToLowerInvariant()}",-57}{string.Concat(means.Select(mean => $"{mean.ToString(ground.IsEndless),20}"))}{ways[0].Average(it => it.Seconds) / 60,9:0.0}");
            faults += Program.PrintFaults([.. ways.SelectMany(all => all)]);
            complaints.AddRange(Bounds.Of(ground, difficulty).Judge(means).Select(complaint => $"{ground} {difficulty.ToString().ToLowerInvariant()}: {complaint}"));
        }

        Console.WriteLine(complaints is [] ? "All is within its bounds." : $"Outside their bounds:\n{string.Join('\n', complaints)}");
        Console.WriteLine($"{faults} battles had errors or didn't end");
        return faults;
    }

    static Outcome Play(Battleground ground, DifficultyType difficulty, string way, int seed)
    {
        using var trial = new Trial(ground, difficulty, Bot.Ways[way](seed), seed);
        return trial.Play();
    }

    /// <summary>How one way of playing fared.</summary>
    sealed class Mean(IReadOnlyCollection<Outcome> played)
    {
        public double Won { get; } = played.Average(it => it.Stars > 0 ? 1.0 : 0);
        public double Flames { get; } = played.Average(it => it.Lives);
        public double Alarms { get; } = played.Average(it => it.Alarms);
        public double Wave { get; } = played.Average(it => it.Wave);

        public string ToString(bool isEndless) => isEndless ? $"wave {Wave:0}" : $"{Won * 100:0} % {Flames,4:0.0} {Alarms,4:0.0}";
    }

    /// <summary>What a battleground should do to each way of playing.</summary>
    abstract record Bounds
    {
        public static Bounds Of(Battleground ground, DifficultyType difficulty) => ground switch
        {
            { IsEndless: true } => new Endless(),
            _ => new Usual(UsualPlayer.PlaceOnRoad(ground.Mode, ground.MapId), difficulty),
        };

        public abstract IEnumerable<string> Judge(List<Mean> ways);

        protected static IEnumerable<string> Unless(bool isFine, string complaint) => isFine ? [] : [complaint];
    }

    /// <summary>A good player should end between these waves.</summary>
    sealed record Endless : Bounds
    {
        const int FirstHard = 30, LastPossible = 40;

        public override IEnumerable<string> Judge(List<Mean> ways) =>
            Unless(ways[0].Wave is >= FirstHard and <= LastPossible, $"sensible play ends in wave {ways[0].Wave:0}, not between {FirstHard} and {LastPossible}");
    }

    /// <param name="Place">The map of the campaign whose player comes here.</param>
    sealed record Usual(int Place, DifficultyType Difficulty) : Bounds
    {
        const int FirstGrownUp = 6, LastStroll = 4;

        /// <summary>Its guardians hold the prologue alone; and who comes back to the first maps late has outgrown their enemies.</summary>
        bool IsStroll => Place == ConfigStatics.MapTutorialId || (Difficulty == DifficultyType.NIGHTMARE && Place <= LastStroll);

        public override IEnumerable<string> Judge(List<Mean> ways)
        {
            var (sensible, learner, careless, idle) = (ways[0], ways[1], ways[2], ways[3]);
            var isNormal = Difficulty == DifficultyType.NORMAL;
            return
            [
                .. Unless(sensible.Won >= (isNormal ? .95 : .6), $"sensible play wins only {sensible.Won:0%}"),
                .. Unless(!isNormal || Place < 2 || sensible.Alarms >= 1.5, $"the gate is in danger only {sensible.Alarms:0.0} times for sensible players"),
                .. Unless(!isNormal || Place < 2 || learner.Flames is >= 10 and <= 18.5, $"learners keep {learner.Flames:0.0} flames"),
                .. Unless(!isNormal || learner.Won >= .6, $"learners win only {learner.Won:0%}"),
                .. Unless(Place < FirstGrownUp || careless.Won <= .5, $"careless play wins {careless.Won:0%}"),
                .. Unless(idle.Won == 0 || IsStroll, "who does nothing wins"),
            ];
        }
    }
}
