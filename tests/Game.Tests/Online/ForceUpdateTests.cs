namespace Lampway.Tests;

public class ForceUpdateTests : OnlineTest
{
    [TestCase(123, .1f, false)]
    [TestCase(124, .1f, true)]
    [TestCase("124", 9, true)]
    [TestCase(124, 11, false)]
    [TestCase("new", .1f, false)]
    public void Only_a_timely_answer_with_a_higher_version_forces_an_update(object oldest, float answerSeconds, bool isForced)
    {
        Server.AnswerSeconds = answerSeconds;
        Backend.Get<LocalFunctions>().Offer(CheckForceUpdate.Function, _ => new(new CloudMap { ["version_force"] = oldest }));
        StartServices();
        LockScene.Instance.version = "1.2.3";

        Player.Step(13);

        Assert.That(CheckForceUpdate.Instance.IsForceUpdate, Is.EqualTo(isForced));
    }

    [TestCase("lampway", "0")]
    [TestCase("lampway.premium", "1")]
    [TestCase("premium.lampway", "0")]
    public void The_server_hears_which_edition_asks_by_the_end_of_its_id(string id, string platform)
    {
        string? told = null;
        StartServices();
        Backend.Get<LocalFunctions>().Offer(CheckForceUpdate.Function, payload =>
        {
            told = payload.Text("platform");
            return new(new CloudMap { ["version_force"] = 0 });
        });
        LockScene.Instance.applicationId = id;

        CheckForceUpdate.Instance.Run(CheckForceUpdate.Instance.IECheckUpdate());
        Player.Step(1);

        Assert.That(told, Is.EqualTo(platform));
    }

    [Test]
    public void A_version_that_is_too_old_stops_at_the_main_menu_and_says_so_if_there_is_no_store()
    {
        WriteDataFile("backend.json", "{ \"oldestVersion\": 99999 }");
        Startup.Start(World);
        Player.Step(6);
        Assert.That(World.First<MainMenuScene>()!.readyGo.Active, Is.False);

        Player.Screen.Tap("ok");
        Settle();

        Look();
        Assert.That(World.First<NotifyPopupScene>()!.lbText.text, Does.Contain("no store page"));
        Assert.That(Host.Requests, Has.None.StartWith("OpenAddress"));
    }

    [Test]
    public void The_store_page_is_the_prefix_with_the_id_of_the_application()
    {
        StartServices();
        World.Content.Load<OutsideLinks>("links")!.storePrefix = "https://store.example/app?id=";
        LockScene.Instance.applicationId = "lampway.premium";

        SocialUtils.OpenStoreLink();

        Assert.That(Host.Requests, Is.EqualTo(["OpenAddress https://store.example/app?id=lampway.premium"]));
    }
}
