using Newtonsoft.Json.Linq;

namespace Lampway.Tests;

public class SavingTests : ProfileTest
{
    const float PassSeconds = .35f;

    [TestCase(1)]
    [TestCase(0, Description = "paused")]
    public void A_changed_record_is_saved_in_a_moment_as_it_is_then_and_no_other_with_it(float timeScale)
    {
        World.Clock.Scale = timeScale;
        User.MoneyData.AddStackSaveData();
        User.MoneyData.Ruby = 40;
        User.ShopData.AddItemPurchase("gems");
        Assert.That(Stored("money"), Is.Empty);

        World.Step(PassSeconds);
        User.MoneyData.Ruby = 50;
        World.Step(PassSeconds);

        Assert.That(Stored("money"), Does.Contain("\"g\":40"));
        Assert.That(Stored("shop_data"), Is.Empty);
    }

    [Test]
    public void What_waits_is_saved_when_the_player_leaves_or_the_game_ends([Values] bool ends, [Values] bool changesAtTheLastMoment)
    {
        if (changesAtTheLastMoment)
            new Node("late").Add<LastMoment>().Act = () => Earn(7);
        else
            Earn(7);

        if (ends)
            RestartUnloaded();
        else
            World.Suspend(true);

        Assert.That(Stored("money"), Does.Contain("\"g\":7"));
    }

    [Test]
    public void A_record_that_was_never_loaded_replaces_nothing_and_one_loaded_early_loses_nothing()
    {
        Earn(7);
        RestartUnloaded();

        Earn(0);
        User.LoadUserInfoData();
        Earn(0);
        User.UserInfoData.SetFirstOpen();
        User.LoadData();
        World.Step(PassSeconds);

        Assert.That(User.MoneyData.Ruby, Is.EqualTo(7));
        Assert.That(Stored("user_info"), Does.Contain("\"4\":true"));
    }

    [Test]
    public void A_second_load_finds_what_changed_just_before_it()
    {
        var wallet = User.MoneyData;
        Earn(7);

        User.LoadData();

        Assert.That(wallet.Ruby, Is.EqualTo(7));
        Assert.That(User.MoneyData, Is.SameAs(wallet));
    }

    [Test]
    public void A_part_is_saved_by_its_owner()
    {
        var part = new Part();
        part.AddStackSaveData();
        ExpectReport("[Data] Data save null");

        part.SetDataSave(User.ShopData);
        part.AddStackSaveData();
        World.Step(PassSeconds);

        Assert.That(Stored("shop_data"), Is.Not.Empty);
    }

    [TestCase("{'g':500,'0':3")]
    [TestCase("{'g':'many'}")]
    [TestCase("{'g':500} and more")]
    [TestCase("[500]")]
    [TestCase("\0\0\0\u0001")]
    [TestCase("\0")]
    [TestCase(" ")]
    [TestCase("null")]
    [TestCase("''")]
    [TestCase("{}")]
    [TestCase("{'pearls':9}")]
    public void A_damaged_text_is_kept_aside_and_costs_only_its_own_section(string text)
    {
        Load(("money", "first damage"));
        ExpectReport("'money'", "money_damaged");
        Load(("money", text), ("shop_data", "{'07':2}"));
        ExpectReport("'money'", "money_damaged_2");
        User.LoadData();

        Assert.That((User.MoneyData.Ruby, User.ShopData.NumberBuyIAP), Is.EqualTo((LockScene.Instance.InitialGem, 2)));
        Assert.That(Stored("money_damaged"), Is.EqualTo("first damage"));
        Assert.That(Stored("money_damaged_2"), Is.EqualTo(text.Replace('\'', '"')));
    }

    [Test]
    public void Unknown_missing_and_null_members_are_no_damage()
    {
        Load(("energy_user_data", "{'00':null,'new':[1]}"), ("info", "{'he':null,'ma':[null,{'i':1,'s':2}]}"), ("setting", "{'m':0}"));

        Assert.That(User.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN), Is.Zero);
        Assert.That((User.InfoData.GetNumberUnlockedHero(), User.InfoData.GetMapIdCurrent()), Is.EqualTo((1, 1)));
        Assert.That((User.SettingData.music, User.SettingData.sound), Is.EqualTo((0, 1)));
    }

    /// <summary>The player may go back to an older version of the game, or use it on another machine.</summary>
    [TestCase("money", "{'g':5.0,'pearls':9}", "pearls")]
    [TestCase("info", "{'he':[{'i':0,'un':1.0,'pet':{'born':'2027-01-02T03:04:05Z'}},{'i':99,'le':7,'pet':2}]}", "he[0].pet.born", "he[-1:].le", "he[-1:].pet")]
    [TestCase("info", "{'ma':[{'i':0},{'i':99,'s':3}]}", "ma[-1:].s")]
    [TestCase("info", "{'he':[{'i':0,'le':60,'ac':[{'i':0,'level':9}],'pa':[{'i':7,'level':3}]}]}", "he[0].le", "he[0].ac[0].level", "he[0].pa[-1:].level")]
    [TestCase("assetsory_data", "{'0':{'2':999,'4':[{'i':1,'0':9,'1':40,'3':5},{'i':10,'0':2,'3':6}]}}", "0.2", "0.4[0].0", "0.4[0].1", "0.4[1].i", "0.4[1].0", "0.4[1].3")]
    [TestCase("quest", "{'li':{'999':{'i':999,'c':4}}}", "li.999.c")]
    [TestCase("game_event_data", "{'9':{'0':{'harvest':{'00':70,'corn':4}}}}", "9.0.harvest.00", "9.0.harvest.corn")]
    public void What_only_a_newer_version_knows_is_saved_with_the_rest(string key, string text, params string[] places)
    {
        Load((key, text));
        Load((key, Saved()));

        var (before, after) = (JObject.Parse(text), JObject.Parse(Saved()));
        Assert.That(places.Select(place => $"{after.SelectToken(place)}"), Is.EqualTo(places.Select(place => $"{before.SelectToken(place)}")).And.None.Empty);

        string Saved()
        {
            User.Sections.Single(section => section.Key == key).SaveData();
            return Stored(key);
        }
    }

    [Test]
    public void A_newer_versions_level_is_gone_once_the_player_has_reset_it()
    {
        Load(("info", "{'he':[{'i':0,'un':1.0,'le':20,'ac':[{'i':0,'level':9}]}]}"));
        var hero = User.InfoData.GetHeroItem(0)!;
        var highest = hero.GetSkill(0).level;
        hero.ResetAllLevelSkill();
        while (hero.TrainSkill(0)) { }
        User.InfoData.SaveData();

        Assert.That(JObject.Parse(Stored("info")).SelectToken("he[0].ac[0].level"), Is.EqualTo((JToken)highest));
    }

    static void Earn(float gems)
    {
        User.MoneyData.Ruby = gems;
        User.MoneyData.AddStackSaveData();
    }

    sealed class Part : IChildrenData;

    sealed class LastMoment : Component
    {
        public Action? Act;

        public override void Suspended(bool suspended) => Act?.Invoke();

        public override void Destroyed() => Act?.Invoke();
    }
}
