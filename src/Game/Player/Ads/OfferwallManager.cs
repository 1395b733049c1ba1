namespace Lampway;

/// <summary>Whoever rewards the player for trying what sponsors offer.</summary>
public interface IOfferwall
{
    bool IsAvailable { get; }

    /// <summary>Shows the offers, and tells in a later tick that the player is back.</summary>
    void Show(Action closed);

    /// <summary>Hands over, in a later tick, the credits that he has earned since the last time.</summary>
    void AskForCredits(Action<int> earned);
}

/// <summary>The shop's way to the offers of sponsors. Each credit that is earned there is a crystal.</summary>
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

    /// <summary>Some are booked only long after the offer was taken.</summary>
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
