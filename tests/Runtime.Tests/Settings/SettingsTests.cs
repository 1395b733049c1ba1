/*
 * Checks that settings survive saving, damage, failed writes and killed processes, using a
 * temporary folder of its own for each world. Tests change the world's store and then call Open,
 * which reads the folder into a second store, so they compare what is on disk and not what is in
 * memory. A save writes settings.next.txt, swaps it in as settings.txt and keeps the one before as
 * settings.previous.txt. Several tests put these files into a broken state by hand and check which
 * of them serves.
 */
using System.Diagnostics;

namespace Runtime.Tests;

public class SettingsTests : WorldTest
{
    string _folder = null!;

    SettingsStore Settings => World.Settings;
    string Newest => Path.Combine(_folder, "settings.txt");
    string Previous => Path.Combine(_folder, "settings.previous.txt");
    string Next => Path.Combine(_folder, "settings.next.txt");

    /// <summary>
    /// The folder has to exist before the world is built, since the store that is handed to the
    /// world is opened on it.
    /// </summary>
    protected override World NewWorld(ContentFiles files)
    {
        _folder = Directory.CreateTempSubdirectory("settings").FullName;
        return new World(Host, files, Open(), seed: 1);
    }

    [TearDown]
    public void RemoveFolder()
    {
        // Ending the world writes outstanding changes, so it must happen before the folder goes.
        // One test has already disposed of its world, so a second call has to be harmless.
        World.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Test]
    public void Every_type_and_any_text_come_back_as_they_were_set()
    {
        // These serve as keys and as values. They hold what could break a file of lines: tabs,
        // line ends, a false checksum line, backslashes that look like escapes, and half a
        // surrogate pair, which plain UTF-8 can't carry.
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
        // A stored int isn't widened when a long is asked for.
        Assert.That((read.Get("int", 7L), read.Get("bool", "other")), Is.EqualTo((7L, "other")), "another type gives the default");
        Assert.That(() => Settings.Set("double", .5), Throws.ArgumentException);
    }

    [Test]
    public void What_is_deleted_stays_deleted()
    {
        Settings.Set("kept", 1);
        SaveGold(1);

        Settings.Delete("gold");
        Settings.Save();
        Assert.That((Open().Has("gold"), Open().Has("kept")), Is.EqualTo((false, true)));

        Settings.DeleteAll();
        Settings.Save();
        Assert.That(Open().Has("kept"), Is.False);
    }

    [Test]
    public void Changes_are_written_within_a_second_of_real_time_and_between_two_ticks()
    {
        // With game time standing still, only real time can bring the write about.
        World.Clock.Scale = 0;
        World.Run(Trade());

        World.Step(1);

        AwaitDisk();
        // A write in the midst of a tick would find "paid" one ahead of "got". The defaults
        // differ, so two missing values can't pass as equal.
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
        // There is no wait for the disk here: the file must be complete when Suspend returns.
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

        // Setting the value it already has and deleting an unknown key must not count as changes.
        // The two seconds are more than the second within which a change would be written.
        Settings.Set("gold", 1);
        Settings.Delete("unknown");
        World.Step(2);
        Settings.Save();

        // A second write would have left settings.previous.txt behind, so a single file proves
        // that there was only one.
        Assert.That(Directory.GetFiles(_folder), Is.EqualTo(new[] { Newest }));
    }

    /// <summary>
    /// Each entry turns the text of a good file into a damaged one. The last has a correct
    /// checksum, so only the form of its lines can give it away.
    /// </summary>
    static readonly TestCaseData<Func<string, string>>[] Damages =
    [
        new(_ => "") { TestName = "{m}(empty)" },
        new(text => text[..^5]) { TestName = "{m}(cut short)" },
        new(text => text.Replace("gold\t2", "gold\t9")) { TestName = "{m}(one wrong digit)" },
        new(_ => WithChecksum("settings of version 2\n")) { TestName = "{m}(lines of another kind)" },
    ];

    [TestCaseSource(nameof(Damages))]
    public void A_damaged_file_is_told_and_kept_aside_and_the_previous_one_serves(Func<string, string> damage)
    {
        // Two saves leave gold 2 in the newest file and gold 1 in the previous one.
        SaveGold(1);
        SaveGold(2);
        var (good, damaged) = (File.ReadAllText(Previous), damage(File.ReadAllText(Newest)));
        File.WriteAllText(Newest, damaged);

        var reopened = Open();
        Assert.That(reopened.Get("gold", 0), Is.EqualTo(1));
        ExpectReport("settings.txt is damaged", "previous");

        reopened.Set("gold", 3);
        reopened.Save();
        Assert.That(Open().Get("gold", 0), Is.EqualTo(3));
        // The damaged file must not take the place of the previous one when the next save moves
        // files along, or the last good copy would be lost.
        Assert.That((File.ReadAllText(Previous), File.ReadAllText(Path.Combine(_folder, "settings.damaged-1.txt"))), Is.EqualTo((good, damaged)));
    }

