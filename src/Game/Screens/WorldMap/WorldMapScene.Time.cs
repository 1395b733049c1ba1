namespace Lampway;

// What depends on time: a new day begins when the player comes to the world map, and energy also returns while they stay there.
public partial class WorldMapScene
{
    const float SecondsToNewDay = .2f;

    /// <summary>Starts everything that is due by now. Called again when the server has told its time, because no day begins without it.</summary>
    internal void CatchUpWithTime()
    {
        EventService.Instance.CatchUp();
        User.AnalyticData.CheckAndSetDailyDay();
        RefillEnergy();
        InvokeProxy.Iinvoke.Invoke(this, BeginDay, SecondsToNewDay);
    }

    void BeginDay() => User.Daily.RefreshData();

    /// <summary>Adds energy for the campaign whenever a point is due, and for the feasts once a day.</summary>
    void RefillEnergy()
    {
        var energy = User.EnergyUserData;
        RootScene.Instance.IReloadCampaignEnergy();
        InvokeProxy.Iinvoke.CancelInvoke(this, RefillEnergy);
        if (!energy.IsEnergyMax(EnergyType.CAMPAIGN))
            InvokeProxy.Iinvoke.Invoke(this, RefillEnergy, energy.GetTimeRemainIncreaseEnergy(EnergyType.CAMPAIGN) + 1);
        Array.ForEach(User.EventData.Feasts, feast => feast.CalculateData());
    }
}
