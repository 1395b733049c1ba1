using Newtonsoft.Json;

namespace Lampway;

/// <summary>A part of the saved profile. Only members marked with a JSON name are written, and those names are the save format.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class IChildrenData
{
    IData? _owner;

    /// <summary>Gives the record what a new player has.</summary>
    public virtual void InitData() { }

    /// <summary>Takes over what it keeps from a freshly read copy. Null, or a record of another class, changes nothing.</summary>
    public virtual void InsertData(IChildrenData? data) { }

    /// <summary>Catches up with the clock and the other records, once all are loaded.</summary>
    public virtual void RefreshData() { }

    /// <summary>Has the record saved in a moment. Whoever changes one calls this.</summary>
    public virtual void AddStackSaveData()
    {
        if (_owner != null)
            _owner.AddStackSaveData();
        else
            Log.Error("[Data] Data save null");
    }

    /// <summary>The record inside whose text this one is saved.</summary>
    public IData? GetDataSave() => _owner;

    public void SetDataSave(IData data) => _owner = data;
}
