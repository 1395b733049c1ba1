namespace Lampway;

/// <summary>Turns numbers about units and skills into the words and lists that players see.</summary>
public static class DescriptionUtils
{
    public const string HIGH_LIGHT_COLOR = "<color=red>";
    public const string END_HIGH_LIGHT_COLOR = "</color>";

    static readonly PerWorld<Words> Spoken = new(() => new Words());

    /// <summary>Loads the words for speed and range in the current language.</summary>
    public static void Init() => Spoken.Value = new Words();

    public static string GetMoveText(float value) => value switch
    {
        >= Constants.MOVE_SPEED_FAST => Spoken.Value.Fast,
        >= Constants.MOVE_SPEED_MEDIUM => Spoken.Value.Medium,
        _ => Spoken.Value.Slow,
    };

    /// <summary>The word for how fast a unit attacks: slow, medium or fast.</summary>
    /// <param name="value">The seconds between two attacks.</param>
    public static string GetAttackSpeedText(float value) => value switch
    {
        >= Constants.ATK_SPEED_MEDIUM => Spoken.Value.Slow,
        >= Constants.ATK_SPEED_FAST => Spoken.Value.Medium,
        _ => Spoken.Value.Fast,
    };

    public static string GetRangeText(float value) => value switch
    {
        >= Constants.RANGE_LONG => Spoken.Value.Long,
        >= Constants.RANGE_MEDIUM => Spoken.Value.Medium,
        >= Constants.RANGE_SHORT => Spoken.Value.Short,
        _ => Spoken.Value.Melee,
    };

    /// <summary>All values, like "10/20/30", with the one for this level, counted from 1, highlighted. A single value if all are the same.</summary>
    /// <param name="isPercent">If true, the values are shares, and 0.1 is written as 10.</param>
    public static string GetSkillValueDesc(int level, IReadOnlyList<float>? values, bool isPercent)
    {
        if (values is null or [])
            return "";

        var factor = isPercent ? 100 : 1;
        return values.All(value => value == values[0]) ? Number(values[0] * factor) : ByLevel(level, values.Select(value => value * factor));
    }

    /// <summary>Only the value for this level, counted from 1. For a skill that isn't learnt yet, the first one.</summary>
    public static string GetSkillLevelDesc(int level, IReadOnlyList<float> values) =>
        values.Count == 0 ? "" : Number(values[Math.Clamp(level - 1, 0, values.Count - 1)]);

    /// <summary>The total damage of a lasting effect at each level, with the one for this level, counted from 1, highlighted.</summary>
    /// <param name="time">How many seconds the effect lasts.</param>
    /// <param name="valuePerTime">The damage each time.</param>
    /// <param name="timePerTime">The seconds from one damage to the next.</param>
    [Kept]
    public static string GetSkillDPSDesc(int level, IReadOnlyList<float>? time, IReadOnlyList<float>? valuePerTime, IReadOnlyList<float>? timePerTime)
    {
        if (time == null || valuePerTime == null || timePerTime == null)
            return "";

        return ByLevel(level, valuePerTime.Zip(time, timePerTime).Select(it => it.First * it.Second / it.Third));
    }

    /// <summary>A number as the current language writes it, rounded to six digits: 0.3 times 100 would otherwise be 30.000002.</summary>
    public static string Number(float value) => value.ToString("G6", Languages.Numbers);

    /// <summary>The English ending of an ordinal number: "st" for 21, "th" for 11.</summary>
    [Kept]
    public static string ToOrdinalNumber(float value) => ((int)value % 100, (int)value % 10) switch
    {
        (11 or 12 or 13, _) => "th",
        (_, 1) => "st",
        (_, 2) => "nd",
        (_, 3) => "rd",
        _ => "th",
    };

    static string ByLevel(int level, IEnumerable<float> values) =>
        string.Join('/', values.Select((value, index) => index + 1 == level ? HIGH_LIGHT_COLOR + Number(value) + END_HIGH_LIGHT_COLOR : Number(value)));

    sealed class Words
    {
        public readonly string Fast = LocalizeUtils.GetText(LocalizeKey.GAMEPLAY_FAST);
        public readonly string Medium = LocalizeUtils.GetText(LocalizeKey.GAMEPLAY_MEDIUM);
        public readonly string Slow = LocalizeUtils.GetText(LocalizeKey.GAMEPLAY_SLOW);
        public readonly string Short = LocalizeUtils.GetText(LocalizeKey.GAMEPLAY_SHORT);
        public readonly string Long = LocalizeUtils.GetText(LocalizeKey.GAMEPLAY_LONG);
        public readonly string Melee = LocalizeUtils.GetText(LocalizeKey.GAMEPLAY_MELEE);
    }
}
