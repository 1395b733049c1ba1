namespace Lampway.Tests;

public class CareerTests : CareerTest
{
    [TestCase("new", 0, 1)]
    [TestCase("mid", 30, 2)]
    [TestCase("finished", 60, 11)]
    public void A_profile_lives_through_a_day_a_week_a_season_a_restart_and_a_restore_onto_a_wiped_device(string career, int stars, int heroes)
    {
        Host.BackupFolder = Path.Combine(Folder, "backups");
        Continue(career);
        Assert.That(Host.Reports.Where(it => it.What.Contains("is kept as")), Is.Empty, "Every record of the profile should be readable");
        Assert.That(User.MoneyData.Star, Is.EqualTo(stars));
        Assert.That(User.InfoData.GetNumberUnlockedHero(), Is.EqualTo(heroes));
        var owned = Possessions();

        Pass(days: 1);
        Assert.That(User.Daily.Rollup.received, Is.False);
        Assert.That(User.DailyQuestUserData.QuestMap.Where(quest => quest.Value.IsReceived), Is.Empty);
        Pass(days: 7);
        Assert.That(User.WeeklyQuestUserData.QuestMap.Values.Select(quest => quest.Count), Is.Not.Empty.And.All.Zero);
        File.WriteAllText(Path.Combine(Folder, "remote.json"), $$"""{ "event_config": {{RecordJson.Write(Career.Schedule(season: 2099))}} }""");
        StartFromDisk();
        AwaitAnswer(() => User.EventData.Feasts.All(feast => feast is { Currency: 0, IsBattlePassPremium: false }));
        Pass(days: 30);
        var kept = Possessions();
        Assert.That(owned.Where(had => !IsKept(had.Value, kept.GetValueOrDefault(had.Key, ""))), Is.Empty, "Time shouldn't take anything that the player owns for good");

        SignIn();
        User.RefreshData();
        var lived = Members();
        StartFromDisk();
        Assert.That(Members(), Is.EqualTo(lived), "after a restart");

        BackUp();
        RewardUtils.AddData(new BaseItem(0, 1, ItemType.ClearData), isSaveData: true, RewardUtils.GiftCodeSource);
        StartFromDisk();
        Assert.That(User.MoneyData.Star, Is.Zero, "after the profile was wiped");
        Assert.That(User.MoneyData.Ruby, Is.EqualTo(LockScene.Instance.InitialGem), "after the profile was wiped");
        Assert.That(User.TutorialData.IsCompletFirstTutorial(), Is.False, "after the profile was wiped");

        Assert.That(Restore());
        var counted = BroughtHome([.. lived.Select(member => member == "da.b.r = 0" ? "da.b.r = 1" : member)]);
        Assert.That(BroughtHome(Members()), Is.EqualTo(counted), "after the restore, which is counted");
        StartFromDisk();
        Assert.That(BroughtHome(Members()), Is.EqualTo(counted), "after the restore and a restart");

        // The finished lessons are left out, because they belong to the device.
        static IEnumerable<string> BroughtHome(string[] members) => members.Where(member => !member.StartsWith("09."));
    }

    [TestCase("new", SceneNameConstants.GAME_PLAY)]
    [TestCase("mid", SceneNameConstants.MAIN_MENU)]
    [TestCase("finished", SceneNameConstants.MAIN_MENU)]
    public void Only_who_has_never_fought_is_led_from_the_title_into_the_prologue(string career, string screen)
    {
        Continue(career);
        Restart();

        Startup.Start(World);
        Player.Step(5);

        Assert.That(Manager.StackScreenBottom(), Is.EqualTo(screen));
    }

    /// <summary>The player bought the plan when it paid only for maps that were won after that.</summary>
    [Test]
    public void The_road_plan_of_an_older_version_pays_for_every_map_that_was_won()
    {
        Continue("finished");
        Career.CatchUp();
        StartFromDisk();

        var plan = BaseData.Instance.RowsOf<PlanItemData>(LocalDataType.ShopSubcription).OfType<GrowthItemData>().Single();
        Assert.That(Enumerable.Range(0, plan.NumberOfPayments).Where(plan.Claim).Count(), Is.EqualTo(User.InfoData.Road.Count()));
        Career.CatchUp();
        Assert.That(plan.HasDue, Is.False);
    }

    /// <summary>If the game is killed while it writes a file, the previous one remains. The runtime's tests check that.</summary>
    [Test]
    public void A_kill_in_any_tick_leaves_a_whole_profile_that_is_at_most_one_pass_old()
    {
        const int Ticks = 200;
        var ticksOfPass = (int)MathF.Ceiling(AutoSaveData.TIME_DELTA / Trader.TickSeconds) + 1;
        Continue("mid");
        RewardUtils.AddData(new BaseItem(0, Ticks, ItemType.Ruby), isSaveData: true, "test");
        World.Settings.Save();
        File.Delete(Path.Combine(Folder, "settings.previous.txt"));   // this file was written before the gems were added
        var before = Trader.Counts();

        var newest = new List<string>();
        var all = new HashSet<string>();
        World.Run(Trader.TradeInEveryTick());
        for (var tick = 0; tick < Ticks; tick++)
        {
            World.Tick(Trader.TickSeconds);
            AwaitDisk();
            newest.Add(File.ReadAllText(SettingsFile));
            all.UnionWith(FilesLeft());
        }
        StartFromDisk();   // starting the game writes too
        AwaitDisk();
        all.UnionWith(FilesLeft());

        var trades = all.ToDictionary(file => file, file => TradesAtNextStart(file, before));
        Assert.That(newest.Select((file, tick) => tick + 1 - trades[file]), Is.All.InRange(0, ticksOfPass));

        IEnumerable<string> FilesLeft() => Directory.GetFiles(Folder, "settings*.txt").Select(File.ReadAllText);
    }

    [Test]
    public void A_disk_that_refuses_stops_no_play_and_gets_all_of_it_later()
    {
        Continue("mid");
        World.Settings.Save();
        var gems = User.MoneyData.Ruby;
        var disk = new RefusingDisk(Folder);

        RewardUtils.AddData(new BaseItem(0, 5, ItemType.Ruby), isSaveData: true, "test");
        Assert.That(World.Settings.Save(), Is.False);
        ExpectReport("Can't write");
        disk.Dispose();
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

    static Dictionary<string, string> Possessions() =>
        Members().Where(member => member.Split('.')[0] is "i" or "mo" or "0" or "qe" or "cm").Select(member => member.Split(" = ", 2)).ToDictionary(member => member[0], member => member[1]);

    /// <summary>True if a value is the same or higher. It may have grown, because quests pay at midnight.</summary>
    static bool IsKept(string before, string now) => now == before || (double.TryParse(before, out var had) && double.TryParse(now, out var has) && has > had);

    void Pass(int days)
    {
        Host.Sleep(TimeSpan.FromDays(days));
        Career.CatchUp();
    }

    long TradesAtNextStart(string file, long[] before)
    {
        var host = new BlindHost();
        var folder = Directory.CreateDirectory(Path.Combine(Folder, "left")).FullName;
        File.WriteAllText(Path.Combine(folder, "settings.txt"), file);
        using var world = Startup.NewWorld(host, SettingsStore.Open(folder, host), seed: 1);
        Startup.StartServices(world);
        Assert.That(host.Reports.Where(it => it.How == Severity.Error || it.What.Contains("damaged")), Is.Empty);

        var trades = Trader.Counts().Zip(before, (now, then) => now - then).Distinct().ToList();
        Assert.That(trades, Has.Count.EqualTo(1), $"The sections disagree: {string.Join(", ", trades)}");
        return trades[0];
    }
}
