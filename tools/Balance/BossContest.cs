namespace Lampway.Balance;

/// <summary>
/// Plays a boss's map with each pair of heroes in turn, and a third hero on late maps. There are three kinds of players: sensible ones, who should win;
/// learners; and learners who ignore what the boss announces, who should lose. No battle may have errors.
/// </summary>
static class BossContest
{
    /// <summary>From this map on, each team has a third hero.</summary>
    const int FirstMapOfThree = 13;

    static readonly string[] Ways = ["sensible", "learner", "heedless"];

    public static void Hold(int map, int battles, HeroType[] chosen)
    {
        var heroes = Trial.PlayableHeroes();
        var teams = Pairs.Of(chosen).ConvertAll(pair => map < FirstMapOfThree ? pair : [.. pair, heroes.Find(hero => !pair.Contains(hero))]);
        var rows = from way in Ways
                   select (way, Battles: Enumerable.Range(0, battles).Select(seed => Task.Run(() => Play(map, way, seed, teams[seed % teams.Count]))).ToList());
        foreach (var (way, played) in rows.ToList())
        {
            var all = Task.WhenAll(played).Result;
            Console.WriteLine($"map {map,2} {way,-9} won {all.Count(it => it.Outcome.Stars > 0) * 100f / all.Length,3:0} %   flames {all.Average(it => it.Outcome.Lives),4:0.0}"
                + $"   taken by the boss {all.Count(it => it.BossPassed) * 100f / all.Length,3:0} %   heroes felled after it came {all.Average(it => it.Falls),4:0.0}"
                + $"   seconds until it fell (0 if it didn't) {all.Average(it => it.Seconds),4:0}");
            foreach (var mistake in all.SelectMany(it => it.Mistakes).ToLookup(it => it).OrderByDescending(it => it.Count()))
                Console.WriteLine($"{mistake.Count(),8} times: {mistake.Key}");
        }
    }

    static Bout Play(int map, string way, int seed, HeroType[] team)
    {
        using var trial = new Trial(map, way, seed, team);
        var falls = 0;
        var came = float.NaN;
        var seconds = 0f;
        var hasPassed = false;
        EventManager.NewEnemySpawned += enemy => came = enemy.IsBoss ? GameController.Instance.Time : came;
        EventManager.KillAnHero += _ => falls += float.IsNaN(came) ? 0 : 1;
        EventManager.UnitKillAnEnemy += (enemy, _) => seconds = enemy.IsBoss ? GameController.Instance.Time - came : seconds;
        EventManager.EnemyPassGate += enemy => hasPassed |= enemy.IsBoss;
        var outcome = trial.Play();
        List<string> mistakes = outcome.Stars == null ? [$"it stood in wave {outcome.Wave} and didn't end", .. trial.Mistakes] : [.. trial.Mistakes];
        return new(outcome, falls, seconds, hasPassed, mistakes);
    }

    readonly record struct Bout(Outcome Outcome, int Falls, float Seconds, bool BossPassed, List<string> Mistakes);
}
