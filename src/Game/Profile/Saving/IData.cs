namespace Lampway;

/// <summary>A record that is saved as one JSON text under its own key of the stored settings.</summary>
public abstract class IData(string key) : IChildrenData
{
    static SettingsStore Settings => World.Current.Settings;

    public override void AddStackSaveData() => AutoSaveData.Instance?.AddStack(key, this);

    /// <summary>Stores the record at once, for what must not wait for the saver.</summary>
    public void SaveData() => Settings.Set(key, RecordJson.Write(this));

    /// <summary>The stored text; empty if there is none.</summary>
    public virtual string? LoadData() => Settings.Get(key, "");

    /// <summary>Deletes the stored text. The record itself stays as it is.</summary>
    public virtual void ClearData() => Settings.Delete(key);

    /// <summary>Fills this record with its defaults, and those with what is stored.</summary>
    public void LoadAndInsertData()
    {
        InitData();
        var text = LoadData() ?? "";
        try
        {
            InsertData(RecordJson.Read(text, GetType()) as IChildrenData);
        }
        catch (Exception error)
        {
            Log.Exception(new InvalidDataException($"[Data] '{key}' is damaged and begins anew; its text is kept as '{PutAside(text)}'", error));
            InitData();
        }
    }

    /// <summary>Moves a damaged text to a key of its own, where neither the next save nor the next damage overwrites it.</summary>
    string PutAside(string text)
    {
        var aside = $"{key}_damaged";
        for (var number = 2; Settings.Has(aside); number++)
            aside = $"{key}_damaged_{number}";

        Settings.Set(aside, text);
        Settings.Delete(key);
        return aside;
    }
}
