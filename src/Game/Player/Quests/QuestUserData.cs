using Newtonsoft.Json;

namespace Lampway;

/// <summary>The record that stores the player's progress in one list of quests.</summary>
public interface IQuestRecord
{
    QuestMap QuestMap { get; }

    /// <summary>Seconds until the quests are renewed or, if they last for a whole feast, end. Negative if that is due, or never happens.</summary>
    long GetTimeRemainReset() => -1;

    /// <summary>True once after the period of the quests has ended, however many periods were missed. All quests then begin again.</summary>
    bool BeginsPeriod() => false;

    void AddStackSaveData();
}

/// <summary>The player's progress in the quests of a day or a week.</summary>
public abstract class QuestUserData(string key) : IData(key), IQuestRecord
{
    [JsonProperty("00")] public QuestMap QuestMap { get; private set; } = [];

    [JsonProperty("10")] long _resetSeconds;

    /// <summary>When the current day or week ends, in seconds since 1970.</summary>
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
