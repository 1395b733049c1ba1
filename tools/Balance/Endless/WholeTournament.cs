namespace Lampway.Balance;

/// <summary>
/// Lets players of all strengths take part in the tournament on its six maps, and others who try tricks that might earn more than good play.
/// Prints how far each gets and with what, and then every result that is outside its bounds.
/// </summary>
static class WholeTournament
{
    /// <summary>How many runs a player of each strength plays. Those who try tricks play half as many, and teams of heroes a quarter.</summary>
    public const int UsualBattles = 16;

    const string Sensible = "sensible", Master = "master", Careless = "careless", Learner = "learner";

    /// <summary>A sensible player's run should last at least and at most this many minutes, on average.</summary>
    const int Shortest = 12, Longest = 20;

    /// <summary>No run may last for more minutes than this; <c>LongestOfVeterans</c> is for players who own far more than is usual.</summary>
    const int LongestOfAll = 35, LongestOfVeterans = 40;

    /// <summary>How many points a trick may earn, compared to 1 for sensible play.</summary>
    const double MostOfTricks = 1.1;

    /// <summary>The largest part of the runs reaching a wave that may end in it.</summary>
    const double MostEnded = 1 / 3.0;

    /// <summary>Waves that no more than this part of the runs reach aren't judged.</summary>
    const double Few = .25;

    /// <summary>The bounds for the part of a master's points that comes from calling waves early.</summary>
    const double LeastEarly = .03, MostEarly = .15;

    /// <summary>The wave by which a careless player should have lost a flame.</summary>
    const int LastQuietWave = 4;

    /// <summary>The waves that should cost a learner only a few flames.</summary>
    const int FirstWaves = 12;

    /// <summary>A learner should lose at least and at most this many flames to the first waves, on average.</summary>
    const int LeastLost = 1, MostLost = 5;

    /// <summary>The most waves before the end in which a sensible player may have nothing left to buy. With more, gold would be worth nothing.</summary>
    const int WavesWithoutWish = 4;

    /// <summary>The bounds for a sensible player's gold per minute, after the first ten. 100 gold buy a fallen hero back one second sooner.</summary>
    const int LeastIncome = 600, MostIncome = 1500;

    /// <summary>Returns the number of battles that had errors or didn't end.</summary>
    /// <param name="ways">If any are given, only players of these strengths take part, and none who try tricks.</param>
    public static int Play(List<Battleground> grounds, int battles, List<string> ways)
    {
        var strengths = Contender.Strengths.Where(contender => ways is [] || ways.Contains(contender.Name)).ToList();
        var nights = grounds.ConvertAll(ground => new Night(ground, [.. strengths.Select(Begin(ground, battles))],
            ways is [] ? [.. Contender.Schemers.Select(Begin(ground, battles / 2))] : [], ways is [] ? [.. Contender.Teams(ground).Select(Begin(ground, battles / 4))] : [],
            ways is [] ? Begin(ground, battles)(Contender.Daredevil) : null));

        Console.WriteLine("             wave (least to most)  minutes (most)  points  a minute   gems  early  heroes fell  bought back     waves with losses, most at once  late gold a minute  archers, guards, mages, golems");
        var faults = 0;
        List<string> complaints = [];
        foreach (var night in nights)
        {
            Console.WriteLine($"{night.Ground}, with {night.Strengths[0].Runs[0].Team}");
            foreach (var fare in night.Strengths)
                Console.WriteLine($"  {fare}");
            if (night.Schemers is not [])
            {
                Console.WriteLine($"  of sensible players' points, others earn {Listed(night.Schemers, night.Of(Sensible)!.Points)}");
                Console.WriteLine($"  of what a usual pair of heroes earns, the best earn {Listed(night.Teams, night.Teams.Average(team => team.Points), atMost: 5)}");
            }
            faults += night.All.Sum(fare => Battles.PrintFaults([.. fare.Runs.Select(run => run.Battle)]));
            complaints.AddRange(ComplaintsOf(night).Select(complaint => $"{night.Ground}: {complaint}"));
        }

        Console.WriteLine(complaints is [] ? "All is within its bounds." : $"Outside their bounds:\n{string.Join('\n', complaints)}");
        Console.WriteLine($"{faults} battles had errors or didn't end");
        return faults;
    }

