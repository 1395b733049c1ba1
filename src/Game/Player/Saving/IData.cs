using Newtonsoft.Json.Linq;

namespace Lampway;

/// <summary>A record that is saved as one JSON text under its own key of the stored settings.</summary>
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

    /// <summary>Stores the record at once, for what must not wait for the saver.</summary>
    public void SaveData()
    {
        if (_isRetired)
            Log.Warning($"[Data] '{Key}' of a profile that has been replaced was changed; it is not saved");
        else
            Settings.Set(Key, RecordJson.Write(this));
    }

    /// <summary>The stored text; empty if there is none.</summary>
    public virtual string? LoadData() => Settings.Get(Key, "");

    /// <summary>Deletes the stored text. The record itself stays as it is.</summary>
    public virtual void ClearData() => Settings.Delete(Key);

    /// <summary>Fills this record with its defaults, and those with what is stored. No text that it can't take in whole is ever overwritten.</summary>
    public void LoadAndInsertData()
    {
        var text = LoadData() ?? "";
        if (Fill(text) is not { } damage)
        {
            KeepIfNewer(Key, text);
            return;
        }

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

    /// <summary>Another profile has taken the place of this record's: whoever still holds it can no longer save it over that one.</summary>
    internal virtual void Retire() => _isRetired = true;

    /// <summary>Null for an empty text; throws for one that holds nothing of such a record, or of a section that stands in it.</summary>
    protected static IData? Read(string text, Type type) => RecordJson.Read(text, type) is not IData record ? null
        : HoldsAny(JObject.Parse(text), record) ? record
        : throw new InvalidDataException($"It holds nothing of a {type.Name}, or of a section that stands in it");

    protected void KeepIfNewer(string name, string text)
    {
        if (RecordJson.HoldsMore(text, this))
            Log.Warning($"[Data] '{name}' holds things that this version doesn't know, and goes on without them; its text is kept as '{KeepAside($"{name}_newer", text)}'");
    }

    /// <summary>Null if it went well; else the record has its defaults.</summary>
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

    /// <summary>A record writes all its members. What has none of them can be read, too, but would begin it anew without a word. A section that is null was never begun.</summary>
    static bool HoldsAny(JToken text, IData record)
    {
        var held = RecordJson.MembersOf(record).Select(member => (Member: member, Text: (text as JObject)?[member.PropertyName!])).Where(it => it.Text != null).ToList();
        return held is not [] && held.TrueForAll(it => it.Text!.Type == JTokenType.Null || it.Member.ValueProvider!.GetValue(record) is not IData section || HoldsAny(it.Text, section));
    }

    /// <summary>Under a key of its own, where neither the next save nor the next such text overwrites it.</summary>
    static string KeepAside(string name, string text)
    {
        var key = name;
        for (var number = 2; Settings.Get(key, text) != text; number++)
            key = $"{name}_{number}";

        Settings.Set(key, text);
        return key;
    }
}
