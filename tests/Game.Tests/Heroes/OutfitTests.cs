namespace Lampway.Tests;

public class OutfitTests : CalendarTest
{
    const int Lucius = 0, Graldur = 6, Frontier = 1, Midwinter = 2;

    static HeroItem Hero(int id) => User.InfoData.GetHeroItem(id)!;
    static HeroSkinData Outfit(int hero, int skin) => BaseData.Instance.GetHeroSkinData(hero, skin)!;

    string OnStage => Player.Find<UISplashArtHero>().figure.skin;

    protected override ContentFiles Files => base.Files.With((PathOf(SceneNameConstants.EVENT_CHRISTMAS_POPUP), "<screen />"), ("screens/home.xml", "<screen />"));

    [SetUp]
    public void FillPurse()
    {
        SyncClock();
        WinMaps();
        User.MoneyData.Topaz = 5000;
        SceneManager.Instance.Screen("home");
    }

    [Test]
    public void What_is_tried_on_goes_back_when_the_tab_is_left()
    {
        OpenWardrobe(Lucius, Frontier);
        Assert.That(OnStage, Is.EqualTo("heroes/lucius/frontier"));
        Assert.That((Hero(Lucius).GetSkinSelectedId(), User.MoneyData.Topaz), Is.EqualTo((0, 5000)));

        Player.Press(Key.Escape);
        Assert.That(OnStage, Is.EqualTo("heroes/lucius"));
    }

    [Test]
    public void An_outfit_is_paid_for_once_put_on_and_felt_in_the_next_battle()
    {
        var hero = BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, Lucius)!;
        var price = Outfit(Lucius, Frontier).Offer!.TopazPrice;
        BaseData.Instance.UpdateCacheHero(Lucius);
        var speed = hero.Total.MoveSpeed;

        OpenWardrobe(Lucius, Frontier);
        Player.Find<Button>("buyForCrystals").Click();
        Player.Find<Button>("buyForCrystals").Click();
        Player.Step(1);
        var yes = Player.Find<Button>("yes");
        yes.Click();
        yes.Click();
        Player.Step(1);
        Reload();

        Assert.That((User.MoneyData.Topaz, Hero(Lucius).GetSkinSelectedId()), Is.EqualTo((5000 - price, Frontier)));
        Assert.That(hero.Total.MoveSpeed, Is.GreaterThan(speed));
        Assert.That(Player.Sees("buyForCrystals"), Is.False);
        Assert.That(Player.Sees("wear"), Is.False);
        Assert.That(Player.Sees("yes"), Is.False);

        Player.Screen.Tap("outfit_0");
        Player.Screen.Tap("wear");
        Reload();
        Assert.That((Hero(Lucius).GetSkinSelectedId(), hero.Total.MoveSpeed), Is.EqualTo((0, speed)));
    }

    [TestCase(true, Lucius, Frontier, false, "buyForCrystals buyForMoney")]
    [TestCase(true, Lucius, Frontier, true, "wear")]
    [TestCase(true, Lucius, 0, true, "", Description = "he wears it")]
    [TestCase(false, Graldur, 1, true, "", Description = "it waits for its hero")]
    [TestCase(false, Graldur, 1, false, "buyForCrystals buyForMoney")]
    [TestCase(true, Graldur, Midwinter, false, "toFeast", Description = "out of season, too")]
    public void Each_outfit_shows_its_own_ways_to_it(bool hasHero, int hero, int skin, bool isOwned, string ways)
    {
        Hero(hero).SetUnlock(hasHero);
        if (isOwned)
            Hero(hero).UpdateBuySkin(skin);

        OpenWardrobe(hero, skin);

        Assert.That(Ways(), Is.EqualTo(ways));
        Assert.That(Player.Sees("note"), Is.EqualTo(ways is "" or "toFeast"));
        Assert.That(!ways.Contains("buyForMoney") || Player.Sees("testNote"), "Beside a price in money, a note should say that nothing is charged");
    }

    [TestCase(true)]
    [TestCase(false)]
    public void Beside_the_money_price_of_a_hero_and_of_an_outfit_stand_the_stamps_that_it_brings(bool hasStore)
    {
        ((LocalStore)Backend.Get<IStore>()).IsOpen = hasStore;
        Hero(Graldur).SetUnlock(false);
        OpenWardrobe(Graldur, 1);

        List<VipBonusUI> stamps = [];
        SceneManager.Instance.GetRoot(SceneNameConstants.HERO_ROOM)!.GetAll(stamps);
        Assert.That(stamps.Select(it => it.bonusLb.text), Is.EqualTo(hasStore ? [$"+{Hero(Graldur).JoiningOffer!.vipPoint}", $"+{Outfit(Graldur, 1).Offer!.vipPoint}"] : Array.Empty<string>()));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void The_button_of_a_feast_leads_there_while_it_is_held(bool isHeld)
    {
        FetchRemoteSettings();   // loaded first, because they bring their own schedule of feasts
        EventService.Instance.SetData(new EventOnlineConfig
        {
            eventConfig = { [(int)EventType.MerryChristmas] = new() { isLive = isHeld, startTime = Now - Day, endTime = Now + Day } },
        });
        OpenWardrobe(Graldur, Midwinter);

        Player.Screen.Tap("toFeast");
        Settle();
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.EqualTo(isHeld ? SceneNameConstants.EVENT_CHRISTMAS_POPUP : SceneNameConstants.NOTIFY_POPUP));
        Assert.That(SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.HERO_ROOM), Is.EqualTo(!isHeld));
    }

    [TestCase("armor", "6", "6")]
    [TestCase("crit_rate", "4", "4%")]
    [TestCase("skill_cooldown", "6", "−6%")]
    [TestCase("respawn_time", "150", "−1.5")]
    public void A_bonus_is_told_with_its_true_sign_and_size(string column, string cell, string told)
    {
        UseTable(LocalDataType.HERO_SKIN, $"id,hero_id,skin_id,{column}\n0,Lucius,0,{cell}", row => new HeroSkinData(row));

        Assert.That(Outfit(Lucius, 0).GetBonusStats().Select(bonus => $"{bonus}"), Is.EqualTo([told]));
    }

    /// <summary>A missing clip or picture would be reported as an error, and so fail this test.</summary>
    [Test]
    public void Every_hero_moves_in_each_of_his_outfits_and_fits_the_stage()
    {
        OpenWardrobe(Lucius, 0);
        var stage = Player.Find<UISplashArtHero>();
        foreach (var outfit in BaseData.Instance.RowsOf<HeroSkinData>(LocalDataType.HERO_SKIN))
        {
            stage.SetData(outfit.heroId, outfit.skinId);
            stage.Cheer();
            Player.Step(.1f);
            Assert.That(stage.figure.Height * Screen.UnitsPerWorldUnit * stage.figure.Node.Scale.Y, Is.LessThan(stage.mostHeight + 1), stage.figure.skin);
        }
    }

    void OpenWardrobe(int hero, int skin)
    {
        SceneManager.Instance.AddScreen(SceneNameConstants.HERO_ROOM, hero);
        Settle();
        Player.Screen.Tap("outfitsTab");
        Player.Screen.Tap($"outfit_{skin}");
        Player.Step(.1f);
    }

    string Ways() => string.Join(' ', new[] { "wear", "buyForCrystals", "buyForMoney", "toFeast" }.Where(Player.Sees));
}
