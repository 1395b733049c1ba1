using Newtonsoft.Json.Linq;

namespace Lampway.Tests;

public class SavingTests : ProfileTest
{
    const float PassSeconds = .35f;
    const string Rune = "{'0':4,'1':10,'2':0.5,'3':9,'4':1,'i':2,'q':1,'t':12}";

    [TestCase(1)]
    [TestCase(0, Description = "paused")]
    public void A_changed_record_is_saved_in_a_moment_as_it_is_then_and_no_other_with_it(float timeScale)
    {
        World.Clock.Scale = timeScale;
        User.MoneyData.AddStackSaveData();
        User.MoneyData.ruby = 40;
        User.ShopData.NumberBuyIAP = 1;
        Assert.That(Stored("money"), Is.Empty);

        World.Step(PassSeconds);
        User.MoneyData.ruby = 50;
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

        Assert.That(User.MoneyData.ruby, Is.EqualTo(7));
        Assert.That(Stored("user_info"), Does.Contain("\"4\":true"));
    }

    [Test]
    public void A_second_load_finds_what_changed_just_before_it()
    {
        var wallet = User.MoneyData;
        Earn(7);

        User.LoadData();

        Assert.That(wallet.ruby, Is.EqualTo(7));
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
    public void A_damaged_text_is_kept_aside_and_costs_only_its_own_section(string text)
    {
        Load(("money", "first damage"));
        ExpectReport("'money'", "money_damaged");
        Load(("money", text), ("shop_data", "{'07':2}"));
        ExpectReport("'money'", "money_damaged_2");
        User.LoadData();

        Assert.That((User.MoneyData.ruby, User.ShopData.NumberBuyIAP), Is.EqualTo((LockScene.Instance.InitialGem, 2)));
        Assert.That(Stored("money_damaged"), Is.EqualTo("first damage"));
        Assert.That(Stored("money_damaged_2"), Is.EqualTo(text.Replace('\'', '"')));
    }

    // These texts are on players' disks: each must come back as it is.
    [TestCase("analytics_data", "{'10':12.5,'12':3}")]
    [TestCase("daily_data", "{'4':1767311999}")]
    [TestCase("energy_user_data", "{'00':{'0':25,'2':1},'01':{'0':1767268900}}")]
    [TestCase("money", "{'g':5.0,'0':6.0,'1':7.0,'2':true}")]
    [TestCase("setting", "{'l':7,'m':2,'s':3,'sh':4,'b':1,'q':0,'GetLanguageType':7}")]
    [TestCase("shop_data", "{'3':1767280000,'07':2,'21':9.98,'03':1,'04':2,'05':3,'06':4,'20':{'0':5},'09':[{'i':7,'q':1,'t':7}],'29':{'a_0':{'i':8,'q':1,'t':7}},"
        + $"'010':[{Rune}],'011':{Rune},'30':{{'a_1':{Rune}}}}}")]
    [TestCase("tutorial_data", "{'6':{'0':[0,1,2]}}")]
    [TestCase("version_update_data", "{'v':{'3':{'towers':12}}}")]
    [TestCase("user_info", "{'i':'id','n':'2026-01-01T00:00:00Z','g':'Ða','c':'de','l':'vi','a':2,'0':'new','1':'old','2':1,'3':2,'4':true,'5':true,"
        + "'IsChin':true,'UserIgnoreFirstLogin':true,'FirstOpen':true,'IgnoreTracking':true,'CheckShowOldEmail':true}")]
    public void A_section_is_read_and_written_under_its_key_and_names(string key, string text)
    {
        Load((key, text));
        User.LoadVersionData();
        World.Settings.DeleteAll();

        foreach (var section in typeof(BaseUser).GetProperties().Select(it => it.GetValue(User)).OfType<IData>().Except([User]))
            section.SaveData();

        Assert.That(JToken.DeepEquals(JToken.Parse(Stored(key)), JToken.Parse(text)), Stored(key));
    }

    [Test]
    public void Unknown_missing_and_null_members_are_no_damage()
    {
        Load(("energy_user_data", "{'00':null,'new':[1]}"), ("info", "{'he':null,'ma':[null,{'i':1,'s':2}]}"), ("setting", "{'m':0}"));

        Assert.That(User.EnergyUserData.GetEnergy(EnergyType.CAMPAIGN), Is.Zero);
        Assert.That((User.InfoData.GetNumberUnlockedHero(), User.InfoData.GetMapIdCurrent()), Is.EqualTo((1, 1)));
        Assert.That((User.SettingData.music, User.SettingData.sound), Is.EqualTo((0, 1)));
    }

    static void Earn(float gems)
    {
        User.MoneyData.ruby = gems;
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
