namespace Lampway.Tests;

public class RemoteConfigTests : OnlineTest
{
    static GameRemoteConfig Config => GameRemoteConfig.Instance;

    [Test]
    public void The_data_folder_overrides_the_shipped_settings_key_by_key()
    {
        WriteDataFile("remote.json", """{ "bl_hero_bundle": true, "row": "2", "versions": [120, 131], "empty": "" }""");
        StartServices();
        Assert.That(Config.GetValue(GameRemoteConfig.HeroBundleShop, false), Is.False, "Nothing is fetched yet");

        Player.Step(1);

        Assert.That(Config.GetValue(GameRemoteConfig.HeroBundleShop, false), Is.True);
        Assert.That(Config.GetValue(GameRemoteConfig.MileageShop, true), Is.False);
        Assert.That(Config.GetValue("row", 7), Is.EqualTo(2));
        Assert.That(Config.GetValue("empty", 7), Is.EqualTo(7));
        Assert.That(Config.GetValue("missing", 7), Is.EqualTo(7));
        Assert.That(Config.GetValue<int[]>("versions", []), Is.EqualTo([120, 131]));
    }

    [Test]
    public void A_broken_override_leaves_the_shipped_settings()
    {
        WriteDataFile("remote.json", "{ \"bl_hero_bundle\": true");
        StartServices();
        Player.Step(1);

        ExpectReport("[Backend] remote.json");
        Assert.That(Config.GetValue(GameRemoteConfig.HeroBundleShop, true), Is.False);
    }

    [TestCase("yes", true)]
    [TestCase("1.5", 7)]
    [TestCase("99999999999", 7)]
    public void A_value_of_the_wrong_kind_is_reported_once_and_gives_the_default<T>(string text, T or)
    {
        Backend.Get<LocalRemoteSettings>().Values["odd"] = text;
        StartServices();
        Player.Step(1);

        Assert.That(new[] { Config.GetValue("odd", or), Config.GetValue("odd", or) }, Is.All.EqualTo(or));
        ExpectReport("'odd'");
    }

    [TestCase(true)]
    [TestCase(false)]
    public void They_are_fetched_once_when_the_profile_is_loaded(bool isOnlineThen)
    {
        Startup.Start(World).FirstScreen = null;
        Player.Step(12);
        Assert.That(Config.canRemote, Is.False);

        Server.IsOnline = isOnlineThen;
        MainMenuController.Instance.Init();
        Player.Step(1);
        Server.IsOnline = true;
        Player.Step(12);

        Assert.That(Config.canRemote, Is.EqualTo(isOnlineThen));
    }
}
