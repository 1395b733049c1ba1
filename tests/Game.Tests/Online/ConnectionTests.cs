using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Lampway.Tests;

public class ConnectionTests : OnlineTest
{
    static CheckConnectNetwork Probe => CheckConnectNetwork.Instance;

    [Test]
    public void Without_an_address_the_game_is_connected_exactly_while_the_switch_is_on()
    {
        StartServices();
        Player.Step(1);
        Assert.That(GlobalFunction.IsConnect(showNotify: false));

        Server.IsOnline = false;

        Assert.That(GlobalFunction.IsConnect(showNotify: false), Is.False);
    }

    [Test]
    public void With_an_address_it_is_what_the_last_finished_probe_found()
    {
        using var site = StartSite();

        Player.Step(1);
        Assert.That(Probe.IsConnect, Is.False, "The game should go on, and count as offline until the site has answered");
        Answer(site, "204 No Content");
        TickUntil(() => Probe.IsConnect);

        World.Clock.Scale = 1;
        Player.Step(120);
        Answer(site, "503 Service Unavailable");
        TickUntil(() => !Probe.IsConnect);
    }

    [Test]
    public void Whose_code_does_not_reach_the_server_reads_that_and_not_that_it_is_used_up()
    {
        using var site = StartSite();
        Player.Step(1);
        Answer(site, "204 No Content");
        TickUntil(() => Probe.IsConnect);
        World.Clock.Scale = 1;

        Server.IsOnline = false;
        Do(() => Scenes.PopUp(SceneNameConstants.GIFTCODE));
        Player.Find<GiftCodeScene>().inputField.text = "LAMP-LIT";
        Press("redeem");
        Player.StepUntil(() => Front == SceneNameConstants.NOTIFY_POPUP, atMost: 1);

        Assert.That(Player.Find<NotifyPopupScene>().lbText.text, Is.EqualTo(World.Translate(LocalizeKey.REQUIRE_INTERNET)));
    }

    /// <summary>Starts a web server that the game asks to find out if it is online.</summary>
    TcpListener StartSite()
    {
        var site = new TcpListener(IPAddress.Loopback, 0);
        site.Start();
        Startup.StartServices(World);
        Probe.probeAddress = $"http://{site.LocalEndpoint}/lamp";
        GameClient.Instance.TimeOut = 600;
        return site;
    }

    static void Answer(TcpListener site, string status)
    {
        using var visitor = site.AcceptTcpClientAsync().WaitAsync(Hung.After).Result;
        using var request = new StreamReader(visitor.GetStream());
        Assert.That(request.ReadLine(), Does.StartWith("GET /lamp "));
        while (request.ReadLine() is { Length: > 0 }) { }
        visitor.GetStream().Write(Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: 0\r\n\r\n"));
    }

    // The game is paused, so that no further request starts, however slow this machine is.
    void TickUntil(Func<bool> done)
    {
        World.Clock.Scale = 0;
        Assert.That(SpinWait.SpinUntil(() =>
        {
            Tick();
            return done();
        }, Hung.After));
    }
}
