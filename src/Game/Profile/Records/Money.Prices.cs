/*
 * Decides whether the player can cover a price and, if asked, shows a popup about what is missing.
 * CheckCanBuyItem looks up the balance for the item's type, compares it with the size of the price
 * and, on a shortfall, hands TellOfLack a positive copy of the price. TellOfLack picks the text by
 * type and by whether there is a shop to go to, and OfferShop turns the answer into a callback or
 * a visit to the shop. Nothing is deducted here.
 */
namespace Lampway;

/// <summary>Hears whether the player wants to go to the shop, and where in it the missing thing is sold.</summary>
public delegate void GoToShopCallback(bool isYes, int mainTab, int subTabType);

// Whether the player can pay a price, and what he is told if not.
public partial class Money
{
    internal const int ResourcesTab = 0, CrystalsSubTab = 0, GemsSubTab = 1, EnergySubTab = 2;

    public bool CheckCanBuyItem(BaseItemData? data, bool isShowNotifyPopup = false, GoToShopCallback? callbackGoToShop = null) =>
        data != null && CheckCanBuyItem(new BaseItem(data), isShowNotifyPopup, callbackGoToShop);

    /// <param name="data">The price, whatever its sign.</param>
    /// <param name="callbackGoToShop">Without one, a yes opens the shop.</param>
    public bool CheckCanBuyItem(BaseItem? data, bool isShowNotifyPopup = false, GoToShopCallback? callbackGoToShop = null)
    {
        if (data == null)
            return false;

        var balance = BalanceOf(data.ItemType);
        // A price of -50 needs a balance of 50, just as one of 50 does. Widening to double first
        // keeps Math.Abs from throwing on int.MinValue. A null balance makes the comparison false,
        // so a type that nothing is paid with is refused even at a price of 0.
        if (balance >= Math.Abs((double)data.Quantity))
            return true;

        if (balance == null)
            Log.Error($"[Money] Check can buy not implement: {data.ItemType}");
        if (isShowNotifyPopup)
            TellOfLack(new BaseItem(data.Id, Amounts.Of(Math.Abs((long)data.Quantity)), data.Type), callbackGoToShop);
        return false;
    }

    /// <summary>Null for what nothing is paid with.</summary>
    double? BalanceOf(ItemType type) => type switch
    {
        ItemType.Ruby => Ruby,
        ItemType.Topaz => Topaz,
        ItemType.RuneKey => RuneKey,
        ItemType.Mileage => Mileage,
        ItemType.StarHell => HellStar,
        _ when EnergyUserData.EnergyOf(type) is { } energy => User.EnergyUserData.GetEnergy(energy),
        _ => User.EventData.FeastOfCurrency(type)?.Currency,
    };

    static void TellOfLack(BaseItem price, GoToShopCallback? callback)
    {
        var hasShop = callback != null || !SceneApplication.IsNotBuilt(SceneNameConstants.SHOP);   // nobody is sent to one that isn't there
        // The order matters: both energy cases come first because energy has a text of its own
        // even without a shop. The !hasShop case then catches every other type, so the gem and
        // crystal cases below it can count on a shop.
        switch (price.ItemType)
        {
            case ItemType.CampaignEnergy or ItemType.Stamina when hasShop:
                OfferShop(AboutEnergy(LocalizeKey.POPUP_NOTICE_NOT_ENOUGH_SHOES), EnergySubTab, callback);
                break;
            case ItemType.CampaignEnergy or ItemType.Stamina:
                PopUpUtils.ShowNotifyPopup(AboutEnergy(LocalizeKey.POPUP_NOTICE_WAIT_FOR_SHOES));
                break;
            case var _ when !hasShop:
                PopUpUtils.ShowNotifyPopup(About(LocalizeKey.POPUP_NOTICE_NOT_ENOUGH_ITEM));
                break;
            case ItemType.Ruby:
                OfferShop(LocalizeUtils.GetText(LocalizeKey.POPUP_REQUIRE_BUY_GEM), GemsSubTab, callback);
                break;
            case ItemType.Topaz:
                OfferShop(LocalizeUtils.GetText(LocalizeKey.POPUP_REQUIRE_BUY_CRYSTAL), CrystalsSubTab, callback);
                break;
            default:
                PopUpUtils.ShowNotifyPopup(About(LocalizeKey.POPUP_NOTICE_NOT_ENOUGH_ITEM));
                break;
        }

        string About(string key) => LocalizeUtils.GetFormattedText(key, LocalizeUtils.GetItemName(price, isShowQuantity: true));
        string AboutEnergy(string key) => LocalizeUtils.GetFormattedText(key, User.EnergyUserData.GetMinutesUntil(price.Quantity));
    }

    static void OfferShop(string question, int subTab, GoToShopCallback? callback) => PopUpUtils.ShowRequirePopup(question, isYes =>
    {
        // The callback hears a no as well; without a callback, a no does nothing.
        if (callback != null)
            callback(isYes, ResourcesTab, subTab);
        else if (isYes)
            SceneUtils.GoToShop(ResourcesTab, subTab);
    });
}
