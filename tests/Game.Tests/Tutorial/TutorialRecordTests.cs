namespace Lampway.Tests;

public class TutorialRecordTests : ProfileTest
{
    static TutorialData Tutorial => User.TutorialData;

    [SetUp]
    public void UseFewSteps() => UseTable(LocalDataType.TUTORIAL_CONFIG, "tutorial_id,group_id\n0,0\n1,0\n2,1\n3,2\n4,2\n5,3", row => new StepTutorialData(row));

    [TestCase("", false)]
    [TestCase("{'6':{'0':[0],'1':[2,3]}}", false)]
    [TestCase("{'6':{'0':[0,1]}}", true)]
    public void The_first_tutorial_is_complete_with_all_its_steps(string text, bool isComplete)
    {
        UseTable(LocalDataType.TUTORIAL_CONFIG, "tutorial_id,group_id\n0,0\n1,0\n2,1", row => new StepTutorialData(row));
        Load(("tutorial_data", text));

        Assert.That(User.TutorialData.IsCompletFirstTutorial(), Is.EqualTo(isComplete));
    }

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

    [Test]
    public void What_was_learned_in_lessons_of_another_cut_counts_and_steps_that_are_gone_dont()
    {
        Load(("tutorial_data", "{'6':{'0':[0,1],'2':[4],'5':[2,3],'7':[46]}}"));
        User.RefreshData();
        Assert.That(User.TutorialData.TutorialComplete());
    }

    [Test]
    public void What_the_land_does_is_new_only_once()
    {
        Load(("tutorial_data", "{'8':['pinecones']}"));
        Assert.That(User.TutorialData.Meet("pinecones"), Is.False);
        Assert.That(User.TutorialData.Meet("hotground"));
        Assert.That(User.TutorialData.Meet("hotground"), Is.False);
    }

    [TestCase("", 1, true)]
    [TestCase("{'6':{'0':[0],'1':[2]}}", 12, true)]
    [TestCase("{'6':{'0':[0]}}", 0, false)]
    public void Who_has_won_map_1_is_past_the_first_lessons_whatever_this_device_has_shown_him(string text, int lastMapWon, bool isPast)
    {
        var won = Enumerable.Range(0, lastMapWon + 1).Select(map => $"{{'i':{map},'s':1}}");
        Load(("tutorial_data", text), ("info", $"{{'ma':[{string.Join(',', won)}]}}"));

        User.RefreshData();

        Assert.That(Tutorial.TutorialComplete(), Is.EqualTo(isPast));
    }

    [TestCase("{'6':{'0':[0,1]}}", 0, true, false)]
    [TestCase("{'6':{'0':[0,1]},'2':1}", 4, false, false)]
    [TestCase("", 5, true, false)]
    [TestCase("", 20, false, true)]
    public void Who_is_past_a_tutorial_is_spared_it(string text, int mapWon, bool tournament, bool secondWorld)
    {
        Load(("tutorial_data", text), ("info", $"{{'ma':[{{'i':{mapWon},'s':1}}]}}"));

        User.RefreshData();
        Tutorial.AddFullGroupGamePlayTutorial();
        User.RefreshData();

        Assert.That(Tutorial.IsCompleteTournament, Is.EqualTo(tournament));
        Assert.That(Tutorial.IsCompleteSelectWorldmap2, Is.EqualTo(secondWorld));
    }
}
