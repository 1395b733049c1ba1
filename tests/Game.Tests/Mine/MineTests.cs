namespace Lampway.Tests;

public class MineTests : CalendarTest
{
    static MineData Mine => User.CrystalMine;
    static CrystalMineData SecondLevel => BaseData.Instance.GetLocalData<CrystalMineData>(LocalDataType.CrystalMine, 1)!;

    [SetUp]
    public void UseTwoLevels() =>
        UseTable(LocalDataType.CrystalMine, "level,storage,production_rate,gem_cost,time\n1,100,360,0,0\n2,5000,720,10,10800", row => new CrystalMineData(row));

    [TestCase(1, 0, 25, 2, 975)]
    [TestCase(1, 0, 2 * Hour, 100, 0)]
    [TestCase(1, 40, -Hour, 40, 600, Description = "the clock was set back")]
    [TestCase(-3, 40, 100, 50, 500)]
    [TestCase(9, 0, Hour, 720, 21400)]
    public void The_store_fills_by_the_hour_up_to_its_brim(int level, int stored, int seconds, int crystals, long secondsToFull)
    {
        Load(("crystal_mine", $"{{'l':{level},'s':{stored},'c':{Now - seconds}}}"));
        Assert.That(Mine.GetCrystalToCollect(), Is.EqualTo(crystals));
        Assert.That(Mine.GetSecondsToFullMineStorage(), Is.EqualTo(secondsToFull));
        Assert.That(Mine.IsMineStorageFull(), Is.EqualTo(secondsToFull == 0));

        Mine.CollectCrystal();
        Reload();
        Assert.That(Mine.GetCrystalToCollect(), Is.Zero);
    }

    [TestCase(3, 102)]
    [TestCase(4, 102, Description = "nobody has looked since: the old level is still there, and full")]
    public void An_upgrade_ends_by_the_servers_clock_and_keeps_what_the_old_level_made(int hours, int crystals)
    {
        Assert.That(Mine.Upgrade(SecondLevel));
        Assert.That(Mine.Upgrade(SecondLevel), Is.False);
        Sleep(hours * Hour);
        Reload();
        Assert.That(Mine.IsUpgrading(), Is.False);
        Assert.That(Mine.CheckUpgradeDone(), Is.False);
        Assert.That(Mine.level, Is.EqualTo(1));

        SyncClock();
        Reload();
        Sleep(10);
        Reload();

        Assert.That(Mine.level, Is.EqualTo(2));
        Assert.That(Mine.GetCrystalToCollect(), Is.EqualTo(crystals));
        Assert.That(Mine.CheckUpgradeDone(), Is.False);
    }

    [TestCase(1, new[] { 2 })]
    [TestCase(2, new int[0], Description = "the last level")]
    public void A_video_takes_two_hours_off_the_building(int level, int[] announced)
    {
        SyncClock();
        Mine.SetLevel(level);
        List<object?> levels = [];
        EventDispatcher.Instance.RegisterListener(EventID.UpgradeCrystalMine, (_, reached) => levels.Add(reached));
        Mine.Upgrade(SecondLevel);
        Reload();

        Mine.DecreaseUpgradeTime();
        Reload();
        Assert.That(Mine.GetRemainingUpgradeTime(), Is.EqualTo(Hour));
        Mine.DecreaseUpgradeTime();

        Assert.That((Mine.level, Mine.finishUpgrade), Is.EqualTo((2, 0)));
        Assert.That(levels, Is.EqualTo(announced));
    }

    [TestCase(0, -1, 1, 7)]
    [TestCase(99, 0, 2, 0)]
    public void A_grant_stays_within_the_table(int level, int crystals, int expectedLevel, int expectedCrystals)
    {
        Load(("crystal_mine", "{'l':1,'s':7}"));
        Mine.SetLevel(level);
        Reload();
        Mine.SetStorage(crystals);
        Reload();

        Assert.That((Mine.level, Mine.currentStorage), Is.EqualTo((expectedLevel, expectedCrystals)));
    }
}
