using Newtonsoft.Json;

namespace Lampway;

/// <summary>A list of quests that belongs to an event and is saved with it.</summary>
public abstract class QuestEventUserData : IChildrenData, IQuestRecord
{
    [JsonProperty("00")] public QuestMap QuestMap { get; private set; } = [];

    public abstract long GetTimeRemainReset();

    public virtual bool BeginsPeriod() => false;
}

public class NewYearDailyQuestUserData : QuestEventUserData
{
    [JsonProperty("10")] long _resetSeconds;

    public override long GetTimeRemainReset() => _resetSeconds - Now;

    public override bool BeginsPeriod() => BeginsPeriod(ref _resetSeconds, TimeManager.GetEndTimeOfDaySeconds());
}

/// <summary>Quests that last as long as the feast.</summary>
public class NewYearAchievementQuestUserData : QuestEventUserData
{
    /// <summary>Seconds until the feast ends; -1 if none is scheduled.</summary>
    public override long GetTimeRemainReset() => EventService.Instance.GetEventData(EventType.NewYear)?.TimeRemain ?? -1;
}
