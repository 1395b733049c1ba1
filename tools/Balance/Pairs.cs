namespace Lampway.Balance;

/// <summary>Plays every pair of heroes, sensibly and restlessly in turns, and prints only what went wrong.</summary>
static class Pairs
{
    public const string Word = "pairs";

    static readonly string[] Ways = ["sensible", "restless"];

    /// <param name="chosen">Only pairs with one of them; if there are none, all.</param>
    public static void Hold(int map, int battles, HeroType[] chosen)
    {
        var heroes = Trial.PlayableHeroes();
        var played = (from one in heroes
                      from other in heroes
                      where one < other && (chosen is [] || chosen.Contains(one) || chosen.Contains(other))
                      from seed in Enumerable.Range(0, battles)
                      let way = Ways[seed % Ways.Length]
                      select (Name: $"{one} {other}, {way}, seed {seed}", Mistakes: Task.Run(() => Play(map, way, seed, one, other)))).ToList();

        var mistakes = (from battle in played from mistake in battle.Mistakes.Result select (battle.Name, Mistake: mistake)).ToLookup(it => it.Mistake, it => it.Name);
        foreach (var mistake in mistakes.OrderByDescending(it => it.Count()))
            Console.WriteLine($"{mistake.Count(),4} times, first in {mistake.First()}: {mistake.Key}");
        Console.WriteLine($"map {map}: {mistakes.SelectMany(it => it).Distinct().Count()} of {played.Count} battles went wrong");
    }

    static List<string> Play(int map, string way, int seed, HeroType one, HeroType other)
    {
        using var trial = new Trial(map, way, seed, one, other);
        if (trial.Play() is { Stars: null, Wave: var wave })
            return [.. trial.Mistakes, $"it stood in wave {wave} and didn't end"];

        trial.Replay();
        return [.. trial.Mistakes];
    }
}
