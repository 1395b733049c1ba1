namespace Lampway.Balance;

/// <summary>Tests each hero with three kinds of players, on the tournament's first level with the campaign's enemies, and prints how far they get.</summary>
static class HeroTrials
{
    public const int UsualBattles = 4;

    static readonly string[] Ways = ["careless", "learner", "sensible"];

    /// <summary>Returns the number of battles that had errors or didn't end.</summary>
    public static int Play(int battles)
    {
        var ground = new Battleground(GameMode.HERO_TRIAL, GamePlayUtils.TournamentMaps[0]);
        var rows = Ways.Select(way => (way, Heroes: Trial.PlayableHeroes().ConvertAll(hero =>
            (hero, Battles: Enumerable.Range(0, battles).Select(seed => Task.Run(() => Play(ground, way, seed, hero))).ToList())))).ToList();

        var faults = 0;
        foreach (var (way, heroes) in rows)
        {
            var played = heroes.ConvertAll(it => (it.hero, All: Task.WhenAll(it.Battles).Result));
            var all = played.SelectMany(it => it.All).ToList();
            Console.WriteLine($"{way,-9} wave {all.Average(it => it.Wave):0}, {all.Average(it => it.Seconds) / 60:0.0} minutes: {string.Join(", ", played.Select(it => $"{it.hero} {it.All.Average(battle => battle.Wave):0}"))}");
            faults += Battles.PrintFaults(all);
        }
        Console.WriteLine($"{faults} battles had errors or didn't end");
        return faults;
    }

    static Outcome Play(Battleground ground, string way, int seed, HeroType hero)
    {
        using var trial = new Trial(ground, DifficultyType.NORMAL, Bot.Ways[way](seed), seed, [hero]);
        return trial.Play();
    }
}
