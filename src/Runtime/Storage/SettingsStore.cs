namespace Runtime;

/// <summary>Values that are kept between runs: texts, whole numbers, floats and flags, each under a key.</summary>
public sealed class SettingsStore
{
    const float WaitSeconds = .75f;   // changes must be on the disk after a second, which leaves a quarter of it for writing

    readonly Dictionary<string, object> _values;
    readonly SettingsFolder? _folder;
    bool _isChanged, _isUrgent;
    float _waitedSeconds;

    SettingsStore(SettingsFolder? folder)
    {
        _folder = folder;
        _values = folder?.Read() ?? [];
        _isChanged = Losses != null;   // after damage, saves what could be read as a complete file
    }

    /// <summary>Raised just before the settings are written. Handlers can still set values that belong with those already set.</summary>
    public event Action? Writing;

    /// <summary>True while the disk hasn't finished writing.</summary>
    public bool IsWriting => _folder?.IsWriting == true;

    /// <summary>For how many real seconds the disk has refused to write or hasn't responded; 0 if all is well.</summary>
    public float SecondsRefused { get; private set; }

    /// <summary>What damaged files had lost when the settings were opened; null if nothing.</summary>
    public SettingsLosses? Losses => _folder?.Losses;

    /// <summary>The name under which a settings file was set aside that came into the folder from elsewhere; null if there was none.</summary>
    public string? Found => _folder?.Found;

    /// <summary>Settings that are never written to the disk, for tests.</summary>
    public static SettingsStore InMemory() => new(null);

    /// <summary>A copy of all values, which is never written to the disk.</summary>
    public SettingsStore CopyInMemory()
    {
        var copy = InMemory();
        foreach (var (key, value) in _values)
            copy._values[key] = value;
        return copy;
    }

    /// <summary>Reads the settings in a folder, as far as they are undamaged, and writes to it from then on.</summary>
    /// <exception cref="UnreadableException">There may be settings, but they can't be read.</exception>
    public static SettingsStore Open(string folder, IHost host) => new(new SettingsFolder(folder, host));

    public bool Has(string key) => _values.ContainsKey(key);

    /// <summary>The value for a key. If there is none, or it has another type, <paramref name="or"/>.</summary>
    public T Get<T>(string key, T or) => _values.GetValueOrDefault(key) is T value ? value : or;

    /// <summary>The value from the file before the current one, at the time the game started. For replacing a value that can't be used.</summary>
    public T GetPrevious<T>(string key, T or) => _folder?.Previous?.GetValueOrDefault(key) is T value ? value : or;

    /// <typeparam name="T">Must be string, int, long, float or bool.</typeparam>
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

    /// <summary>Writes all changes at the end of this tick, or as soon as the disk is free. Doesn't wait for it.</summary>
    public void SaveSoon() => _isUrgent = _isChanged;

    /// <summary>Writes all changes and waits for the disk. False if that refuses or doesn't respond, which is reported and tried again later.</summary>
    public bool Save() => Save(isLast: false);

    /// <summary>Called at the end of every tick, so that changes from the same tick are written together.</summary>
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

    /// <summary>Called when the player leaves the window or the world ends.</summary>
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
