using System.Collections.Concurrent;

namespace Lampway.Desktop;

/// <summary>
/// Reads pages (images that hold pictures) on other threads before they are drawn. At the start, those of the first screen, all at once; later those
/// that the <see cref="Rehearsal"/> has shown, a few at a time, so that the real screens don't have to wait for them.
/// </summary>
sealed class PagesAhead
{
    public const int MostAtOnce = 3;

    readonly DrawList _list = new();
    readonly HashSet<PageCopy> _noted = [];
    readonly ConcurrentDictionary<PageCopy, Task<PagePixels>> _first = [];
    readonly ConcurrentQueue<PageCopy> _coming = [];
    readonly Queue<Task<(PageCopy Copy, PagePixels Pixels)>> _reading = [];

    /// <summary>Pixels per screen unit, which decide at what size pages of pictures are needed.</summary>
    public float PixelsPerUnit { set => _list.PixelsPerUnit = value; }

    /// <summary>Begins to read the pages of pictures that this world shows now. Call it before the <see cref="Rehearsal"/> begins.</summary>
    public void NoteFirst(World world)
    {
        foreach (var copy in NewIn(world))
            _first[copy] = Task.Run(() => new PagePixels(copy, world.Content.Files));
    }

    /// <summary>Queues pages of pictures that the <see cref="Rehearsal"/> shows now, to be read ahead. Called on the rehearsal's thread.</summary>
    public void Note(World world)
    {
        foreach (var copy in NewIn(world))
            _coming.Enqueue(copy);
    }

    /// <summary>Returns the pixels of a page of pictures that the current frame needs, and waits until they have been read.</summary>
    public PagePixels Read(PageCopy copy, ContentFiles files) => _first.TryRemove(copy, out var reading) ? reading.Result : new PagePixels(copy, files);

    /// <summary>Returns the next queued page if it has been read by now, otherwise null. Also starts reading a few more.</summary>
    /// <param name="isWanted">Pages for which this returns false are taken off the queue unread.</param>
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
