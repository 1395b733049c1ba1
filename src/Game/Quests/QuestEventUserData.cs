using Newtonsoft.Json;

namespace Lampway;

/// <summary>A list of quests that belongs to an event, and is saved with it.</summary>
public abstract class QuestEventUserData : IChildrenData
{
    [JsonProperty("00")] public readonly QuestMap QuestMap = [];

    public QuestItem? GetQuest(int id) => QuestMap.GetValueOrDefault(id);

    public bool CanReceive() => QuestMap.CanReceive();

    public virtual void ResetQuest() => QuestMap.Clear();
}

public class NewYearDailyQuestUserData : QuestEventUserData
{
    [JsonProperty("10")] long _resetSeconds;

    public void SetTimeResetQuest(long seconds) => _resetSeconds = seconds;

    public long GetTimeRemainReset() => _resetSeconds - Now;

    public bool CanResetQuest() => TimeManager.IsSyncedTimeWithServer && _resetSeconds < Now;

    public override void ResetQuest()
    {
        base.ResetQuest();
        _resetSeconds = TimeManager.GetEndTimeOfDaySeconds();
        AddStackSaveData();
    }

    /// <summary>Begins a new day if one is due, and the quests that the list lacks.</summary>
    public void CalculateQuest()
    {
        PullBack(ref _resetSeconds, TimeManager.GetEndTimeOfDaySeconds());
        if (CanResetQuest())
            ResetQuest();
        if (QuestMap.AddMissing(BaseData.Instance.configQuest.MaxNumberNewYearDailyQuest))
            QuestManager.Instance.ReadNewYearDailyQuest();
    }
}

public class NewYearAchievementQuestUserData : QuestEventUserData
{
    /// <summary>They last as long as the feast; -1 if none is scheduled.</summary>
    public long GetTimeRemainReset() => EventService.Instance.GetEventData(EventType.NewYear)?.TimeRemain ?? -1;

    public void CalculateQuest()
    {
        if (QuestMap.AddMissing(BaseData.Instance.configQuest.MaxNumberNewYearAchievementQuest))
            QuestManager.Instance.ReadNewYearAchievementQuest();
    }
}
