/*
 * Checks the popup that hands out gifts and the one that describes a single item. Show opens the
 * gift popup and lets it settle, after which the tests read the data behind the active cards to
 * see how gifts were added up and laid out. Other tests open the popups directly, to try the forms
 * of data they take, the callback on closing and the descriptions in each language.
 */
namespace Lampway.Tests;

public class GiftPopupTests : GameTest
{
    const string Rewards = SceneNameConstants.REWARD_GIFT_POPUP, Info = SceneNameConstants.ITEM_INFO_POPUP;

    RewardGiftPopupScene Popup => Player.Find<RewardGiftPopupScene>();
    List<ItemCardUI> Cards => [.. Popup.listItemViewUI.ItemsUI.Cast<ItemCardUI>().Where(card => card.IsActive)];

    [SetUp]
    public void Begin() => StartServices();

    [Test]
    public void Equal_gifts_are_added_up_and_runes_are_not()
    {
        // The gems, 100 and 50, become one card of 150. The runes are alike in kind and stars, yet
        // each keeps a card of its own with quantity 1.
        Show([Gems(100), Gems(50), new RuneItem(RuneType.Armor, star: 2), new RuneItem(RuneType.Armor, star: 2)]);

        Assert.That(Cards.Select(card => ((BaseItem)card.GetData()!).Quantity), Is.EqualTo([150, 1, 1]));
    }

    /// <summary>
    /// Seven gifts stand in rows of 4 and 3, not 6 and 1. Twelve just fill two rows of 6, while
    /// thirteen take 5 columns and so a third row, which is where scrolling begins.
    /// </summary>
    [TestCase(6, 6, false)]
    [TestCase(7, 4, false)]
    [TestCase(12, 6, false)]
    [TestCase(13, 5, true)]
    public void Up_to_two_rows_are_seen_whole_and_more_scroll(int count, int columns, bool scrolls)
    {
        // The remainder keeps the kinds within 0 to 9. Kinds repeat from the eleventh gift on, but
        // runes aren't added up, so there are still count cards.
        Show([.. Enumerable.Range(0, count).Select(kind => new RuneItem((RuneType)(kind % 10), star: 3))]);
        // The extra time lets the last card reach its full scale, which is checked below.
        Player.Step(2);
        Look();

        Assert.That(Popup.cardPanel.grid.columns, Is.EqualTo(columns));
        Assert.That(Cards[^1].face.Scale, Is.EqualTo(Vector2.One));
        Assert.That(Player.Sees($"itemcard[{count - 1}]/nameLb"), Is.EqualTo(!scrolls));
    }

    [Test]
    public void Whatever_can_be_given_can_be_shown()
    {
        var row = new RewardItemData(0, 30, ItemType.Topaz);
        // Five forms of the same gift of 30: an item, an array of rewards, a table row, an array
        // of rows, and popup data with a title. Each must end as one card.
        foreach (var data in new object[] { Gems(30), new[] { new RewardItem(Gems(30)) }, row, new[] { row }, new RewardGiftPopupData([Gems(30)], "For you") })
        {
            var closed = 0;
            PopUpUtils.ShowGiftPopup(data, deactive: () => closed++);
            Settle();
            Assert.That(Cards.Select(card => ((BaseItem)card.GetData()!).Quantity), Is.EqualTo([30]), $"{data}");
            // Only RewardGiftPopupData brings its own title; the other forms get the usual one.
            Assert.That(Popup.textTitle.text, Is.EqualTo(data is RewardGiftPopupData ? "For you" : World.Translate("button/rewards")));

            Player.Screen.Tap($"{Rewards}/ok");
            Settle();
            Assert.That(closed, Is.EqualTo(1));
        }
    }

    [Test]
    public void A_tap_on_a_gift_tells_more_about_it_once()
    {
        Show([new BaseItem(3, 100, ItemType.Ruby)]);
        Player.Step(1);

        Player.Screen.Tap("itemcard[0]");
        // This second click follows the tap without a pause. As one Escape must lead back to the
        // gifts, a second description on top of the first would be noticed.
        Cards[0].OnClickBtn();
        Settle();
        var info = Player.Find<ItemInfoScene>();
        // The gem has id 3, yet its description is the one whose key ends in 0_0.
        Assert.That((info.nameTxt.text, info.descriptionTxt.text), Is.EqualTo((World.Translate(LocalizeKey.GEM_NAME), World.Translate("items/item_description_0_0"))));

        Player.Press(Key.Escape);
        Settle();
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.EqualTo(Rewards));
    }

    /// <summary>Checks all items that a table of rewards may have.</summary>
    [Test]
    public void Every_kind_of_item_has_a_description([Values] LanguageType language)
    {
        BaseUser.Instance.SettingData.Language = language;
        List<BaseItem> items = [.. RewardUtils.GetRunes(star: 0, level: 0), Gems(1)];
        items.AddRange(Enum.GetValues<ItemType>().Where(RewardUtils.IsTypeHeroSkin).Select(type => new BaseItem(0, 1, type)));
        items.AddRange(new[] { ItemType.Power, ItemType.Topaz, ItemType.RuneKey, ItemType.Mileage, ItemType.CampaignEnergy, ItemType.Stamina }.Select(type => new BaseItem(0, 1, type)));
        foreach (var item in items)
        {
            SceneManager.Instance.PopUp(Info, item);
            Settle();
            Look();
            // A slash would mean that a key such as items/item_description_0_0 is shown in place
            // of its translation. StartWith allows more text after the description.
            Assert.That(Player.Find<ItemInfoScene>().descriptionTxt.text,
                Does.StartWith(LocalizeUtils.GetItemDescription(item)).And.Not.Empty.And.Not.Contains("/"), $"{item.ItemType} {item.Id}");
            SceneManager.Instance.CloseAllPopUp();
        }
    }

    static BaseItem Gems(int count) => new(0, count, ItemType.Ruby);

    void Show(List<BaseItem> gifts)
    {
        PopUpUtils.ShowGiftPopup(gifts);
        Settle();
    }
}
