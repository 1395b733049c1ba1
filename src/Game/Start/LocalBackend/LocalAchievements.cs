namespace Lampway;

/// <summary>
/// Keeps achievements by account. What is reached while nobody is signed in belongs to the device, and goes to whoever signs in next and plays on with it.
/// It needs no line: a platform's own record, too, waits on the device until it can be sent.
/// </summary>
public sealed class LocalAchievements : IAchievements
{
    public const string Folder = "achievements";

    const string Device = "device", Count = "/count";

    /// <summary>Where older versions kept the highest count. Of a row of battles that doesn't tell how long the present one is.</summary>
    const string HighestCount = "/step", Row = "still_standing";

    readonly LocalBackend _backend;
    readonly LocalDatabase _database;
    readonly ISignIn _signIn;
    string _player = Device;
    bool _hasBegun;

    public LocalAchievements(LocalBackend backend)
    {
        _backend = backend;
        _database = backend.Get<LocalDatabase>();
        _signIn = backend.Get<ISignIn>();
        _signIn.StateChanged += () =>
        {
            // Whom the device remembers has settled that before.
            if (_signIn.CurrentUser == null || !_hasBegun)
                Serve(_signIn.CurrentUser?.UserId ?? Device);
            _hasBegun = true;
        };
    }

    public event Action? PlayerChanged;

    public void Follow(bool keepsProgress)
    {
        Serve(_signIn.CurrentUser?.UserId ?? Device);
        if (_player != Device)
            HandOver(keepsProgress);
    }

    public bool IsUnlocked(string id) => _database.Find(PathOf(_player, id)) == bool.TrueString;

    public int GetStep(string id) => Math.Max(Find(id + Count), id == Row ? 0 : Find(id + HighestCount));

    public void IncrementAchievement(string id, int step)
    {
        if (step != GetStep(id))
            _database.Set(PathOf(_player, id + Count), $"{step}");
    }

    public void UnlockAchievement(string id) => _database.Set(PathOf(_player, id), bool.TrueString);

    int Find(string count) => Number(_database.Find(PathOf(_player, count)));

    static string PathOf(string player, string id) => $"{Folder}/{player}/{id}";

    static int Number(string? step) => int.TryParse(step, out var number) ? number : 0;

    void Serve(string player)
    {
        if (player == _player)
            return;

        // Whoever signs out has his progress taken off the device first, and leaves nothing to the next.
        _player = player;
        _backend.Later(() => PlayerChanged?.Invoke());
    }

    /// <summary>What the device has achieved goes with the progress in which it was.</summary>
    void HandOver(bool keepsProgress)
    {
        Dictionary<string, string?> texts = [];
        foreach (var (id, state) in _database.Below(PathOf(Device, "")))
        {
            texts[PathOf(Device, id)] = null;
            if (keepsProgress && (state == bool.TrueString || Number(state) > Number(_database.Find(PathOf(_player, id)))))
                texts[PathOf(_player, id)] = state;
        }
        if (texts.Count > 0)
            _database.Set(texts);
    }
}
