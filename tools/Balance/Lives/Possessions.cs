namespace Lampway.Balance;

/// <summary>What a player owns that matters in battle. Levels, runes and power are averages of the two best heroes.</summary>
/// <param name="Nodes">The sum of the levels of all upgrades for towers and heroes.</param>
/// <param name="Runes">How many runes a hero wears.</param>
/// <param name="RuneStars">How many stars a worn rune has.</param>
/// <param name="RuneLevel">The level of a worn rune.</param>
sealed record Possessions(double Earned, double Left, double Nodes, double Heroes, double Level, double Runes, double RuneStars, double RuneLevel, double Power)
{
    const int Party = 2;

    public const string Head = "gems earned  left  nodes  heroes  level  runes (stars, level)  power";

    static BaseUser User => BaseUser.Instance;

    public static Possessions Now(int earned)
    {
        var info = User.InfoData;
        var bag = User.Accessories.RuneData;
        var owned = info.GetListHero().FindAll(hero => hero.IsUnlock);
        var party = owned.OrderByDescending(hero => DataUtils.GetCombatPowerHero(hero.Id)).Take(Party).ToList();
        var runes = party.SelectMany(hero => bag.GetHeroRunes(hero.Id)).ToList();
        var nodes = Info.GetNodes(StarType.NORMAL).Concat(Info.GetNodes(StarType.CHALLENGE)).Sum(node => node.Level);
        return new(earned, User.MoneyData.Ruby, nodes, owned.Count, party.Average(hero => hero.Level), (double)runes.Count / party.Count,
            runes.Select(rune => rune.Star + 1).DefaultIfEmpty().Average(), runes.Select(rune => rune.Level).DefaultIfEmpty().Average(),
            party.Average(hero => DataUtils.GetCombatPowerHero(hero.Id)));
    }

    public static Possessions Usual(int map, DifficultyType difficulty)
    {
        using var world = Startup.NewWorld(new BlindHost(), SettingsStore.InMemory(), seed: 0);
        Startup.StartServices(world);
        UsualPlayer.GrowUpTo(map, difficulty);
        return Now(UsualPlayer.GemsUpTo(map, difficulty));
    }

    public static Possessions Mean(IReadOnlyCollection<Possessions> all) => new(
        all.Average(it => it.Earned), all.Average(it => it.Left), all.Average(it => it.Nodes), all.Average(it => it.Heroes), all.Average(it => it.Level),
        all.Average(it => it.Runes), all.Average(it => it.RuneStars), all.Average(it => it.RuneLevel), all.Average(it => it.Power));

    public override string ToString() =>
        $"{Earned,11:0}{Left,6:0}{Nodes,7:0}{Heroes,8:0.0}{Level,7:0.0}{Runes,7:0.0}{$"({RuneStars:0.0}, {RuneLevel:0.0})",15}{Power,7:0}";
}
