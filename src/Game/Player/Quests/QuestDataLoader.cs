namespace Lampway;

/// <summary>Reads all quests except the growth plan's. Also notes how many entries the profile needs for each list.</summary>
public sealed class QuestDataLoader : DataLoader
{
    public TextFile quest = null!;         // the achievements on the quest screen
    public TextFile achievement = null!;   // the achievements of the player's platform account
    public TextFile daily_quests = null!, weekly_quests = null!;
    public TextFile new_year_daily_quests = null!, new_year_achievement_quests = null!;

    public override void LoadData()
    {
        var counts = Data.configQuest;
        Load(LocalDataType.QuestNormal, quest);
        counts.MaxNumberQuest = Data.GetNumberQuest();
        Load(LocalDataType.QuestAchievement, achievement);
        counts.MaxNumberDailyQuest = CountIds(Load(LocalDataType.QUEST_DAILY, daily_quests));
        counts.MaxNumberWeeklyQuest = CountIds(Load(LocalDataType.QUEST_WEEKLY, weekly_quests));
        counts.MaxNumberNewYearDailyQuest = CountIds(Load(LocalDataType.NewYearQuestDaily, new_year_daily_quests));
        counts.MaxNumberNewYearAchievementQuest = CountIds(Load(LocalDataType.NewYearAchievementQuest, new_year_achievement_quests));
    }

    /// <summary>The highest id plus one.</summary>
    public static int CountIds(List<QuestItemData> quests) => quests.Count == 0 ? 0 : quests.Max(quest => quest.Id) + 1;

    static List<QuestItemData> Load(LocalDataType type, TextFile table) =>
        Register(type, CSVReader.ReadItemLocalData(table, row => new QuestItemData(row)));
}
