namespace Lampway;

/// <summary>Where something comes from or goes, for what several places report as the same.</summary>
public static class AnalyticsConstants
{
    public const string CAMPAIGN = "campaign";
    public const string HERO_UNLOCK = "hero_unlock";
    public const string rune_summon = "rune_summon";
}
