namespace Lampway;

/// <summary>Saves the records that changed: all in one pass, so that a price and what it bought are stored together.</summary>
public class AutoSaveData : Component
{
    const float TIME_DELTA = .3f;   // real seconds: what is bought in a paused battle must be safe too

    static readonly PerWorld<AutoSaveData?> Current = new(() => null);

    readonly Dictionary<string, IData> _waiting = [];
    float _secondsToPass;

    public static AutoSaveData? Instance => Current.Value;

    public override void Created() => Current.Value = this;

    public override void Step()
    {
        _secondsToPass -= World.Clock.RealDelta;
        if (_secondsToPass > 0)
            return;

        _secondsToPass = TIME_DELTA;
        CheckAndSaveData();
    }

    public override void Suspended(bool suspended) => CheckAndSaveData();

    public override void Destroyed() => CheckAndSaveData();

    /// <summary>The record is saved in the next pass, in place of any other that waits under that key.</summary>
    public void AddStack(string? key, IData data)
    {
        if (string.IsNullOrEmpty(key))
        {
            Log.Error("[SaveData] key null");
            return;
        }

        _waiting[key] = data;

        // Others hear of a suspension or of the end after the saver, and no further pass may come.
        if (World.IsSuspended || !IsActive)
            Save(data);
    }

    /// <summary>Forgets what waits, without saving it.</summary>
    public void ClearStack() => _waiting.Clear();

    /// <summary>One pass, now.</summary>
    public void CheckAndSaveData()
    {
        foreach (var record in _waiting.Values)
            Save(record);
        ClearStack();
    }

    // A record that was never loaded holds defaults, which must not replace the player's own.
    void Save(IData record)
    {
        if (BaseUser.Instance.HasLoaded(record))
            World.Guard(record, static record => record.SaveData(), record);
    }
}
