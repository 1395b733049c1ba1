using Newtonsoft.Json;

namespace Lampway;

/// <summary>A list of quests that begins anew at the end of each period, however many were missed.</summary>
public abstract class QuestUserData(string key) : IData(key)
{
    [JsonProperty("00")] public readonly QuestMap QuestMap = [];

    [JsonProperty("10")] long _resetSeconds;

    /// <summary>The last second of the present one.</summary>
    protected abstract long EndOfPeriod { get; }

    protected abstract int NumberOfQuests { get; }

    public QuestItem? GetQuest(int id) => QuestMap.GetValueOrDefault(id);

    public bool CanReceive() => QuestMap.CanReceive();

    public void SetTimeResetQuest(long seconds) => _resetSeconds = seconds;

    /// <summary>Negative once the time has passed.</summary>
    public long GetTimeRemainReset() => _resetSeconds - Now;

    public bool CanResetQuest() => TimeManager.IsSyncedTimeWithServer && _resetSeconds < Now;

    public void ResetQuest()
    {
        _resetSeconds = EndOfPeriod;
        QuestMap.Clear();
        AddStackSaveData();
    }

    /// <summary>Begins a new period if one is due, and the quests that the list lacks.</summary>
    public void CalculateQuest()
    {
        PullBack(ref _resetSeconds, EndOfPeriod);
        if (CanResetQuest())
            ResetQuest();
        if (QuestMap.AddMissing(NumberOfQuests))
            ReadQuests();
    }

    protected abstract void ReadQuests();
}

public class DailyQuestUserData() : QuestUserData(PlayerPrefsConstants.QUEST_DAILY)
{
    protected override long EndOfPeriod => TimeManager.GetEndTimeOfDaySeconds();
    protected override int NumberOfQuests => BaseData.Instance.configQuest.MaxNumberDailyQuest;

    protected override void ReadQuests() => QuestManager.Instance.ReadDailyQuestNormal();
}

public class WeeklyQuestUserData() : QuestUserData(PlayerPrefsConstants.QUEST_WEEKLY)
{
    protected override long EndOfPeriod => TimeManager.GetEndTimeOfWeekSeconds() - 1;
    protected override int NumberOfQuests => BaseData.Instance.configQuest.MaxNumberWeeklyQuest;

    protected override void ReadQuests() => QuestManager.Instance.ReadWeeklyQuestNormal();
}
