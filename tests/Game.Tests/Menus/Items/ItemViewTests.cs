/*
 * Checks what an item view shows for different data: a picture that depends on the amount, the
 * count on a rune, a shop offer that is sold out, and the hero chosen for a bundle. Each test gets
 * fresh services and a newly copied view, fills it through SetData or SyncData, and casts
 * ItemViewUi to the cell it expects. A wrong kind of cell therefore fails at the cast, before any
 * assertion.
 */
namespace Lampway.Tests;

public class ItemViewTests : GameTest
{
    const string Key = "bundle_0";

    ItemViewUI _place = null!;

    [SetUp]
    public void Begin()
    {
        StartServices();
        _place = World.Content.Template("UI/ItemPlace")!.Copy(World.Content.Template("SceneEmpty")!.Copy()).Get<ItemViewUI>()!;
    }

    /// <summary>
    /// The amounts stand close to where the picture changes: between 4 and 5 for New Year money,
    /// and for Christmas money between 99 and 100 and again between 100 and 101, so that 100 has a
    /// picture that 101 no longer gets.
    /// </summary>
    [TestCase(ItemType.NewYearCurrency, 4, ExpectedResult = "EventsIcons/icon_newyear")]
    [TestCase(ItemType.NewYearCurrency, 5, ExpectedResult = "EventsIcons/icon_newyear_30_50")]
    [TestCase(ItemType.NewYearCurrency, 100, ExpectedResult = "EventsIcons/icon_newyear_100")]
    [TestCase(ItemType.ChristmasCurrency, 99, ExpectedResult = "EventsIcons/icon_christmas")]
    [TestCase(ItemType.ChristmasCurrency, 100, ExpectedResult = "EventsIcons/icon_snow_100")]
    [TestCase(ItemType.ChristmasCurrency, 101, ExpectedResult = "EventsIcons/icon_snow_200")]
    public string A_feasts_money_comes_in_one_a_few_or_many(ItemType type, int count)
    {
        _place.SyncData(new BaseItem(0, count, type), ItemViewType.BASIC_ICON_1, onClick: null, isShowQuantity: true);

        return ((ItemTypeBaseItemUI)_place.ItemViewUi!).img.picture!.Name;
    }

    /// <summary>
    /// A single rune still shows its 1; the label is empty only when the flag is off.
    /// </summary>
    [TestCase(1, true, ExpectedResult = "1")]
    [TestCase(3, true, ExpectedResult = "3")]
    [TestCase(3, false, ExpectedResult = "")]
    public string Runes_are_counted_where_numbers_are_shown(int count, bool showsNumbers)
    {
        _place.SetData(new RuneItem(RuneType.Life, star: 4) { Quantity = count }, onClick: null, showsNumbers);

        return ((ItemTypeRuneItemUI)_place.ItemViewUi!).quantityLb.text;
    }

    [TestCase("lampway.sample")]
    [TestCase("")]
    public void What_is_sold_out_cant_be_pressed_whether_it_costs_money_or_gems(string product)
    {
        // With the empty product the row reads 0,3,RuneKey,,5, an offer that has a price but no
        // product id.
        var table = CSVReader.Read(new TextFile("offers.csv", $"id,quantity,type,product_id,price\n0,3,RuneKey,{product},5"));
        var offer = new SaleBundleItemData(table.Single());

        _place.SyncData(new ItemViewShopItemData(offer, 0, CanBuy: false, IsReceived: false, Color.White, NameButtonCanNotBuy: "gone"),
            ItemViewType.SHOP_ITEM, onClick: null, isShowQuantity: true);

        var cell = (ItemViewShopItemUI)_place.ItemViewUi!;
        Assert.That(cell.buyButtonUI.btn.interactable, Is.False);
        Assert.That(cell.buyButtonUI.nameLb!.text, Is.EqualTo("gone"));
        Assert.That(cell.spentItemUI.Node.Active, Is.False);
    }

    [Test]
    public void A_choice_is_kept_if_the_player_declines_another_and_dropped_once_he_owns_it()
    {
        var shop = BaseUser.Instance.ShopData;
        // The hero has to be locked at first, because owning him is what drops the choice at the
        // end.
        var hero = BaseUser.Instance.InfoData.GetListHeroNotUnlock()[^1];
        shop.SetItemSelected(Key, new BaseItem(hero.Id, 1, ItemType.Hero));
        Show();
        var slot = (ItemTypeSelectedItemUI)_place.ItemViewUi!;
        Assert.That(slot.uiItemSelected.Node.Active);

        // The second call comes before the first has settled. One Escape must then lead back to no
        // screen at all, so a popup opened twice would be noticed.
        slot.OnClickSelect();
        slot.OnClickSelect();
        Settle();
        Player.Press(Runtime.Key.Escape);
        Settle();
        Assert.That((SceneManager.Instance.GetCurrentScreen(), shop.GetItemSelected(Key)?.Id), Is.EqualTo(("", hero.Id)));

        hero.SetUnlock(true);
        // The view is filled again before the check. As slot was taken before this, the check also
        // relies on the view keeping its cell for data of the same kind.
        Show();
        Assert.That((slot.uiItemSelected.Node.Active, shop.GetItemSelected(Key)), Is.EqualTo((false, (BaseItem?)null)));

        void Show() => _place.SetData(new BaseItem((int)SpecialItemType.SelectedHero, 1, ItemType.CustomItem), null, isShowQuantity: true, key: Key);
    }
}
