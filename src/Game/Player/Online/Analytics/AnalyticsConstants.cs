namespace Lampway;

/// <summary>Sources and destinations that several places report to analytics under the same name.</summary>
public static class AnalyticsConstants
{
    public const string CAMPAIGN = "campaign";
    public const string HERO_UNLOCK = "hero_unlock";
    public const string rune_summon = "rune_summon";
}
