namespace Lampway.Desktop;

/// <summary>Plays the next minutes behind the first screen, on another thread, so that no later frame waits for files or the compiler.</summary>
sealed class Rehearsal : IDisposable
{
    readonly CancellationTokenSource _ending = new();
    Task _playing = Task.CompletedTask;

    /// <param name="profile">A copy of the player's.</param>
    /// <param name="isFirst">There is no player yet, and so the prologue comes first.</param>
    /// <param name="ahead">Is told what will be seen.</param>
    public void Begin(SettingsStore profile, bool isFirst, PagesAhead ahead) => _playing = Task.Run(() =>
        Startup.Rehearse(new BlindHost(), profile, isFirst, world =>
        {
            _ending.Token.ThrowIfCancellationRequested();
            ahead.Note(world);
        }));

    public void Dispose()
    {
        // A process that ends meanwhile may crash. What has failed here has failed in the game too, and was told then.
        _ending.Cancel();
        Task.WaitAny(_playing);
        _ending.Dispose();
    }
}
