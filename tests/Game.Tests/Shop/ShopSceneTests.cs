/*
 * Plays through the shop as a player would: a test sets the money, the maps won or the heroes
 * owned, opens a shelf with GoTo, clicks a card's price with Buy and answers the question that may
 * follow with Press. It then compares the front screen, the shelf shown and the player's data with
 * what the purchase should leave. Prices and conditions are mostly read from the same tables that
 * the shop uses, so new numbers there seldom need a change here. Card names are written out as the
 * labels show them, so a renamed ware does need one.
 */
namespace Lampway.Tests;

/// <summary>Tests the shop's screen.</summary>
public class ShopSceneTests : CalendarTest
{
    /// <summary>
    /// Null when no shop or no shelf tab is found, so a test that expects a certain shelf fails on
    /// its comparison instead of throwing.
    /// </summary>
    ShopPlace? Shown => World.First<ShopScene>()?.Node.GetBelow<ContentShopTab>()?.place;
    /// <summary>
    /// Gathered anew from the open shelf at each use, so it follows a change of shelf, whereas a
    /// list taken earlier doesn't. It throws if no ContentShelf is in the world.
    /// </summary>
    List<ShopItemUI> Cards
    {
        get
        {
            List<ShopItemUI> cards = [];
            World.First<ContentShelf>()!.Node.GetAll(cards);
            return cards;
        }
    }

    [SetUp]
    public void ComeHome()
    {
        UsualPlayer.GrowUpTo(map: 10);
        ComeToQuietMap();
    }

    void Escape() => Do(() => Player.Press(Key.Escape));

    void GoTo(ShopPlace place) => Do(() => SceneUtils.GoToShop(place));

    /// <summary>
    /// Takes the first card whose label is exactly this text. In spite of the exclamation mark the
    /// result is null when there is none, and the test of the champion's bundle counts on that.
    /// </summary>
    ShopItemUI Card(string name) => Cards.Find(card => card.lbName!.text == name)!;

    /// <summary>
    /// Only clicks the button on the price. Where the shop asks first, the test must still press
    /// "yes", and until then nothing should be paid.
    /// </summary>
    void Buy(string name) => Do(Card(name).price.Node.Get<Button>()!.Click);

    [Test]
    public void Whoever_lacks_energy_for_a_battle_goes_shopping_and_is_back_at_his_heroes()
    {
        Do(() => Scenes.PopUp(SceneNameConstants.SELECT_HERO, Showroom.SampleFor(SceneNameConstants.SELECT_HERO)));
        // So much energy is asked for that the check has to fail, and its popup then offers the
        // way to the shop that "yes" takes.
        Do(() => User.MoneyData.CheckCanBuyItem(new BaseItem(0, 99999, ItemType.CampaignEnergy), isShowNotifyPopup: true));
        Press("yes");
        Assert.That((Front, Shown), Is.EqualTo((SceneNameConstants.SHOP, ShopPlace.Energy)));

        // Ten Topaz must stay below the price of the tea: the refusal is what turns the shop to
        // the crystals. Were the tea cheaper, this would be a plain purchase.
        User.MoneyData.Topaz = 10;
        Buy("Mug of Tea");
        Press("yes");
        Assert.That((Front, Shown), Is.EqualTo((SceneNameConstants.SHOP, ShopPlace.Crystals)), "The open shop should turn to the shelf with crystals");

        // A single Escape has to suffice, though two shelves were visited. If the second had
        // opened another shop above the first, the front would still be SHOP.
        Escape();
        Assert.That(Front, Is.EqualTo(SceneNameConstants.SELECT_HERO));
    }

