namespace Lampway;

public static class GameStatic
{
    /// <summary>Hell is played as a challenge, on the campaign's maps and for its stars.</summary>
    public static bool IsCampaignMode(GameMode mode) => mode is GameMode.CAMPAIGN or GameMode.CHALLENGE;
}
