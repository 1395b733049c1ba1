/*
 * Joins the quest rows of the game's tables to the progress entries of the profile, matched by id.
 * A restore of the profile runs ReadQuestData, which goes through the lists one after another. The
 * daily and weekly lists also call their own method here when CalculateQuest has added missing
 * entries, so that these get their quest too.
 */
namespace Lampway;

/// <summary>Binds each list of quests to the progress that the profile keeps for it.</summary>
public partial class QuestManager : Singleton<QuestManager>
{
    public QuestManager()
    {
        // Handlers run in the order in which they are added, so on a restore the achievements
        // begin anew before ReadQuestData binds.
        EventManager.OnRestoreData += BeginAchievementsAnew;
        EventManager.OnRestoreData += ReadQuestData;
        Achievements.PlayerChanged += BeginAchievementsAnew;
    }

    /// <summary>Those of the growth plan.</summary>
    public static IReadOnlyList<QuestItemData> GrowthQuests =>
        BaseData.Instance.RowsOf<PlanItemData>(LocalDataType.ShopSubcription).OfType<GrowthItemData>().FirstOrDefault()?.QuestData ?? [];

    static BaseUser User => BaseUser.Instance;

    /// <summary>After every load of the profile.</summary>
    public void ReadQuestData()
    {
        ReadDailyQuestNormal();
        ReadWeeklyQuestNormal();
        ReadAchievementQuestNormal();
        ReadGrowthQuest();
        ReadNewYearDailyQuest();
        ReadNewYearAchievementQuest();
        ReadAchievementData();
    }

    public void ReadDailyQuestNormal() => Bind(LocalDataType.QUEST_DAILY, User.DailyQuestUserData.QuestMap);
    public void ReadWeeklyQuestNormal() => Bind(LocalDataType.QUEST_WEEKLY, User.WeeklyQuestUserData.QuestMap);
    public void ReadAchievementQuestNormal() => Bind(LocalDataType.QuestNormal, User.QuestData.List);
    public void ReadNewYearDailyQuest() => Bind(LocalDataType.NewYearQuestDaily, User.EventData.NewYearEventData.DailyQuestData.QuestMap);
    public void ReadNewYearAchievementQuest() => Bind(LocalDataType.NewYearAchievementQuest, User.EventData.NewYearEventData.AchievementQuestData.QuestMap);

    public void ReadGrowthQuest() => Bind(GrowthQuests, User.ShopData.GrowthData.QuestMap);

    static void Bind(LocalDataType table, QuestMap progress) => Bind(BaseData.Instance.RowsOf<QuestItemData>(table), progress);

    /// <summary>
    /// Goes by the quests, not by the progress: a quest without an entry is skipped, and an entry
    /// without a quest stays as it was.
    /// </summary>
    static void Bind(IEnumerable<QuestItemData> quests, QuestMap progress)
    {
        foreach (var quest in quests)
            progress.GetValueOrDefault(quest.Id)?.SetBaseQuestLocalData(new BaseQuest(quest));
    }
}
