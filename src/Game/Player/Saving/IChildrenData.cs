using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Lampway;

/// <summary>
/// A part of the saved profile. All members with a JSON name are saved, loaded and reset, including members that are such parts themselves. The names
/// are the save format, so they never change.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class IChildrenData
{
    IData? _owner;

    protected static long Now => TimeManager.NowInSeconds;
    protected static BaseUser User => BaseUser.Instance;

    /// <summary>The records within this one, which are saved with it.</summary>
    protected virtual IEnumerable<IChildrenData> Parts => RecordJson.MembersOf(this).Select(member => member.ValueProvider!.GetValue(this)).OfType<IChildrenData>();

    /// <summary>Resets the record to what a new player has.</summary>
    public virtual void InitData() => TakeOver(Activator.CreateInstance(GetType())!, (part, _) => part.InitData(), RecordJson.Copy);

    /// <summary>Takes over the values of a record that was just read. Does nothing if that is null or of another class.</summary>
    public virtual void InsertData(IChildrenData? data)
    {
        if (data?.GetType() == GetType())
            TakeOver(data, (part, saved) => part.InsertData(saved), RecordJson.Insert);
    }

    /// <summary>Lets the record catch up with the clock and with other records. Called after all have been loaded.</summary>
    public virtual void RefreshData()
    {
        foreach (var part in Parts)
            part.RefreshData();
    }

    /// <summary>Resets everything that lasts for one day.</summary>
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

    /// <summary>The record that this one is saved with.</summary>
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
    /// Puts back a stored time that is later than it could ever have been set. It comes from a clock that was ahead, and might not be reached for
    /// years. Needs the server's time, because the device's clock may be wrong. Does nothing if the clock is from before the game came out, because
    /// the stored time is then right.
    /// </summary>
    protected void PullBack(ref long seconds, long latest)
    {
        if (seconds <= latest || !TimeManager.IsSyncedTimeWithServer || TimeManager.IsWrong)
            return;

        Log.Info($"[Data] {GetType().Name} holds a time {seconds - latest} s too far ahead; it is put back");
        seconds = latest;
        AddStackSaveData();
    }

    /// <summary>True once after a period has ended by the server's clock. The next one then lasts until <paramref name="endOfThisPeriod"/>.</summary>
    protected bool BeginsPeriod(ref long endSeconds, long endOfThisPeriod)
    {
        PullBack(ref endSeconds, endOfThisPeriod);
        if (!TimeManager.IsSyncedTimeWithServer || endSeconds >= Now)
            return false;

        endSeconds = endOfThisPeriod;
        AddStackSaveData();
        return true;
    }

    /// <summary>Copies the values from another record. Records within this one stay the same objects, because screens hold on to them.</summary>
    void TakeOver(object source, Action<IChildrenData, IChildrenData?> fillPart, Action<JsonProperty, object, object> fillMember)
    {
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
