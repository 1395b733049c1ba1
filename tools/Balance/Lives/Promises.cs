namespace Lampway.Balance;

/// <summary>Checks what the game promises to players who never pay and never watch a video: they can win every map, and never lack anything for long.</summary>
static class Promises
{
    /// <summary>The day, counted from 1, by which the last map of each difficulty must be won.</summary>
    static readonly ImmutableArray<int> LastDays = [14, 28, 42];

    /// <summary>The most defeats on a map before the player wins it.</summary>
    const int MostDefeats = 4;

    /// <summary>The most days in a row on which the player wins no new map.</summary>
    const int MostDaysWithoutMap = 2;

    /// <summary>The most battles that a player can't start for lack of energy. It happens on the first evening, when maps are short.</summary>
    const int MostWaits = 1;

    /// <summary>The most days in a row on which the player spends no gems, or no crystals.</summary>
    const int MostDaysWithout = 3;

    /// <summary>The most days in a row on which the player gets no key for rune chests.</summary>
    const int DaysOfWeek = 7;

    public static IEnumerable<string> BrokenIn(Life life, DifficultyType last)
    {
        var days = life.Days;
        var maps = life.Arrivals.Max(arrival => arrival.Map);
        for (var road = DifficultyType.NORMAL; road <= last; road++)
        {
            var end = days.FindIndex(day => day.Won[(int)road] == maps) + 1;
            if (end == 0 || end > LastDays[(int)road])
                yield return $"the last map on {road} is won on day {end} (0 means never), not by day {LastDays[(int)road]}";
        }
        foreach (var arrival in life.Arrivals.Where(arrival => arrival.Defeats > MostDefeats))
            yield return $"map {arrival.Map} on {arrival.Difficulty} costs {arrival.Defeats} defeats";

        var heroes = Trial.PlayableHeroes().Count;
        if (last == DifficultyType.HELL && days[^1].Has!.Heroes < heroes / 2.0)
            yield return $"the player ends with {days[^1].Has!.Heroes} of {heroes} heroes";
        if (days.Sum(day => day.Waits) is > MostWaits and var waits)
            yield return $"the player has no energy for {waits} battles";

        foreach (var (what, most, total) in ((string, int, Func<LifeDay, double>)[])
        [
            ("without a new map", MostDaysWithoutMap, day => day.Won.Sum()),
            ("without spending gems", MostDaysWithout, day => day.Gems.Spent),
            ("without spending crystals", MostDaysWithout, day => day.Crystals.Spent),
            ("without a rune key", DaysOfWeek, day => day.Keys),
        ])
        {
            if (LongestWithout(days, total) is var (length, end) && length > most)
                yield return $"{length} days {what}, until day {end}";
        }
    }

    /// <summary>Returns the longest row of days on which a total didn't grow, and its last day.</summary>
    static (int Days, int End) LongestWithout(List<LifeDay> days, Func<LifeDay, double> total)
    {
        var length = 0;
        var longest = 0;
        var end = 0;
        foreach (var (before, day) in days.Zip(days.Skip(1)))
        {
            length = total(day) > total(before) ? 0 : length + 1;
            if (length > longest)
            {
                longest = length;
                end = day.Day + 1;
            }
        }
        return (longest, end);
    }
}