    static Func<Contender, Fare> Begin(Battleground ground, int battles) => contender => new(ground, contender, Math.Max(battles, 2));

    static string Listed(IEnumerable<Fare> fares, double usual, int atMost = int.MaxValue) =>
        string.Join(", ", fares.OrderByDescending(fare => fare.Points).Take(atMost).Select(fare => $"{fare.Name} {fare.Points / usual:0 %}"));

    static IEnumerable<string> ComplaintsOf(Night night)
    {
        foreach (var (weaker, stronger) in night.Strengths.Zip(night.Strengths.Skip(1)).Where(pair => !pair.Second.IsVeteran))
        {
            // Those who call waves early may end in an earlier wave, so points are compared.
            if (weaker.Points >= stronger.Points)
                yield return $"{stronger.Name} players earn only {stronger.Points:0} points, {weaker.Name} ones {weaker.Points:0}";
        }
        foreach (var fare in night.All.Where(fare => fare.LongestMinutes > (fare.IsVeteran ? LongestOfVeterans : LongestOfAll)))
            yield return $"{fare.Name} players last for up to {fare.LongestMinutes:0} minutes, which is too long";

        if (night.Of(Sensible) is { } sensible)
        {
            if (sensible.Minutes is < Shortest or > Longest)
                yield return $"sensible players last for {sensible.Minutes:0.0} minutes, not {Shortest} to {Longest}";
            if (sensible.LateIncome is < LeastIncome or > MostIncome)
                yield return $"sensible players earn {sensible.LateIncome:0} gold a minute late in the night, not {LeastIncome} to {MostIncome}";
            if (sensible.Wave - sensible.LastPurchase > WavesWithoutWish)
                yield return $"sensible players fall in wave {sensible.Wave:0.0}, and have nothing to buy after wave {sensible.LastPurchase:0.0}";
            foreach (var schemer in TooGood(night.Schemers, sensible.Points))
                yield return $"'{schemer.Name}' earns {schemer.Points / sensible.Points:0 %} of sensible players' points";
        }
        if (night.Of(Master) is { } master && master.EarlyShare is < LeastEarly or > MostEarly)
            yield return $"{night.Of(Master)!.EarlyShare:0 %} of a master's points are for early waves, not {LeastEarly:0 %} to {MostEarly:0 %}";
        if (night.Of(Careless) is { FirstLoss: > LastQuietWave and var first })
            yield return $"careless players lose nothing before wave {first:0}";
        if (night.Of(Learner) is { } learner)
        {
            if (learner.FirstLosses is < LeastLost or > MostLost)
                yield return $"learners lose {learner.FirstLosses:0.0} flames to the first {FirstWaves} waves, not {LeastLost} to {MostLost}";
            if (night.Daredevil is { } bold && bold.Points > learner.Points)
                yield return $"learners earn more if they call waves early: {bold.Points:0} points instead of {learner.Points:0}";
        }
        var usualTeam = night.Teams.Select(team => team.Points).DefaultIfEmpty().Average();
        foreach (var team in TooGood(night.Teams, usualTeam))
            yield return $"{team.Name} earn {team.Points / usualTeam:0 %} of what a usual pair does";

        var ends = night.All.Where(fare => !fare.IsVeteran).SelectMany(fare => fare.Runs).Select(run => run.Battle.Wave).ToList();
        foreach (var wave in ends.Distinct().Order())
        {
            var reached = ends.Count(end => end >= wave);
            if (reached > Few * ends.Count && ends.Count(end => end == wave) > MostEnded * reached)
                yield return $"wave {wave} ends {ends.Count(end => end == wave) / (double)reached:0 %} of the runs that reach it";
        }
    }