    [Test]
    public void From_a_screen_the_shop_leads_back_there_and_what_covers_it_closes_when_it_is_asked_for()
    {
        Do(() => Scenes.AddScreen(SceneNameConstants.HERO_ROOM));
        GoTo(ShopPlace.Gems);
        // The popup now covers the shop. Asking for another shelf must close it, otherwise the
        // popup and not SHOP would be in front.
        Do(() => Scenes.PopUp(SceneNameConstants.ITEM_INFO_POPUP, Showroom.SampleFor(SceneNameConstants.ITEM_INFO_POPUP)));
        GoTo(ShopPlace.Stamps);
        Assert.That((Front, Shown), Is.EqualTo((SceneNameConstants.SHOP, ShopPlace.Stamps)));

        Press("banner");
        Assert.That(Shown, Is.EqualTo(ShopPlace.Runes));
        Assert.That(Player.Find<ItemBannerController>("banner").place, Is.Not.EqualTo(ShopPlace.Runes), "The banner shouldn't lead to the shelf that is already open");
        // Three shelves have been visited by now, yet one "close" leads straight to the hero room:
        // shelves leave no steps of their own on the way back.
        Press("close");
        Assert.That(Front, Is.EqualTo(SceneNameConstants.HERO_ROOM));
    }

    /// <summary>
    /// Without a store the offers tab is missing and the shop opens on energy instead of crystals.
    /// The tabs are compared as one string, so their order counts too.
    /// </summary>
    [TestCase(true, "resourcesTab offersTab equipmentTab tradeTab towersTab", ShopPlace.Crystals)]
    [TestCase(false, "resourcesTab equipmentTab tradeTab towersTab", ShopPlace.Energy)]
    public void Tabs_and_shelves_with_nothing_to_sell_are_left_out(bool hasStore, string tabs, ShopPlace first)
    {
        ((LocalStore)Backend.Get<IStore>()).IsOpen = hasStore;
        Press("shop");

        Assert.That(string.Join(' ', World.First<ShopScene>()!.tabbar.Tabs.Select(tab => tab.Node.Name)), Is.EqualTo(tabs));
        Assert.That(Shown, Is.EqualTo(first));
        Assert.That(ShopPlace.Heroes.IsOpen(), Is.EqualTo(hasStore));
        Assert.That(ShopPlace.Stamps.IsOpen(), Is.EqualTo(hasStore));
        Assert.That(Player.Sees("testNote"), Is.EqualTo(hasStore), "If anything is sold for money, a note should say that nothing is charged");

        // Stamps already earned open the shelf by themselves. In the case without a store it was
        // closed three lines earlier, so the points alone make the difference.
        User.MoneyData.SetMileagePoint(100);
        Assert.That(ShopPlace.Stamps.IsOpen(), "Whoever has stamps should find their shelf, even without a store");
    }

    /// <summary>New rows in a table need no code, but they must have a name, a picture and a text.</summary>
    [Test]
    public void Whatever_lies_on_a_shelf_has_a_name_a_picture_and_words_that_fit()
    {
        // Heroes with an id below Gale's are owned and the others are not, so the shelves are
        // looked at by a player who has some and lacks some.
        foreach (var hero in User.InfoData.Heroes)
            hero.SetUnlock(hero.Id < (int)HeroType.Gale);
        User.ShopData.AddItemPurchase("an earlier one");   // some bundles are only for players who have bought something
        foreach (var place in Enum.GetValues<ShopPlace>().Where(place => place.IsOpen()))
        {
            // The shelf is asked for again after each change of language, so that its texts are
            // looked at in that language.
            foreach (var language in AllLanguages)
            {
                BaseUser.Instance.SettingData.Language = language;
                GoTo(place);
                Look();
                // On these five shelves each card is pressed too, to look at what it opens. The
                // other shelves are only looked at, as the empty list gives the loop nothing to
                // do.
                foreach (var card in place is ShopPlace.Heroes or ShopPlace.Outfits or ShopPlace.Plans or ShopPlace.Supplies or ShopPlace.PowerUps ? Cards : [])
                {
                    Do(card is PowerItemUI powerUp ? powerUp.InfoClick : card.OnClickBtnBuy);
                    Look();
                    // Clears away whatever the card has opened, so that the next card is pressed
                    // with no popup above it.
                    Do(Scenes.CloseAllPopUp);
                }
            }
        }

        // Missing texts and pictures are only reported while the loops run, so one check at the
        // end covers all shelves and languages.
        Assert.That(Host.Reports.Where(it => it.What.Contains("No text") || it.What.Contains("no picture")), Is.Empty);
    }

