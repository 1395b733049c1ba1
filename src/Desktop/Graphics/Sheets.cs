using System.Runtime.InteropServices;

namespace Lampway.Desktop;

/// <summary>The place in a texture to which a page of pictures was copied.</summary>
/// <param name="Corner">The page's top left corner, in pixels of the texture.</param>
/// <param name="Scale">How wide and high one pixel of the page is in the texture, in pixels. Below 1 if the copy is halved.</param>
sealed record Slot<T>(T Texture, Vector2 Corner, float Scale, bool IsOpaque)
{
    public long LastFrame;
}

/// <summary>Copies pages of pictures into a few large textures, the sheets, so that figures and widgets can share a draw call.</summary>
/// <param name="ahead">Provides the pages, some of which it has already read.</param>
/// <param name="height">The height of a sheet in pixels. Some graphics cards support no more than 8192.</param>
sealed class Sheets<T>(Func<int, int, T> newTexture, PagesAhead ahead, int width = 4096, int height = 8192) : IDisposable where T : ISheetTexture
{
    /// <summary>How many frames a texture with a single page, too large for the shared ones, is kept after it was last drawn.</summary>
    public const int FramesKept = 1800;

    /// <summary>In a full texture, a page of pictures that wasn't drawn for this many frames can lose its place to another.</summary>
    public const int FramesSafe = 120;

    readonly List<(T Texture, FreeSpace Free)> _sheets = [];
    readonly Dictionary<PageCopy, Slot<T>> _placed = [];
    readonly List<PageCopy> _alone = [];
    readonly List<Slot<T>> _slots = [];
    long _frame;

    /// <summary>For each batch that was last passed to <see cref="Prepare"/>, the place of its page of pictures in a texture.</summary>
    public ReadOnlySpan<Slot<T>> Slots => CollectionsMarshal.AsSpan(_slots);

    /// <summary>Makes the first of the large textures. Call it before the first frame, because it takes long.</summary>
    public void Begin() => AddSheet();

    /// <summary>Call it before each frame: copies every page of pictures that the frame draws into a texture, unless it is in one.</summary>
    public void Prepare(ReadOnlySpan<Batch> batches, World world)
    {
        _frame++;

        // The first round may clear the sheets. A second one then puts back the pages of this frame that were on them.
        for (var round = 1; !FindSlots(batches); round++)
            PlaceMissing([.. batches.ToArray().Select(PageCopy.For).Distinct()], world, mayDrop: round == 1);

        for (var i = _alone.Count - 1; i >= 0; i--)
        {
            if (_frame - _placed[_alone[i]].LastFrame > FramesKept && _placed.Remove(_alone[i], out var unused))
            {
                unused.Texture.Dispose();
                _alone.RemoveAt(i);
            }
        }
    }

    /// <summary>Call it after a frame: copies a few pages that were read ahead into textures, if there is room. Skips unreadable ones.</summary>
    public void PlaceAhead(ContentFiles files)
    {
        for (var i = 0; i < PagesAhead.MostAtOnce && ahead.Take(files, isWanted: copy => !_placed.ContainsKey(copy)) is var (copy, page); i++)
        {
            if (page.Failure != null || _placed.ContainsKey(copy))
                continue;

            if (IsLarge(copy))
                PlaceAlone(copy, page);
            else
                PlaceOnSheet(copy, page);
        }
    }

    public void Dispose()
    {
        foreach (var (texture, _) in _sheets)
            texture.Dispose();
        foreach (var copy in _alone)
            _placed[copy].Texture.Dispose();
    }

    bool FindSlots(ReadOnlySpan<Batch> batches)
    {
        _slots.Clear();
        foreach (var batch in batches)
        {
            if (!_placed.TryGetValue(PageCopy.For(batch), out var slot))
                continue;

            slot.LastFrame = _frame;
            _slots.Add(slot);
        }
        return _slots.Count == batches.Length;
    }

    void PlaceMissing(List<PageCopy> wanted, World world, bool mayDrop)
    {
        var missing = wanted.Where(copy => !_placed.ContainsKey(copy)).OrderByDescending(copy => copy.Area).ToList();
        var pixels = new PagePixels[missing.Count];
        Parallel.For(0, missing.Count, i => pixels[i] = ahead.Read(missing[i], world.Content.Files));

        // Each change between several sheets costs a draw call. So full sheets may be cleared instead, unless this frame needs half of their space.
        mayDrop &= wanted.Where(copy => !IsLarge(copy)).Sum(copy => copy.Area) < (long)_sheets.Count * width * height / 2;
        foreach (var (copy, page) in missing.Zip(pixels))
        {
            if (page.Failure != null)
                world.ReportOnce(Severity.Error, $"[Drawing] {copy.Page.File} {page.Failure}; its pictures are left out");

            if (IsLarge(copy))
            {
                PlaceAlone(copy, page);
                continue;
            }

            while (!PlaceOnSheet(copy, page))
            {
                if (TryMakeRoomFor(copy))
                    continue;
                if (mayDrop)
                    BeginAnew();
                else
                    AddSheet();
                mayDrop = false;
            }
        }
    }

    void AddSheet() => _sheets.Add((newTexture(width, height), new FreeSpace(width, height)));

    bool IsLarge(PageCopy copy) => copy.Page.Width * copy.Page.Height > width * width / 6 || Math.Max(copy.Width, copy.Height) > width;

    void PlaceAlone(PageCopy copy, PagePixels page)
    {
        _alone.Add(copy);
        Place(copy, page, newTexture(page.Width, page.Height), (0, 0));
    }

    bool PlaceOnSheet(PageCopy copy, PagePixels page)
    {
        foreach (var (texture, free) in _sheets)
        {
            if (free.Take(page.Width, page.Height) is { } corner)
            {
                Place(copy, page, texture, corner);
                return true;
            }
        }
        return false;
    }

    /// <summary>Frees the place of a page that wasn't drawn lately. Clearing the texture would mean copying this frame's pages again.</summary>
    /// <returns>True if a place was freed, which is then large enough for the copy.</returns>
    bool TryMakeRoomFor(PageCopy copy)
    {
        var (stale, slot) = _placed
            .Where(it => _frame - it.Value.LastFrame > FramesSafe && !IsLarge(it.Key) && it.Key.Width >= copy.Width && it.Key.Height >= copy.Height)
            .OrderBy(it => it.Key.Area).FirstOrDefault();
        if (slot == null || _sheets is not [var only])
            return false;

        _placed.Remove(stale);
        only.Free.Give((int)slot.Corner.X - PageCopy.Rim, (int)slot.Corner.Y - PageCopy.Rim, stale.Width, stale.Height);
        return true;
    }

    void Place(PageCopy copy, PagePixels page, T texture, (int X, int Y) corner)
    {
        texture.Write(corner.X, corner.Y, page);
        _placed[copy] = new Slot<T>(texture, new Vector2(corner.X + PageCopy.Rim, corner.Y + PageCopy.Rim), 1f / copy.Shrinking, page.IsOpaque) { LastFrame = _frame };
    }

    /// <summary>Clears all sheets, but keeps the first one's texture. For a moment, a new one would need memory beside the old one.</summary>
    void BeginAnew()
    {
        foreach (var copy in _placed.Keys.Except(_alone).ToList())
            _placed.Remove(copy);
        foreach (var (texture, _) in _sheets[1..])
            texture.Dispose();
        var first = _sheets[0].Texture;
        _sheets.Clear();
        _sheets.Add((first, new FreeSpace(width, height)));
    }
}
