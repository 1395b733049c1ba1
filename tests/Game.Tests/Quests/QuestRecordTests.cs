namespace Lampway.Tests;

public class QuestRecordTests : CalendarTest
{
    const int ToMidnight = 12 * Hour, ToMonday = 3 * Day + ToMidnight;

    [TestCase("daily", ToMidnight - 1, true)]
    [TestCase("daily", ToMidnight, false)]
    [TestCase("daily", 9 * Day, false)]
    [TestCase("weekly", ToMonday - 1, true)]
    [TestCase("weekly", ToMonday, false)]
    [TestCase("feast daily", ToMidnight - 1, true)]
    [TestCase("feast daily", ToMidnight, false)]
    [TestCase("feast achievements", 9 * Day, true)]
    public void A_list_keeps_its_progress_until_its_period_ends(string name, int seconds, bool isKept)
    {
        var (calculate, quests, record, count) = ListOf(name);
        SyncClock();
        calculate();
        quests()[1].SetComplete(1);
        record.AddStackSaveData();
        Reload();

        Sleep(seconds);
        calculate();
        Reload();

        Assert.That(quests().CanReceive(), Is.EqualTo(isKept));
        Assert.That(quests().Values.Select(quest => (quest.Id, quest.Type)), Is.EquivalentTo(Enumerable.Range(0, count).Select(id => (id, 8))));
    }

    [Test]
    public void Without_the_servers_time_a_list_is_filled_but_never_begun_anew([Values("daily", "weekly", "feast daily")] string name)
    {
        var (calculate, quests, _, _) = ListOf(name);
        calculate();
        quests()[1].Count = 2;

        Sleep(9 * Day);
        calculate();

        Assert.That((quests()[1].Count, quests()[1].BaseQuestLocalData?.id), Is.EqualTo((2, 1)));
    }

    [Test]
    public void The_achievements_follow_their_table_and_keep_their_progress()
    {
        Load(("quest", "{'li':{'0':{'i':0,'t':8,'c':2,'l':3,'r':1,'00':1},'999':{'i':999,'t':8,'00':1}}}"));

        var first = User.QuestData.GetQuest(0)!;
        Assert.That((first.Count, first.Level, first.IsReceived, first.IsComplete), Is.EqualTo((2, 3, true, true)));
        Assert.That(User.QuestData.List.Keys, Is.EquivalentTo(Enumerable.Range(0, BaseData.Instance.GetNumberQuest())));
    }

    [TestCase("COMPLETE,STARS", 0, true)]
    [TestCase("COMPLETE,STARS", 1, false)]
    [TestCase("COMPLETE,MAP", 0, false)]
    [TestCase("COMPLETE,MAP_NIGHTMARE", 0, false)]
    [TestCase("COMPLETE,MAP_CHALLENGE", 0, false)]
    [TestCase("PLAY,MAP_CHALLENGE", 0, true)]
    public void An_unclaimed_achievement_lights_the_badge_unless_it_is_for_a_map(string kind, int received, bool hasBadge)
    {
        UseTable(LocalDataType.QuestNormal, $"id,type,target\n0,{kind}", row => new QuestItemData(row));
        Load(("quest", $"{{'li':{{'0':{{'i':0,'t':8,'r':{received},'00':1}}}}}}"));
        QuestManager.Instance.ReadQuestData();

        Assert.That(User.QuestData.CanReceive(), Is.EqualTo(hasBadge));
    }

    static (Action Calculate, Func<QuestMap> Quests, IChildrenData Record, int Count) ListOf(string name)
    {
        var (daily, weekly, feast, counts) = (User.DailyQuestUserData, User.WeeklyQuestUserData, User.EventData.NewYearEventData, BaseData.Instance.configQuest);
        return name switch
        {
            "daily" => (daily.CalculateQuest, () => daily.QuestMap, daily, counts.MaxNumberDailyQuest),
            "weekly" => (weekly.CalculateQuest, () => weekly.QuestMap, weekly, counts.MaxNumberWeeklyQuest),
            "feast daily" => (feast.DailyQuestData.CalculateQuest, () => feast.DailyQuestData.QuestMap, feast.DailyQuestData, counts.MaxNumberNewYearDailyQuest),
            _ => (feast.AchievementQuestData.CalculateQuest, () => feast.AchievementQuestData.QuestMap, feast.AchievementQuestData, counts.MaxNumberNewYearAchievementQuest),
        };
    }
}
