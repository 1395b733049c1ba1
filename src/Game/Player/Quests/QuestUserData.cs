using Newtonsoft.Json;

namespace Lampway;

/// <summary>A record that keeps how far the player is in one list of quests.</summary>
public interface IQuestRecord
{
    QuestMap QuestMap { get; }

    /// <summary>Negative once the time has passed, and if it never does.</summary>
    long GetTimeRemainReset() => -1;

    /// <summary>True once whenever its period has ended, however many were missed: then all its quests begin anew.</summary>
    bool BeginsPeriod() => false;

    void AddStackSaveData();
}

/// <summary>The quests of a day, or of a week.</summary>
public abstract class QuestUserData(string key) : IData(key), IQuestRecord
{
    [JsonProperty("00")] public QuestMap QuestMap { get; private set; } = [];

    [JsonProperty("10")] long _resetSeconds;

    /// <summary>The last second of the present one.</summary>
    protected abstract long EndOfPeriod { get; }

    public long GetTimeRemainReset() => _resetSeconds - Now;

    public bool BeginsPeriod() => BeginsPeriod(ref _resetSeconds, EndOfPeriod);
}

public class DailyQuestUserData() : QuestUserData(PlayerPrefsConstants.QUEST_DAILY)
{
    protected override long EndOfPeriod => TimeManager.GetEndTimeOfDaySeconds();
}

public class WeeklyQuestUserData() : QuestUserData(PlayerPrefsConstants.QUEST_WEEKLY)
{
    protected override long EndOfPeriod => TimeManager.GetEndTimeOfWeekSeconds() - 1;
}
