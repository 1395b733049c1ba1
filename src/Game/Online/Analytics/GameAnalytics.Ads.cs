namespace Lampway;

// The videos that players ask for, and those that they watch to the end.
public partial class GameAnalytics
{
    public void AdsClick(AdsPlacementType placement, int id) => Tell("ads_click", placement, id);

    public void AdsReward(AdsPlacementType placement, int id)
    {
        LogEvent($"ad_reward_{(int)placement}");
        Tell("ads_reward", placement, id);
    }

    void Tell(string name, AdsPlacementType placement, int id) =>
        Send(service => service.LogEvent(name, [new("source", $"{placement}".ToLowerInvariant()), new("source_id", id)]));
}
