using static Lampway.StatValueType;

namespace Lampway;

// The texts about runes: their bonuses, as the player reads them.
public static partial class RuneUtils
{
    /// <summary>One bonus of a rune, such as "Attack +15.00%".</summary>
    /// <param name="valueColor">The colour of the number; if empty, that of the text. Ignored for chances of bonus damage.</param>
    public static string GetDetails(StatValueItem data, string valueColor = "") => data.type is BONUS_DAMAGE_FROM_ARMOR or BONUS_DAMAGE_FROM_RESISTANCE
        ? LocalizeUtils.GetFormattedText(LocalizeKey.RUNE_BONUS_DAMAGE, Shown(data.ratio, data), Shown(data.value, data), LocalizeUtils.GetRuneValueName(data.type))
        : GetEnhanceDetails(data, valueColor);

    /// <summary>The bonuses as text, one line for each.</summary>
    public static string GetDetails(IEnumerable<StatValueItem> stats) => string.Join('\n', stats.Select(stat => GetDetails(stat)));

    /// <summary>The name of a stat and how much it changes, up or down: "Attack −15.00%".</summary>
    public static string GetEnhanceDetails(StatValueItem data, string valueColor = "")
    {
        var number = $" {GetAmount(data)}";
        return GetStatName(data.type) + (valueColor == "" ? number : $"<color={valueColor}>{number}</color>");
    }

    /// <summary>Only the number of a bonus, such as "+15.00%".</summary>
    public static string GetAmount(StatValueItem data, string format = "0.00")
    {
        var number = Math.Abs(Shown(data.value, data)).ToString(format, Languages.Numbers);
        return Sign(data) + (data.isRatio ? LocalizeUtils.Percent(number) : data.type == RESPAWN_TIME ? LocalizeUtils.Seconds(number) : number);
    }

    public static string GetStatName(StatValueType type) => type is BONUS_DAMAGE_FROM_ARMOR or BONUS_DAMAGE_FROM_RESISTANCE
        ? LocalizeUtils.GetText(LocalizeKey.RUNE_ENHANCE_DETAILS_BONUS_DAMAGE)
        : LocalizeUtils.GetRuneValueName(type);

    /// <summary>The set bonuses of the rune's kind. The ratio of each is the number of runes that it needs.</summary>
    public static List<StatValueItem> GetSets(RuneItem rune) => rune.Kind?.GetBonusDataSetRune() ?? [];

    /// <summary>A set bonus with the number of runes that it needs: "Set of 3: +10% base Attack".</summary>
    public static string GetSetLine(StatValueItem set) => LocalizeUtils.Pair(LocalizeUtils.GetFormattedText(LocalizeKey.RUNE_SET_OF, (int)set.ratio), GetDetailsSet(set));

    /// <summary>Everything that a rune gives: one line for each bonus, then one for each set bonus.</summary>
    public static string GetDescription(RuneItem rune) =>
        string.Join('\n', [GetDetails(rune.Kind?.GetBonus(rune.Star, rune.Level) ?? []), .. GetSets(rune).Select(GetSetLine)]);

    /// <summary>A set bonus, gained or lost, without the number of runes: "+10% base Attack".</summary>
    public static string GetDetailsSet(StatValueItem data) => LocalizeUtils.GetFormattedText(data.type switch
    {
        BONUS_DAMAGE_FROM_ARMOR or BONUS_DAMAGE_FROM_RESISTANCE => LocalizeKey.RUNE_BONUS_DAMAGE_SET,
        // These stats are fractions or seconds themselves, so the bonus is simply added. Other bonuses are a share of the hero's own stat.
        CRIT_RATE or CRIT_DAMAGE or LIFE_STEAL or SKILL_COOLDOWN or RESPAWN_TIME => LocalizeKey.RUNE_PLAIN_SET,
        _ => LocalizeKey.BASE_NAME,
    }, GetAmount(data, "0.##"), LocalizeUtils.GetRuneValueName(data.type));

    /// <summary>True if the bonus is large enough to be shown as more than 0.</summary>
    public static bool IsSeen(StatValueItem data) => Math.Round(Math.Abs(Shown(data.value, data)), digits: 2) > 0;

    static float Shown(float value, StatValueItem data) => data.isRatio ? value * 100 : value;

    /// <summary>The sign in front of a bonus. Bonuses to respawn time and cooldown shorten these, so they get a minus.</summary>
    static string Sign(StatValueItem data) => (data.type is RESPAWN_TIME or SKILL_COOLDOWN) == (data.value < 0) ? "+" : "−";
}
