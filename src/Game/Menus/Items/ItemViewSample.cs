namespace Lampway;

/// <summary>For the gallery: one of each kind of item view.</summary>
public class ItemViewSample : Component
{
    public ListItemViewUI items = null!;
    public ItemViewUI offer = null!, time = null!, mini = null!, words = null!, sentence = null!;

    /// <summary>A bundle of the shop, by its place there.</summary>
    public int bundle;

    public override void Activated()
    {
        if (!BaseUser.Instance.IsDataLoaded)
            return;

        var gems = new BaseItem(0, 300, ItemType.Ruby);
        items.SetData([
            gems, new BaseItem(2, 1, ItemType.Hero), new RuneItem(RuneType.Life, star: 4, level: 5), new BaseItem(0, 1, ItemType.GaleSkin),
            new BaseItem((int)SpecialItemType.SelectedHero, 1, ItemType.CustomItem),
        ], callback: null, canShowPopupInfo: true);

        time.SyncData(5400L, ItemViewType.TIME_REMAIN, onClick: null, isShowQuantity: false);
        mini.SyncData(gems, ItemViewType.BASE_IMAGE_QUANTITY_MINI, onClick: null, isShowQuantity: true);
        words.SyncData(LocalizeUtils.GetText(LocalizeKey.OWNED), ItemViewType.ONCE_TEXT, onClick: null, isShowQuantity: false);
        sentence.SyncData(gems, ItemViewType.BASIC_MINI_ICON_2, onClick: null, isShowQuantity: true);
        if (BaseData.Instance.RowsOf<SaleBundleItemData>(LocalDataType.ShopSaleBundle).ElementAtOrDefault(bundle) is { } row)
            offer.SyncData(new ItemViewShopItemData(row, 0, CanBuy: true, IsReceived: false, Color.White), ItemViewType.SHOP_ITEM, onClick: null, isShowQuantity: true);
    }
}
