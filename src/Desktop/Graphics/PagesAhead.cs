using System.Collections.Concurrent;

namespace Lampway.Desktop;

/// <summary>
/// Reads pages on other threads before they are drawn. At the start, those of the first screen, all at once; later those that the <see cref="Rehearsal"/> has
/// shown, a few at a time, so that the real screens don't have to wait for them.
/// </summary>
sealed class PagesAhead
{
    public const int MostAtOnce = 3;

    readonly DrawList _list = new();
    readonly HashSet<PageCopy> _noted = [];
    readonly ConcurrentDictionary<PageCopy, Task<PagePixels>> _first = [];
    readonly ConcurrentQueue<PageCopy> _coming = [];
    readonly Queue<Task<(PageCopy Copy, PagePixels Pixels)>> _reading = [];

    /// <summary>The window's scale, which decides at what size pages are needed.</summary>
    public float PixelsPerUnit { set => _list.PixelsPerUnit = value; }

    /// <summary>Reads all pages that this world shows now, because the first frame needs them. Call it before the rehearsal begins.</summary>
    public void NoteFirst(World world)
    {
        foreach (var copy in NewIn(world))
            _first[copy] = Task.Run(() => new PagePixels(copy, world.Content.Files));
    }

    /// <summary>Queues the pages that this world shows now, because they will be needed soon. Called on the rehearsal's thread.</summary>
    public void Note(World world)
    {
        foreach (var copy in NewIn(world))
            _coming.Enqueue(copy);
    }

    /// <summary>The pixels of a page that the current frame needs. Waits if they are still being read.</summary>
    public PagePixels Read(PageCopy copy, ContentFiles files) => _first.TryRemove(copy, out var reading) ? reading.Result : new PagePixels(copy, files);

    /// <summary>Returns the next queued page if it has been read by now, and starts reading a few more. Null if none is ready.</summary>
    /// <param name="isWanted">Pages for which this returns false are skipped and never read.</param>
    public (PageCopy Copy, PagePixels Pixels)? Take(ContentFiles files, Predicate<PageCopy> isWanted)
    {
        while (_reading.Count < MostAtOnce && _coming.TryDequeue(out var next))
        {
            if (isWanted(next))
                _reading.Enqueue(Task.Run(() => (next, new PagePixels(next, files))));
        }
        return _reading.TryPeek(out var first) && first.IsCompleted ? _reading.Dequeue().Result : null;
    }

    List<PageCopy> NewIn(World world)
    {
        world.Draw(_list);
        return [.. _list.Batches.ToArray().Select(PageCopy.For).Where(_noted.Add)];
    }
}
