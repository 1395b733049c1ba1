using System.Collections.Concurrent;

namespace Runtime;

/// <summary>Reads and writes files for one running game, one after the other and on another thread, so that a slow disk doesn't stop it.</summary>
public sealed class DiskQueue
{
    readonly ConcurrentQueue<string> _warnings = [];
    readonly Queue<Task> _waiting = [];
    Task _last = Task.CompletedTask;
    bool _isWorking;
    volatile bool _isOver;

    /// <summary>True while some of the queued work isn't done yet.</summary>
    public bool IsBusy => !_last.IsCompleted;

    /// <summary>Queues work and returns at once. The task fails if the work throws, as when the disk refuses, or if the world has ended.</summary>
    /// <param name="work">Mustn't touch the world, because it runs on another thread.</param>
    /// <param name="failure">How the logged warning begins if the work throws. The reason follows. The same warning is logged only once.</param>
    public Task Do(Action work, string failure) => Do<object?>(() =>
    {
        work();
        return null;
    }, failure);

    /// <summary>Queues work that has a result, and returns at once. The task fails if the work throws or the world has ended.</summary>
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

    /// <summary>Logs a warning at the end of the tick, and the same one only once. Queued work may call it, because it works on any thread.</summary>
    public void Warn(string what) => _warnings.Enqueue(what);

    internal void Report(World world)
    {
        while (_warnings.TryDequeue(out var warning))
            world.ReportOnce(Severity.Warning, warning);
    }

    /// <summary>Waits for the queued work when the world ends, but at most <see cref="Disk.LongestEnd"/>. Afterwards, no new work begins.</summary>
    internal void Finish(World world)
    {
        if (Task.WaitAny([_last], Disk.LongestEnd) < 0)
            world.Report(Severity.Warning, "[Disk] The disk doesn't answer; the game ends, and what wasn't written yet may be lost");
        _isOver = true;
        Report(world);
    }

    /// <summary>Does all waiting work on a single thread, because on a busy machine each new thread would start late.</summary>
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
