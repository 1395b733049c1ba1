using System.Text;

namespace Lampway.Tests;

/// <summary>Tests damaged files and a disk that can't be written, and what the player is told.</summary>
public class SavedGameTests : CareerTest
{
    const string Notice = SceneNameConstants.NOTIFY_REQUIRE_POPUP, Question = SceneNameConstants.UNSAVED_POPUP;
    const float TroubleSeconds = 4;

    string PreviousFile => Path.Combine(Folder, "settings.previous.txt");

    [Test]
    public void Of_200_random_damages_none_costs_a_section_that_was_whole_and_each_loss_is_told()
    {
        const int Damages = 200, DamagesAStart = 10;
        Continue("finished");
        World.Settings.Save();
        Host.Sleep(TimeSpan.FromDays(1));
        Career.CatchUp();
        EndGame();
        var newest = new Copy(SettingsFile);
        var previous = new Copy(PreviousFile);
        Assert.That(newest.Sections.Except(previous.Sections).Count(), Is.GreaterThan(5), "The two saves should differ in many sections");

        for (var seed = 1; seed <= Damages; seed++)
        {
            var random = new Random(seed);
            var hit = random.Next(1, 4);   // 1 damages the newest file, 2 the previous one, 3 both
            newest.Leave((hit & 1) != 0 ? random : null);
            previous.Leave((hit & 2) != 0 ? random : null);
            if (newest.IsGone && previous.IsGone)
                continue;   // the same as for a new player

            var settings = SettingsStore.Open(Folder, new BlindHost());
            var isTold = settings.Losses != null;
            foreach (var section in newest.Sections)
            {
                var key = section.Split('\t')[1];
                var left = newest.Holds(section) ? section : previous.Sections.FirstOrDefault(it => it.Split('\t')[1] == key && previous.Holds(it));
                Assert.That(settings.Get(key, ""), Is.EqualTo(left?.Split('\t')[2] ?? ""), $"{key} after damage {seed}");
                Assert.That(left == section || isTold, $"{key} after damage {seed}");
            }

            if (seed % DamagesAStart != 0)
                continue;
            StartFromDisk();
            Settle();
            Assert.That(Player.Sees(Notice), Is.EqualTo(isTold), $"damage {seed}");
            EndGame();
        }
        Host.Reports.Clear();
    }

    [Test]
    public void What_is_lost_has_a_name_and_is_told_until_it_is_read()
    {
        Continue("finished");
        World.Settings.Save();
        EndGame();
        foreach (var file in new[] { SettingsFile, PreviousFile })
            File.WriteAllText(file, File.ReadAllText(file).Replace("string\tinfo\t{", "string\tinfo\t["));

        StartFromDisk();   // ends before the player can read the message
        StartFromDisk();
        Settle();
        Assert.That(Player.Describe(), Does.Contain("Lost for good: Heroes and won battles."));
        Player.Screen.Tap("ok");
        Settle();

        StartFromDisk();
        Settle();
        Assert.That(Player.Sees(Notice), Is.False);
        Host.Reports.Clear();
    }

    [Test]
    public void A_disk_that_refuses_is_told_once_each_time()
    {
        Continue("mid");
        for (var trouble = 0; trouble < 2; trouble++)
        {
            AwaitDisk();
            using (new RefusingDisk(Folder))
            {
                Earn();
                Assert.That(World.Settings.Save(), Is.False);
                Player.StepUntil(() => Player.Sees(Notice), atMost: TroubleSeconds);
                Player.Screen.Tap("ok");
                Player.Step(TroubleSeconds);
                Assert.That(Player.Sees(Notice), Is.False, Player.Describe());
                ExpectReport("Can't write");
            }
            Assert.That(World.Settings.Save());
            Player.Step(1);
        }
    }

    [Test]
    public void A_battle_is_not_disturbed_before_its_end()
    {
        Continue("mid");
        Startup.StartBattle(World, map: 1);
        Player.StepUntil(() => GameController.IsReady, atMost: 5);
        World.Settings.Save();
        using var disk = new RefusingDisk(Folder);
        Earn();
        Assert.That(World.Settings.Save(), Is.False);

        Player.Step(TroubleSeconds);
        Assert.That(Player.Sees(Notice), Is.False);

        GameController.Instance.UpdateUI(false);
        Player.StepUntil(() => Player.Sees(Notice), atMost: 5);
        Player.Step(1);
        Assert.That(Player.Sees(Notice));
        ExpectReport("Can't write");
        World.Dispose();
    }

