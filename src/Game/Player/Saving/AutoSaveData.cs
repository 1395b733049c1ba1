namespace Lampway;

/// <summary>Saves changed records, all of them together, so that a price and what was bought for it are stored at the same time.</summary>
public class AutoSaveData : Component
{
    public const float TIME_DELTA = .3f;   // real seconds between two saves, so that purchases in a paused battle are saved, too

    static readonly PerWorld<AutoSaveData?> Current = new(() => null);

    readonly Dictionary<string, IData> _waiting = [];
    float _secondsToPass;

    public static AutoSaveData? Instance => Current.Value;

    public override void Created()
    {
        Current.Value = this;
        World.Settings.Writing += CheckAndSaveData;   // so that the file, whenever it is written, contains all changes
    }

    public override void Step()
    {
        _secondsToPass -= World.Clock.RealDelta;
        if (_secondsToPass > 0)
            return;

        _secondsToPass = TIME_DELTA;
        CheckAndSaveData();
        World.Settings.SaveSoon();
    }

    public override void Destroyed()
    {
        World.Settings.Writing -= CheckAndSaveData;
        CheckAndSaveData();
    }

    /// <summary>Saves the record with the next batch at the latest. If another one is waiting under the same key, this one replaces it.</summary>
    public void AddStack(string? key, IData data)
    {
        if (string.IsNullOrEmpty(key))
        {
            Log.Error("[SaveData] key null");
            return;
        }

        _waiting[key] = data;

        // The game is ending. Other components still change records after this one has stopped, and there will be no next batch.
        if (!IsActive)
            Save(data);
    }

    /// <summary>Forgets all waiting records without saving them.</summary>
    public void ClearStack() => _waiting.Clear();

    /// <summary>Saves all waiting records now.</summary>
    public void CheckAndSaveData()
    {
        if (_waiting.Count == 0)
            return;

        var records = _waiting.Values.ToList();
        ClearStack();
        records.ForEach(Save);
        if (!FirebaseRDB.IsNull)
            FirebaseRDB.Instance.NoteChange();
    }

    /// <summary>Saves the record, unless its stored text was never read: that would be lost.</summary>
    void Save(IData record)
    {
        if (BaseUser.Instance.HasLoaded(record))
            World.Guard(record, static record => record.SaveData(), record);
    }
}
