namespace Lampway;

public static class GameStatic
{
    /// <summary>True for battles of the campaign, including those on hell, which have a mode of their own.</summary>
    public static bool IsCampaignMode(GameMode mode) => mode is GameMode.CAMPAIGN or GameMode.CHALLENGE;
}
