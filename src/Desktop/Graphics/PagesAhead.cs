using System.Collections.Concurrent;

namespace Lampway.Desktop;

/// <summary>
/// Reads pages before they are drawn: those of the first picture side by side, as soon as the game has begun; those that a rehearsal has shown a
/// few at a time, so that the real screens needn't wait for them when they open.
/// </summary>
sealed class PagesAhead
{
    public const int MostAtOnce = 3;

    readonly DrawList _list = new();
    readonly HashSet<PageCopy> _noted = [];
    readonly ConcurrentDictionary<PageCopy, Task<PagePixels>> _first = [];
    readonly ConcurrentQueue<PageCopy> _coming = [];
    readonly Queue<Task<(PageCopy Copy, PagePixels Pixels)>> _reading = [];

    /// <summary>As they will be shown.</summary>
    public float PixelsPerUnit { set => _list.PixelsPerUnit = value; }

    /// <summary>Before any rehearsal: what this world shows now is needed at once.</summary>
    public void NoteFirst(World world)
    {
        foreach (var copy in NewIn(world))
            _first[copy] = Task.Run(() => new PagePixels(copy, world.Content.Files));
    }

    /// <summary>On the rehearsal's thread: what its world shows now will be needed.</summary>
    public void Note(World world)
    {
        foreach (var copy in NewIn(world))
            _coming.Enqueue(copy);
    }

    /// <summary>A page for the frame that is being drawn.</summary>
    public PagePixels Read(PageCopy copy, ContentFiles files) => _first.TryRemove(copy, out var reading) ? reading.Result : new PagePixels(copy, files);

    /// <summary>The next page, if it has been read by now. Only a few are held at a time.</summary>
    /// <param name="isWanted">The others aren't read.</param>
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
