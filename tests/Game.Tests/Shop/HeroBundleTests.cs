namespace Lampway.Tests;

/// <summary>Tests bundles with heroes, from the shop until the heroes have joined.</summary>
public class HeroBundleTests : CareerTest
{
    const int Gale = (int)HeroType.Gale, Aldrych = (int)HeroType.Aldrych, Zannia = (int)HeroType.Zannia, Melaena = (int)HeroType.Melaena;
    const string Choice = SceneNameConstants.ShopSalebundleSpecialScene;

    static LocalStore Store => Backend.Get<LocalStore>();
    static SaleBundleItemData Special => BaseData.Instance.RowsOf<SaleBundleItemData>(LocalDataType.ShopSaleBundle).ElementAt(SaleBundleSpecialItemData.BundleId);

    [SetUp]
    public void Begin()
    {
        Continue("mid");
        foreach (var hero in User.InfoData.Heroes)
            hero.SetUnlock(hero.Id < Gale);
        User.ShopData.AddItemPurchase("an earlier one");
        User.ShopData.SetSalebundleChampionPurchase(BaseData.Instance.RowsOf<SaleBundleItemData>(LocalDataType.ShopSaleBundle).First(bundle => bundle.isChampion).productID);
    }

    [TestCase("Key Ring", SceneNameConstants.SHOP_PACKAGE_BUNDLE)]
    [TestCase("Drover’s Wages", SceneNameConstants.ShopSalebundleScene)]
    [TestCase("Two for the Road", SceneNameConstants.ShopSalebundleScene)]
    [TestCase("Open Posts", Choice)]
    public void Each_pack_opens_the_popup_that_shows_it_best(string name, string popup)
    {
        OpenFromShelf(name);

        Assert.That(Front, Is.EqualTo(popup));
    }

    [Test]
    public void Heroes_stand_apart_from_what_else_is_in_their_bundle()
    {
        OpenFromShelf("Two for the Road");

        var bundle = Player.Find<SaleBundleItemUI>();
        Assert.That(All<SaleBundleHeroItemUI>().Select(hero => hero.HeroNameLb.text), Is.EqualTo(["Gale", "Aldrych"]));
        Assert.That(bundle.gifts!.ItemsUI.Select(item => ((BaseItem)item.GetData()!).ItemType), Is.EqualTo([ItemType.Ruby, ItemType.Power, ItemType.Power, ItemType.Mileage]));
    }

    [Test]
    public void A_tap_chooses_a_hero_and_another_takes_him_back_and_nobody_pays_for_an_empty_place()
    {
        OpenFromShelf("Open Posts");
        Press($"hero_{Zannia}", $"hero_{Gale}", $"hero_{Melaena}");
        Assert.That(Chosen, Is.EqualTo([Zannia, Gale]), "A third hero shouldn't be chosen, because the bundle has only two places");

        Press($"hero_{Zannia}", $"hero_{Melaena}");
        Assert.That(Chosen, Is.EqualTo([Melaena, Gale]));

        Press("slot_1/hero", "price");
        Assert.That((Player.Find<NotifyPopupScene>().lbText.text, Player.Sees("yes")), Is.EqualTo(("Choose 2 heroes to join you.", false)));
    }

    [Test]
    public void The_chosen_heroes_join_and_the_bundle_is_gone_from_the_shelf()
    {
        OpenFromShelf("Open Posts");
        Pay(Zannia, Melaena);

        Assert.That(Joined, Is.EqualTo([Zannia, Melaena]));
        OpenShelf();
        Assert.That(All<ShopItemUI>().Select(card => card.lbName!.text), Has.None.EqualTo("Open Posts").And.Some.EqualTo("Key Ring"));
    }

    /// <summary>While the payment is under way, the player chooses differently, and gets one of the two heroes in another way.</summary>
    [Test]
    public void A_late_payment_brings_those_who_were_chosen_for_it_and_gems_for_one_who_has_joined()
    {
        Store.PaymentSeconds = 40;
        OpenFromShelf("Open Posts");
        Pay(Zannia, Gale);
        Player.Step(31);
        OpenFromShelf("Open Posts");
        Press($"hero_{Aldrych}", $"hero_{Gale}");
        var gale = IAPManager.Instance.Products["lampway.hero.gale"];
        IAPManager.Grant(gale);
        Assert.That(Chosen, Is.EqualTo([Aldrych]), "Gale's place should be free again, because he has already joined");
        Press($"hero_{Melaena}", "price");
        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo(LocalizeUtils.GetText(LocalizeKey.STORE_LATE)));
        var gems = User.MoneyData.Ruby;
        Player.Step(10);
        AwaitAnswer(() => User.ShopData.CheckItemPurchased(Special.productID));

        Assert.That(Joined, Is.EqualTo([Gale, Zannia]));
        Assert.That(User.MoneyData.Ruby - gems, Is.EqualTo(gale.GetSpentItem().Quantity + Special.GetRawGiftsItemsData().Where(gift => gift.ItemType == ItemType.Ruby).Sum(gift => gift.Quantity)));
    }

    [Test]
    public void A_payment_that_the_game_did_not_live_to_see_brings_them_at_the_next_start()
    {
        OpenFromShelf("Open Posts");
        Press($"hero_{Zannia}", $"hero_{Melaena}", "price");
        var profile = File.ReadAllText(SettingsFile);
        Press("yes");
        AwaitAnswer(() => Joined.Count > 0);
        AwaitDisk();

        EndGame();
        File.WriteAllText(SettingsFile, profile);
        Ledger = Ledger.Replace("\"finished ", "\"paid ");
        StartFromDisk();
        Player.Step(.5f);

        Assert.That(Joined, Is.SupersetOf(new[] { Zannia, Melaena }));
    }

    static List<int> Joined => [.. User.InfoData.Heroes.Where(hero => hero.IsUnlock && hero.Id >= Gale).Select(hero => hero.Id)];

    List<int> Chosen => Player.Find<HeroChoiceUI>().Chosen;

    List<T> All<T>() where T : Component
    {
        List<T> all = [];
        foreach (var root in World.Roots)
            root.GetAll(all);
        return all;
    }

    void OpenShelf()
    {
        Scenes.CloseAllPopUp();
        Settle();
        Scenes.PopUp(SceneNameConstants.SHOP, ShopPlace.Supplies);
        Settle();
    }

    void OpenFromShelf(string name)
    {
        OpenShelf();
        All<ShopItemUI>().Find(card => card.lbName?.text == name)!.OnClickBtnBuy();
        Settle();
    }

    void Press(params string[] names)
    {
        foreach (var name in names)
        {
            Player.Screen.Tap(name);
            Settle();
            Player.Step(.1f);
        }
    }

    void Pay(params int[] heroes)
    {
        Press([.. heroes.Select(hero => $"hero_{hero}"), "price", "yes"]);
        if (Store.PaymentSeconds < 1)
            AwaitAnswer(() => Joined.Count > 0);
    }
}
