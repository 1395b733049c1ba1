using System.Diagnostics;

namespace Runtime.Tests;

public class SettingsTests : WorldTest
{
    string _folder = null!;

    SettingsStore Settings => World.Settings;
    string Newest => Path.Combine(_folder, "settings.txt");
    string Previous => Path.Combine(_folder, "settings.previous.txt");
    string Next => Path.Combine(_folder, "settings.next.txt");
    string Found => Path.Combine(_folder, "settings.found-1.txt");

    protected override World NewWorld(ContentFiles files)
    {
        _folder = Directory.CreateTempSubdirectory("settings").FullName;
        return new World(Host, files, Open(), seed: 1);
    }

    [TearDown]
    public void RemoveFolder()
    {
        World.Dispose();
        Directory.Delete(_folder, recursive: true);
        File.Delete($"{_folder}.lock");   // left behind by a game that was killed
    }

    [Test]
    public void Every_type_and_any_text_come_back_as_they_were_set()
    {
        string[] texts = ["", " a\tb\r\nchecksum\t0\n", @"\000A \\ \", "ไทย 😀 \0 \u2028 \uFEFF", "half a pair: \uD83D"];
        foreach (var text in texts)
            Settings.Set(text, text);
        Settings.Set("int", int.MinValue);
        Settings.Set("long", long.MaxValue);
        Settings.Set("float", 1 / 3f);
        Settings.Set("bool", true);

        Assert.That(Settings.Save());

        var read = Open();
        Assert.That(texts.Select(text => read.Get(text, "lost")), Is.EqualTo(texts));
        Assert.That((read.Get("int", 0), read.Get("long", 0L)), Is.EqualTo((int.MinValue, long.MaxValue)));
        Assert.That((read.Get("float", 0f), read.Get("bool", false)), Is.EqualTo((1 / 3f, true)));
        Assert.That((read.Get("int", 7L), read.Get("bool", "other")), Is.EqualTo((7L, "other")), "A value of another type should give the default");
        Assert.That(() => Settings.Set("double", .5), Throws.ArgumentException);
    }

    [Test]
    public void What_is_deleted_stays_deleted()
    {
        Settings.Set("kept", 1);
        SaveGold(1);

        Settings.Delete("gold");
        Settings.Save();
        Assert.That(Open().Has("gold"), Is.False);
        Assert.That(Open().Has("kept"));

        Settings.DeleteAll();
        Settings.Save();
        Assert.That(Open().Has("kept"), Is.False);
    }

    [Test]
    public void Changes_are_written_within_a_second_of_real_time_and_between_two_ticks()
    {
        World.Clock.Scale = 0;
        World.Run(Trade());

        World.Step(1);

        AwaitDisk();
        Assert.That(Open().Get("paid", -1), Is.Positive.And.EqualTo(Open().Get("got", -2)));

        IEnumerable<Wait> Trade()
        {
            for (var count = 1; ; count++)
            {
                yield return Wait.NextTick;
                Settings.Set("paid", count);
                yield return Wait.EndOfTick;
                Settings.Set("got", count);
            }
        }
    }

    [Test]
    public void Changes_are_written_at_once_when_the_player_leaves_or_the_world_ends()
    {
        Settings.Set("gold", 1);
        World.Suspend(true);
        Assert.That(Open().Get("gold", 0), Is.EqualTo(1));

        Settings.Set("gold", 2);
        World.Dispose();
        Assert.That(Open().Get("gold", 0), Is.EqualTo(2));
    }

    [Test]
    public void Nothing_is_written_while_nothing_changes()
    {
        SaveGold(1);

        Settings.Set("gold", 1);
        Settings.Delete("unknown");
        World.Step(2);
        Settings.Save();

        Assert.That(Directory.GetFiles(_folder), Is.EqualTo(new[] { Newest }));
    }

    static readonly TestCaseData<Func<string, string>, bool>[] Damages =
    [
        new(_ => "", false) { TestName = "{m}(empty)" },
        new(_ => "", true) { TestName = "{m}(longer than fits into memory)" },
        new(text => text[..^30], false) { TestName = "{m}(cut short)" },
        new(text => text.Replace("gold\t2", "gold\t9"), false) { TestName = "{m}(one wrong digit)" },
        new(_ => WithChecksum("int\tgold\t2\n").Replace("gold\t2", "gold\t9"), false) { TestName = "{m}(one wrong digit in an older version's)" },
        new(_ => WithChecksum("settings of version 2\n"), false) { TestName = "{m}(lines of another kind)" },
    ];

    [TestCaseSource(nameof(Damages))]
    public void A_damaged_file_is_told_and_kept_aside_and_the_previous_one_serves(Func<string, string> damage, bool isHuge)
    {
        SaveGold(1);
        SaveGold(2);
        File.WriteAllText(Newest, damage(File.ReadAllText(Newest)));
        if (isHuge)
            MakeHuge(Newest);
        var good = File.ReadAllText(Previous);
        var damaged = Look(Newest);

        var reopened = Open();
        Assert.That(reopened.Get("gold", 0), Is.EqualTo(1));
        ExpectReport("settings.txt is damaged", "previous");

        reopened.Set("gold", 3);
        reopened.Save();
        Assert.That(Open().Get("gold", 0), Is.EqualTo(3));
        Assert.That(File.ReadAllText(Previous), Is.EqualTo(good));
        Assert.That(Look(Path.Combine(_folder, "settings.damaged-1.txt")), Is.EqualTo(damaged));

        static string Look(string file) => $"{new FileInfo(file).Length} bytes: {Convert.ToHexString(Disk.Read(file, most: 1000))}";
    }

    [Test]
    public void A_file_that_another_program_holds_for_a_moment_is_waited_for()
    {
        SaveGold(1);
        SaveGold(2);
        var held = new FileStream(Newest, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        using var letGo = new Timer(_ => held.Dispose(), null, dueTime: 200, Timeout.Infinite);

        Assert.That((Open().Get("gold", 0), Directory.GetFiles(_folder, "*damaged*")), Is.EqualTo((2, Array.Empty<string>())));
    }

    /// <summary>A link to itself can't be read by anybody, not even by root.</summary>
    [Test]
    public void What_cant_be_read_is_left_as_it_is_and_nothing_begins_anew()
    {
        SaveGold(1);
        SaveGold(2);
        LinkToItself(Previous);
        Assert.That(Open().Get("gold", 0), Is.EqualTo(2), "The newest file should be read, because it is undamaged");

        LinkToItself(Newest);
        Assert.That(Open, Throws.TypeOf<UnreadableException>().With.Property("Path").EqualTo(Newest));
        Assert.That(Directory.GetFiles(_folder), Is.EquivalentTo(new[] { Newest, Previous }));

        var folder = Path.Combine(_folder, "folder");
        LinkToItself(folder);
        Assert.That(() => SettingsStore.Open(folder, Host), Throws.TypeOf<UnreadableException>());

        static void LinkToItself(string path)
        {
            File.Delete(path);
            File.CreateSymbolicLink(path, path);
        }
    }

    [TestCase(0, 2)]
    [TestCase(5, 1)]
    public void A_new_file_that_was_never_swapped_in_counts_only_if_it_is_whole(int lostLetters, int gold)
    {
        SaveGold(1);
        SaveGold(2);
        File.WriteAllText(Next, File.ReadAllText(Newest)[..^lostLetters]);
        File.Delete(Newest);

        Assert.That(Open().Get("gold", 0), Is.EqualTo(gold));

        File.WriteAllText(Next, "the next write is cut short too");
        Assert.That(Open().Get("gold", 0), Is.EqualTo(gold));
        Assert.That(Host.Reports, Is.Empty);
    }

    [Test]
    public void A_write_that_fails_is_told_once_harms_nothing_and_is_tried_again()
    {
        SaveGold(1);
        var disk = new RefusingDisk(_folder);

        Settings.Set("gold", 2);
        Assert.That(Settings.Save(), Is.False);
        Assert.That(Settings.Save(), Is.False);
        ExpectReport("Can't write", _folder);
        Assert.That(Open().Get("gold", 0), Is.EqualTo(1));
        World.Step(3);
        Assert.That(Settings.SecondsRefused, Is.GreaterThan(2));

        disk.Dispose();
        World.Step(1);
        AwaitDisk();
        Tick(2);
        Assert.That(Settings.SecondsRefused, Is.Zero);
        Assert.That(Open().Get("gold", 0), Is.EqualTo(2));
    }

    [Test]
    public void What_someone_else_left_in_the_way_stops_no_saving_and_undoes_none()
    {
        SaveGold(1);
        File.Copy(Newest, Next);
        File.SetLastWriteTimeUtc(Next, DateTime.UnixEpoch);   // undamaged, but much older than the others
        SaveGold(2);
        Assert.That(Open().Get("gold", 0), Is.EqualTo(2));

        File.Delete(Next);
        Directory.CreateDirectory(Next);
        SaveGold(3);
        Assert.That(Open().Get("gold", 0), Is.EqualTo(3));
    }

    [Test]
    public void A_folder_that_bears_a_settings_files_name_makes_way()
    {
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Newest).FullName, "somebody's"), "notes");
        Directory.CreateDirectory(Previous);

