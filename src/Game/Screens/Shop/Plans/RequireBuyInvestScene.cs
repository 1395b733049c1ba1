namespace Lampway;

/// <summary>Sells the Treasure Month, which brings gems or crystals on each of its days. Without an offer in the table, only describes it.</summary>
public class RequireBuyInvestScene : SceneController
{
    public Text about = null!;

    /// <summary>What all days bring together.</summary>
    public AmountsUI total = null!;
    public PriceButton price = null!;
    public VipBonusUI bonusVipPoint = null!;

    ShopItemData? _offer;

    public override void OnSet(object? data)
    {
        _offer = BaseData.Instance.RowsOf<ShopItemData>(LocalDataType.ShopInvest).FirstOrDefault();
        about.text = LocalizeUtils.GetFormattedText(LocalizeKey.INVEST_DETAILS_ALL_DAY, ConfigStatics.INVEST_MAX_NUMBER_DAY);
        total.SetData([TotalOf(ItemType.Ruby), TotalOf(ItemType.Topaz)]);
        bonusVipPoint.SetData(_offer?.vipPoint ?? 0);
        LoadPrice();
    }

    public void OnClickBuy()
    {
        if (_offer == null || !BaseUser.Instance.ShopData.CheckCanBuyInvest())
            return;

        ShopService.Instance.Buy(_offer, (isPaid, _) =>
        {
            LoadPrice();
            if (isPaid)
                HudTextManager.Instance.ShowGiftText(new BaseItem(0, 1, ItemType.Invest));
        });
    }

    public void OnClickShowFullRewardList() => SceneManager.Instance.PopUp(SceneNameConstants.INVEST);

    static BaseItem TotalOf(ItemType currency) =>
        new(0, BaseData.Instance.RowsOf<InvestItemData>(LocalDataType.GiftInvest).Where(day => day.ItemType == currency).Sum(day => day.Quantity), currency);

    void LoadPrice()
    {
        var isForSale = ShopService.Instance.IsForSale(_offer);
        if (isForSale)
            price.Show(_offer!);
        else
            price.Show(LocalizeUtils.GetText(LocalizeKey.COMING_SOON));
        price.SetState(isForSale && BaseUser.Instance.ShopData.CheckCanBuyInvest());
    }
}
