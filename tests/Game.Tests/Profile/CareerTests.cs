using System.Diagnostics;

namespace Lampway.Tests;

public class CareerTests : CareerTest
{
    [TestCase("new", 0, 1)]
    [TestCase("mid", 30, 2)]
    [TestCase("finished", 60, 11)]
    public void A_profile_lives_through_a_day_a_week_a_season_a_restart_and_a_restore_onto_a_wiped_device(string career, int stars, int heroes)
    {
        Continue(career);
        Assert.That(Host.Reports.Where(it => it.What.Contains("is kept as")), Is.Empty, "all of it is read");
        Assert.That(User.MoneyData.Star, Is.EqualTo(stars));
        Assert.That(User.InfoData.GetNumberUnlockedHero(), Is.EqualTo(heroes));
        var owned = Possessions();

        Pass(days: 1);
        Assert.That((User.Daily.Rollup.received, User.DailyQuestUserData.QuestMap.Values.Any(quest => quest.IsComplete)), Is.EqualTo((false, false)));
        Pass(days: 7);
        Assert.That(User.WeeklyQuestUserData.QuestMap.Values.Select(quest => quest.Count), Is.Not.Empty.And.All.Zero);
        File.WriteAllText(Path.Combine(Folder, "remote.json"), $$"""{ "event_config": {{RecordJson.Write(Career.Schedule(season: 99))}} }""");
        StartFromDisk();
        Pass(days: 30);
        Assert.That(User.EventData.Feasts.Select(feast => (feast.Currency, feast.IsBattlePassPremium)), Is.All.EqualTo((0, false)));
        Assert.That(Possessions(), Is.EqualTo(owned), "time takes nothing that is the player's for good");

        SignIn();
        User.RefreshData();
        var lived = Members();
        StartFromDisk();
        Assert.That(Members(), Is.EqualTo(lived), "after a restart");

        BackUp();
        RewardUtils.AddData(new BaseItem(0, 1, ItemType.ClearData), isSaveData: true, RewardUtils.GiftCodeSource);
        StartFromDisk();
        Assert.That((User.MoneyData.Star, User.MoneyData.Ruby, User.TutorialData.HasBegun), Is.EqualTo((0, LockScene.Instance.InitialGem, false)), "wiped");

        Assert.That(Restore());
        string[] counted = [.. lived.Select(member => member == "da.b.r = 0" ? "da.b.r = 1" : member)];
        Assert.That(Members(), Is.EqualTo(counted), "after the restore, which is counted");
        StartFromDisk();
        Assert.That(Members(), Is.EqualTo(counted), "after the restore and a restart");
    }

    [Test]
    public void Two_hundred_kills_each_leave_a_whole_profile_that_is_at_most_one_pass_old()
    {
        const int Folders = 8, KillsEach = 25;
        var tradesOfPass = (int)MathF.Ceiling(AutoSaveData.TIME_DELTA / Trader.TickSeconds) + 1;
        Continue("mid");
        RewardUtils.AddData(new BaseItem(0, 1_000_000_000, ItemType.Ruby), isSaveData: true, "test");
        World.Settings.Save();
        var before = Trader.Counts();

        Task.WaitAll(Enumerable.Range(0, Folders).Select(seed => Task.Factory.StartNew(() =>
        {
            var (folder, random, saved) = (Directory.CreateDirectory(Path.Combine(Folder, $"{seed}")).FullName, new Random(seed), 0L);
            File.Copy(Path.Combine(Folder, "settings.txt"), Path.Combine(folder, "settings.txt"));
            for (var kill = 0; kill < KillsEach; kill++)
            {
                var played = PlayAndKill(folder, random) ?? saved;

                var trades = CountsAtNextStart(folder).Zip(before, (now, then) => now - then).ToList();
                Assert.That(trades.Distinct().Count(), Is.EqualTo(1), $"The sections disagree: {string.Join(", ", trades)}");
                Assert.That(trades[0], Is.InRange(Math.Max(saved, played - tradesOfPass), played + 1));
                saved = trades[0];
            }
            Assert.That(saved, Is.GreaterThan(KillsEach), "Hardly anything was played");
        }, TaskCreationOptions.LongRunning)));
    }

    [Test]
    public void A_disk_that_refuses_stops_no_play_and_gets_all_of_it_later()
    {
        Continue("mid");
        World.Settings.Save();
        var (gems, obstacle) = (User.MoneyData.Ruby, Directory.CreateDirectory(Path.Combine(Folder, "settings.next.txt")));

        RewardUtils.AddData(new BaseItem(0, 5, ItemType.Ruby), isSaveData: true, "test");
        Assert.That(World.Settings.Save(), Is.False);
        ExpectReport("Can't write");
        obstacle.Delete();
        StartFromDisk();

        Assert.That(User.MoneyData.Ruby, Is.EqualTo(gems + 5));
    }

    [Test]
    public void A_section_that_cant_be_read_goes_back_to_the_save_before()
    {
        Continue("finished");
        World.Settings.Save();
        World.Settings.Set("info", """{"he":"a newer version's own idea"}""");

        StartFromDisk();
        ExpectReport("'info' is damaged", "the save before", "info_damaged");
        StartFromDisk();

        Assert.That(User.MoneyData.Star, Is.EqualTo(60));
        Assert.That(Stored("info_damaged"), Does.Contain("own idea"));
    }

    static string[] Possessions() => [.. Members().Where(member => member.Split('.')[0] is "i" or "mo" or "0" or "qe" or "cm")];

    void Pass(int days)
    {
        Host.Sleep(TimeSpan.FromDays(days));
        Career.CatchUp();
    }

    /// <summary>The number of trades that the player last told of; null if he didn't get that far. Some kills hit the game's start.</summary>
    static long? PlayAndKill(string folder, Random random)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "ProfilePlayer.dll");
        using var player = Process.Start(new ProcessStartInfo("dotnet", [program, "trade", folder]) { RedirectStandardOutput = true, RedirectStandardInput = true })!;
        player.PriorityClass = ProcessPriorityClass.Idle;   // tests that watch the clock run beside this one
        var first = random.Next(5) == 0 ? null : player.StandardOutput.ReadLine() + "\n";
        Thread.Sleep(random.Next(first == null ? 800 : 100));
        Assert.That(player.HasExited, Is.False, "The player has ended by himself");
        player.Kill();
        player.WaitForExit();
        return (first + player.StandardOutput.ReadToEnd()).Split('\n') is [.., var last, _] ? long.Parse(last) : null;
    }

    /// <summary>Reads the folder and changes nothing in it.</summary>
    static long[] CountsAtNextStart(string folder)
    {
        var (host, copy) = (new BlindHost(), Directory.CreateDirectory(Path.Combine(folder, "copy")).FullName);
        foreach (var file in Directory.GetFiles(folder))
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));

        long[] counts;
        using (var world = Startup.NewWorld(host, SettingsStore.Open(copy, host), seed: 1))
        {
            Startup.StartServices(world);
            Assert.That(host.Reports.Where(it => it.How == Severity.Error || it.What.Contains("damaged")), Is.Empty);
            counts = Trader.Counts();
        }
        Directory.Delete(copy, recursive: true);
        return counts;
    }
}
