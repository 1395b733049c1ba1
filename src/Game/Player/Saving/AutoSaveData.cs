namespace Lampway;

/// <summary>Saves the records that changed: all in one pass, so that a price and what it bought are stored together.</summary>
public class AutoSaveData : Component
{
    public const float TIME_DELTA = .3f;   // real seconds: what is bought in a paused battle must be safe too

    static readonly PerWorld<AutoSaveData?> Current = new(() => null);

    readonly Dictionary<string, IData> _waiting = [];
    float _secondsToPass;

    public static AutoSaveData? Instance => Current.Value;

    public override void Created()
    {
        Current.Value = this;
        World.Settings.Writing += CheckAndSaveData;   // whoever has the file written, it never holds half of what happened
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

    /// <summary>The record is saved in the next pass, in place of any other that waits under that key.</summary>
    public void AddStack(string? key, IData data)
    {
        if (string.IsNullOrEmpty(key))
        {
            Log.Error("[SaveData] key null");
            return;
        }

        _waiting[key] = data;

        // Others hear of the end after the saver, and no further pass will come.
        if (!IsActive)
            Save(data);
    }

    /// <summary>Forgets what waits, without saving it.</summary>
    public void ClearStack() => _waiting.Clear();

    /// <summary>One pass, now.</summary>
    public void CheckAndSaveData()
    {
        if (_waiting.Count == 0)
            return;

        var records = _waiting.Values.ToList();
        ClearStack();
        records.ForEach(Save);
    }

    // A record that was never loaded holds defaults, which must not replace the player's own.
    void Save(IData record)
    {
        if (BaseUser.Instance.HasLoaded(record))
            World.Guard(record, static record => record.SaveData(), record);
    }
}
