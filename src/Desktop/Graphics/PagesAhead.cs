using System.Collections.Concurrent;

namespace Lampway.Desktop;

/// <summary>Reads the pages that a rehearsal has shown, one after the other, so that the real screens needn't wait for them when they open.</summary>
/// <param name="pixelsPerUnit">As they will be shown.</param>
sealed class PagesAhead(float pixelsPerUnit)
{
    readonly DrawList _list = new() { PixelsPerUnit = pixelsPerUnit };
    readonly HashSet<PageCopy> _noted = [];
    readonly ConcurrentQueue<PageCopy> _coming = [];
    Task<(PageCopy Copy, PagePixels Pixels)>? _reading;

    /// <summary>On the rehearsal's thread: what its world shows now will be needed.</summary>
    public void Note(World world)
    {
        world.Draw(_list);
        foreach (var batch in _list.Batches)
        {
            if (_noted.Add(PageCopy.For(batch)))
                _coming.Enqueue(PageCopy.For(batch));
        }
    }

    /// <summary>The next page, if it has been read by now. Only one is held at a time.</summary>
    /// <param name="isWanted">The others aren't read.</param>
    public (PageCopy Copy, PagePixels Pixels)? Take(ContentFiles files, Predicate<PageCopy> isWanted)
    {
        if (_reading is { IsCompleted: false })
            return null;

        var read = _reading?.Result;
        _reading = null;
        while (_reading == null && _coming.TryDequeue(out var next))
        {
            if (isWanted(next))
                _reading = Task.Run(() => (next, new PagePixels(next, files)));
        }
        return read;
    }
}
