using System.Text.RegularExpressions;

namespace Lampway.Tests;

public class StartupPropertiesTests : ProfileTest
{
    static string Sent => LocalBackend.Current.Files.Read(LocalAnalytics.LogFile) ?? "";
    static string[] Properties => [.. Regex.Matches(Sent, "\"property\":\"(.*)\",\"value\":\"(.*)\"").Select(it => $"{it.Groups[1]} {it.Groups[2]}")];

    [Test]
    public void A_player_with_time_online_is_described_once_a_run_a_property_a_frame()
    {
        Load(("info", "{'he':[{'i':0,'un':1},{'i':1,'un':1},{'i':2,'un':1}],'ma':[{'i':0,'s':5},{'i':1,'s':7},{'i':2,'s':2},{'i':3,'s':3}]}"),
            ("shop_data", "{'07':4,'21':9.5}"), ("money", "{'g':100,'0':200,'1':6,'2':true}"), ("energy_user_data", "{'00':{'0':17}}"));
        User.RefreshData();
        World.Step(1);
        Assert.That(Properties, Is.Empty);

        User.AnalyticData.CountTimeOnline();
        Tick(4);
        Assert.That(Properties, Has.Length.EqualTo(3));
        World.Step(1);

        Assert.That(Properties, Is.EqualTo([
            "heroes_owned 2", "max_normal_stage 3", "iap_count 4", "iap_revenue 9.5", "remaining_ruby 100", "remaining_topaz 200",
            "remaining_stamina 17", "remaining_key 6", "remaining_star_1 8", "remaining_star_2 5", "remaining_star_3 1"]));
        Assert.That(Sent, Does.Contain("first_open_game"));

        RestartUnloaded();
        SocialManager.Instance.analytics.Init();
        MainMenuController.Instance.Init();
        World.Step(1);
        Assert.That(Properties, Has.Length.EqualTo(11));
        Assert.That(Sent, Does.Not.Contain("first_open_game"));
    }

    /// <summary>Each step of a sign-out empties the player's record. The note that this device has been started before must stay.</summary>
    [Test]
    public void The_game_is_opened_for_the_first_time_once_on_each_device_whoever_plays()
    {
        Auth.Instance.SignInGoogle();
        Player.Step(1);
        User.UserInfoData.SetFirstOpen();

        BaseUser.BeginAnewForNext();
        Assert.That((User.UserInfoData.FirstOpen, User.UserInfoData.token_id), Is.EqualTo((true, "")));

        Auth.Instance.LogOutUser();
        Player.Step(1);
        Assert.That((User.UserInfoData.FirstOpen, Auth.IsUserLoggedIn), Is.EqualTo((true, false)));
    }

    [Test]
    public void A_backend_that_never_gets_ready_is_waited_for_ten_seconds()
    {
        RestartUnloaded();
        Load(("analytics_data", "{'10':60}"));

        World.Step(9);
        Assert.That(User.UserInfoData.FirstOpen, Is.False);
        World.Step(2);
        Assert.That(User.UserInfoData.FirstOpen);
    }
}
