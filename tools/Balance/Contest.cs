namespace Lampway.Balance;

/// <summary>
/// Weighs the twelve specialisations and the power-ups. For each, a player holds the same map with towers of the third level, but all towers
/// of one family specialise and learn, or one kind of power-up is used whenever it can be. Enemies grow so tough that nobody wins, and each is
/// worth what fell on top of what would have fallen without it.
/// </summary>
static class Contest
{
    const float Toughness = 1.2f;

    /// <summary>Three levels on each spot of a map.</summary>
    const int Wealth = 4000;
    const int Branches = 3, PowersInBag = 99;

    public static void Hold(int map, int battles)
    {
        var entries =
        (
            from family in Enum.GetValues<TowerType>().Take(4)
            from branch in Enumerable.Range(0, Branches)
            select new Entry(family, branch, Power: null)
        ).Concat(Enum.GetValues<PowerType>().Where(power => power != PowerType.None).Select(power => new Entry(Power: power))).Prepend(new());
        var rows = entries.Select(entry => (entry, Battles: Enumerable.Range(0, battles).Select(seed => Task.Run(() => Play(map, entry, seed))).ToList())).ToList();

        Console.WriteLine($"map {map,-13} health felled  more than without  gold or uses  for 100 gold or a use");
        var without = 0f;
        foreach (var (entry, played) in rows)
        {
            var all = Task.WhenAll(played).Result;
            var felled = all.Average(it => it.Felled);
            var spent = (float)all.Average(it => it.Spent);
            if (entry == new Entry())
                without = felled;
            Console.WriteLine($"{all[0].Name,-17}{felled,14:#,0}" + (spent == 0 ? "" : $"{felled - without,19:#,0}{spent,14:0}{(felled - without) / spent * (entry.Power == null ? 100 : 1),24:0}"));
        }
    }

    static (string Name, float Felled, int Spent) Play(int map, Entry entry, int seed)
    {
        var bot = new SpecialistBot(seed, entry.Family, entry.Branch, entry.Power);
        using var trial = new Trial(map, bot, seed) { Toughness = Toughness, Wealth = Wealth };
        BaseUser.Instance.ShopData.SetUnlockTowerPurple((UnlockTowerPurpleType)entry.Family);
        if (entry.Power is { } power)
            BaseUser.Instance.InfoData.GetItem((int)power)!.Quantity = PowersInBag;
        trial.Play();
        return entry switch
        {
            { Power: { } own } => (LocalizeUtils.GetPowerUpName((int)own), trial.HealthFelled, GameData.Instance.PowerUpUsed),
            { Branch: { } branch } => (LocalizeUtils.GetTowerName((int)entry.Family, Constants.TOWER_LEVEL_3 + branch), trial.HealthFelled, bot.GoldSpent),
            _ => ("Without", trial.HealthFelled, 0),
        };
    }

    /// <summary>What one player has and the others haven't.</summary>
    readonly record struct Entry(TowerType Family = default, int? Branch = null, PowerType? Power = null);
}
