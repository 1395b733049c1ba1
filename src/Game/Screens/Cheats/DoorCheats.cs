namespace Lampway;

/// <summary>Testers' buttons that begin what would otherwise never show its button on the world map.</summary>
public class DoorCheats : Component
{
    const string Source = "cheat";

    static BaseUser User => BaseUser.Instance;

    /// <summary>Begins the Treasure Month. The next click takes today's payment, and the third one ends the month, which hides its button again.</summary>
    public void OnClickInvest()
    {
        var (shop, today) = (User.ShopData, User.Daily);
        if (shop.CheckCanBuyInvest())
        {
            today.SetCanReceiveInvest(true);
            Grant(ItemType.Invest, ConfigStatics.INVEST_MAX_NUMBER_DAY);
        }
        else if (shop.CheckCanReceiveInvest())
        {
            today.SetCanReceiveInvest(false);
        }
        else
        {
            shop.SetNumberInvestRemain(0);
            shop.AddStackSaveData();
        }
        today.AddStackSaveData();
        this.PostEvent(EventID.ReloadBadgeWorldmap);
    }

    /// <summary>Shows the champion's sale on the world map for a day.</summary>
    public void OnClickChampion()
    {
        Grant(ItemType.TimeEndSalebundleChampion, (int)TimeManager.NowInSeconds + TimeManager.TIME_SECONDS_OF_DAY);
        if (!User.ShopData.CheckOpenSalebundleChampion())
            NativeHelper.Instance.ShowToast($"The sale needs a victory on map {ShopData.MapUnlockSaleBundles}, and the bundle not bought yet.", isLong: false);
        this.PostEvent(EventID.ReloadBadgeWorldmap);
    }

    static void Grant(ItemType type, int quantity) => RewardUtils.AddData(new BaseItem(0, quantity, type), isSaveData: true, Source);
}
