namespace Lampway;

// The achievements on the player's platform, which stores the progress for the signed-in player or the device. They have no rewards.
public partial class QuestManager
{
    readonly Dictionary<int, BaseQuest> _achievements = [];

    static IAchievements Achievements => SocialManager.Instance.Achievements;

    /// <summary>The player's progress on an achievement that they lack; 0 if they have it.</summary>
    public int GetAchievementCount(int id) => _achievements.GetValueOrDefault(id)?.currentCount ?? 0;

    /// <summary>Goes on counting for the achievements not yet earned, and grants those that the profile shows to be done.</summary>
    public void ReadAchievementData()
    {
        if (LockScene.Instance is { IsTest: true } or { OpenAchievements: false })
            return;

        Log.Info("[Achievement] Read achievement data");
        foreach (var design in BaseData.Instance.RowsOf<QuestItemData>(LocalDataType.QuestAchievement))
        {
            if (!Achievements.IsUnlocked(design.Description) && !_achievements.ContainsKey(design.Id))
                Begin(new BaseQuest(design, new QuestItem(design.Id)) { IsQuestAchievement = true });
        }
        foreach (var quest in _achievements.Values.ToList())
            quest.Recount();
    }

    void Begin(BaseQuest quest)
    {
        quest.OnFinish += CompleteAchievement;
        quest.OnIncrement += static it => Achievements.IncrementAchievement(it.description, it.currentCount);
        _achievements.Add(quest.id, quest);
        _events.Add(quest);
        quest.currentCount = Achievements.GetStep(quest.description);
    }

    void CompleteAchievement(BaseQuest quest)
    {
        End(quest);
        Achievements.UnlockAchievement(quest.description);
        EventManager.Achieve(quest.description);
    }

    void End(BaseQuest quest)
    {
        _achievements.Remove(quest.id);
        _events.Remove(quest);
    }

    /// <summary>Called when the player has signed in or out, or another profile was loaded: counts on from what the platform has stored.</summary>
    void BeginAchievementsAnew()
    {
        foreach (var quest in _achievements.Values.ToList())
            End(quest);
        ReadAchievementData();
    }
}
