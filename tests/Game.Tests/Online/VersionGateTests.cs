namespace Lampway.Tests;

/// <summary>Tests which versions of the game may take part in the tournament.</summary>
public class VersionGateTests : OnlineTest
{
    [TestCase("""{ "valid_version": [120, 131, 125] }""", "1.2.0", "")]
    [TestCase("""{ "valid_version": [120, 131, 125] }""", "1.1.9", "social/notify_update_client")]
    [TestCase("""{ "valid_version": [0] }""", "1.1.9", "")]
    [TestCase("""{ "valid_version": [] }""", "1.2.0", "social/notify_update_client")]
    [TestCase("", "1.2.0", "social/notify_update_client")]
    [TestCase(null, "1.2.0", "server_message/2")]
    public void The_oldest_valid_version_decides(string? rules, string version, string notice)
    {
        Backend.Get<LocalRemoteSettings>().Values[GameRemoteConfig.TournamentRules] = rules ?? "";
        Server.Answers = rules != null;
        StartServices();
        Player.Step(1);
        Assert.That(World.First<NotifyPopupScene>()?.lbText.text, Is.EqualTo(rules == "" ? "Can't Load Config Arena" : null));
        Player.Step(3);
        LockScene.Instance.version = version;

        AssertAnswer(notice);
        Assert.That(DataService.Instance.CheckCanUpdateClient(), Is.EqualTo(notice == "social/notify_update_client"), "Whether the main menu asks for an update");
    }

    [Test]
    public void Offline_there_is_no_tournament()
    {
        StartServices();
        Player.Step(1);
        Server.IsOnline = false;

        AssertAnswer("social/connect_internet");
    }

    void AssertAnswer(string notice)
    {
        List<bool> answers = [];
        DataService.Instance.CheckVerifyVersion(answers.Add);
        Settle();

        Assert.That(answers, Is.EqualTo([notice == ""]));
        Assert.That(World.First<NotifyPopupScene>()?.lbText.text ?? "", Is.EqualTo(notice == "" ? "" : World.Translate(notice)));
    }
}
