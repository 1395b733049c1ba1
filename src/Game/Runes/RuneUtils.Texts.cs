using static Lampway.StatValueType;

namespace Lampway;

// What runes give, in words.
public static partial class RuneUtils
{
    /// <summary>One stat of a rune: "Attack +15.00%".</summary>
    /// <param name="valueColor">Of the number; empty for that of the text.</param>
    public static string GetDetails(StatValueItem data, string valueColor)
    {
        var (value, name) = (Shown(data.value, data), LocalizeUtils.GetRuneValueName(data.type));
        if (data.type is BONUS_DAMAGE_FROM_ARMOR or BONUS_DAMAGE_FROM_RESISTANCE)
            return LocalizeUtils.GetFormattedText(LocalizeKey.RUNE_BONUS_DAMAGE, Shown(data.ratio, data), value, name);

        var number = string.Create(Languages.Numbers, $" {Sign(data.type)}{value:F}{(data.isRatio ? "%" : "")}");
        return name + (valueColor == "" ? number : $"<color={valueColor}>{number}</color>") + (data.type == RESPAWN_TIME ? "s" : "");
    }

    /// <summary>What a set of runes adds: "+10% base Attack".</summary>
    public static string GetDetailsSet(StatValueItem data)
    {
        var (value, name) = (DescriptionUtils.Number(Shown(data.value, data)), LocalizeUtils.GetRuneValueName(data.type));
        return data.type switch
        {
            BONUS_DAMAGE_FROM_ARMOR or BONUS_DAMAGE_FROM_RESISTANCE => "+" + LocalizeUtils.GetFormattedText(LocalizeKey.RUNE_BONUS_DAMAGE_SET, value, name),
            RESPAWN_TIME => $"-{value}s {name}",
            // These are fractions themselves, and are simply added.
            CRIT_RATE or CRIT_DAMAGE or LIFE_STEAL or SKILL_COOLDOWN => $"{Sign(data.type)}{value}% {name}",
            _ => $"+{value}% {LocalizeUtils.GetText(LocalizeKey.BASE_NAME)} {name}",
        };
    }

    static float Shown(float value, StatValueItem data) => data.isRatio ? value * 100 : value;

    /// <summary>Of these two, less is better.</summary>
    static char Sign(StatValueType type) => type is RESPAWN_TIME or SKILL_COOLDOWN ? '-' : '+';
}
