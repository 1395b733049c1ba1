namespace Lampway.Balance;

/// <summary>
/// Measures how much each hero is worth. Each fights as the only hero, beside the same cheap towers and as well trained as usual on that map. Enemies
/// get tougher with each wave. A hero's worth is how much more enemy health was destroyed than without any hero.
/// </summary>
static class HeroContest
{
    /// <summary>The factor by which enemies' health grows with each wave.</summary>
    const float Toughness = 1.2f;

    /// <summary>Extra gold at the start, enough for a first-level tower on each spot of a map.</summary>
    const int Wealth = 1500;

    /// <summary>If a hero is worth this many times as much as another with the same role, it is reported.</summary>
    const float TooMuch = 4 / 3f;

    /// <summary>The smallest difference between two heroes that matters, as a part of their worth.</summary>
    const float Difference = .1f;

    /// <summary>A difference counts as certain if it is this many times as large as its standard error.</summary>
    const float Errors = 2;

    public static void Hold(int map, int battles, HeroType[] chosen)
    {
        var heroes = chosen is [] ? Trial.PlayableHeroes() : [.. chosen];
        var without = Begin(hero: null);
        var rows = heroes.ConvertAll(hero => (Hero: hero, Battles: Begin(hero)));

        var bare = Task.WhenAll(without).Result;
        Console.WriteLine($"map {map,-6}         health felled  more than without  by his own hands  casts  falls  wave");
        Console.WriteLine($"{"Without",-18}{bare.Average(it => it.Felled),14:#,0}{"",54}{bare.Average(it => it.Wave),6:0.0}");
        var worths = rows.ConvertAll(row =>
        {
            var all = Task.WhenAll(row.Battles).Result;
            var worth = all.Zip(bare, (with, without) => with.Felled - without.Felled).ToList();
            Console.WriteLine($"{row.Hero,-10}{RoleOf(row.Hero),-8}{all.Average(it => it.Felled),14:#,0}{worth.Average(),19:#,0}{all.Average(it => it.ByHim),18:#,0}"
                + $"{all.Average(it => it.Casts),7:0.0}{all.Average(it => it.Falls),7:0.0}{all.Average(it => it.Wave),6:0.0}");
            return (row.Hero, Worth: worth);
        });

        var pairs = (from one in worths from other in worths where one.Hero != other.Hero select (One: one, Other: other)).ToList();
        foreach (var (one, other) in pairs.Where(it => RoleOf(it.One.Hero) == RoleOf(it.Other.Hero) && it.One.Worth.Average() > TooMuch * it.Other.Worth.Average()))
            Console.WriteLine($"{RoleOf(one.Hero)}s: {one.Hero} is worth {one.Worth.Average() / other.Worth.Average():0.0} times as much as {other.Hero}");
        if (pairs.Count > 0 && battles > 1)
            Console.WriteLine($"A difference of {Difference:0%} means something from {pairs.Average(it => BattlesNeeded(it.One.Worth, it.Other.Worth)):0} battles on");

        List<Task<Deeds>> Begin(HeroType? hero) => [.. Enumerable.Range(0, battles).Select(seed => Task.Run(() => Play(map, hero, seed)))];
    }

    static Deeds Play(int map, HeroType? who, int seed)
    {
        using var trial = new Trial(map, new GarrisonBot(seed), seed, who is { } one ? [one] : []) { Toughness = Toughness, Wealth = Wealth };
        var byHim = 0f;
        var casts = 0;
        var falls = 0;
        foreach (var hero in GameController.Instance.Heroes)
            hero.OnDealDamage += hit => byHim += Math.Max(hit.Damage, 0);
        EventManager.HeroSkill += _ => casts++;
        EventManager.KillAnHero += _ => falls++;
        var outcome = trial.Play();
        return new(trial.HealthFelled, byHim, casts, falls, outcome.Wave);
    }

    /// <summary>Returns how many battles are needed to be certain of a difference, judged by how much the two heroes' results vary.</summary>
    static double BattlesNeeded(List<float> one, List<float> other)
    {
        var differences = one.Zip(other, (a, b) => a - b).ToList();
        var mean = differences.Average();
        var counts = Difference * (one.Average() + other.Average()) / 2;
        return differences.Sum(it => (it - mean) * (it - mean)) / (differences.Count - 1) * Math.Pow(Errors / counts, 2);
    }

    /// <summary>Returns a hero's role. Heroes with the same role should be worth about the same.</summary>
    static string RoleOf(HeroType hero) => hero switch
    {
        HeroType.Graldur or HeroType.Melaena => "guard",
        HeroType.Daena or HeroType.Lydia or HeroType.Aldrych or HeroType.Zannia => "shooter",
        HeroType.Zizez => "blade",
        _ => "fighter",
    };

    readonly record struct Deeds(float Felled, float ByHim, int Casts, int Falls, int Wave);
}
