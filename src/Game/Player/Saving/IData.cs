using Newtonsoft.Json.Linq;

namespace Lampway;

/// <summary>A record saved as its own JSON text, under its key in the <see cref="SettingsStore"/>. <see cref="BaseUser"/> has no key.</summary>
public abstract class IData : IChildrenData
{
    bool _isRetired;

    protected IData(string key)
    {
        Key = key;
        if (key != "")
            HandPartsTo(this);
    }

    public string Key { get; }

    protected static SettingsStore Settings => World.Current.Settings;

    public override void AddStackSaveData() => AutoSaveData.Instance?.AddStack(Key, this);

    /// <summary>Stores the record now, without waiting for the next batch of <see cref="AutoSaveData"/>.</summary>
    public void SaveData()
    {
        if (_isRetired)
            Log.Warning($"[Data] '{Key}' of a profile that has been replaced was changed; it is not saved");
        else
            Settings.Set(Key, RecordJson.Write(this));
    }

    /// <summary>Returns the record's stored text; empty or null if there is none.</summary>
    public virtual string? LoadData() => Settings.Get(Key, "");

    /// <summary>Deletes the stored text. The record itself only changes if its class overrides this.</summary>
    public virtual void ClearData() => Settings.Delete(Key);

    /// <summary>Loads the record from its text. If that is damaged, uses the previous save or the defaults, and keeps a copy of the text.</summary>
    public void LoadAndInsertData()
    {
        var text = LoadData() ?? "";
        if (Fill(text) is not { } damage)
            return;

        var previous = Settings.GetPrevious(Key, "");
        var isRescued = previous != "" && Fill(previous) == null;
        var outcome = isRescued ? "goes back to the save before" : "begins anew";
        Log.Exception(new InvalidDataException($"[Data] '{Key}' is damaged and {outcome}; its text is kept as '{KeepAside($"{Key}_damaged", text)}'", damage));
        SavedGameWatch.NoteDamage(Key, isRescued);
        if (isRescued)
            Settings.Set(Key, previous);
        else
            Settings.Delete(Key);
    }

    /// <summary>Called when another profile replaces this record's. The record can't be saved any more, or it would overwrite the new profile's.</summary>
    internal virtual void Retire() => _isRetired = true;

    /// <summary>Reads a record. Null if the text is empty. Throws if the text contains no member of the record, or none of a section within it.</summary>
    protected static IData? Read(string text, Type type) => RecordJson.Read(text, type) is not IData record ? null
        : HoldsAny(JObject.Parse(text), record) ? record
        : throw new InvalidDataException($"The text has no value that {type.Name} saves, or none of a section within it");

    /// <summary>Loads the record from a text. If that fails, returns the error, and the record has its defaults.</summary>
    Exception? Fill(string text)
    {
        InitData();
        try
        {
            InsertData(Read(text, GetType()));
            return null;
        }
        catch (Exception error)
        {
            InitData();
            return error;
        }
    }

    /// <summary>
    /// True if the text contains members of the record, and of each section within it that isn't null there. Without this check, a text of something
    /// else would silently reset the record.
    /// </summary>
    static bool HoldsAny(JToken text, IData record)
    {
        var held = RecordJson.MembersOf(record).Select(member => (Member: member, Text: (text as JObject)?[member.PropertyName!])).Where(it => it.Text != null).ToList();
        return held is not [] && held.TrueForAll(it => it.Text!.Type == JTokenType.Null || it.Member.ValueProvider!.GetValue(record) is not IData section || HoldsAny(it.Text, section));
    }

    /// <summary>Stores a copy of a text under a key of its own, so that it is never overwritten. Returns the key.</summary>
    static string KeepAside(string name, string text)
    {
        var key = name;
        for (var number = 2; Settings.Get(key, text) != text; number++)
            key = $"{name}_{number}";

        Settings.Set(key, text);
        return key;
    }
}
