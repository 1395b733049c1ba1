using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Lampway;

/// <summary>
/// A part of the saved profile. A member with a JSON name is saved, loaded and reset, and one that is such a part itself is saved
/// with it; nothing more has to be written for either. The names are the save format.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class IChildrenData
{
    IData? _owner;

    protected static long Now => TimeManager.NowInSeconds;
    protected static BaseUser User => BaseUser.Instance;

    /// <summary>The records that are saved within this one.</summary>
    protected virtual IEnumerable<IChildrenData> Parts => RecordJson.MembersOf(this).Select(member => member.ValueProvider!.GetValue(this)).OfType<IChildrenData>();

    /// <summary>Gives the record what a new player has.</summary>
    public virtual void InitData() => TakeOver(Activator.CreateInstance(GetType())!, (part, _) => part.InitData(), RecordJson.Copy);

    /// <summary>Takes over what a freshly read copy holds. Null, or a record of another class, changes nothing.</summary>
    public virtual void InsertData(IChildrenData? data)
    {
        if (data?.GetType() == GetType())
            TakeOver(data, (part, saved) => part.InsertData(saved), RecordJson.Insert);
    }

    /// <summary>Catches up with the clock and the other records, once all are loaded.</summary>
    public virtual void RefreshData()
    {
        foreach (var part in Parts)
            part.RefreshData();
    }

    /// <summary>Begins anew what lasts a day.</summary>
    public virtual void RefreshNewDay()
    {
        foreach (var part in Parts)
            part.RefreshNewDay();
    }

    /// <summary>Has the record saved in a moment. Whoever changes one calls this.</summary>
    public virtual void AddStackSaveData()
    {
        if (_owner != null)
            _owner.AddStackSaveData();
        else
            Log.Error("[Data] Data save null");
    }

    /// <summary>The record inside whose text this one is saved.</summary>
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
    /// A moment that lies later than the record could have set it stems from a clock that ran ahead, and might not come for years.
    /// Only the server's time can tell: the device's may be the one that is wrong. And one from before the game came out would end with the
    /// right time what still lies ahead, and take what was earned or paid for.
    /// </summary>
    protected void PullBack(ref long seconds, long latest)
    {
        if (seconds <= latest || !TimeManager.IsSyncedTimeWithServer || TimeManager.IsWrong)
            return;

        Log.Info($"[Data] {GetType().Name} holds a time {seconds - latest} s too far ahead; it is put back");
        seconds = latest;
        AddStackSaveData();
    }

    /// <summary>True once when a period has ended by the server's clock; the next then runs until <paramref name="endOfThisPeriod"/>.</summary>
    protected bool BeginsPeriod(ref long endSeconds, long endOfThisPeriod)
    {
        PullBack(ref endSeconds, endOfThisPeriod);
        if (!TimeManager.IsSyncedTimeWithServer || endSeconds >= Now)
            return false;

        endSeconds = endOfThisPeriod;
        AddStackSaveData();
        return true;
    }

    /// <summary>The record's parts stay the same objects, since screens hold on to them.</summary>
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
