namespace Lampway;

// Interstitials: advertisements for which the player gets nothing.
public partial class AdsManager
{
    const int MapWithoutInterstitials = 3;   // who has won it and has ever paid sees none

    static bool HasPaid => BaseUser.Instance.ShopData.NumberBuyIAP > 0;

    /// <summary>Loads an interstitial for later, but not for a player who has ever paid.</summary>
    public void LoadInterstitial()
    {
        if (!HasPaid)
            Service.LoadInterstitial();
    }

    /// <summary>Shows the loaded interstitial, and calls back once when it is over. Returns false if none is ready for this player.</summary>
    public bool ShowInterstitial(Action callback)
    {
        if (HasPaid && BaseUser.Instance.InfoData.CheckUnlockMap(MapWithoutInterstitials) || !Service.IsInterstitialReady)
            return false;

        Service.ShowInterstitial(callback);
        return true;
    }
}