    /// <summary>Returns the players who earn too much. They must do so again in further runs, because among many, some are only lucky.</summary>
    static IEnumerable<Fare> TooGood(IEnumerable<Fare> fares, double usual) =>
        fares.Where(fare => fare.Points > MostOfTricks * usual).Select(fare => fare.PlayOn()).ToList().Where(fare => fare.Points > MostOfTricks * usual);

    /// <summary>All results on one map.</summary>
    sealed record Night(Battleground Ground, ImmutableArray<Fare> Strengths, ImmutableArray<Fare> Schemers, ImmutableArray<Fare> Teams, Fare? Daredevil)
    {
        public IEnumerable<Fare> All => [.. Strengths, .. Schemers, .. Teams, .. Daredevil is null ? [] : (Fare[])[Daredevil]];

        public Fare? Of(string strength) => Strengths.FirstOrDefault(fare => fare.Name == strength);
    }

    /// <summary>The results of one player on one map. The runs start at once; reading a result waits for them.</summary>
    /// <param name="first">The seed of the first run.</param>
    sealed class Fare(Battleground ground, Contender contender, int battles, int first = 0)
    {
        /// <summary>How many further runs check whether a good result was luck.</summary>
        const int Proof = 16;

        readonly List<Task<TournamentRun>> _begun = [.. Enumerable.Range(first, battles).Select(seed => Task.Run(() => TournamentRun.Play(ground, contender, seed)))];

        public string Name => contender.Name;
        public bool IsVeteran => contender.IsVeteran;

        public TournamentRun[] Runs => field ??= Task.WhenAll(_begun).Result;
        public double Points => Runs.Average(run => run.Points);
        public double Wave => Runs.Average(run => run.Battle.Wave);
        public double Minutes => Runs.Average(run => run.Minutes);
        public double LongestMinutes => Runs.Max(run => run.Minutes);
        public double LateIncome => Runs.Average(run => run.LateIncome);
        public double EarlyShare => Runs.Sum(run => run.Early) / Math.Max(Runs.Sum(run => run.Points), 1.0);

        /// <summary>The first wave whose enemies cost the player a flame, on average.</summary>
        public double FirstLoss => Runs.Average(run => run.Losses.Keys.Min());

        /// <summary>How many flames the first waves cost, on average.</summary>
        public double FirstLosses => Runs.Average(run => run.Losses.Where(loss => loss.Key <= FirstWaves).Sum(loss => loss.Value));

        public double LastPurchase => Runs.Average(run => run.LastPurchase);

        /// <summary>Starts further runs of the same player, with other seeds.</summary>
        public Fare PlayOn() => new(ground, contender, Proof, first + battles);

        public override string ToString() =>
            $"{Name,-11}{Wave,5:0.0} {$"({Runs.Min(run => run.Battle.Wave)} to {Runs.Max(run => run.Battle.Wave)})",-14}{Minutes,9:0.0} ({LongestMinutes,4:0.0}){Points,12:0}{Runs.Sum(run => run.Points) / Runs.Sum(run => run.Minutes),9:0}{Runs.Average(run => run.Gems),8:0}{EarlyShare,8:0 %}"
            + $"{Runs.Average(run => run.Falls),11:0.0}{Runs.Average(run => run.BoughtBack),13:0.0}{Runs.Average(run => run.Losses.Count),22:0.0}{Runs.Average(run => run.Losses.Values.Max()),14:0.0}{LateIncome,20:0}   "
            + string.Join(", ", Enum.GetValues<TowerType>().Take(4).Select(family => $"{Runs.Sum(run => run.Towers.GetValueOrDefault(family)) / Math.Max(Runs.Sum(run => run.Towers.Values.Sum()), 1.0):0 %}"));
    }
}
