/*
 * Keeps the account as two database texts, an id and a signed-in flag; each change of state ends
 * in Report, which sets CurrentUser and then raises StateChanged.
 */
namespace Lampway;

/// <summary>This machine's one account. It is made at the first sign-in, and is the same at every later one.</summary>
public sealed class LocalSignIn : ISignIn
{
    const string IdPath = "account/id", StatePath = "account/signed-in";
    const string DisplayName = "Keeper";

    readonly LocalBackend _backend;
    readonly LocalDatabase _database;

    public LocalSignIn(LocalBackend backend)
    {
        (_backend, _database) = (backend, backend.Get<LocalDatabase>());
        // Put off, so that whoever subscribes after construction still hears of the restored
        // account.
        backend.Later(() => Report(_database.Find(StatePath) == bool.TrueString ? _database.Find(IdPath) : null));
    }

    public event Action? StateChanged;

    public Account? CurrentUser { get; private set; }

    public void SignInAnonymously(Action<Reply<Account>> replied) => _backend.Answer(
        () => _database.Set(new Dictionary<string, string> { [IdPath] = _database.Find(IdPath) ?? _database.NewKey(), [StatePath] = bool.TrueString }),
        isWritten =>
        {
            // This comes before the reply, which reads the CurrentUser that Report sets.
            if (isWritten)
                Report(_database.Find(IdPath));
            replied(isWritten ? new(CurrentUser) : new(null, ReplyStatus.Unavailable));
        });

    public void SignOut() => _backend.Later(() =>
    {
        // Only the flag changes: the id stays, for SignInAnonymously to find and use again.
        _database.Set(new Dictionary<string, string> { [StatePath] = bool.FalseString });
        Report(null);
    });

    void Report(string? id)
    {
        CurrentUser = id == null ? null : new Account(id, DisplayName);
        StateChanged?.Invoke();
    }
}
