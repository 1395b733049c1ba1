using System.Collections.Concurrent;

namespace Runtime;

/// <summary>The files of a world: read and written one after the other, and never on its own thread, so that a silent disk doesn't stop the game.</summary>
public sealed class DiskQueue
{
    readonly ConcurrentQueue<string> _warnings = [];
    readonly Queue<Task> _waiting = [];
    Task _last = Task.CompletedTask;
    bool _isWorking;
    volatile bool _isOver;

    /// <summary>The disk has yet to answer.</summary>
    public bool IsBusy => !_last.IsCompleted;

    /// <summary>Returns before the disk has answered. The task fails if that refuses, or the world has ended.</summary>
    /// <param name="work">Touches nothing of the world.</param>
    /// <param name="failure">What is reported, once, if the disk refuses; the reason follows.</param>
    public Task Do(Action work, string failure) => Do<object?>(() =>
    {
        work();
        return null;
    }, failure);

    /// <summary>The same for work that brings something.</summary>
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

    /// <summary>For work that has something to say.</summary>
    public void Warn(string what) => _warnings.Enqueue(what);

    internal void Report(World world)
    {
        while (_warnings.TryDequeue(out var warning))
            world.ReportOnce(Severity.Warning, warning);
    }

    /// <summary>When the world ends. Afterwards nothing is begun any more.</summary>
    internal void Finish(World world)
    {
        if (Task.WaitAny([_last], Disk.LongestEnd) < 0)
            world.Report(Severity.Warning, "[Disk] It doesn't answer; what was to be written last is lost");
        _isOver = true;
        Report(world);
    }

    /// <summary>All that waits, on one thread: on a busy machine each new one would take its time to begin.</summary>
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