    [Test]
    public void Who_closes_the_window_unsaved_is_asked_and_may_stay_try_again_or_leave()
    {
        Continue("mid");
        Earn();
        Assert.That(SavedGameWatch.LetsGo());

        AwaitDisk();
        var disk = new RefusingDisk(Folder);
        Earn();
        Assert.That(SavedGameWatch.LetsGo(), Is.False);
        Assert.That(SavedGameWatch.LetsGo(), Is.False, "The second click of a double click shouldn't close the window");
        Settle();
        Player.Screen.Tap("again");
        Assert.That(Player.Sees(Question));
        Player.Screen.Tap("close");
        Settle();
        Assert.That(Player.Sees(Question), Is.False);
        Assert.That(Host.Requests, Does.Not.Contain("Quit"));

        Assert.That(SavedGameWatch.LetsGo(), Is.False, "The player should be asked again");
        Player.Step(2);
        Assert.That(SavedGameWatch.LetsGo(), "The window should close if the player insists");
        Player.Screen.Tap("close");
        Settle();

        SavedGameWatch.LetsGo();
        Player.Step(.6f);
        disk.Dispose();
        Player.Screen.Tap("again");
        Assert.That(Host.Requests, Does.Contain("Quit"));
        Assert.That(SavedGameWatch.LetsGo());
        ExpectReport("Can't write");
    }

    [Test]
    public void Who_leaves_unsaved_isnt_asked_again()
    {
        Continue("mid");
        AwaitDisk();
        using var disk = new RefusingDisk(Folder);
        Earn();
        SavedGameWatch.LetsGo();
        Settle();

        Player.Screen.Tap("quit");

        Assert.That(Host.Requests, Does.Contain("Quit"));
        Assert.That(SavedGameWatch.LetsGo());
        ExpectReport("Can't write");
        World.Dispose();
    }

    [Test]
    public void A_saved_game_that_turns_up_later_is_kept_and_named()
    {
        Continue("mid");
        World.Settings.Save();
        File.Copy(FileOf("finished"), SettingsFile, overwrite: true);

        Earn();
        World.Settings.Save();
        Settle();

        Assert.That(Player.Describe(), Does.Contain("settings.found-1.txt"));
        Assert.That(File.ReadAllText(Path.Combine(Folder, "settings.found-1.txt")), Is.EqualTo(File.ReadAllText(FileOf("finished"))));

        AwaitDisk();
        File.WriteAllText(SettingsFile, "one more, while he reads");
        Earn();
        World.Settings.Save();
        Player.Step(1);
        Player.Screen.Tap("ok");
        Settle();
        Assert.That(Player.Describe(), Does.Contain("settings.found-2.txt"));
    }

    [Test]
    public void A_second_game_says_so_touches_nothing_and_quits()
    {
        EndGame();
        Host.Language = "de";
        Startup.StartAsSecond(World);
        Settle();
        Assert.That(Player.Describe(), Does.Contain("Lampway läuft schon"));

        Player.Screen.Tap("ok");
        Settle();

        Assert.That(Host.Requests, Does.Contain("Quit"));
    }

    static void Earn() => RewardUtils.AddData(new BaseItem(0, 5, ItemType.Ruby), isSaveData: true, "test");

    /// <summary>One of the two files with settings, and what is left of it after a damage.</summary>
    sealed class Copy(string file)
    {
        const int LongestBlock = 4096;

        readonly byte[] _whole = File.ReadAllBytes(file);
        string _left = "";

        /// <summary>The lines that hold the profile, before any damage.</summary>
        public List<string> Sections => field ??= [.. Encoding.Latin1.GetString(_whole).Split('\n').Where(line => line.StartsWith("string\t") && line.Contains("\t{"))];

        public bool IsGone => !File.Exists(file);

        public bool Holds(string section) => _left.Contains(section);

        /// <param name="random">Decides on the damage. Null for none.</param>
        public void Leave(Random? random)
        {
            var left = random == null ? _whole : Damage(random);
            _left = Encoding.Latin1.GetString(left ?? []);
            if (left != null)
                File.WriteAllBytes(file, left);
            else
                File.Delete(file);
        }

        byte[]? Damage(Random random)
        {
            byte[] left = [.. _whole];
            var place = random.Next(left.Length);
            switch (random.Next(6))
            {
                case 0: return null;
                case 1: return [];
                case 2: return left[..place];
                case 3: left.AsSpan(place, Math.Min(random.Next(LongestBlock), left.Length - place)).Clear(); return left;
                default:
                    for (var bits = random.Next(1, 9); bits > 0; bits--)
                        left[random.Next(left.Length)] ^= (byte)(1 << random.Next(8));
                    return left;
            }
        }
    }
}
