namespace Lampway;

/// <summary>Draws and sells runes, enlarges the rune bag, and writes the bonuses of runes as text.</summary>
public static partial class RuneUtils
{
    /// <summary>
    /// Draws new runes of random kinds, which the caller must add to the bag. Their stars follow the chances of the small rune chest for a single
    /// rune, otherwise those of the big one.
    /// </summary>
    public static List<RuneItem> SummonRune(int numberRune) => Summon(numberRune, chest => RandomRuneStar(chest.Rates));

    [Kept] public static List<RuneItem> SummonRune(int numberRune, int star) => Summon(numberRune, _ => star);

    /// <summary>Draws the star of a rune, counted from 0.</summary>
    /// <param name="rateChange">The chances in percent. The last one belongs to the highest star. What is missing to 100 goes to the lowest star.</param>
    public static int RandomRuneStar(IReadOnlyList<float> rateChange)
    {
        var draw = RandomUtils.Range(0f, 1f) * 100;
        var sum = 0f;
        var star = LockScene.Instance.LimitMaxStarRune;
        for (var entry = rateChange.Count - 1; entry >= 0 && star > 0; entry--, star--)
        {
            sum += rateChange[entry];
            if (sum >= draw)
                return star;
        }
        return 0;
    }

    static List<RuneItem> Summon(int count, Func<RuneSummomItemData, int> starFrom)
    {
        List<RuneItem> runes = [];
        var chest = BaseData.Instance.GetLocalData<RuneSummomItemData>(LocalDataType.RuneSummon, count == 1 ? 0 : 1);
        while (chest != null && runes.Count < count)
        {
            var star = starFrom(chest);
            runes.Add(new RuneItem(RandomUtils.GetRandomRuneType(), star));
        }
        return runes;
    }
}
