namespace Lampway;

/// <summary>Names for analytics that several places use: where the player got something, or what they spent it on.</summary>
public static class AnalyticsConstants
{
    public const string CAMPAIGN = "campaign";
    public const string HERO_UNLOCK = "hero_unlock";
    public const string rune_summon = "rune_summon";
}
