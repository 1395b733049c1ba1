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

    [Test]
    public void A_database_that_comes_into_the_folder_later_is_kept()
    {
        const string Found = """{ "users-backup/1": "of another game" }""";
        UseDataFolder();
        Backend.Get<LocalDatabase>().Set(new Dictionary<string, string> { ["name cut short"] = "Tom\ud83d" });
        AwaitDisk();
        WriteDataFile(LocalDatabase.File, Found);

        Backend.Get<LocalDatabase>().Set(new Dictionary<string, string> { ["a"] = "2" });
        Backend.Get<LocalDatabase>().Set(new Dictionary<string, string> { ["a"] = "3" });
        AwaitDisk();

        Assert.That(File.ReadAllText(Path.Combine(UseDataFolder(), $"{LocalDatabase.File}.found-1")), Is.EqualTo(Found));
        Assert.That(Directory.GetFiles(UseDataFolder(), $"{LocalDatabase.File}*"), Has.Length.EqualTo(2));
    }

    [Test]
    public void A_database_is_written_whatever_lies_in_the_way_of_its_next_version()
    {
        Directory.CreateDirectory(Path.Combine(UseDataFolder(), $"{LocalDatabase.File}.next"));
        Backend.Get<LocalDatabase>().Set(new Dictionary<string, string> { ["a"] = "2" });
        AwaitDisk();
        Assert.That(File.ReadAllText(Path.Combine(UseDataFolder(), LocalDatabase.File)), Does.Contain("\"a\""));
    }

    [Test, Platform("Linux")]
    public void A_disk_that_doesnt_answer_holds_nobody_and_gets_all_in_order_later()
    {
        const int Lines = 100;
        var log = Path.Combine(UseDataFolder(), LocalAnalytics.LogFile);
        Process.Start("mkfifo", [log]).WaitForExit();   // who writes there waits for a reader
        bool? isWritten = null;

        for (var line = 0; line < Lines; line++)
            Server.Files.AppendLine(LocalAnalytics.LogFile, $"{line}", LocalAnalytics.FullBytes);
        Backend.Get<IRealtimeDatabase>().Update(new Dictionary<string, string> { ["a"] = "1" }, it => isWritten = it);
        Player.Step(5);
        Assert.That((isWritten, Backend.Get<LocalDatabase>().Find("a")), Is.EqualTo(((bool?)null, "1")));

        // Also open for writing: else it would end whenever a line has been written and the next hasn't begun.
        using var disk = new StreamReader(new FileStream(log, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite));
        Assert.That(Enumerable.Range(0, Lines).Select(_ => disk.ReadLine()), Is.EqualTo(Enumerable.Range(0, Lines).Select(line => $"{line}")));
        World.Dispose();
        Assert.That(File.Exists(Path.Combine(UseDataFolder(), LocalDatabase.File)), "it was written before the game ended");
    }

    [Test, Platform("Linux")]
    public void A_database_that_cant_be_read_in_time_holds_nobody_and_is_kept()
    {
        const string Late = """{ "users-backup/1": "late" }""";
        var (file, pipe) = (Path.Combine(UseDataFolder(), LocalDatabase.File), Path.Combine(UseDataFolder(), "pipe"));
        Process.Start("mkfifo", [file]).WaitForExit();   // who reads there waits for a writer
        Assert.That(Backend.Get<LocalDatabase>().Find("users-backup/1"), Is.Null);
        Tick();
        ExpectReport(LocalDatabase.File, "can't be read in time");

        File.Move(file, pipe);
        WriteDataFile(LocalDatabase.File, Late);
        using (var disk = new StreamWriter(new FileStream(pipe, FileMode.Open, FileAccess.Write, FileShare.ReadWrite)))
            disk.Write(Late);
        Backend.Get<LocalDatabase>().Set(new Dictionary<string, string> { ["a"] = "1" });
        AwaitDisk();
        Assert.That(File.ReadAllText($"{file}.found-1"), Is.EqualTo(Late));
    }

    [Test]
    public void A_disk_that_refuses_is_told_once_and_gets_its_due_with_the_next_change()
    {
        var obstacles = Array.ConvertAll(["next", "next-2"], end => Directory.CreateDirectory(Path.Combine(UseDataFolder(), $"{LocalDatabase.File}.{end}")));
        Assert.That((IsWritten("a"), IsWritten("b")), Is.EqualTo((false, false)));
        ExpectReport(LocalDatabase.File, "can't be written");

        Array.ForEach(obstacles, obstacle => obstacle.Delete());
        Assert.That(IsWritten("c"), Is.True);
        Assert.That(File.ReadAllText(Path.Combine(UseDataFolder(), LocalDatabase.File)), Does.Contain("\"a\"").And.Contain("\"b\""));

        bool? IsWritten(string path)
        {
            bool? isWritten = null;
            Backend.Get<IRealtimeDatabase>().Update(new Dictionary<string, string> { [path] = "1" }, it => isWritten = it);
            Player.Step(1);
            AwaitDisk();
            Tick(2);
            return isWritten;
        }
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
    [TestCase("{ \"online\": \"nope\" }", "'online' must be true or false")]
    [TestCase("{ \"answerSeconds\": -1 }", "'answerSeconds' must be a number")]
    [TestCase("{ \"clockOffsetSeconds\": 1e300 }", "'clockOffsetSeconds' must be a number")]
    [TestCase("{ \"onlin\": false }", "did you mean 'online'?")]
    public void A_mistake_in_its_file_is_named_and_ignored(string file, string words)
    {
        WriteDataFile("backend.json", file);

        Call(FirebaseFunc.TimeFunction);
        Player.Step(.2f);

        ExpectReport("backend.json", words);
        Assert.That(_replies.Single().Reply.Value!.Text("datetime"), Does.StartWith("2026-01-01T12:00:00"));
    }

    [TestCase("pt-BR", "{}", "BR")]
    [TestCase("zh-Hant-TW", "{}", "TW")]
    [TestCase("de", "{}", "US")]
    [TestCase("es-419", "{}", "US")]
    [TestCase("zh-CN", "{}", "US")]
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
