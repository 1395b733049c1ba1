using System.Diagnostics;

namespace Lampway.Tests;

public class LocalBackendTests : OnlineTest
{
    readonly List<(double At, Reply<CloudMap> Reply)> _replies = [];

    [SetUp]
    public void Forget() => _replies.Clear();

    [TestCase("{}", .1, ReplyStatus.Ok)]
    [TestCase("{ \"answerSeconds\": 3, /* a slow line */ }", 3, ReplyStatus.Ok)]
    [TestCase("{ \"online\": false, \"answerSeconds\": 3 }", Frame, ReplyStatus.Unavailable)]
    public void It_replies_once_when_its_file_says_so_also_to_a_paused_game(string file, double seconds, ReplyStatus status)
    {
        WriteDataFile("backend.json", file);
        World.Clock.Scale = 0;

        Call(FirebaseFunc.TimeFunction);
        Player.Step(5);

        Assert.That(_replies.Single().At, Is.EqualTo(seconds).Within(Frame / 2));
        Assert.That(_replies.Single().Reply.Status, Is.EqualTo(status));
        Assert.That(Host.Reports, Is.Empty);
    }

    [Test]
    public void A_swallowed_request_stays_unanswered_when_the_backend_speaks_again()
    {
        WriteDataFile("backend.json", "{ \"answers\": false }");

        Call(FirebaseFunc.TimeFunction);
        Server.Answers = true;
        Player.Step(30);

        Assert.That(_replies, Is.Empty);
    }

    [Test]
    public void A_request_is_not_served_if_the_line_goes_down_under_it()
    {
        var served = 0;
        Backend.Get<LocalFunctions>().Offer("spend", _ => new(new CloudMap { ["times"] = ++served }));

        Call("spend");
        Server.IsOnline = false;
        Player.Step(1);

        Assert.That((_replies.Single().Reply.Status, served), Is.EqualTo((ReplyStatus.Unavailable, 0)));
    }

    [Test, Platform("Linux")]
    public void A_disk_that_doesnt_answer_holds_nobody_and_gets_all_in_order_later()
    {
        const int Lines = 100;
        var log = Path.Combine(UseDataFolder(), LocalAnalytics.LogFile);
        Process.Start("mkfifo", [log]).WaitForExit();   // a named pipe: writing to it waits until somebody reads
        bool? isWritten = null;

        for (var line = 0; line < Lines; line++)
            Server.Files.AppendLine(LocalAnalytics.LogFile, $"{line}", LocalAnalytics.FullBytes);
        Backend.Get<IRealtimeDatabase>().Update(new Dictionary<string, string?> { ["users-log/a"] = "1" }, it => isWritten = it);
        Player.Step(5);
        Assert.That((isWritten, Backend.Get<LocalDatabase>().Find("users-log/a")), Is.EqualTo(((bool?)null, "1")));

        // Opened for writing too, because otherwise the pipe would end between two lines.
        using var disk = new StreamReader(new FileStream(log, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite));
        Assert.That(Enumerable.Range(0, Lines).Select(_ => disk.ReadLine()), Is.EqualTo(Enumerable.Range(0, Lines).Select(line => $"{line}")));
        World.Dispose();
        Assert.That(File.Exists(Path.Combine(UseDataFolder(), "database.db")), "The database should be written before the game ends");
    }

    [Test]
    public void An_unknown_function_is_not_found()
    {
        Call("nothing");
        Player.Step(1);

        Assert.That(_replies.Single().Reply.Status, Is.EqualTo(ReplyStatus.NotFound));
    }

    [TestCase("{ \"online\": false,\n oops }", "line 2")]
    [TestCase("", "line 1")]
    [TestCase("[false]", "no JSON object")]
    [TestCase("", "far too long", 1 << 30)]
    [TestCase("{ \"online\": \"nope\" }", "'online' must be true or false")]
    [TestCase("{ \"answerSeconds\": -1 }", "'answerSeconds' must be a number")]
    [TestCase("{ \"clockOffsetSeconds\": 1e300 }", "'clockOffsetSeconds' must be a number")]
    [TestCase("{ \"onlin\": false }", "did you mean 'online'?")]
    public void A_mistake_in_its_file_is_named_and_ignored(string file, string words, int length = 0)
    {
        WriteDataFile("backend.json", file);
        using (var disk = File.OpenWrite(Path.Combine(Host.DataFolder!, "backend.json")))
            disk.SetLength(Math.Max(disk.Length, length));

        Call(FirebaseFunc.TimeFunction);
        Player.Step(.2f);

        ExpectReport("backend.json", words);
        Assert.That(_replies.Single().Reply.Value!.Text("datetime"), Does.StartWith("2026-01-01T12:00:00"));
    }

    [TestCase("pt-BR", "{}", "BR")]
    [TestCase("zh-Hant-TW", "{}", "TW")]
    [TestCase("de", "{}", "US")]
    [TestCase("es-419", "{}", "US")]
    [TestCase("zh-CN", "{}", "")]
    [TestCase("pt-BR", "{ \"country\": \"vn\" }", "vn")]
    public void The_country_is_that_of_the_locale_unless_one_is_set(string locale, string file, string country)
    {
        Host.Language = locale;
        WriteDataFile("backend.json", file);

        Call(FirebaseFunc.TimeFunction);
        Player.Step(1);

        Assert.That(_replies.Single().Reply.Value!.Text("country"), Is.EqualTo(country));
    }

    void Call(string function) => Backend.Get<ICloudFunctions>().Call(function, [], reply => _replies.Add((World.Clock.RealNow, reply)));
}
