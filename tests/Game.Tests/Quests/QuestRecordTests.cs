namespace Lampway.Tests;

public class QuestRecordTests : CalendarTest
{
    const int ToMidnight = 12 * Hour, ToMonday = 3 * Day + ToMidnight;

    [TestCase(QuestType.Daily, ToMidnight - 1, true)]
    [TestCase(QuestType.Daily, ToMidnight, false)]
    [TestCase(QuestType.Daily, 9 * Day, false)]
    [TestCase(QuestType.Weekly, ToMonday - 1, true)]
    [TestCase(QuestType.Weekly, ToMonday, false)]
    [TestCase(QuestType.NewYearDailyQuest, ToMidnight - 1, true)]
    [TestCase(QuestType.NewYearDailyQuest, ToMidnight, false)]
    [TestCase(QuestType.NewYearAchievementQuest, 9 * Day, true)]
    public void A_list_keeps_its_progress_until_its_period_ends(QuestType type, int seconds, bool isKept)
    {
        SyncClock();
        ListOf(type).CalculateQuest();
        ListOf(type).Record.QuestMap[0].SetReceived(1);
        ListOf(type).Record.AddStackSaveData();
        Reload();

        Sleep(seconds);
        ListOf(type).CalculateQuest();
        Reload();

        var quests = ListOf(type).Record.QuestMap;
        Assert.That(quests[0].IsReceived, Is.EqualTo(isKept));
        Assert.That(quests.Keys, Is.EquivalentTo(ListOf(type).Kind.Table().Select(quest => quest.Id)));
    }

    [Test]
    public void Without_the_servers_time_a_list_is_filled_but_never_begun_anew([Values(QuestType.Daily, QuestType.Weekly, QuestType.NewYearDailyQuest)] QuestType type)
    {
        ListOf(type).CalculateQuest();
        ListOf(type).Quests[0].currentCount++;

        Sleep(9 * Day);
        ListOf(type).CalculateQuest();

        Assert.That(ListOf(type).Quests[0].currentCount, Is.EqualTo(1));

        SyncClock();
        ListOf(type).CalculateQuest();
        Assert.That(ListOf(type).Quests[0].currentCount, Is.Zero);
    }

    [Test]
    public void The_achievements_follow_their_table_and_keep_their_progress()
    {
        Load(("quest", "{'li':{'0':{'i':0,'t':8,'c':2,'l':3,'r':1,'00':1},'999':{'i':999,'t':8,'00':1}}}"));

        var first = User.QuestData.QuestMap[0];
        Assert.That(first.Count, Is.EqualTo(2));
        Assert.That(first.Level, Is.EqualTo(3));
        Assert.That(first.IsReceived);
        Assert.That(first.IsComplete);
        Assert.That(User.QuestData.List.Keys, Is.EquivalentTo(Enumerable.Range(0, BaseData.Instance.GetNumberQuest())));
    }

    [Test]
    public void Whoever_had_claimed_the_last_step_goes_on_when_the_table_has_another()
    {
        Load(("quest", "{'li':{'0':{'i':0,'t':8,'c':2,'l':0,'r':1,'00':1}}}"));
        QuestManager.Instance.ReadQuestData();

        Assert.That((User.QuestData.QuestMap[0].Level, User.QuestData.QuestMap[0].IsReceived), Is.EqualTo((1, false)));
    }

    [TestCase(QuestType.Achievement, LocalDataType.QuestNormal, 1, false)]
    [TestCase(QuestType.Daily, LocalDataType.QUEST_DAILY, 0, false)]
    [TestCase(QuestType.Daily, LocalDataType.QUEST_DAILY, 0, true)]
    public void A_claimed_achievement_is_at_its_next_step_at_once_and_other_quests_with_the_next_deed_or_when_their_list_is_read_anew(
        QuestType type, LocalDataType table, int step, bool byDeed)
    {
        TextFile steps = new("test.csv", "item_id,id,count,reward,type,target\n0,0,1,0_1_Ruby,CAST,HERO\n0,1,2,0_1_Ruby");
        BaseData.Instance.SetLocalData(CSVReader.ReadItemLocalData(steps, row => new QuestItemData(row)), table);
        ListOf(type).CalculateQuest();
        ListOf(type).Read();
        var quest = ListOf(type).Quests[0];
        quest.currentCount++;
        ListOf(type).Claim(quest);
        Assert.That((quest.data.Level, quest.data.IsReceived), Is.EqualTo((step, step == 0)));

        if (byDeed)
            quest.Hear(QuestEvent.HeroCasts, number: 0);
        else
            ListOf(type).Read();
        Assert.That((quest.data.Level, quest.data.IsReceived), Is.EqualTo((1, false)));
        Assert.That(quest.data.Count, Is.Zero);
    }

    [TestCase("KILL,ENEMY", 0, true, true)]
    [TestCase("KILL,ENEMY", 1, false, false)]
    [TestCase("COMPLETE,MAP", 0, false, true)]
    [TestCase("COMPLETE,MAP_NIGHTMARE", 0, false, true)]
    [TestCase("COMPLETE,MAP_CHALLENGE", 0, false, true)]
    [TestCase("PLAY_VICTORY,MAP_CHALLENGE", 0, true, true)]
    public void An_unclaimed_quest_lights_the_badge_unless_it_is_an_achievement_for_a_map(string kind, int received, bool amongAchievements, bool amongDaily)
    {
        TextFile table = new("test.csv", $"item_id,id,count,reward,type,target,victim\n0,0,1,0_1_Ruby,{kind},1");
        foreach (var list in new[] { LocalDataType.QuestNormal, LocalDataType.QUEST_DAILY })
            BaseData.Instance.SetLocalData(CSVReader.ReadItemLocalData(table, row => new QuestItemData(row)), list);
        var progress = $"{{'0':{{'i':0,'t':8,'r':{received},'00':1}}}}";
        Load(("quest", $"{{'li':{progress}}}"), ("quest_daily", $"{{'00':{progress}}}"));
        QuestManager.Instance.ReadQuestData();

        Assert.That(ListOf(QuestType.Achievement).CanReceive, Is.EqualTo(amongAchievements));
        Assert.That(ListOf(QuestType.Daily).CanReceive, Is.EqualTo(amongDaily));
    }

    static QuestList ListOf(QuestType type) => QuestManager.Instance.GetQuest(type);
}
