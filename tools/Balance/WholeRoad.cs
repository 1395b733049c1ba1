namespace Lampway.Balance;

/// <summary>
/// Plays every map on every difficulty with players who should win, lose a little, lose much or lose everything, and prints a line for each. Then it
/// reports every result that is outside its bounds, so that a changed number can be tested on the whole campaign at once.
/// </summary>
static class WholeRoad
{
    public const int UsualBattles = 12;

    /// <summary>How many further battles check whether a map is outside its bounds, or whether that was chance.</summary>
    const int Proof = 28;

    /// <summary>Few battles are enough for a player who does nothing, because all go alike.</summary>
    const int IdleBattles = 2;

    /// <summary>The first and the last wave in which a sensible player should lose an endless battle, on average.</summary>
    const int FirstHardWave = 32, LastPossibleWave = 45;

    const int FirstMapOfDanger = 2, FirstMapOfCare = 6, FirstMapOfGround = 8;

    /// <summary>How many more flames a player who builds only on the spots near the lamps should lose, at least.</summary>
    const float HuddlingCosts = 3;

    /// <summary>How many flames a sensible player should keep on each map on hell, at least and at most. Every map there should cost something, and none should be a wall.</summary>
    const float LeastOnHell = 11, MostOnHell = 19.5f;

    static readonly List<string> Ways = ["sensible", "learner", "huddler", "careless", "idle"];

    /// <summary>Returns the number of battles that had errors or didn't end.</summary>
    public static int Play(List<Battleground> grounds, IReadOnlyList<DifficultyType> difficulties, int battles)
    {
        var rows = from ground in grounds
                   from difficulty in ground.Difficulties
                   where difficulties is [] || difficulties.Contains(difficulty)
                   select (ground, difficulty, Ways: Begin(ground, difficulty, first: 0, battles));

        // This world is needed to read the tables that say which campaign maps a feast is as hard as.
        using var world = Startup.NewWorld(new BlindHost(), SettingsStore.InMemory(), seed: 0);
        Startup.StartServices(world);

        Console.WriteLine($"battles won, flames left and times the gate was in danger{string.Concat(Ways.Select(way => $"{way,20}"))}  minutes");
        var faults = 0;
        List<string> complaints = [];
        foreach (var (ground, difficulty, played) in rows.ToList())
        {
            var ways = played.ConvertAll(way => way.Result);
            if (!ground.IsEndless && ComplaintsOf(ground, difficulty, ways.ConvertAll(all => new Mean(all))).Any())
                ways = [.. ways.Zip(Begin(ground, difficulty, first: battles, Proof), (first, more) => (Outcome[])[.. first, .. more.Result])];

            var means = ways.ConvertAll(all => new Mean(all));
            var name = $"{ground} {difficulty.ToString().ToLowerInvariant()}";
            Console.WriteLine($"{name,-57}{string.Concat(means.Select(mean => $"{mean.ToString(ground.IsEndless),20}"))}{ways[0].Average(it => it.Seconds) / 60,9:0.0}");
            faults += ways.Sum(Battles.PrintFaults);
            complaints.AddRange(ComplaintsOf(ground, difficulty, means).Select(complaint => $"{name}: {complaint}"));
        }

        Console.WriteLine(complaints is [] ? "All is within its bounds." : $"Outside their bounds:\n{string.Join('\n', complaints)}");
        Console.WriteLine($"{faults} battles had errors or didn't end");
        return faults;
    }

    /// <param name="first">The seed of the first battle.</param>
    static List<Task<Outcome[]>> Begin(Battleground ground, DifficultyType difficulty, int first, int battles) =>
        Ways.ConvertAll(way => Task.WhenAll(Enumerable.Range(first, way == "idle" ? IdleBattles : battles).Select(seed => Task.Run(() => Play(ground, difficulty, way, seed)))));

