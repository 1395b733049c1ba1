using static Lampway.StatValueType;

namespace Lampway;

// What runes give, in words.
public static partial class RuneUtils
{
    /// <summary>One stat of a rune: "Attack +15.00%".</summary>
    /// <param name="valueColor">Of the number; empty for that of the text.</param>
    public static string GetDetails(StatValueItem data, string valueColor = "") => data.type is BONUS_DAMAGE_FROM_ARMOR or BONUS_DAMAGE_FROM_RESISTANCE
        ? LocalizeUtils.GetFormattedText(LocalizeKey.RUNE_BONUS_DAMAGE, Shown(data.ratio, data), Shown(data.value, data), LocalizeUtils.GetRuneValueName(data.type))
        : GetEnhanceDetails(data, valueColor);

    /// <summary>A line for each.</summary>
    public static string GetDetails(IEnumerable<StatValueItem> stats) => string.Join('\n', stats.Select(stat => GetDetails(stat)));

    /// <summary>The same with one number for every stat, which may also be a loss: "Attack −15.00%".</summary>
    public static string GetEnhanceDetails(StatValueItem data, string valueColor = "")
    {
        var number = $" {GetAmount(data)}";
        return GetStatName(data.type) + (valueColor == "" ? number : $"<color={valueColor}>{number}</color>");
    }

    /// <summary>The number alone: "+15.00%".</summary>
    public static string GetAmount(StatValueItem data, string format = "0.00")
    {
        var number = Math.Abs(Shown(data.value, data)).ToString(format, Languages.Numbers);
        return Sign(data) + (data.isRatio ? LocalizeUtils.Percent(number) : data.type == RESPAWN_TIME ? LocalizeUtils.Seconds(number) : number);
    }

    public static string GetStatName(StatValueType type) => type is BONUS_DAMAGE_FROM_ARMOR or BONUS_DAMAGE_FROM_RESISTANCE
        ? LocalizeUtils.GetText(LocalizeKey.RUNE_ENHANCE_DETAILS_BONUS_DAMAGE)
        : LocalizeUtils.GetRuneValueName(type);

    /// <summary>What two, three and four runes of its kind add, each with that number as its ratio.</summary>
    public static List<StatValueItem> GetSets(RuneItem rune) => rune.Kind?.GetBonusDataSetRune() ?? [];

    /// <summary>"Set of 3: +10% base Attack". Without its number, a set that is gained or lost.</summary>
    public static string GetSetLine(StatValueItem set) => LocalizeUtils.Pair(LocalizeUtils.GetFormattedText(LocalizeKey.RUNE_SET_OF, (int)set.ratio), GetDetailsSet(set));

    /// <summary>All that a rune gives: a line for each stat, then one for each set.</summary>
    public static string GetDescription(RuneItem rune) =>
        string.Join('\n', [GetDetails(rune.Kind?.GetBonus(rune.Star, rune.Level) ?? []), .. GetSets(rune).Select(GetSetLine)]);

    /// <summary>What a set of runes adds, or no longer adds: "+10% base Attack".</summary>
    public static string GetDetailsSet(StatValueItem data) => LocalizeUtils.GetFormattedText(data.type switch
    {
        BONUS_DAMAGE_FROM_ARMOR or BONUS_DAMAGE_FROM_RESISTANCE => LocalizeKey.RUNE_BONUS_DAMAGE_SET,
        // These are fractions or seconds themselves, and are simply added.
        CRIT_RATE or CRIT_DAMAGE or LIFE_STEAL or SKILL_COOLDOWN or RESPAWN_TIME => LocalizeKey.RUNE_PLAIN_SET,
        _ => LocalizeKey.BASE_NAME,
    }, GetAmount(data, "0.##"), LocalizeUtils.GetRuneValueName(data.type));

    /// <summary>Whether its number would be more than a 0.</summary>
    public static bool IsSeen(StatValueItem data) => Math.Round(Math.Abs(Shown(data.value, data)), digits: 2) > 0;

    static float Shown(float value, StatValueItem data) => data.isRatio ? value * 100 : value;

    /// <summary>Of return time and cooldown less is better: what a rune gives is taken off them.</summary>
    static string Sign(StatValueItem data) => (data.type is RESPAWN_TIME or SKILL_COOLDOWN) == (data.value < 0) ? "+" : "−";
}
