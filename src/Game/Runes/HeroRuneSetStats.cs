/*
 * Describes a change of runes as coloured lines of text: first the bonus of each rune put on, then
 * of each taken off, then the set bonuses that the change touches.
 */
namespace Lampway;

/// <summary>What a change of runes changes.</summary>
public static class HeroRuneSetStats
{
    public static string GetStatsFormat(IReadOnlyList<RuneItem> before, IReadOnlyList<RuneItem> after, string gainColour, string lossColour)
    {
        List<string> lines = [];
        foreach (var rune in after.Except(before))
            lines.Add($"<color={gainColour}>{RuneUtils.GetDetails(Kind(rune).GetBonus(rune.Star, rune.Level)[0], "")}</color>");
        foreach (var rune in before.Except(after))
            lines.Add($"<color={lossColour}>{RuneUtils.GetDetails(Kind(rune).GetBonus(rune.Star, rune.Level)[0], "").Replace('+', '-')}</color>");
        foreach (var rune in before.Union(after).DistinctBy(rune => rune.Id))
        {
            // Counts runes of one id before and after. From 2 to 3, the bonus for 3 is written as
            // a gain; from 3 to 2, the same one as a loss; from 0 to 1, nothing.
            var (m, n) = (before.Count(it => it.Id == rune.Id), after.Count(it => it.Id == rune.Id));
            if (m != n && Math.Max(m, n) is >= 2 and <= 4)
                lines.Add($"<color={(n > m ? gainColour : lossColour)}>{RuneUtils.GetDetailsSet(Kind(rune).GetStatDataSetRune(Math.Max(m, n))!)}</color>");
        }
        return string.Join('\n', lines);

        static RuneItemData Kind(RuneItem rune) => BaseData.Instance.GetLocalData<RuneItemData>(LocalDataType.RuneItem, rune.Id)!;
    }
}
