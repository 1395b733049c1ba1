namespace Lampway.Balance;

/// <summary>
/// Measures how much the twelve specialisations and the power-ups are worth. For each, a bot defends the same map with towers of the third level, but
/// gives one family that specialisation and its skills, or uses that power-up whenever it can. Enemies get tougher with each wave. The worth is how
/// much more enemy health was destroyed than without it.
/// </summary>
static class Contest
{
    const float Toughness = 1.2f;

    /// <summary>Extra gold at the start: with the map's own, enough for a tower of the third level on nearly every spot.</summary>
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

    /// <summary>The one specialisation or power-up that a player has and the others don't. Empty for the comparison without any.</summary>
    readonly record struct Entry(TowerType Family = default, int? Branch = null, PowerType? Power = null);
}
