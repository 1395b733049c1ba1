namespace Lampway;

/// <summary>Whoever rewards the player for trying what sponsors offer.</summary>
public interface IOfferwall
{
    bool IsAvailable { get; }

    /// <summary>Shows the offers. When the player comes back, in a later tick, he has earned so many credits since the last time.</summary>
    void Show(Action<int> earned);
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
            Offers.Show(Grant);
        else
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(LocalizeKey.OFFERWALL_SHOW_FAILED));
    }

    static void Grant(int credits)
    {
        if (credits < 1)
            return;

        var crystals = new BaseItem(0, credits, ItemType.Topaz);
        RewardUtils.AddData(crystals, isSaveData: true, "offerwall", "0");
        PopUpUtils.ShowGiftPopup(crystals);
    }
}
