namespace Lampway;

// The wallet and prices: checks whether the player can pay, and tells them if they can't.
public partial class Money
{
    public bool CheckCanBuyItem(BaseItemData? data, bool isShowNotifyPopup = false) =>
        data != null && CheckCanBuyItem(new BaseItem(data), isShowNotifyPopup);

    /// <param name="data">The price, with a positive or negative quantity. Null can't be paid.</param>
    public bool CheckCanBuyItem(BaseItem? data, bool isShowNotifyPopup = false)
    {
        if (data == null)
            return false;

        var balance = BalanceOf(data.ItemType);
        if (balance >= Math.Abs((double)data.Quantity))
            return true;

        if (balance == null)
            Log.Error($"[Money] Check can buy not implement: {data.ItemType}");
        if (isShowNotifyPopup)
            TellOfLack(new BaseItem(data.Id, Amounts.Of(Math.Abs((long)data.Quantity)), data.Type));
        return false;
    }

    /// <summary>How much the player has of something to pay with. Null for other items, and for tournament energy, which its server has.</summary>
    public double? BalanceOf(ItemType type) => type switch
    {
        ItemType.Ruby => Ruby,
        ItemType.Topaz => Topaz,
        ItemType.RuneKey => RuneKey,
        ItemType.Mileage => Mileage,
        ItemType.StarHell => HellStar,
        _ when EnergyUserData.EnergyOf(type) is { } energy => User.EnergyUserData.GetEnergy(energy),
        _ => FeastKind.WithCurrency(type)?.Record.Currency,
    };

    /// <summary>Tells the player that they can't pay the price. For gems, crystals or energy that the shop sells, asks whether to go there.</summary>
    /// <param name="question">The question for missing gems, if it isn't the usual one.</param>
    /// <param name="settled">Called when the player has left the shop, or doesn't go there.</param>
    public static void TellOfLack(BaseItem price, string? question = null, Action? settled = null)
    {
        switch (price.ItemType)
        {
            case ItemType.CampaignEnergy or ItemType.Stamina when ShopPlace.Energy.IsOpen():
                OfferShop(LackOfEnergy(price), ShopPlace.Energy, settled, LocalizeUtils.GetText(LocalizeKey.BUTTON_OK), LocalizeUtils.GetText(LocalizeKey.SHOP_NAME));
                break;
            case ItemType.CampaignEnergy or ItemType.Stamina:
                Tell(LackOfEnergy(price));
                break;
            case ItemType.Ruby when ShopPlace.Gems.IsOpen():
                OfferShop(question ?? LocalizeUtils.GetText(LocalizeKey.POPUP_REQUIRE_BUY_GEM), ShopPlace.Gems, settled);
                break;
            case ItemType.Topaz when ShopPlace.Crystals.IsOpen():
                OfferShop(LocalizeUtils.GetText(LocalizeKey.POPUP_REQUIRE_BUY_CRYSTAL), ShopPlace.Crystals, settled);
                break;
            case ItemType.StarHell:
                Tell(LocalizeUtils.GetText(LocalizeKey.NOTICE_CANNOT_UNLOCK_PURPLE_TOWER));
                break;
            default:
                Tell(LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_NOTICE_NOT_ENOUGH_ITEM, LocalizeUtils.GetAmount(price)));
                break;
        }

        void Tell(string lack)
        {
            PopUpUtils.ShowNotifyPopup(lack);
            settled?.Invoke();
        }
    }

    /// <summary>The text that says how much energy a battle costs, and in how many minutes the player will have that much.</summary>
    public static string LackOfEnergy(BaseItem price) => LocalizeUtils.GetFormattedText(LocalizeKey.POPUP_NOTICE_NOT_ENOUGH_SHOES,
        LocalizeUtils.GetItemName(price, isShowQuantity: false), price.Quantity, User.EnergyUserData.GetMinutesUntil(price.Quantity));

    /// <summary>Asks whether to go to the shop.</summary>
    /// <param name="settled">Called when the player has left the shop, or doesn't go there.</param>
    /// <param name="no">The text of the button that declines. Set it if the text isn't a question that can be answered with no.</param>
    static void OfferShop(string question, ShopPlace place, Action? settled, string? no = null, string? yes = null) => PopUpUtils.ShowRequirePopup(question, isYes =>
    {
        if (isYes)
            SceneUtils.GoToShop(place, settled);
        else
            settled?.Invoke();
    }, btnExitName: no, btnOkName: yes);
}
