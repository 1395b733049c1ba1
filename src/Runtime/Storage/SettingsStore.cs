namespace Runtime;

/// <summary>Values that are kept between runs: texts, whole numbers, floats and flags, each under a key.</summary>
public sealed class SettingsStore
{
    const float WaitSeconds = .75f;   // how long a change waits if nothing saves it earlier; it must be on the disk after a second

    readonly Dictionary<string, object> _values;
    readonly SettingsFolder? _folder;
    bool _isChanged, _isUrgent;
    float _waitedSeconds;

    SettingsStore(SettingsFolder? folder)
    {
        _folder = folder;
        _values = folder?.Read() ?? [];
        _isChanged = Losses != null;   // after a loss, saves what is left as a complete file
    }

    /// <summary>Raised before each save, even if nothing has changed. Handlers can still set values, which are saved with the others.</summary>
    public event Action? Writing;

    /// <summary>True while the disk hasn't finished writing.</summary>
    public bool IsWriting => _folder?.IsWriting == true;

    /// <summary>For how many real seconds the disk has refused to write or counted as silent; 0 if all is well.</summary>
    public float SecondsRefused { get; private set; }

    /// <summary>What was lost because files were damaged or missing when the settings were opened; null if no loss is known.</summary>
    public SettingsLosses? Losses => _folder?.Losses;

    /// <summary>The new name of the latest settings file that came into the folder from elsewhere and was set aside; null if there is none.</summary>
    public string? Found => _folder?.Found;

    /// <summary>Empty settings, which are never written to the disk.</summary>
    public static SettingsStore InMemory() => new(null);

    /// <summary>A copy of all values, which is never written to the disk.</summary>
    public SettingsStore CopyInMemory()
    {
        var copy = InMemory();
        foreach (var (key, value) in _values)
            copy._values[key] = value;
        return copy;
    }

    /// <summary>Reads the settings in a folder, as far as possible, and writes to it from then on.</summary>
    /// <exception cref="UnreadableException">There may be settings, but they can't be read.</exception>
    public static SettingsStore Open(string folder, IHost host) => new(new SettingsFolder(folder, host));

    public bool Has(string key) => _values.ContainsKey(key);

    /// <summary>The value for a key. If there is none of this type, the second argument.</summary>
    public T Get<T>(string key, T or) => _values.GetValueOrDefault(key) is T value ? value : or;

    /// <summary>The value from the second-best settings file at the start, usually the save before. For replacing one that can't be used.</summary>
    public T GetPrevious<T>(string key, T or) => _folder?.Previous?.GetValueOrDefault(key) is T value ? value : or;

    /// <summary>Sets a string, int, long, float or bool, which the next save writes.</summary>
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

    /// <summary>Writes any changes made so far at the end of this tick, or as soon as the disk is free. Doesn't wait for it.</summary>
    public void SaveSoon() => _isUrgent = _isChanged;

    /// <summary>Writes all changes and waits for the disk. False if the disk refuses or doesn't respond; the game then keeps trying.</summary>
    public bool Save() => Save(isLast: false);

    /// <summary>Starts writing after <see cref="SaveSoon"/>, or when changes have waited long enough. Called at the end of every tick.</summary>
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

    /// <summary>Writes all changes, and waits for the disk. Called when the player switches away from the window or closes the game.</summary>
    /// <param name="isLast">True if the game is closing. A slow disk then gets more time.</param>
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
