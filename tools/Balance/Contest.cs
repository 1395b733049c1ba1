namespace Lampway.Balance;

/// <summary>
/// Weighs the twelve specialisations. For each, a player holds the same map with towers of the third level, but all towers of one family
/// specialise and learn. Enemies grow so tough that nobody wins, and each is worth what fell on top of what would have fallen without it.
/// </summary>
static class Contest
{
    public const string Word = "specialisations";

    const float Toughness = 1.2f;

    /// <summary>Three levels on each spot of a map.</summary>
    const int Wealth = 4000;

    const int Branches = 3;

    public static void Hold(int map, int battles)
    {
        var entries =
            from family in Enum.GetValues<TowerType>().Take(4)
            from branch in Enumerable.Range(-1, Branches + 1)
            select (family, branch, Battles: Enumerable.Range(0, battles).Select(seed => Task.Run(() => Play(map, family, branch, seed))).ToList());

        Console.WriteLine($"map {map}          health felled  more than without  gold on it  for 100 gold");
        var without = 0f;
        foreach (var (family, branch, played) in entries.ToList())
        {
            var all = Task.WhenAll(played).Result;
            var (felled, gold) = (all.Average(it => it.Felled), (float)all.Average(it => it.Gold));
            if (branch < 0)
                without = felled;
            Console.WriteLine($"{all[0].Name,-16}{felled,14:#,0}" + (branch < 0 ? "" : $"{felled - without,18:#,0}{gold,12:0}{(felled - without) / gold * 100,14:0}"));
        }
    }

    static (string Name, float Felled, int Gold) Play(int map, TowerType family, int branch, int seed)
    {
        var bot = new SpecialistBot(seed, family, branch < 0 ? null : branch);
        using var trial = new Trial(map, bot, seed) { Toughness = Toughness, Wealth = Wealth };
        trial.Play();
        return (branch < 0 ? $"{family}" : LocalizeUtils.GetTowerName((int)family, Constants.TOWER_LEVEL_3 + branch), trial.HealthFelled, bot.GoldSpent);
    }
}
