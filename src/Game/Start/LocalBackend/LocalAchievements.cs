namespace Lampway;

/// <summary>
/// Stores achievements for each account, also offline. Those reached while signed out belong to the device. The next player who signs in gets them if
/// they keep the device's progress. Otherwise they are deleted.
/// </summary>
public sealed class LocalAchievements : IAchievements
{
    public const string Folder = "achievements";

    const string Device = "device", Count = "/count";

    /// <summary>The end of the path at which older versions stored the highest count that the player ever reached for an achievement.</summary>
    const string HighestCount = "/step";

    /// <summary>The achievement for battles in a row without a fallen hero. The longest row, which older versions stored, is ignored.</summary>
    const string Row = "still_standing";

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
            // After a new sign-in, Follow is called instead, once the player has chosen their progress.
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

        // This hands nothing over. Only Follow does that.
        _player = player;
        _backend.Later(() => PlayerChanged?.Invoke());
    }

    /// <summary>Moves the device's achievements to the signed-in player if they keep the progress that earned them. Deletes them otherwise.</summary>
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
