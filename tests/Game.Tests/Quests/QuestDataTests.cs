namespace Lampway.Tests;

public class QuestDataTests : DesignTest
{
    const string Columns = "item_id,id,count,reward,type,target,victim,loop";

    [Test]
    public void The_rows_of_a_quest_are_its_steps_and_the_first_says_what_counts()
    {
        var quest = Quests("0,0,1,0_1_Ruby,KILL,ENEMY", "1,0,10,0_5_Ruby,7,HERO,3@@5,1", "1,1,20,0_9_Topaz", "1,1,,2_1_Power")[1];

        Assert.That(quest.Id, Is.EqualTo(1));
        Assert.That((quest.QuestType, quest.TargetType), Is.EqualTo((QUEST_TYPE.CAST, TARGET_TYPE.HERO)));
        Assert.That(quest.IsLoop);
        Assert.That(quest.Victims, Is.EqualTo([3, 5]));
        Assert.That(quest.Counts, Is.EqualTo([10, 20]));
        Assert.That(quest.GetRawRewards()!.Select(GiftTests.Written), Is.EqualTo(["0_5_Ruby", "0_9_Topaz 2_1_Power"]));
    }

    [Test]
    public void Rewards_that_do_not_line_up_with_the_counts_are_not_handed_out()
    {
        Assert.That(Quests("0,2,10,0_5_Ruby,KILL,ENEMY")[0].GetRawRewards(), Is.Null);
        ExpectReport("[Quest] Get Reward null");
    }

    [TestCase("0,0,1,0_5_Ruby,kill,ENEMY", "type")]
    [TestCase("0,0,1,0_5_Ruby@,KILL,ENEMY", "reward")]
    [TestCase("0,-1,1,0_5_Ruby,KILL,ENEMY", "id")]
    [TestCase("0,0,1,0_5_Ruby,KILL,ENEMY,ogre", "victim")]
    public void A_wrong_cell_is_named(string row, string column) =>
        Assert.That(() => Quests(row), Throws.TypeOf<ContentException>().With.Message.StartsWith($"design/test.csv(2): {column}: "));

    [Test]
    public void Each_list_is_counted_so_that_its_highest_id_has_a_place_in_the_profile()
    {
        static TextFile List(params int[] ids) => File([Columns, .. ids.Select(id => $"{id},0,1,0_1_Ruby,KILL,ENEMY")]);

        new QuestDataLoader
        {
            quest = List(0, 1),
            achievement = List(0),
            daily_quests = List(0, 4),
            weekly_quests = List(0, 1, 2),
            new_year_daily_quests = List(),
            new_year_achievement_quests = List(0),
        }.LoadData();

        var counts = Data.configQuest;
        Assert.That(counts.MaxNumberQuest, Is.EqualTo(2));
        Assert.That(counts.MaxNumberDailyQuest, Is.EqualTo(5));
        Assert.That(counts.MaxNumberWeeklyQuest, Is.EqualTo(3));
        Assert.That(counts.MaxNumberNewYearDailyQuest, Is.Zero);
        Assert.That(counts.MaxNumberNewYearAchievementQuest, Is.EqualTo(1));
    }

    static List<QuestItemData> Quests(params string[] rows) => CSVReader.ReadItemLocalData(File([Columns, .. rows]), row => new QuestItemData(row));
}