        SaveGold(1);
        SaveGold(2);

        Assert.That((Open().Get("gold", 0), File.ReadAllText(Path.Combine(_folder, "settings.folder-2.txt", "somebody's"))), Is.EqualTo((2, "notes")));
        Assert.That(Host.Reports, Is.Empty);
    }

    [Test]
    public void Saving_waits_for_no_other_work()
    {
        const int More = 200;   // more tasks than the machine has cores
        using var isOver = new ManualResetEventSlim();
        var work = Enumerable.Range(0, More).Select(_ => Task.Run(isOver.Wait)).ToList();
        Settings.Set("gold", 1);

        var isSaved = Settings.Save();
        isOver.Set();
        Task.WaitAll(work);
        Assert.That(isSaved);
    }

    [Test, Platform("Linux")]
    public void A_disk_that_never_answers_holds_nobody()
    {
        Process.Start("mkfifo", [Next]).WaitForExit();   // a named pipe: reading it waits until somebody writes
        Settings.Set("gold", 1);

        Tick();
        Assert.That(Settings.Save(), Is.False);
        ExpectReport("Can't write", "doesn't answer");

        using (new FileStream(Next, FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
            File.Delete(Next);
        AwaitDisk();
        Assert.That(Settings.Save());
        Assert.That(Open().Get("gold", 0), Is.EqualTo(1));
    }

    [Test]
    public void Files_that_come_into_the_folder_later_are_kept_aside_and_overwrite_nothing()
    {
        SaveGold(1);
        Settings.Set("gold", 2);
        File.WriteAllText(Found, "found long ago");
        File.WriteAllText(Newest, "newest of another game");
        File.WriteAllText(Previous, "previous of another game");

        Settings.Save();
        SaveGold(3);

        Assert.That(Directory.GetFiles(_folder, "settings.found-*").Select(File.ReadAllText),
            Is.EquivalentTo(new[] { "found long ago", "newest of another game", "previous of another game" }));
        Assert.That(File.ReadAllText(Path.Combine(_folder, Settings.Found!)), Is.EqualTo("newest of another game"));
        Assert.That((Open().Get("gold", 0), Open().GetPrevious("gold", 0)), Is.EqualTo((3, 2)));
    }

    [Test]
    public void Two_games_that_no_lock_keeps_apart_dont_fill_the_disk()
    {
        var other = Open();
        for (var turn = 1; turn <= 50; turn++)
        {
            SaveGold(turn);
            other.Set("gems", turn);
            other.Save();
        }

        Assert.That(Directory.GetFiles(_folder), Has.Length.LessThan(30));
        Assert.That(Directory.GetFiles(_folder).Any(file => File.ReadAllText(file).Contains("gold\t50\t")));
    }

    [Test]
    public void Of_two_damaged_files_every_line_that_is_whole_in_either_is_read()
    {
        foreach (var key in new[] { "a", "b", "c", "gone" })
            Settings.Set(key, $"{key} of old");
        Settings.Save();
        Settings.Delete("gone");
        Settings.Set("a", "a of now");
        Settings.Save();
        Damage(Newest, "b of old");
        Damage(Previous, "c of old");

        var read = Open();
        Assert.That(new[] { "a", "b", "c", "gone" }.Select(key => read.Get(key, "lost")), Is.EqualTo(["a of now", "b of old", "c of old", "lost"]));
        Assert.That((read.Losses?.IsOlder, read.Losses?.Lost), Is.EqualTo((true, Array.Empty<string>())));

        Damage(Previous, "b of old");
        MakeHuge(Newest);
        MakeHuge(Previous);
        read = Open();
        Assert.That((read.Get("b", "lost"), read.Losses?.Lost), Is.EqualTo(("lost", new[] { "b" })));
        read.Save();
        Assert.That((Open().Get("c", "lost"), Open().Losses), Is.EqualTo(("c of old", (SettingsLosses?)null)), "What was gathered from the damaged files should be saved");
        Host.Reports.Clear();

        static void Damage(string file, string text) => File.WriteAllText(file, File.ReadAllText(file).Replace(text, "?" + text[1..]));
    }

    [TestCase("gold", 1)]
    [TestCase("golf", 0)]
    public void A_damaged_line_end_costs_no_line_that_is_whole(string goldReads, int gold)
    {
        SaveGold(1);
        Settings.Set("info", "{}");
        Settings.Save();
        File.Delete(Previous);
        File.WriteAllText(Newest, File.ReadAllText(Newest).Replace("\nstring\tinfo", "?string\tinfo").Replace("int\tgold", $"int\t{goldReads}"));

        var read = Open();
        Assert.That((read.Get("gold", 0), read.Get("info", "")), Is.EqualTo((gold, "{}")));
        Host.Reports.Clear();
    }

    [Test]
    public void What_has_gone_from_the_folder_is_saved_anew_though_nothing_has_changed()
    {
        SaveGold(1);
        File.Delete(Newest);
        Assert.That((Settings.Save(), Open().Get("gold", 0)), Is.EqualTo((true, 1)));
    }

    [Test]
    public void Older_versions_read_new_files_and_theirs_are_read_as_far_as_they_make_sense()
    {
        SaveGold(1);
        var lines = File.ReadAllLines(Newest);
        Assert.That(lines.Single(line => line.StartsWith("int")).Split('\t')[..3], Is.EqualTo(["int", "gold", "1"]));
        Assert.That(WithChecksum(string.Concat(lines[..^1].Select(line => $"{line}\n"))), Is.EqualTo(File.ReadAllText(Newest)));

        const string Old = "string\tinfo\t{}\nint\tgold\t5\n";
        File.WriteAllText(Newest, WithChecksum(Old));
        Assert.That((Open().Get("gold", 0), Open().Get("info", "")), Is.EqualTo((5, "{}")));

        File.WriteAllText(Newest, WithChecksum(Old).Replace("{}", "{?"));
        File.WriteAllText(Previous, WithChecksum(Old).Replace("gold\t5", "gold\t?"));
        var read = Open();
        Assert.That((read.Get("gold", 0), read.GetPrevious("info", ""), read.Losses?.Lost), Is.EqualTo((5, "{}", new[] { SettingsLosses.Unnamed })));
        Host.Reports.Clear();
    }

    [Test]
    public void A_kill_in_the_midst_of_a_write_loses_nothing_that_was_confirmed([Range(1, 5)] int seed)
    {
        const int Kills = 5;
        var random = new Random(seed);
        for (var kill = 0; kill < Kills; kill++)
        {
            // The writer saves all the time, so the pause only decides at which moment of a save it is killed.
            var confirmed = RunAndKillWriter(pause: TimeSpan.FromMilliseconds(random.NextDouble() * 20));

            var found = Open();
            Assert.That(found.Get("number", 0), Is.InRange(confirmed, confirmed + 1));
            Assert.That(found.Get("echo", "").Split(' ').Distinct(), Is.EqualTo(new[] { $"{found.Get("number", 0)}" }));
            Assert.That(Host.Reports, Is.Empty);
        }
    }

    /// <summary>Starts the writer and kills it. Returns the last number that it said was saved.</summary>
    int RunAndKillWriter(TimeSpan pause)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "SettingsWriter.dll");
        var start = new ProcessStartInfo("dotnet", [program, _folder]) { RedirectStandardOutput = true, RedirectStandardInput = true };
        start.Environment["DOTNET_EnableDiagnostics"] = "0";   // otherwise it would leave diagnostic pipes among the machine's temporary files
        using var writer = Process.Start(start)!;
        var first = writer.StandardOutput.ReadLine();
        Thread.Sleep(pause);
        writer.Kill();
        writer.WaitForExit();
        return int.Parse($"{first}\n{writer.StandardOutput.ReadToEnd()}".Split('\n')[^2]);
    }

    /// <summary>Makes a file a gigabyte long, with zeros that take no room on the disk.</summary>
    static void MakeHuge(string path)
    {
        using var file = File.OpenWrite(path);
        file.SetLength(1 << 30);
    }

    static string WithChecksum(string lines) =>
        $"{lines}checksum\t{lines.Aggregate(0xCBF29CE484222325, (sum, letter) => (sum ^ letter) * 0x100000001B3):X16}\n";

    SettingsStore Open() => SettingsStore.Open(_folder, Host);

    void SaveGold(int gold)
    {
        Settings.Set("gold", gold);
        Assert.That(Settings.Save());
    }
}
