namespace Lampway;

public static class GameStatic
{
    /// <summary>True for battles on the campaign's maps. Those on hell have a mode of their own, but give stars for the campaign, too.</summary>
    public static bool IsCampaignMode(GameMode mode) => mode is GameMode.CAMPAIGN or GameMode.CHALLENGE;
}
