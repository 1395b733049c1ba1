namespace Lampway.Tests;

/// <summary>Tests the cover over widgets that need the server, which is shown while the game is offline.</summary>
public class WaitConnectTests : MenuTest
{
    readonly List<bool> _answers = [];

    protected override string Desk => """<screen><waitconnect name="wait" width="520" height="240" /></screen>""";

    static LocalBackend Server => LocalBackend.Current;

    [SetUp]
    public void Forget() => _answers.Clear();

    [Test]
    public void It_goes_by_itself_when_the_connection_is_back()
    {
        var wait = Player.Find<CheckWaitConnect>("wait");
        wait.CheckConnect(_answers.Add);
        Assert.That(_answers, Is.EqualTo([true]));
        Assert.That(Player.Sees("wait"), Is.False);

        Server.IsOnline = false;
        wait.CheckConnect(_answers.Add);
        Player.Step(20);
        Assert.That(_answers, Is.EqualTo([true, false]));
        Assert.That(Player.Sees("wait"));

        Server.IsOnline = true;
        Player.Step(1);
        Assert.That(_answers, Is.EqualTo([true, false, true]));
        Assert.That(Player.Sees("wait"), Is.False);
    }

    [Test]
    public void It_stays_until_the_servers_time_is_known_and_can_be_pressed()
    {
        UseFiles();
        Server.IsOnline = false;
        OpenDesk();
        Player.Find<CheckWaitConnect>("wait").CheckConnect(_answers.Add);

        Server.IsOnline = true;
        Server.Answers = false;
        Player.Step(Patience.Seconds + 1);
        Assert.That(Scenes.IsShowLoading(), Is.False);
        Assert.That(Player.Sees("wait"));
        Assert.That(_answers, Has.Count.EqualTo(1));
        Player.Step(5);

        Server.Answers = true;
        Press("wait/button");
        Player.Step(1);
        Assert.That(Player.Sees("wait"), Is.False);
        Assert.That(_answers[^1]);
        Assert.That(TimeManager.IsSyncedTimeWithServer);
    }
}
