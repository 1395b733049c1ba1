/*
 * Checks the names, descriptions and button texts that LocalizeUtils builds for items. Most tests
 * call SpeakInKeys, so that the result shows which key was chosen, and not its translation. Others
 * use the real texts, or set World.Translate to make texts with just the places they need.
 */
namespace Lampway.Tests;

public class ItemTextTests : DesignTest
{
    /// <summary>
    /// An ordinary item's key holds the type and then the id, as in 18_6, while a tower's key
    /// begins with the id. The skin has id 0, but its name ends in the 3 of an offer, so the offers
    /// must be set up first.
    /// </summary>
    [TestCase(ItemType.Topaz, 0, ExpectedResult = "worldmap/crystal_name x5")]
    [TestCase(ItemType.UnlockTowerPurple, 2, ExpectedResult = "tower/tower_name_2_5 x5")]
    [TestCase(ItemType.CustomItem, 6, ExpectedResult = "items/item_name_18_6 x5")]
    [TestCase(ItemType.Enemy, 3, ExpectedResult = "items/item_name_5_3 x5")]
    [TestCase(ItemType.LuciusSkin, 0, ExpectedResult = "hero/hero_skin_0_3 x5")]
    public string An_item_is_named_by_its_kind(ItemType type, int id)
    {
        SpeakInKeys();
        UseSkinOffers("1,58", "3,57");

        return LocalizeUtils.GetItemName(new BaseItemData(id, quantity: 5, (int)type), isShowQuantity: true);
    }

    [TestCase(1, ExpectedResult = "Rune key"), TestCase(2, ExpectedResult = "Rune keys")]
    public string One_key_is_no_keys(int quantity) => LocalizeUtils.GetItemName(new BaseItem(0, quantity, ItemType.RuneKey), isShowQuantity: false);

    [Test]
    public void A_skin_that_nobody_offers_has_no_name() =>
        Assert.That(LocalizeUtils.GetItemName(new BaseItem(1, 1, ItemType.LuciusSkin), isShowQuantity: false), Is.Empty);

    /// <summary>
    /// The first word is the end of the expected key, and the rest are the values in the order in
    /// which they fill the text. A star of 3 is shown as 4, and a rune without a star as 1.
    /// </summary>
    static readonly (BaseItem Item, string Text)[] Rewards =
    [
        (new BaseItem(4, 50, ItemType.Ruby), "0_0 50 more"),
        (new RuneItem { Id = 7, Quantity = 2, Star = 3 }, "12_0 2 rune/runename_7 4 more"),
        (new BaseItem(7, 2, ItemType.Rune), "12_0 2 rune/runename_7 1 more"),
        (new BaseItem(17, 2, ItemType.CustomItem), "18_17 2 6 +10 more"),
        (new BaseItem(6, 2, ItemType.CustomItem), "18_6 more"),
        (new BaseItem(1, 1, ItemType.DaenaSkin), "57_0 hero/hero_skin_2_1 more"),
    ];

    [TestCaseSource(nameof(Rewards))]
    public void A_reward_fills_its_text_before_the_caller_does((BaseItem Item, string Text) reward)
    {
        StartServices();
        LocalizeUtils.ClearCachedLocalize();   // forgets the runes' names, which were looked up while loading
        // One place for each space: "0_0 50 more" gives " {0} {1}", which the quantity 50 and then
        // the caller's "more" must fill.
        var places = Enumerable.Range(0, reward.Text.Count(' ')).Select(place => $" {{{place}}}");
        // Set after the services have started, so that they load with the usual texts. Other keys
        // give themselves, which is why a rune's name appears as its key.
        World.Translate = key => key.StartsWith(LocalizeKey.REWARD_DETAILS_) ? key + string.Concat(places) : key;

        Assert.That(LocalizeUtils.GetDescription(reward.Item, "more"), Is.EqualTo(LocalizeKey.REWARD_DETAILS_ + reward.Text));
    }

    [Test]
    public void The_real_texts_ask_for_no_value_that_a_reward_lacks([Values] LanguageType language)
    {
        StartServices();
        Languages.Use(World, $"{language}");
        ItemType[] kinds =
            [ItemType.Ruby, ItemType.Topaz, ItemType.RuneKey, ItemType.Mileage, ItemType.Hero, ItemType.UnlockTowerPurple, ItemType.LuciusSkin];
        var custom = Enum.GetValues<SpecialItemType>().Except([SpecialItemType.None]).Select(id => new BaseItem((int)id, 1, ItemType.CustomItem));

        var lines = kinds.Select(kind => new BaseItem(0, 1, kind)).Concat(custom).Append(new RuneItem())
            .Select(item => LocalizeUtils.GetDescription(item));

        // An empty line means a text with a place that no value fills, and a line that begins with
        // the key means a text that is missing.
        Assert.That(lines, Has.None.Match($"^$|^{LocalizeKey.REWARD_DETAILS_}"));
    }

    /// <summary>
    /// The skin's key ignores the id 3, the tower's begins with it, and Power has the usual type
    /// and id.
    /// </summary>
    [TestCase(ItemType.DaenaSkin, ExpectedResult = "hero/hero_tag_2")]
    [TestCase(ItemType.UnlockTowerPurple, ExpectedResult = "tower/tower_description_3_5")]
    [TestCase(ItemType.Power, ExpectedResult = "items/item_description_1_3")]
    public string Skins_and_towers_borrow_their_description(ItemType type)
    {
        SpeakInKeys();

        return LocalizeUtils.GetItemDescription(new BaseItem(3, 1, type));
    }

    [Test]
    public void Gifts_are_listed_line_by_line_also_one_of_a_kind_that_is_no_reward()
    {
        SpeakInKeys();

        var text = LocalizeUtils.GetDescription([new BaseItem(0, 1, ItemType.Topaz), new BaseItem(0, 1, ItemType.Enemy)]);

        Assert.That(text, Is.EqualTo("- reward/reward_details_9_0\n- reward/reward_details_5_0"));
        // The unknown kind is reported, yet its line is still in the list.
        ExpectReport("[Localize] Not implement type: Enemy");
    }

    [TestCase(ItemType.Hero, ExpectedResult = "shop/owned")]
    [TestCase(ItemType.LuciusSkin, ExpectedResult = "shop/owned")]
    [TestCase(ItemType.Rune, ExpectedResult = "reward/greatwar_soldout")]
    public string A_bought_bundle_is_owned_if_it_holds_a_hero_or_a_skin(ItemType secondGift)
    {
        SpeakInKeys();
        // The first gift is neither a hero nor a skin, so the second one decides.
        List<Row> rows = [.. Rows("id,quantity,type", "0,100,0", $"2,1,{(int)secondGift}")];
        var bundle = new SaleBundleItemData(rows[0]);
        rows.ForEach(bundle.AddData);

        return LocalizeUtils.GetButtonNameReceived(bundle);
    }
}