    [TestCase(0, 2)]
    [TestCase(5, 1)]
    public void A_new_file_that_was_never_swapped_in_counts_only_if_it_is_whole(int lostLetters, int gold)
    {
        SaveGold(1);
        SaveGold(2);
        // This is the state after a stop between writing the new file and swapping it in. Whole,
        // it gives gold 2; with five letters lost, the previous file gives gold 1.
        File.WriteAllText(Next, File.ReadAllText(Newest)[..^lostLetters]);
        File.Delete(Newest);

        Assert.That(Open().Get("gold", 0), Is.EqualTo(gold));

        // In the whole case this overwrites what was the only copy of gold 2, so the first Open
        // must already have moved it into place.
        File.WriteAllText(Next, "the next write is cut short too");
        Assert.That(Open().Get("gold", 0), Is.EqualTo(gold));
        Assert.That(Host.Reports, Is.Empty);
    }

    [Test]
    public void A_write_that_fails_is_told_once_harms_nothing_and_is_tried_again()
    {
        SaveGold(1);
        Directory.CreateDirectory(Next);   // refuses the write even to one who may write everywhere

        Settings.Set("gold", 2);
        Assert.That(Settings.Save(), Is.False);
        Assert.That(Settings.Save(), Is.False);
        ExpectReport("Can't write", _folder);
        Assert.That(Open().Get("gold", 0), Is.EqualTo(1));

        Directory.Delete(Next);
        // Nothing is set anew, so the change that failed to be written must still be waiting.
        World.Step(1);
        AwaitDisk();
        Assert.That(Open().Get("gold", 0), Is.EqualTo(2));
    }

    [Test]
    public void A_kill_in_the_midst_of_a_write_loses_nothing_that_was_confirmed([Range(1, 5)] int seed)
    {
        const int Kills = 5;
        var random = new Random(seed);
        for (var kill = 0; kill < Kills; kill++)
        {
            // It writes all the time, so the pause only varies where in a write it is hit.
            var confirmed = RunAndKillWriter(pause: TimeSpan.FromMilliseconds(random.NextDouble() * 20));

            var found = Open();
            // The writer may be killed after saving a number but before telling of it, so one more
            // than the confirmed number is right as well.
            Assert.That(found.Get("number", 0), Is.InRange(confirmed, confirmed + 1));
            // The echo repeats the number many times over, so a file mixed from two saves would
            // show two different numbers.
            Assert.That(found.Get("echo", "").Split(' ').Distinct(), Is.EqualTo(new[] { $"{found.Get("number", 0)}" }));
            Assert.That(Host.Reports, Is.Empty);
        }
    }

    /// <summary>The last number that the writer said was saved.</summary>
    int RunAndKillWriter(TimeSpan pause)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "SettingsWriter.dll");
        using var writer = Process.Start(new ProcessStartInfo("dotnet", [program, _folder]) { RedirectStandardOutput = true, RedirectStandardInput = true })!;
        // Waiting for the first line makes sure that at least one save is confirmed before the
        // kill.
        var first = writer.StandardOutput.ReadLine();
        Thread.Sleep(pause);
        writer.Kill();
        writer.WaitForExit();
        // What follows the last line end is empty or a number cut short, so the last whole line is
        // the second from the end. For example, "1\n2\n3\n" splits into 1, 2, 3 and an empty text,
        // which gives 3.
        return int.Parse($"{first}\n{writer.StandardOutput.ReadToEnd()}".Split('\n')[^2]);
    }

    /// <summary>
    /// Appends a valid checksum line, so that a test can forge a file that fails for another
    /// reason. The sum is 64-bit FNV-1a taken over UTF-16 letters instead of bytes. It includes the
    /// last line end and relies on the multiplication wrapping round.
    /// </summary>
    static string WithChecksum(string lines) =>
        $"{lines}checksum\t{lines.Aggregate(0xCBF29CE484222325, (sum, letter) => (sum ^ letter) * 0x100000001B3):X16}\n";

    SettingsStore Open() => SettingsStore.Open(_folder, Host);

    void SaveGold(int gold)
    {
        Settings.Set("gold", gold);
        Assert.That(Settings.Save());
    }
}
