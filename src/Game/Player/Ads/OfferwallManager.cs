namespace Lampway;

/// <summary>The service that rewards the player for trying sponsors' offers.</summary>
public interface IOfferwall
{
    bool IsAvailable { get; }

    /// <summary>Shows the offers, and calls back in a later tick when the player has returned.</summary>
    void Show(Action closed);

    /// <summary>Calls back in a later tick with the credits that the player has earned since the last call.</summary>
    void AskForCredits(Action<int> earned);
}

/// <summary>Opens sponsors' offers from the shop, and pays one crystal for each credit that the player earns there.</summary>
public class OfferwallManager : Singleton<OfferwallManager>
{
    public bool IsAvailable => Offers.IsAvailable;

    static IOfferwall Offers => Backend.Get<IOfferwall>();

    public void ShowOfferwall()
    {
        if (!GlobalFunction.IsConnect(showNotify: true))
            return;

        if (IsAvailable)
            Offers.Show(GetOWCredits);
        else
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.OFFERWALL_SHOW_FAILED));
    }

    /// <summary>Pays for the credits earned since the last call. The world map calls this, too, because some credits arrive late.</summary>
    public void GetOWCredits()
    {
        if (IsAvailable && GlobalFunction.IsConnect(showNotify: true))
            Offers.AskForCredits(Grant);
    }

    static void Grant(int credits)
    {
        if (credits < 1)
            return;

        var crystals = new BaseItem(0, credits, ItemType.Topaz);
        RewardUtils.AddData(crystals, isSaveData: true, "offerwall", "0");
        PopUpUtils.ShowGiftPopup(new RewardGiftPopupData([crystals], LocalizeUtils.GetText(LocalizeKey.GET_REWARD_OFFERWALL_DESC)));
    }
}