    [Test]
    public void Energy_and_power_ups_are_paid_once_in_their_own_currency_and_counted_at_once()
    {
        var heard = 0;
        EventManager.BuyItem += (_, _) => heard++;
        var energy = User.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN);
        User.MoneyData.Topaz = 1000;
        User.MoneyData.Ruby = 100;

        GoTo(ShopPlace.Energy);
        Buy("Mug of Tea");
        Assert.That(Front, Is.EqualTo(SceneNameConstants.REWARD_GIFT_POPUP));
        GoTo(ShopPlace.PowerUps);
        // Read after the tea is bought and just before the jar, so that the jar alone accounts for
        // the difference of one.
        var before = User.InfoData.GetItem(0)!.Quantity;
        Buy("Thunder Jar");
        Assert.That(Front, Is.EqualTo(SceneNameConstants.SHOP));

        // Each currency is lowered by one price only. Had the tea been paid twice, or the jar
        // taken from the Topaz, one of the two sums would be off.
        Assert.That(User.MoneyData.Topaz, Is.EqualTo(1000 - Price(LocalDataType.ShopStamina, 0)));
        Assert.That(User.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN), Is.EqualTo(energy + 30));
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(100 - Price(LocalDataType.ShopItem, 0)));
        Assert.That(User.InfoData.GetItem(0)!.Quantity, Is.EqualTo(before + 1));
        // Two things were bought, but the event is expected once for both together.
        Assert.That(heard, Is.EqualTo(1), "How often BuyItem was raised");
        // The space before the number keeps a longer one from passing: if 2 is expected, " 2" is
        // not found at the end of "x 12".
        Assert.That(Card("Thunder Jar").lbQuantityCurrent!.text, Does.EndWith($" {before + 1}"));
    }

    [Test]
    public void What_a_power_up_does_is_told_in_numbers_that_grow_with_its_upgrades()
    {
        GoTo(ShopPlace.PowerUps);
        // Level 0 gives the plain numbers and level 5 the upgraded ones. Both go through the same
        // steps, so a text with fixed numbers could match at one level only.
        foreach (var level in new[] { 0, 5 })
        {
            User.InfoData.PowerUpUpgrades[(int)PowerType.Jupiter].itemLevels = [level, level];
            // Must come after the levels are set and before the jar is read, since the expected
            // numbers are taken from the data that the upgrades have changed.
            User.InfoData.ApplyUpgrades(StarType.HARD);
            var jar = BaseData.Instance.GetLocalData<JupiterItemData>(LocalDataType.Item, (int)PowerType.Jupiter)!;
            Press("about");

            Assert.That(Player.Find<InfoItemShopScene>().lb.text, Does.Contain($"{jar.NumOfMeteor} bolts").And.Contain($"{jar.Damage} magic damage"));
            Escape();
        }
    }

    [Test]
    public void Of_what_he_has_only_a_plan_is_looked_at_again()
    {
        // Both cards stand for something the player already has: the hero is unlocked and the plan
        // has begun. Pressing the hero's card must leave the shop in front, while the plan's opens
        // its own screen.
        User.InfoData.GetHeroItem((int)HeroType.Gale)!.SetUnlock(true);
        User.ShopData.InvestSmall.Begin();
        GoTo(ShopPlace.Heroes);
        Press("bundlecard");
        Assert.That(Front, Is.EqualTo(SceneNameConstants.SHOP));

        GoTo(ShopPlace.Plans);
        Press("bundlecard");
        Assert.That(Front, Is.EqualTo(SceneNameConstants.SHOP_MONTHLY_PACKAGE_BUNDLE));
    }

    [Test]
    public void The_packs_have_their_shelf_before_they_come_and_it_tells_when()
    {
        RewardUtils.AddData([new BaseItem((int)HeroType.Gale, 1, ItemType.Hero)], isSaveData: true, "test");
        // Null when the note is absent as well as when it is hidden, so the test needn't know
        // which of the two the shelf does.
        string? Told() => World.First<ContentSale>()!.notYet is { Node.Active: true } told ? told.text : null;
        WinMaps(last: 3);
        GoTo(ShopPlace.Supplies);
        // After map 3 the shelf can be visited but has 0 cards and names map 4. Once that map is
        // won, cards lie there and the note is gone.
        Assert.That((Shown, Cards.Count, Told()), Is.EqualTo((ShopPlace.Supplies, 0, "Most packs come after map 4.")));

        Escape();
        WinMaps(last: 4);
        GoTo(ShopPlace.Supplies);
        Assert.That(Cards, Is.Not.Empty);
        Assert.That(Told(), Is.Null);
    }

    [Test]
    public void Who_never_buys_the_champions_bundle_meets_those_that_give_way_to_it_once_its_sale_is_ended()
    {
        // Compared letter by letter with the labels, so the curly apostrophes matter: with a
        // straight one the count would stay at 0 and the first two checks would pass for the wrong
        // reason.
        string[] heroes = ["Drover’s Wages", "Gravedigger’s Round"];
        foreach (var hero in User.InfoData.Heroes)
            hero.SetUnlock(hero.Id < (int)HeroType.Gale);
        // Visits the shelf afresh and counts which of the two bundles are there, from 0 to 2.
        // Popups are closed afterwards so that each call starts alike.
        int Met()
        {
            GoTo(ShopPlace.Supplies);
            var met = heroes.Count(name => Card(name) != null);
            Do(Scenes.CloseAllPopUp);
            return met;
        }

        Assert.That(Met(), Is.Zero, "These bundles should wait for the end of the champion's bundle");
        // Time alone must not release the bundles: after 99 days there are still none. They come
        // only with the item below, which records the present moment as the end of the sale.
        Sleep(99 * Day);
        Assert.That(Met(), Is.Zero);
        RewardUtils.AddData(new BaseItem(0, (int)Now, ItemType.TimeEndSalebundleChampion), isSaveData: true, source: "test");
        Assert.That(Met(), Is.EqualTo(heroes.Length));
    }

    [Test]
    public void A_rune_is_chosen_before_it_is_paid_and_anew_for_the_next()
    {
        User.MoneyData.SetMileagePoint(1000);
        GoTo(ShopPlace.Stamps);

        Buy("Rune to Order");
        Press("yes");
        // The first "yes" leads to the choice of a rune, with all 1000 stamps still there.
        // Escaping from that choice has to cost nothing.
        Assert.That((Front, User.MoneyData.Mileage), Is.EqualTo((SceneNameConstants.SELECT_ITEM_POPUP, 1000)));
        Escape();
        Assert.That(User.MoneyData.Mileage, Is.EqualTo(1000), "Nothing should be paid, because the player has declined");

        Buy("Rune to Order");
        Press("yes");
        // The key under which the choice is stored, made from the table's fifth row and the number
        // 0. Once the rune is paid nothing may be left under it, or the next purchase would find
        // the old choice.
        var key = DataUtils.GetKeySelected(BaseData.Instance.RowsOf<ShopItemData>(LocalDataType.ShopMileage).ElementAt(4), 0);
        Press("itemcard");
        Assert.That((Front, User.MoneyData.Mileage), Is.EqualTo((SceneNameConstants.REWARD_GIFT_POPUP, 1000 - Price(LocalDataType.ShopMileage, 4))));
        Assert.That(User.ShopData.GetItemSelected(key), Is.Null);
    }

    [Test]
    public void A_hero_who_joins_is_owned_on_the_shelf_at_once()
    {
        User.MoneyData.SetMileagePoint(1000);
        GoTo(ShopPlace.Stamps);
        // The card is kept and looked at again after the purchase, without reopening the shelf, so
        // it is this very card that must change.
        var hero = Card("Graldur Stands By You");

        Do(hero.price.OnClickBtn);
        Press("yes");
        Press("ok");

        Assert.That(User.InfoData.CheckUnlockHero((int)HeroType.Graldur));
        Assert.That(hero.owned.Active);
        Assert.That(hero.price.Node.Active, Is.False);
    }

    [Test]
    public void Antiques_come_with_the_road_and_a_hero_among_them_leaves_once_he_is_paid()
    {
        var antiques = BaseData.Instance.RowsOf<BundleItemData>(LocalDataType.ShopAncient).ToList();
        // The earliest map after which any antique is sold. If it were 5, the shelf would have to
        // be closed after map 4. Each row needs a PassMap condition, or this line throws.
        var first = antiques.Min(antique => antique.GetCondition(SaleBundleConditionType.PassMap)!.ConditionValue);
        WinMaps(last: first - 1);
        Assert.That(ShopPlace.Ancient.IsOpen(), Is.False);
        WinMaps();

        // The 7 left over shows that the exact price was taken: with a price of 500 the player
        // starts with 507 and must end with 7.
        User.MoneyData.Topaz = antiques[1].itemBuyQuantity + 7;
        GoTo(ShopPlace.Ancient);
        Buy("Embral’s Son");
        Press("yes");
        Press("ok");

        Assert.That(User.InfoData.CheckUnlockHero((int)HeroType.Azarish));
        Assert.That(User.MoneyData.Topaz, Is.EqualTo(7));
        // One card fewer: the hero just bought leaves the shelf and the other antiques stay.
        Assert.That(Cards, Has.Count.EqualTo(antiques.Count - 1));
        Assert.That(LocalBackend.Current.Files.Read(LocalAnalytics.LogFile), Does.Contain("""["source","shop_ancient"],["source_id","1"]"""));
    }

    [Test]
    public void A_yes_buys_what_was_asked_about_though_its_card_has_turned_to_another()
    {
        WinMaps();
        User.MoneyData.Topaz = 99999;
        GoTo(ShopPlace.Ancient);
        Buy("The Duellist");
        // The hero joins while the question is still open, which changes the card beneath it. The
        // "yes" must then neither unlock Azarish, whom nobody asked about, nor take any Topaz.
        Do(() => RewardUtils.AddData(new BaseItem((int)HeroType.Elduin, 1, ItemType.Hero), isSaveData: true, "test"));
        Press("yes");

        Assert.That((User.InfoData.CheckUnlockHero((int)HeroType.Azarish), User.MoneyData.Topaz), Is.EqualTo((false, 99999)));
    }

    [Test]
    public void A_rune_picked_on_its_card_is_kept_until_it_is_bought()
    {
        var antique = BaseData.Instance.RowsOf<ShopItemData>(LocalDataType.ShopAncient).ElementAt(4);
        // Looks the choice up anew at each call, so it can be compared before and after the
        // purchase.
        BaseItem? Pick() => User.ShopData.GetItemSelected(DataUtils.GetKeySelected(antique, 0));
        // Exactly the price, so that a "no" must leave all of it and a "yes" must leave 0.
        User.MoneyData.Topaz = antique.itemBuyQuantity;
        var runes = User.Accessories.RuneData.GetNumberRunes();
        GoTo(ShopPlace.Ancient);
        var choice = Card("Rune of your choice").gift!.ItemViewUi!.Node.Get<ItemTypeSelectedItemUI>()!;

        Do(choice.OnClickSelect);
        Press("itemcard");
        Buy("Rune of your choice");
        // Declining the purchase must not discard the rune: the pick, the money and the mark on
        // the card all stay, and the second attempt asks for no new choice.
        Press("no");
        Assert.That(Pick(), Is.Not.Null);
        Assert.That(User.MoneyData.Topaz, Is.EqualTo(antique.itemBuyQuantity));
        Assert.That(choice.selectGo.Active);

        Buy("Rune of your choice");
        Press("yes");
        // The purchase uses the pick up: the stored choice and its mark are gone, and the player
        // has one rune more.
        Assert.That(Pick(), Is.Null);
        Assert.That(User.MoneyData.Topaz, Is.Zero);
        Assert.That(User.Accessories.RuneData.GetNumberRunes(), Is.EqualTo(runes + 1));
        Assert.That(choice.selectGo.Active, Is.False);
    }

    [Test]
    public void A_purple_tower_is_sold_before_the_map_that_its_card_names()
    {
        WinMaps(last: 2);
        User.MoneyData.HellStar = 99;
        GoTo(ShopPlace.Towers);
        // Only map 2 is won and the card speaks of map 4, so the purchase below shows that the
        // text is no condition for buying.
        Assert.That(Card("Moss Trappers").lbDetails!.text, Does.EndWith("after map 4."));

        Buy("Moss Trappers");
        Assert.That(User.ShopData.UnlockTowerPurpleArcher);
    }

    [Test]
    public void A_purple_tower_is_won_with_stars_that_stay_and_stands_in_the_next_battle()
    {
        var tower = Price(LocalDataType.ShopUnlockPurpleTower, 0);
        // One star too few, the nearest amount that must be refused, is followed below by the
        // exact number, which must suffice.
        User.MoneyData.HellStar = tower - 1;
        GoTo(ShopPlace.Towers);
        Buy("Moss Trappers");
        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo(LocalizeUtils.GetText("shop/notice_unlock_purple_tower")));
        Do(Scenes.CloseAllPopUp);
        Do(() => Player.Step(1));

        User.MoneyData.HellStar = tower;
        Assert.That(Player.Find<BadgeUI>("towersTab/badge").IsShown);
        Buy("Moss Trappers");
        Press("ok");
        // The stars still equal the price after the purchase: they are a threshold to reach and
        // are not spent.
        Assert.That((Front, User.MoneyData.HellStar, Card("Moss Trappers").owned.Active), Is.EqualTo((SceneNameConstants.NotifyUnlockTowerPurpleScene, tower, true)));
        Assert.That(Player.Find<BadgeUI>("towersTab/badge").IsShown, Is.False);
        // A newly made GameData must already know the tower, so the unlocking reaches beyond the
        // shop's own screen.
        Assert.That(new GameData().CheckTowerUnlock((int)TowerType.Archer, 3, ConfigStatics.TOWER_BRANCH_INDEX_2));
    }

    [Test]
    public void A_purple_tower_paid_with_money_is_shown_as_well()
    {
        GoTo(ShopPlace.Towers);
        // This card has a second button for real purchases, which Buy doesn't reach, as it clicks
        // the one on the price. Hence the cast and the direct call.
        Do(((UnlockTowerPurpleUI)Card("Moss Trappers")).OnClickBtnPurchase);
        Press("yes");
        // The purchase may take a while to arrive. The wait ends as soon as the tower is unlocked,
        // and only then is the next popup answered.
        Player.StepUntil(() => User.ShopData.UnlockTowerPurpleArcher, atMost: 3);
        Settle();
        Press("ok");

        Assert.That(Front, Is.EqualTo(SceneNameConstants.NotifyUnlockTowerPurpleScene));
    }

    /// <summary>
    /// The place is a row's position in its table, counted from 0, and not its id. Moving rows in a
    /// table therefore changes which price is read, and a place beyond the last row throws.
    /// </summary>
    static int Price(LocalDataType table, int place) => BaseData.Instance.RowsOf<ShopItemData>(table).ElementAt(place).GetSpentItem().Quantity;
}
