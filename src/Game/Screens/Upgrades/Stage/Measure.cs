namespace Lampway;

/// <summary>What the number below the preview of an upgrade means, and how it is written.</summary>
/// <param name="Sign">The name of the picture before the number.</param>
/// <param name="Key">The key of the text that contains the number. If empty, the number stands alone.</param>
public sealed record Measure(string Sign, string Key = "", int Decimals = 0)
{
    public static readonly Measure Damage = new("icons/swords"), DamagePerMinute = new("icons/swords", LocalizeKey.UPGRADE_PER_MINUTE);
    public static readonly Measure SecondsOnFeet = new("workshop/heart", LocalizeKey.SECONDS, 1), HealthPerMinute = new("workshop/heart", LocalizeKey.UPGRADE_PER_MINUTE);
    public static readonly Measure Seconds = new("icons/hourglass", LocalizeKey.SECONDS, 1), StepsPerMinute = new("workshop/boot", LocalizeKey.UPGRADE_PER_MINUTE);
    public static readonly Measure Range = new("workshop/bow", Decimals: 2);
    public static readonly Measure Gold = new("icons/coin"), Percent = new("icons/skull", LocalizeKey.PERCENT, 1);

    public float Round(float worth) => MathF.Round(worth, Decimals);

    public string Write(float worth)
    {
        var number = DescriptionUtils.Number(Round(worth));
        return Key == "" ? number : LocalizeUtils.GetFormattedText(Key, number);
    }

    /// <summary>Writes the difference between the rounded values, with a plus or minus sign.</summary>
    public string WriteGain(float before, float after)
    {
        var gain = Round(Round(after) - Round(before));
        return (gain < 0 ? "−" : "+") + DescriptionUtils.Number(Math.Abs(gain));
    }
}
