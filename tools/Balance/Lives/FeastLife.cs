namespace Lampway.Balance;

/// <summary>One simulated player during a feast, who comes on most of its days and pays nothing. The campaign goes on at the same time.</summary>
sealed class FeastLife(FeastRun run, Visitor visitor, string way, int seed, bool wantsHero)
{
    const int MapsADay = 2, FewestDaysAway = 2, MostDaysAway = 3;

    static readonly TimeSpan Morning = TimeSpan.FromHours(8);

    readonly FeastVisits _visits = new(run.Kind, wantsHero, visitor.MostBattles);

    public bool WantsHero => wantsHero;

    /// <summary>All days of the feast. Those on which the player didn't visit it have no battles.</summary>
    public List<FeastDay> Days => [.. from day in Enumerable.Range(0, run.Days)
                                      let date = (BlindHost.FirstMoment + run.Opening + Morning).Date.AddDays(day)
                                      select _visits.Days.Find(it => it.Date == date) ?? new(date)];

    public int Earned => _visits.Days.Sum(day => day.Earned);

    /// <summary>Returns the day of the feast, counted from 1, on which the player had that many prizes. Null if they never did.</summary>
    public int? DayOf(int prizes)
    {
        var day = Days.FindIndex(day => (prizes -= day.Prizes) <= 0);
        return day < 0 ? null : day + 1;
    }

    public void Play()
    {
        var before = visitor.Map / MapsADay;
        var life = new Life(way, seed, MapsADay) { Birth = run.Opening + Morning - TimeSpan.FromDays(before), Pastimes = [_visits] };
        for (var day = 0; day < before; day++)
            life.PlayDay(day, DifficultyType.HELL);

        var dice = new Random(seed);
        var away = Enumerable.Range(0, run.Days).OrderBy(_ => dice.Next()).Take(dice.Next(FewestDaysAway, MostDaysAway + 1)).ToList();
        for (var day = 0; day < run.Days; day++)
        {
            if (!away.Contains(day))
                life.PlayDay(before + day, DifficultyType.HELL, visitor.Sittings);
        }
    }
}

/// <summary>A kind of player who comes to a feast.</summary>
/// <param name="Map">The campaign map that the player has reached when the feast begins.</param>
/// <param name="Sittings">How many times a day the player plays the campaign during the feast.</param>
/// <param name="MostBattles">The most battles of the feast that the player fights in an evening.</param>
sealed record Visitor(string Name, int Map, int Sittings = Life.SittingsADay, int MostBattles = int.MaxValue);
