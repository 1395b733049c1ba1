/*
 * Fills its views with made-up data on activation, provided the player's data is loaded. The list
 * picks a view by each item's kind, while the single places are told through SyncData which view
 * to load. For the offers, States parses the CSV text and wraps its rows in cell states, which
 * Activated pairs with the places in order.
 */
namespace Lampway;

/// <summary>A page of the gallery, which only the game's makers see: items in several kinds of view, and offers in several states.</summary>
public class ItemViewSample : Component
{
    /// <summary>
    /// In seconds: 90 * 60 = 5400. Must be a long, because the countdown view refuses a boxed int.
    /// </summary>
    const long AnHourAndAHalf = 5400;

    /// <summary>
    /// States takes these rows by position, so their order matters.
    /// </summary>
    const string Offers = """
        item_id,id,quantity,type,product_id,price,spent_type,limit_total_number
        0,2,1,Hero,lampway.sample,4.99,,
        1,0,3,RuneKey,,250,Ruby,5
        2,0,500,Topaz,,0,,1
        """;

    public ListItemViewUI items = null!;
    public List<ItemViewUI> offers = [];
    public ItemViewUI time = null!, mini = null!, words = null!, sentence = null!;

    public override void Activated()
    {
        if (!BaseUser.Instance.IsDataLoaded)
            return;

        var gems = new BaseItem(0, 300, ItemType.Ruby);
        items.SetData([
            gems, new BaseItem(2, 1, ItemType.Hero), new RuneItem(RuneType.Life, star: 4, level: 5), new BaseItem(0, 1, ItemType.GaleSkin),
            new BaseItem((int)SpecialItemType.SelectedHero, 1, ItemType.CustomItem),
        ], callback: null, canShowPopupInfo: true);

        time.SyncData(AnHourAndAHalf, ItemViewType.TIME_REMAIN, onClick: null, isShowQuantity: false);
        mini.SyncData(gems, ItemViewType.BASE_IMAGE_QUANTITY_MINI, onClick: null, isShowQuantity: true);
        words.SyncData(LocalizeUtils.GetText(LocalizeKey.OWNED), ItemViewType.ONCE_TEXT, onClick: null, isShowQuantity: false);
        sentence.SyncData(gems, ItemViewType.BASIC_MINI_ICON_2, onClick: null, isShowQuantity: true);
        // Zip stops at the shorter side: a sixth place would stay unfilled, and a state without a
        // place isn't shown.
        foreach (var (place, offer) in offers.Zip(States()))
            place.SyncData(offer, ItemViewType.SHOP_ITEM, onClick: null, isShowQuantity: true);
    }

    static ItemViewShopItemData[] States()
    {
        var rows = CSVReader.ReadGroups(new TextFile("sample.csv", Offers), (row, _) => new SaleBundleItemData(row));
        var money = rows[0];
        var currency = rows[1];
        var free = rows[2];
        // The second cell reads 2/5. The fourth has 5400 seconds left to wait, so a countdown
        // replaces its button's text.
        return
        [
            Offer(money), Offer(currency) with { numberBuyCurrent = 2 }, Offer(free), Offer(free) with { timeRemainReceiveFree = AnHourAndAHalf, numberBuyCurrent = 1 },
            Offer(money) with { CanBuy = false, NameButtonCanNotBuy = LocalizeUtils.GetText(LocalizeKey.OWNED) },
        ];

        static ItemViewShopItemData Offer(ShopItemData row) =>
            new(row, timeRemainReceiveFree: 0, CanBuy: true, IsReceived: false, colorWhenNotReceive: Color.Hex(0xD2CCDC));
    }
}
