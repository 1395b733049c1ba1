using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Lampway;

/// <summary>The player's side of an event that the server schedules.</summary>
public abstract class BaseEventItemData : IChildrenData
{
    const int DaysKeptAfterEnd = 7;
    const long YearSeconds = 365L * TimeManager.TIME_SECONDS_OF_DAY;

    [JsonProperty("3")] public readonly QuestMap Quest = [];

    [JsonProperty("6")] protected int SeasonId { get; private set; }

    // As the schedule last had them
    [JsonProperty("0")] public long TimeStart { get; set; }
    [JsonProperty("1")] public long TimeEnd { get; set; }
    [JsonProperty("2")] public bool IsOpenEvent { get; set; }
    [JsonProperty("5")] public EventType EventType { get; set; }

    /// <summary>Its screen has been shown in this run.</summary>
    [Kept] public bool FirstOpened { get; set; }

    [Kept] public long TimeRemain => EventType == EventType.NONE ? 0 : TimeEnd - Now;

    /// <summary>Follows the schedule. A new season wipes what the player had once it has begun, and so does an end that lies a week back.</summary>
    public void SetData(EventOnlineData? data)
    {
        if (data == null || IsStillToCome(data))
        {
            IsOpenEvent = false;
        }
        else if (data.seasionId != SeasonId)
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
        if (data.IsOpenEvent && data.seasionId != SeasonId)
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

    bool IsStillToCome(EventOnlineData data) => data.seasionId != SeasonId
        && (data.startTime >= Now || (SeasonId >= TimeManager.FirstYear && TimeManager.IsWrong));

    void Follow(EventOnlineData data)
    {
        SeasonId = data.seasionId;
        EventType = data.eventType;
        TimeStart = data.startTime;
        TimeEnd = data.endTime;
        IsOpenEvent = data.IsOpenEvent;
    }
}

/// <summary>
/// An event that begins anew with each season. Its last one is put aside: if only a wrong clock has ended that, the player has all of it
/// back with the right time.
/// </summary>
public abstract class SeasonRecord : BaseEventItemData
{
    const int SeasonsKept = 4;

    /// <summary>What he had in others, as it was saved. The one that was put aside last is the last.</summary>
    [JsonProperty("7")] OrderedDictionary<int, JToken> _otherSeasons = [];

    public override void ResetEvent(EventOnlineData data)
    {
        var others = _otherSeasons;
        _otherSeasons = [];   // or each would hold all before it
        if (EventType != EventType.NONE && data.seasionId != SeasonId)
            others[SeasonId] = JToken.Parse(RecordJson.Write(this));

        InitData();
        if (others.Remove(data.seasionId, out var saved))
            InsertData(RecordJson.Read($"{saved}", GetType()) as IChildrenData);
        while (others.Count > SeasonsKept)
            others.RemoveAt(0);   // not the earliest: beside the years of a wrong clock, that may be the present one
        _otherSeasons = others;
        base.ResetEvent(data);
    }
}

/// <summary>The Grand Market.</summary>
public class BlackFridayEventData : SeasonRecord
{
    [JsonProperty("00")] public readonly MapBundleData MapBundleData = new();
}

/// <summary>How often each of some things was taken. Whoever counts has the event saved.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class MapBundleData : IPurchaseCounter
{
    [JsonProperty("bundle")] readonly Dictionary<int, int> _counts = [];

    public int GetNumberPuchased(int key) => _counts.GetValueOrDefault(key);

    public void AddNumberPuchased(int key) => _counts[key] = Amounts.Add(GetNumberPuchased(key), 1);

    public void ResetBundle(int key) => _counts.Remove(key);

    [Kept] public void ResetAll() => _counts.Clear();
}
