namespace Lampway.Desktop;

/// <summary>Plays what probably comes next, unseen and on another thread, so that later frames wait less for files and the compiler.</summary>
sealed class Rehearsal : IDisposable
{
    readonly CancellationTokenSource _ending = new();
    Task _playing = Task.CompletedTask;

    /// <param name="profile">A copy of the player's settings and profile.</param>
    /// <param name="isFirst">True if there is no saved game yet, so that the prologue comes first.</param>
    /// <param name="ahead">Told which pages of pictures will be needed.</param>
    public void Begin(SettingsStore profile, bool isFirst, PagesAhead ahead) => _playing = Task.Run(() =>
        Startup.Rehearse(new BlindHost(), profile, isFirst, world =>
        {
            _ending.Token.ThrowIfCancellationRequested();
            ahead.Note(world);
        }));

    public void Dispose()
    {
        // Waits, because the process may crash if it ends while this runs. Errors are ignored: the real game reports its own.
        _ending.Cancel();
        Task.WaitAny(_playing);
        _ending.Dispose();
    }
}
