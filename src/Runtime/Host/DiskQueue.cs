using System.Collections.Concurrent;

namespace Runtime;

/// <summary>Reads and writes a world's files, one after the other and on another thread, so that a slow disk doesn't stop the game.</summary>
public sealed class DiskQueue
{
    readonly ConcurrentQueue<string> _warnings = [];
    readonly Queue<Task> _waiting = [];
    Task _last = Task.CompletedTask;
    bool _isWorking;
    volatile bool _isOver;

    /// <summary>True while the disk hasn't finished yet.</summary>
    public bool IsBusy => !_last.IsCompleted;

    /// <summary>Queues work and returns at once. The task fails if the disk refuses or the world has ended.</summary>
    /// <param name="work">Mustn't touch the world, because it runs on another thread.</param>
    /// <param name="failure">The beginning of the message if the disk refuses. The reason follows. Reported only once.</param>
    public Task Do(Action work, string failure) => Do<object?>(() =>
    {
        work();
        return null;
    }, failure);

    /// <summary>The same for work that has a result.</summary>
    public Task<T> Do<T>(Func<T> work, string failure)
    {
        var task = new Task<T>(() => Try(work, failure));
        lock (_waiting)
        {
            _waiting.Enqueue(_last = task);
            if (!_isWorking)
                Disk.Begin(WorkOff, after: Task.CompletedTask);
            _isWorking = true;
        }
        return task;
    }

    /// <summary>Reports a warning from queued work, on any thread.</summary>
    public void Warn(string what) => _warnings.Enqueue(what);

    internal void Report(World world)
    {
        while (_warnings.TryDequeue(out var warning))
            world.ReportOnce(Severity.Warning, warning);
    }

    /// <summary>Waits for the disk when the world ends. Afterwards, no new work begins.</summary>
    internal void Finish(World world)
    {
        if (Task.WaitAny([_last], Disk.LongestEnd) < 0)
            world.Report(Severity.Warning, "[Disk] It doesn't answer; what was to be written last is lost");
        _isOver = true;
        Report(world);
    }

    /// <summary>Does all waiting work on a single thread, because on a busy machine each new one would start late.</summary>
    void WorkOff()
    {
        while (true)
        {
            Task? next;
            lock (_waiting)
            {
                _isWorking = _waiting.TryDequeue(out next);
                if (!_isWorking)
                    return;
            }
            next!.RunSynchronously(TaskScheduler.Default);
        }
    }

    T Try<T>(Func<T> work, string failure)
    {
        ObjectDisposedException.ThrowIf(_isOver, this);
        try
        {
            return work();
        }
        catch (Exception error)
        {
            Warn($"{failure}: {error.Message}");
            throw;
        }
    }
}
