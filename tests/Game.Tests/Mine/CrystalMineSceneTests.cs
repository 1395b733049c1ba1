namespace Lampway.Tests;

public class CrystalMineSceneTests : CalendarTest
{
    const int Dug = 70;

    static MineData Mine => User.CrystalMine;
    static double Crystals => User.MoneyData.Topaz;
    static double Gems => User.MoneyData.Ruby;

    [SetUp]
    public void OpenMine()
    {
        UseTable(LocalDataType.CrystalMine, "level,storage,production_rate,gem_cost,time\n1,100,1,0,0\n2,5000,720,10,7200", row => new CrystalMineData(row));
        WinMaps(7);   // enough to open the shop
        SyncClock();
        Mine.CollectCrystal();
        Mine.SetStorage(Dug);
        User.MoneyData.Topaz = 0;
        User.MoneyData.Ruby = 15;
        SceneManager.Instance.PopUp(SceneNameConstants.CRYSTAL_MINE);
        Player.Step(1);
    }

    [Test]
    public void Two_quick_presses_collect_once_and_closing_at_once_loses_nothing()
    {
        var collect = Player.Find<Button>("collectButton");
        collect.Click();
        collect.Click();
        Player.Find<Button>($"{SceneNameConstants.CRYSTAL_MINE}/close").Click();
        Reload();

        Assert.That((Crystals, Mine.GetCrystalToCollect()), Is.EqualTo((Dug, 0)));
        Player.Step(3);
        Assert.That(SceneManager.Instance.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.REWARD_GIFT_POPUP));

        Do(SceneManager.Instance.CloseAllPopUp);
        Mine.SetStorage(Dug);
        Do(() => SceneManager.Instance.PopUp(SceneNameConstants.CRYSTAL_MINE));
        Press("collectButton");
        Assert.That(Crystals, Is.EqualTo(2 * Dug), "The next crystals should be added, too");
    }

    [TestCase(true, 2 * Dug, 0)]
    [TestCase(false, 0, Dug)]
    public void Only_a_video_that_is_watched_doubles_the_crystals(bool isWatched, int crystals, int left)
    {
        Player.Screen.Tap("collectDoubleButton");
        if (isWatched)
            Videos.Watch(Player);
        else
            Videos.CloseEarly(Player);

        Assert.That((Crystals, Mine.GetCrystalToCollect()), Is.EqualTo((crystals, left)));
    }

    [TestCase(15, 5, true)]
    [TestCase(9, 9, false, Description = "the gems went elsewhere while the question was open")]
    public void The_next_level_is_paid_for_before_it_is_begun(int gems, int left, bool begins)
    {
        Player.Screen.Tap("upgradeButton");
        Player.Step(1);
        User.MoneyData.Ruby = gems;
        Player.Screen.Tap("yes");
        Player.Step(1);
        if (!begins)
            Press("no");   // declines the offer of more gems

        Assert.That(Gems, Is.EqualTo(left));
        Assert.That(Mine.IsUpgrading(), Is.EqualTo(begins));
        Assert.That(Player.Sees("collectButton"), Is.EqualTo(!begins));
    }

    [Test]
    public void A_video_can_finish_the_work_on_the_spot()
    {
        Mine.Upgrade(Mine.NextLevel!);
        Player.Step(1.5f);
        Assert.That(Player.Find<CrystalMineScene>().sooner.text, Is.EqualTo("Finish now"));
        Player.Screen.Tap("decreaseTimeButton");
        Player.Step(1);
        Player.Screen.Tap("yes");
        Videos.Watch(Player);

        Assert.That((Mine.level, Mine.GetCrystalToCollect()), Is.EqualTo((2, Dug)).Or.EqualTo((2, Dug + 1)));
        Assert.That(Player.Sees("collectButton"));
        Assert.That(Player.Sees("upgradeButton"), Is.False, "At the highest level, no upgrade should be offered");
    }
}
