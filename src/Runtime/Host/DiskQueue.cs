using System.Collections.Concurrent;

namespace Runtime;

/// <summary>The files of a world: read and written one after the other, and never on its own thread, so that a silent disk doesn't stop the game.</summary>
public sealed class DiskQueue
{
    readonly ConcurrentQueue<string> _warnings = [];
    Task _last = Task.CompletedTask;

    /// <summary>The disk has yet to answer.</summary>
    public bool IsBusy => !_last.IsCompleted;

    /// <summary>Returns before the disk has answered. The task fails if that refuses.</summary>
    /// <param name="work">Touches nothing of the world.</param>
    /// <param name="failure">What is reported, once, if the disk refuses; the reason follows.</param>
    public Task Do(Action work, string failure) => _last = Disk.Begin(() => Try(work, failure), after: _last);

    /// <summary>The same for work that brings something.</summary>
    public Task<T> Do<T>(Func<T> work, string failure)
    {
        TaskCompletionSource<T> result = new();
        Do(() =>
        {
            try
            {
                result.SetResult(work());
            }
            catch (Exception error)
            {
                result.SetException(error);
                throw;
            }
        }, failure);
        return result.Task;
    }

    /// <summary>For work that has something to say.</summary>
    public void Warn(string what) => _warnings.Enqueue(what);

    internal void Report(World world)
    {
        while (_warnings.TryDequeue(out var warning))
            world.ReportOnce(Severity.Warning, warning);
    }

    /// <summary>When the world ends.</summary>
    internal void Finish(World world)
    {
        if (Task.WaitAny([_last], Disk.LongestWait) < 0)
            world.Report(Severity.Warning, "[Disk] It doesn't answer; what was written last is lost if the game ends now");
        Report(world);
    }

    void Try(Action work, string failure)
    {
        try
        {
            work();
        }
        catch (Exception error)
        {
            Warn($"{failure}: {error.Message}");
            throw;
        }
    }
}
