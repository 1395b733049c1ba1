namespace Lampway;

/// <summary>What runes are worth to a hero: his combat power tells.</summary>
public static class RuneWorth
{
    /// <summary>How much more or less he would have of it with those runes than now.</summary>
    public static int GetGain(int heroId, IReadOnlyList<RuneItem> runes) => DataUtils.GetCombatPowerHero(heroId, runes) - DataUtils.GetCombatPowerHero(heroId);

    /// <summary>"+37", in the colour of a gain or a loss.</summary>
    public static string GetColoured(int gain) => gain == 0 ? GetText(gain) : $"<color={(gain < 0 ? "red" : "green")}>{GetText(gain)}</color>";

    public static string GetText(int gain) => $"{(gain < 0 ? "−" : "+")}{Math.Abs(gain)}";
}
