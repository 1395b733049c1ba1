namespace Lampway.Balance;

/// <summary>One player at a feast, who comes on most of its days and pays nothing. His ordinary life goes on meanwhile.</summary>
sealed class FeastLife(FeastRun run, Visitor visitor, string way, int seed, bool wantsHero)
{
    const int MapsADay = 2, FewestDaysAway = 2, MostDaysAway = 3;

    static readonly TimeSpan Morning = TimeSpan.FromHours(8);

    readonly FeastVisits _visits = new(run.Kind, wantsHero, visitor.MostBattles);

    public bool WantsHero => wantsHero;

    /// <summary>Those of the feast. Without a battle he was away.</summary>
    public List<FeastDay> Days => [.. from day in Enumerable.Range(0, run.Days)
                                      let date = (BlindHost.FirstMoment + run.Opening + Morning).Date.AddDays(day)
                                      select _visits.Days.Find(it => it.Date == date) ?? new(date)];

    public int Earned => _visits.Days.Sum(day => day.Earned);

    /// <summary>On which he had so many prizes, from 1; null if he never had.</summary>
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

/// <summary>A kind of player.</summary>
/// <param name="Map">Of the campaign: about there he is when the feast begins.</param>
/// <param name="Sittings">How often he comes to his ordinary battles on a day of the feast.</param>
/// <param name="MostBattles">Of the feast's, each evening.</param>
sealed record Visitor(string Name, int Map, int Sittings = Life.SittingsADay, int MostBattles = int.MaxValue);
