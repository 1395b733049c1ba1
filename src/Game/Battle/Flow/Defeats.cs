namespace Lampway;

/// <summary>Counts defeats in a row on one map. After every second one in the campaign, advises an improvement that the player can afford.</summary>
public static class Defeats
{
    /// <summary>What the player could improve: the end of the advice's key, and whether they can do so now. The first that fits is used.</summary>
    static readonly ImmutableArray<(string Name, Func<bool> Fits)> Unused =
    [
        ("upgrade", () => User.InfoData.CheckCanUpgrade() > 0),
        ("rune", () => Runes.GetRunes().Any(rune => Team.Contains(Runes.GetHeroFor(rune)))),
        ("level", () => Team.Any(hero => CanPay(User.InfoData.GetHeroItem(hero)?.GetLevelPrice()))),
        ("enhance", () => Team.SelectMany(Runes.GetHeroRunes).Any(rune => RuneData.GetEnhancePrice(rune)?.TrueForAll(CanPay) == true)),
    ];

    static readonly PerWorld<(Battleground? Map, int Number)> InARow = new(() => default);

    static BaseUser User => BaseUser.Instance;
    static RuneData Runes => User.Accessories.RuneData;
    static List<int> Team => StartGameData.selectedHeroes;

    public static void Note(bool isVictory)
    {
        Battleground map = new(StartGameData.selectedMode, StartGameData.selectedMapId);
        InARow.Value = isVictory ? default : (map, InARow.Value.Map == map ? InARow.Value.Number + 1 : 1);
    }

    /// <returns>The key of an advice to improve something. Null if the player can't, after every other defeat, and outside the campaign.</returns>
    public static string? AdviseOnUnused()
    {
        // Only after every second defeat, because the player may be saving on purpose. After the others, the advice is about tactics.
        var isDue = InARow.Value.Number % 2 == 0 && GameStatic.IsCampaignMode(StartGameData.selectedMode) && !StartGameData.IsFirstTutorial();
        return isDue && Unused.FirstOrDefault(it => it.Fits()).Name is { } name ? $"{LocalizeKey.DEFEAT_ADVICE}_{name}" : null;
    }

    static bool CanPay(BaseItem? price) => User.MoneyData.CheckCanBuyItem(price);
}
