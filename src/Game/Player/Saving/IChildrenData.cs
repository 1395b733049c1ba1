using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Lampway;

/// <summary>
/// A saved record, such as a section of the player's profile, or a part of one. Members with a JSON name are saved, and most are also loaded and
/// reset. The names are the save format, so they never change.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class IChildrenData
{
    IData? _owner;

    protected static long Now => TimeManager.NowInSeconds;
    protected static BaseUser User => BaseUser.Instance;

    /// <summary>The records that are members of this one. Those in lists and maps are left out, unless a class overrides this.</summary>
    protected virtual IEnumerable<IChildrenData> Parts => RecordJson.MembersOf(this).Select(member => member.ValueProvider!.GetValue(this)).OfType<IChildrenData>();

    /// <summary>Resets the record's values to those of a new player. Values that loading a save doesn't change stay as they are.</summary>
    public virtual void InitData() => TakeOver(Activator.CreateInstance(GetType())!, (part, _) => part.InitData(), RecordJson.Copy);

    /// <summary>Loads this record from another one, unless that is null or of another class.</summary>
    public virtual void InsertData(IChildrenData? data)
    {
        if (data?.GetType() == GetType())
            TakeOver(data, (part, saved) => part.InsertData(saved), RecordJson.Insert);
    }

    /// <summary>Lets the record catch up with the clock and with other records, for example after loading.</summary>
    public virtual void RefreshData()
    {
        foreach (var part in Parts)
            part.RefreshData();
    }

    /// <summary>Resets what lasts for one day. Called when a new day begins, or has begun while the game was closed.</summary>
    public virtual void RefreshNewDay()
    {
        foreach (var part in Parts)
            part.RefreshNewDay();
    }

    /// <summary>Saves the record a moment later. Call it after every change.</summary>
    public virtual void AddStackSaveData()
    {
        if (_owner != null)
            _owner.AddStackSaveData();
        else
            Log.Error("[Data] Data save null");
    }

    /// <summary>The record that this one is saved with; null if there is none.</summary>
    [Kept] public IData? GetDataSave() => _owner;

    public void SetDataSave(IData data)
    {
        _owner = data;
        HandPartsTo(data);
    }

    protected void HandPartsTo(IData owner)
    {
        foreach (var part in Parts)
            part.SetDataSave(owner);
    }

    /// <summary>
    /// Sets a stored time that is later than the latest possible one back to that. Otherwise a clock that was once ahead could make the player wait
    /// for years. Does nothing while the server's time is unknown, or shows a year before the game came out.
    /// </summary>
    protected void PullBack(ref long seconds, long latest)
    {
        if (seconds <= latest || !TimeManager.IsSyncedTimeWithServer || TimeManager.IsWrong)
            return;

        Log.Info($"[Data] {GetType().Name} holds a time {seconds - latest} s too far ahead; it is put back");
        seconds = latest;
        AddStackSaveData();
    }

    /// <summary>True once in each period, as soon as the server's time is known. The period lasts until <paramref name="endOfThisPeriod"/>.</summary>
    protected bool BeginsPeriod(ref long endSeconds, long endOfThisPeriod)
    {
        PullBack(ref endSeconds, endOfThisPeriod);
        if (!TimeManager.IsSyncedTimeWithServer || endSeconds >= Now)
            return false;

        endSeconds = endOfThisPeriod;
        AddStackSaveData();
        return true;
    }

    /// <summary>Copies the values from another record. A record that is itself a member stays the same object, so others can hold on to it.</summary>
    void TakeOver(object source, Action<IChildrenData, IChildrenData?> fillPart, Action<JsonProperty, object, object> fillMember)
    {
        RecordJson.CopyUnknown(source, this);
        foreach (var member in RecordJson.MembersOf(this))
        {
            var value = member.ValueProvider!;
            if (value.GetValue(this) is IChildrenData part)
                fillPart(part, value.GetValue(source) as IChildrenData);
            else
                fillMember(member, source, this);
        }
    }
}
