namespace Lampway;

/// <summary>
/// Keeps achievements by account. What is reached while nobody is signed in belongs to the device, and goes to whoever signs in next.
/// It needs no line: a platform's own record, too, waits on the device until it can be sent.
/// </summary>
public sealed class LocalAchievements : IAchievements
{
    public const string Folder = "achievements";

    const string Device = "device";

    readonly LocalDatabase _database;
    readonly ISignIn _signIn;
    string _player = Device;

    public LocalAchievements(LocalBackend backend)
    {
        (_database, _signIn) = (backend.Get<LocalDatabase>(), backend.Get<ISignIn>());
        _signIn.StateChanged += () =>
        {
            var player = _signIn.CurrentUser?.UserId ?? Device;
            if (player == _player)
                return;

            _player = player;
            if (player != Device)
                HandOver();

            // Whoever signs out has his progress taken off the device first, and leaves nothing to the next.
            backend.Later(() => PlayerChanged?.Invoke());
        };
    }

    public event Action? PlayerChanged;

    public bool IsUnlocked(string id) => _database.Find(PathOf(_player, id)) == bool.TrueString;

    public void UnlockAchievement(string id) => _database.Set(PathOf(_player, id), bool.TrueString);

    static string PathOf(string player, string id) => $"{Folder}/{player}/{id}";

    /// <summary>Not to one who has achievements of his own: somebody may have picked his name by mistake.</summary>
    void HandOver()
    {
        if (_database.Below(PathOf(_player, "")).Count > 0)
            return;

        Dictionary<string, string?> texts = [];
        foreach (var (id, state) in _database.Below(PathOf(Device, "")))
        {
            if (state == bool.TrueString)
                (texts[PathOf(Device, id)], texts[PathOf(_player, id)]) = (null, state);
        }
        if (texts.Count > 0)
            _database.Set(texts);
    }
}
