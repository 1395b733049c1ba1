namespace Lampway;

/// <summary>Measures what runes are worth to a hero, by the hero's combat power.</summary>
public static class RuneWorth
{
    /// <summary>How much the hero's combat power would change if they wore exactly those runes.</summary>
    public static int GetGain(int heroId, IReadOnlyList<RuneItem> runes) => DataUtils.GetCombatPowerHero(heroId, runes) - DataUtils.GetCombatPowerHero(heroId);

    /// <summary>The change with its sign, such as "+37", in the colour of a gain or a loss.</summary>
    public static string GetColoured(int gain) => gain == 0 ? GetText(gain) : $"<color={(gain < 0 ? "red" : "green")}>{GetText(gain)}</color>";

    public static string GetText(int gain) => $"{(gain < 0 ? "−" : "+")}{Math.Abs(gain)}";
}
