namespace Lampway;

/// <summary>Calculates what a hero gains and loses by changing runes, and writes it as lines of text.</summary>
public static class HeroRuneSetStats
{
    /// <summary>One line for each stat that changes, and then one for each set bonus that is gained or lost.</summary>
    public static List<string> GetStatsFormat(IReadOnlyList<RuneItem> before, IReadOnlyList<RuneItem> after, string gainColour, string lossColour)
    {
        var stats = GetRuneStatsChange(before, after).Select(stat => Coloured(stat, RuneUtils.GetEnhanceDetails(stat)));
        var sets = GetRuneSetStatsChange(before, after).Select(set => Coloured(set, RuneUtils.GetSetLine(set)));
        return [.. stats, .. sets];

        string Coloured(StatValueItem change, string line) => $"<color={(change.isNegative ? lossColour : gainColour)}>{line}</color>";
    }

    /// <summary>The bonuses of all these runes together, without set bonuses, in the order in which the stats first appear.</summary>
    public static List<StatValueItem> GetRuneStats(IEnumerable<RuneItem> runes)
    {
        List<StatValueItem> sums = [];
        foreach (var stat in runes.SelectMany(rune => rune.Kind?.GetBonus(rune.Star, rune.Level) ?? []))
        {
            if (sums.Find(sum => sum.type == stat.type) is { } sum)
                sum.AddStatsValue(stat);
            else
                sums.Add(stat);
        }
        return sums;
    }

    public static List<StatValueItem> GetRuneStatsChange(IEnumerable<RuneItem> before, IEnumerable<RuneItem> after)
    {
        var old = GetRuneStats(before);
        var changes = GetRuneStats(after);
        foreach (var stat in old)
        {
            if (changes.Find(change => change.type == stat.type) is { } change)
                change.Sub(stat);
            else
                changes.Add(stat.Minus());
        }
        changes.RemoveAll(change => !RuneUtils.IsSeen(change));
        return changes;
    }

    /// <summary>The set bonuses that are gained or, with a negative value, lost. The ratio of each is the number of runes that it needs.</summary>
    public static List<StatValueItem> GetRuneSetStatsChange(IEnumerable<RuneItem> before, IEnumerable<RuneItem> after)
    {
        var old = before.CountBy(rune => rune.Id).ToDictionary();
        var now = after.CountBy(rune => rune.Id).ToDictionary();
        List<StatValueItem> changes = [];
        foreach (var id in old.Keys.Union(now.Keys).Order())
        {
            var had = old.GetValueOrDefault(id);
            var has = now.GetValueOrDefault(id);
            foreach (var set in KindOf(id)?.GetBonusDataSetRune() ?? [])
            {
                if (had < set.ratio && set.ratio <= has)
                    changes.Add(set);
                else if (has < set.ratio && set.ratio <= had)
                    changes.Add(new(-set.value, set.isRatio, set.type, set.ratio) { isNegative = true });
            }
        }
        return changes;
    }

    static RuneItemData? KindOf(int id) => BaseData.Instance.GetLocalData<RuneItemData>(LocalDataType.RuneItem, id);
}
