using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Lampway;

/// <summary>The player's record of an event that the server schedules.</summary>
public abstract class BaseEventItemData : IChildrenData
{
    const int DaysKeptAfterEnd = 7;
    const long YearSeconds = 365L * TimeManager.TIME_SECONDS_OF_DAY;

    [JsonProperty("3")] public readonly QuestMap Quest = [];

    [JsonProperty("6")] protected int SeasonId { get; private set; }

    // When the event starts and ends, in seconds since 1970, whether it is open, and its type, all as last taken from the schedule
    [JsonProperty("0")] public long TimeStart { get; set; }
    [JsonProperty("1")] public long TimeEnd { get; set; }
    [JsonProperty("2")] public bool IsOpenEvent { get; set; }
    [JsonProperty("5")] public EventType EventType { get; set; }

    /// <summary>Not used: whether the event's screen has been shown in this run.</summary>
    [Kept] public bool FirstOpened { get; set; }

    [Kept] public long TimeRemain => EventType == EventType.NONE ? 0 : TimeEnd - Now;

    /// <summary>
    /// Updates the record from the event's entry in the schedule; null counts as closed. Also calls <see cref="ResetEvent"/> if another season
    /// has begun, or if the last one is long over.
    /// </summary>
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

    /// <summary>Starts the scheduled season if its time has come and the record is still of another one.</summary>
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

    /// <summary>
    /// True if the event ended more than a week ago, by the server's clock. More than a year means a wrong clock or an event without an end, so it
    /// doesn't count.
    /// </summary>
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
/// The record of an event that starts afresh each season. The season before is set aside, in case only a wrong clock has begun the new one.
/// </summary>
public abstract class SeasonRecord : BaseEventItemData
{
    const int SeasonsKept = 4;

    /// <summary>The saved records of other seasons, by season. The last entry was set aside last.</summary>
    [JsonProperty("7")] OrderedDictionary<int, JToken> _otherSeasons = [];

    public override void ResetEvent(EventOnlineData data)
    {
        var others = _otherSeasons;
        _otherSeasons = [];   // otherwise each season would contain all earlier ones
        if (EventType != EventType.NONE && data.seasionId != SeasonId)
            others[SeasonId] = JToken.Parse(RecordJson.Write(this));

        InitData();
        if (others.Remove(data.seasionId, out var saved))
            InsertData(RecordJson.Read($"{saved}", GetType()) as IChildrenData);
        while (others.Count > SeasonsKept)
            others.RemoveAt(0);   // the one set aside first; the earliest year may be the real one, if a clock ran ahead
        _otherSeasons = others;
        base.ResetEvent(data);
    }
}

/// <summary>The player's record of the Grand Market, a yearly sale.</summary>
public class BlackFridayEventData : SeasonRecord
{
    [JsonProperty("00")] public readonly MapBundleData MapBundleData = new();
}

/// <summary>
/// Counts how often the player has taken each entry of a list, such as a feast's bundles, by the entry's id or index. Callers must save the event's
/// record after a change.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public class MapBundleData : IPurchaseCounter
{
    [JsonProperty("bundle")] readonly Dictionary<int, int> _counts = [];

    public int GetNumberPuchased(int key) => _counts.GetValueOrDefault(key);

    public void AddNumberPuchased(int key) => _counts[key] = Amounts.Add(GetNumberPuchased(key), 1);

    public void ResetBundle(int key) => _counts.Remove(key);

    [Kept] public void ResetAll() => _counts.Clear();
}
