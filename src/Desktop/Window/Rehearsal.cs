namespace Lampway.Desktop;

/// <summary>Plays the next minutes on another thread while the player sees the first screen, so that no later frame waits for files or the compiler.</summary>
sealed class Rehearsal : IDisposable
{
    readonly CancellationTokenSource _ending = new();
    Task _playing = Task.CompletedTask;

    /// <param name="profile">A copy of the player's settings and profile.</param>
    /// <param name="isFirst">True if there is no saved game yet, so that the prologue comes first.</param>
    /// <param name="ahead">Told which pages will be needed.</param>
    public void Begin(SettingsStore profile, bool isFirst, PagesAhead ahead) => _playing = Task.Run(() =>
        Startup.Rehearse(new BlindHost(), profile, isFirst, world =>
        {
            _ending.Token.ThrowIfCancellationRequested();
            ahead.Note(world);
        }));

    public void Dispose()
    {
        // Waits, because the process may crash if it ends while this runs. Errors are ignored: the real game has reported the same ones.
        _ending.Cancel();
        Task.WaitAny(_playing);
        _ending.Dispose();
    }
}