    static Outcome Play(Battleground ground, DifficultyType difficulty, string way, int seed)
    {
        using var trial = new Trial(ground, difficulty, Bot.Ways[way](seed), seed);
        return trial.Play();
    }

    /// <summary>Returns everything about a map that is outside its bounds.</summary>
    static IEnumerable<string> ComplaintsOf(Battleground ground, DifficultyType difficulty, List<Mean> ways)
    {
        var sensible = ways[0];
        var learner = ways[1];
        var huddler = ways[2];
        var careless = ways[3];
        var idle = ways[4];
        if (ground.IsEndless)
        {
            if (sensible.Wave is < FirstHardWave or > LastPossibleWave)
                yield return $"sensible play ends in wave {sensible.Wave:0}, not between {FirstHardWave} and {LastPossibleWave}";
            yield break;
        }

        var place = UsualPlayer.PlaceOnRoad(ground, difficulty);
        var isNormal = difficulty == DifficultyType.NORMAL;
        var isOnRoad = ground.Mode == GameMode.CAMPAIGN;
        if (sensible.Won < (isNormal ? .95 : .6))
            yield return $"sensible play wins only {sensible.Won:0%}";
        if (isNormal && learner.Won < .6)
            yield return $"learners win only {learner.Won:0%}";
        if (isNormal && isOnRoad && place is >= FirstMapOfDanger and < FirstMapOfCare && sensible.Alarms < 1.5)
            yield return $"the gate is in danger only {sensible.Alarms:0.0} times for sensible players";
        if (isNormal && place >= FirstMapOfDanger && (learner.Flames is < 8 or > 18.5))
            yield return $"learners keep {learner.Flames:0.0} flames, not 8 to 18.5";
        if (isNormal && place >= FirstMapOfCare && sensible.LateAlarms < 2 / 3.0)
            yield return $"the last third endangers the gate in only {sensible.LateAlarms:0%} of sensible players' battles";
        if (isNormal && place >= FirstMapOfCare && (learner.LateLosses < .5 || (isOnRoad && learner.LateLosses > .75)))
            yield return $"of the flames that learners lose, {learner.LateLosses:0%} are lost in the last third, not between a half and three quarters";
        if (isNormal && isOnRoad && place >= FirstMapOfGround && sensible.Flames - huddler.Flames < HuddlingCosts)
            yield return $"players who build only near the lamp keep {huddler.Flames:0.0} flames; others keep {sensible.Flames:0.0}, not {HuddlingCosts} more";
        if (difficulty == DifficultyType.HELL && isOnRoad && place >= FirstMapOfCare && sensible.Flames is < LeastOnHell or > MostOnHell)
            yield return $"sensible players keep {sensible.Flames:0.0} flames, not {LeastOnHell} to {MostOnHell}";
        if (place >= FirstMapOfCare && careless.Won > .5)
            yield return $"careless play wins {careless.Won:0%}";

        // Some battles may be won by doing nothing: the prologue, which its guardians defend alone, and the first maps on nightmare, because
        // heroes have nearly the highest level there.
        if (idle.Won > 0 && (difficulty == DifficultyType.NIGHTMARE ? place >= FirstMapOfCare : place != ConfigStatics.MapTutorialId))
            yield return "players who do nothing win";
    }

    /// <summary>The average results of one way of playing.</summary>
    sealed class Mean(IReadOnlyCollection<Outcome> played)
    {
        public double Won { get; } = played.Average(it => it.Stars > 0 ? 1.0 : 0);
        public double Flames { get; } = played.Average(it => it.Lives);
        public double Alarms { get; } = played.Average(it => it.Alarms);
        public double LateAlarms { get; } = played.ShareWithLateAlarms();
        public double LateLosses { get; } = played.ShareOfLateLosses();
        public double Wave { get; } = played.Average(it => it.Wave);

        public string ToString(bool isEndless) => isEndless ? $"wave {Wave:0}" : $"{Won * 100:0} % {Flames,4:0.0} {Alarms,4:0.0}";
    }
}
