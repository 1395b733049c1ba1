namespace Lampway.Balance;

/// <summary>Plays with pairs of heroes, half of the battles sensibly and half restlessly, and prints only what went wrong.</summary>
static class Pairs
{
    static readonly string[] Ways = ["sensible", "restless"];

    public static void Hold(int map, int battles, HeroType[] chosen)
    {
        var played = (from pair in Of(chosen)
                      from seed in Enumerable.Range(0, battles)
                      let way = Ways[seed % Ways.Length]
                      select (Name: $"{pair[0]} {pair[1]}, {way}, seed {seed}", Mistakes: Task.Run(() => Play(map, way, seed, pair)))).ToList();

        var mistakes = (from battle in played from mistake in battle.Mistakes.Result select (battle.Name, Mistake: mistake)).ToLookup(it => it.Mistake, it => it.Name);
        foreach (var mistake in mistakes.OrderByDescending(it => it.Count()))
            Console.WriteLine($"{mistake.Count(),4} times, first in {mistake.First()}: {mistake.Key}");
        Console.WriteLine($"map {map}: {mistakes.SelectMany(it => it).Distinct().Count()} of {played.Count} battles went wrong");
    }

    /// <summary>Returns all pairs that include one of the chosen heroes. If none are chosen, all pairs.</summary>
    public static List<HeroType[]> Of(HeroType[] chosen)
    {
        var heroes = Trial.PlayableHeroes();
        return [.. from one in heroes
                   from other in heroes
                   where one < other && (chosen is [] || chosen.Contains(one) || chosen.Contains(other))
                   select new[] { one, other }];
    }

    static List<string> Play(int map, string way, int seed, HeroType[] pair)
    {
        using var trial = new Trial(map, way, seed, pair);
        if (trial.Play() is { Stars: null, Wave: var wave })
            return [.. trial.Mistakes, $"it stood in wave {wave} and didn't end"];

        trial.Replay();
        return [.. trial.Mistakes];
    }
}
