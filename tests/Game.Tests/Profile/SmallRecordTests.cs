namespace Lampway.Tests;

public class SmallRecordTests : ProfileTest
{
    static TutorialData Tutorial => User.TutorialData;

    [SetUp]
    public void UseFewSteps() => UseTable(LocalDataType.TUTORIAL_CONFIG, "tutorial_id,group_id\n0,0\n1,0\n2,1\n3,2\n4,2\n5,3", row => new StepTutorialData(row));

    [Test]
    public void A_tutorial_is_completed_step_by_step_or_at_once_and_the_first_three_open_the_game()
    {
        Array.ForEach([0, 0, 2, 4, 99], Tutorial.AddCompletedGroupId);
        Assert.That(Enumerable.Range(0, 100).Where(Tutorial.CheckStepComplete), Is.EqualTo([0, 2, 4]));
        Assert.That(Complete(), Is.EqualTo([1]));

        Tutorial.AddCompletedGroupId(1);
        Tutorial.AddFullGroupTutorialFollowId(4);
        Assert.That(Tutorial.TutorialComplete(), Is.False);

        Tutorial.AddFullGroupTutorialFollowId(2);
        Assert.That(Complete(), Is.EqualTo([0, 1, 2]));
        Assert.That(Tutorial.TutorialComplete());

        static IEnumerable<int> Complete() => Enumerable.Range(0, 5).Where(Tutorial.CheckCompleteGroupTutorial);
    }

    [TestCase("{'6':{'0':[0,1]}}", 0, true, false)]
    [TestCase("{'6':{'0':[0,1]},'2':1}", 4, false, false)]
    [TestCase("{}", 5, true, false)]
    [TestCase("{}", 20, false, true)]
    public void Who_is_past_a_tutorial_is_spared_it(string text, int mapWon, bool tournament, bool secondWorld)
    {
        Load(("tutorial_data", text), ("info", $"{{'ma':[{{'i':{mapWon},'s':1}}]}}"));

        User.RefreshData();
        Tutorial.AddFullGroupGamePlayTutorial();
        User.RefreshData();

        Assert.That((Tutorial.IsCompleteTournament, Tutorial.IsCompleteSelectWorldmap2), Is.EqualTo((tournament, secondWorld)));
    }

    [TestCase("{}", 10, true)]
    [TestCase("{}", 9, false)]
    [TestCase("{'3':0,'5':1}", 20, true)]
    [TestCase("{'3':0,'5':1}", 19, false)]
    [TestCase("{'5':2}", 999, false, Description = "the top level")]
    public void The_tournament_buff_can_be_raised_for_the_price_of_its_next_level(string buffs, int crystals, bool canRaise)
    {
        UseTable(LocalDataType.TOURNAMENT_UPGRADE_STAT_COST, "quantity,type\n0,Topaz\n10,Topaz\n20,Topaz", row => new BaseItemData(row));
        Load(("tournament_user_data", $"{{'01':{buffs}}}"), ("money", $"{{'0':{crystals}}}"));

        Assert.That(User.TournamentUserData.CanUpgradeLevelBuff(), Is.EqualTo(canRaise));
    }

    [Test]
    public void A_day_of_play_counts_once_and_the_first_start_is_remembered()
    {
        var (analytics, start) = (User.AnalyticData, TimeManager.NowInSeconds);
        Load(("analytics_data", "{'21':0}"));
        analytics.CheckAndSetDailyDay();
        analytics.CheckAndSetDailyDay();

        Host.Sleep(TimeSpan.FromDays(3));
        analytics.CheckAndSetDailyDay();
        User.LoadData();

        Assert.That((analytics.NumberDayPlay, analytics.StartGameTime), Is.EqualTo((2, start)));
    }
}
