using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's progress in a list of quests that belongs to a feast. Saved with the feast's record.</summary>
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

/// <summary>The player's progress in the quests that last as long as the New Year feast.</summary>
public class NewYearAchievementQuestUserData : QuestEventUserData
{
    /// <summary>Seconds until the feast ends; negative if it is over or not scheduled.</summary>
    public override long GetTimeRemainReset() => EventService.Instance.GetEventData(EventType.NewYear)?.TimeRemain ?? -1;
}
