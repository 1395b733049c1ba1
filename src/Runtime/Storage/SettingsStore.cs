namespace Runtime;

/// <summary>Values that outlive the run: texts, whole numbers, floats and flags, each under a key.</summary>
public sealed class SettingsStore
{
    const float WaitSeconds = .75f;   // leaves the disk a quarter of the promised second

    readonly Dictionary<string, object> _values;
    readonly SettingsFolder? _folder;
    bool _isChanged, _isUrgent;
    float _waitedSeconds;

    SettingsStore(SettingsFolder? folder)
    {
        _folder = folder;
        _values = folder?.Read() ?? [];
        _isChanged = Losses != null;   // what was gathered from damaged files becomes a whole one
    }

    /// <summary>The file is about to be written: whoever holds back values that belong with those already set, sets them now.</summary>
    public event Action? Writing;

    /// <summary>The disk has yet to answer.</summary>
    public bool IsWriting => _folder?.IsWriting == true;

    /// <summary>For how many real seconds the disk has refused what is to be written, or not answered; 0 while all goes well.</summary>
    public float SecondsRefused { get; private set; }

    /// <summary>What damaged files had cost when these settings were opened; null if nothing.</summary>
    public SettingsLosses? Losses => _folder?.Losses;

    /// <summary>The name of a settings file that came into the folder meanwhile from elsewhere, and was kept aside; null if none did.</summary>
    public string? Found => _folder?.Found;

    /// <summary>For blind worlds: nothing is written anywhere.</summary>
    public static SettingsStore InMemory() => new(null);

    /// <summary>The same values as now, for a blind world.</summary>
    public SettingsStore CopyInMemory()
    {
        var copy = InMemory();
        foreach (var (key, value) in _values)
            copy._values[key] = value;
        return copy;
    }

    /// <summary>Reads the settings in that folder, as far as they are intact, and writes there from then on.</summary>
    /// <exception cref="UnreadableException">There may be some, but they can't be read.</exception>
    public static SettingsStore Open(string folder, IHost host) => new(new SettingsFolder(folder, host));

    public bool Has(string key) => _values.ContainsKey(key);

    /// <summary>The value of that key; <paramref name="or"/> if there is none, or one of another type.</summary>
    public T Get<T>(string key, T or) => _values.GetValueOrDefault(key) is T value ? value : or;

    /// <summary>For a value that turns out to be unusable: what the file before held when the game started.</summary>
    public T GetPrevious<T>(string key, T or) => _folder?.Previous?.GetValueOrDefault(key) is T value ? value : or;

    /// <typeparam name="T">string, int, long, float or bool.</typeparam>
    public void Set<T>(string key, T value) where T : notnull
    {
        if (_values.GetValueOrDefault(key) is T old && EqualityComparer<T>.Default.Equals(old, value))
            return;
        if (!SettingsText.CanHold(value))
            throw new ArgumentException($"The setting '{key}' must be a string, int, long, float or bool", nameof(value));

        _values[key] = value;
        _isChanged = true;
    }

    public void Delete(string key) => _isChanged |= _values.Remove(key);

    public void DeleteAll(Predicate<string>? except = null)
    {
        foreach (var key in _values.Keys.Where(key => except?.Invoke(key) != true).ToList())
            Delete(key);
    }

    /// <summary>What has changed goes to the disk at the end of this tick, or as soon as that is free. Nothing waits for it.</summary>
    public void SaveSoon() => _isUrgent = _isChanged;

    /// <summary>Returns when all that was set is on the disk. False if that refuses, or doesn't answer for seconds: it is reported, and tried again.</summary>
    public bool Save() => Save(isLast: false);

    /// <summary>At the end of every tick, so that what one tick sets lands together.</summary>
    internal void WriteIfDue(World world)
    {
        if (_folder == null)
            return;

        if (_isChanged || _folder.HasFailed)
            _waitedSeconds += world.Clock.RealDelta;
        _folder.NoteSilence();
        SecondsRefused = _folder.HasFailed ? SecondsRefused + world.Clock.RealDelta : 0;
        if (_folder.IsWriting)
            return;

        _folder.FinishWrite(isLast: false);
        if ((_isUrgent || _waitedSeconds >= WaitSeconds) && (_isChanged || _folder.HasFailed))
        {
            Writing?.Invoke();
            BeginWrite(_folder);
        }
    }

    /// <summary>When the window loses the player or the world ends.</summary>
    internal void WriteChanges(World world, bool isLast)
    {
        if (!Save(isLast))
            world.Report(Severity.Warning, "[Settings] The latest changes are not on the disk, and are lost if the game ends now");
    }

    bool Save(bool isLast)
    {
        Writing?.Invoke();
        if (_folder == null)
            return true;

        if (!_folder.FinishWrite(isLast))
            return false;
        if (_isChanged || _folder.HasFailed || _folder.IsReplaced)
            BeginWrite(_folder);
        return _folder.FinishWrite(isLast) && !_folder.HasFailed;
    }

    void BeginWrite(SettingsFolder folder)
    {
        _isChanged = false;
        _isUrgent = false;
        _waitedSeconds = 0;
        folder.BeginWrite(SettingsText.Write(_values));
    }
}
