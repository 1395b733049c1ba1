namespace Lampway;

// What time brings to the player: a new day whenever he comes to the map, and energy also while he stays there.
public partial class WorldMapScene
{
    const float SecondsToNewDay = .2f;

    /// <summary>Also once the server has told its time: without that, no day begins.</summary>
    internal void CatchUpWithTime()
    {
        EventService.Instance.CatchUp();
        User.AnalyticData.CheckAndSetDailyDay();
        RefillEnergy();
        InvokeProxy.Iinvoke.Invoke(this, BeginDay, SecondsToNewDay);
    }

    void BeginDay() => User.Daily.RefreshData();

    /// <summary>For the campaign each time that a point is due, and for the feasts once a day.</summary>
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
