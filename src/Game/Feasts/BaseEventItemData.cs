using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's side of an event that the server schedules. It begins anew with each season.</summary>
public abstract class BaseEventItemData : IChildrenData
{
    const int DaysKeptAfterEnd = 7, FirstSeason = 2025;   // a clock from before the game came out is wrong
    const long YearSeconds = 365L * TimeManager.TIME_SECONDS_OF_DAY;

    [JsonProperty("3")] public readonly QuestMap Quest = [];

    [JsonProperty("6")] int _seasonId;

    // As the schedule last had them
    [JsonProperty("0")] public long TimeStart { get; set; }
    [JsonProperty("1")] public long TimeEnd { get; set; }
    [JsonProperty("2")] public bool IsOpenEvent { get; set; }
    [JsonProperty("5")] public EventType EventType { get; set; }

    /// <summary>Its screen has been shown in this run.</summary>
    public bool FirstOpened { get; set; }

    public long TimeRemain => EventType == EventType.NONE ? 0 : TimeEnd - Now;

    /// <summary>Follows the schedule. A new season wipes what the player had once it has begun, and so does an end that lies a week back.</summary>
    public void SetData(EventOnlineData? data)
    {
        if (data == null || IsStillToCome(data))
        {
            IsOpenEvent = false;
        }
        else if (data.seasionId != _seasonId)
        {
            Log.Info($"[Event] reset event type: {(int)data.eventType}");
            ResetEvent(data);
        }
        else if (IsLongOver(data))
        {
            ResetEvent(data);
        }
        else
        {
            Follow(data);
        }
    }

    /// <summary>The season may begin while the game runs.</summary>
    public void BeginWith(EventOnlineData data)
    {
        if (data.IsOpenEvent && data.seasionId != _seasonId)
            SetData(data);
    }

    public virtual void ResetEvent(EventOnlineData data)
    {
        Follow(data);
        Quest.Clear();
        AddStackSaveData();
    }

    /// <summary>An end more than a year back speaks of a wrong clock, or of no end at all: after a real year there is a new season.</summary>
    static bool IsLongOver(EventOnlineData data) => !data.IsOpenEvent && TimeManager.IsSyncedTimeWithServer
        && data.endTime > Now - YearSeconds && data.endTime < Now - DaysKeptAfterEnd * LockScene.Instance.TimeOfDaySeconds;

    bool IsStillToCome(EventOnlineData data) => data.seasionId != _seasonId && (data.startTime >= Now || (_seasonId >= FirstSeason && data.seasionId < FirstSeason));

    void Follow(EventOnlineData data) =>
        (_seasonId, EventType, TimeStart, TimeEnd, IsOpenEvent) = (data.seasionId, data.eventType, data.startTime, data.endTime, data.IsOpenEvent);
}

/// <summary>The Grand Market.</summary>
public class BlackFridayEventData : BaseEventItemData
{
    [JsonProperty("00")] public readonly MapBundleData MapBundleData = new();

    public override void ResetEvent(EventOnlineData data)
    {
        base.ResetEvent(data);
        MapBundleData.ResetAll();
    }
}

/// <summary>How often each of some things was taken. Whoever counts has the event saved.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class MapBundleData : IPurchaseCounter
{
    [JsonProperty("bundle")] readonly Dictionary<int, int> _counts = [];

    public int GetNumberPuchased(int key) => _counts.GetValueOrDefault(key);

    public void AddNumberPuchased(int key) => _counts[key] = Amounts.Add(GetNumberPuchased(key), 1);

    public void ResetBundle(int key) => _counts.Remove(key);

    public void ResetAll() => _counts.Clear();
}
