namespace Lampway;

// The world map's timekeeping: begins events and a new day, and adds energy, if due.
public partial class WorldMapScene
{
    const float SecondsToNewDay = .2f;

    /// <summary>After how many seconds at most the map checks the energy again, because game time stops while the machine sleeps.</summary>
    const long MostSecondsToRefill = 5;

    /// <summary>Begins events and a new day, and adds energy, if due. Called again if the server's time comes late: a new day needs it.</summary>
    internal void CatchUpWithTime()
    {
        EventService.Instance.CatchUp();
        User.AnalyticData.CheckAndSetDailyDay();
        RefillEnergy();
        InvokeProxy.Iinvoke.Invoke(this, BeginDay, SecondsToNewDay);
    }

    void BeginDay() => User.Daily.RefreshData();

    /// <summary>Adds energy for the campaign whenever a point is due. Fills up that for the feasts, but at most once a day.</summary>
    void RefillEnergy()
    {
        var energy = User.EnergyUserData;
        RootScene.Instance.IReloadCampaignEnergy();
        InvokeProxy.Iinvoke.CancelInvoke(this, RefillEnergy);
        if (!energy.IsEnergyMax(EnergyType.CAMPAIGN))
            InvokeProxy.Iinvoke.Invoke(this, RefillEnergy, Math.Min(energy.GetTimeRemainIncreaseEnergy(EnergyType.CAMPAIGN) + 1, MostSecondsToRefill));
        Array.ForEach(User.EventData.Feasts, feast => feast.CalculateData());
    }
}
