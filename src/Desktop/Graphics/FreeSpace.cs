namespace Lampway.Desktop;

/// <summary>The free rectangles of a texture that pages of pictures share. A new page goes into a corner of the smallest that holds it.</summary>
sealed class FreeSpace(int width, int height)
{
    readonly List<Gap> _gaps = [new(0, 0, width, height)];

    /// <summary>Takes a free place of this size in the texture, in pixels. Returns its top left corner, or null if it finds none.</summary>
    public (int X, int Y)? Take(int width, int height)
    {
        var best = -1;
        for (var i = 0; i < _gaps.Count; i++)
        {
            if (_gaps[i].Width >= width && _gaps[i].Height >= height && (best < 0 || _gaps[i].Area < _gaps[best].Area))
                best = i;
        }
        if (best < 0)
            return null;

        var gap = _gaps[best];
        _gaps.RemoveAt(best);
        var beside = gap with { X = gap.X + width, Width = gap.Width - width };
        var below = gap with { Y = gap.Y + height, Height = gap.Height - height };

        // Two overlapping rectangles are left. The larger one stays whole, the other is cut.
        Keep(beside.Area > below.Area ? beside : beside with { Height = height });
        Keep(beside.Area > below.Area ? below with { Width = width } : below);
        return (gap.X, gap.Y);
    }

    /// <summary>Makes a place free again that <see cref="Take"/> returned.</summary>
    public void Give(int x, int y, int width, int height) => Keep(new(x, y, width, height));

    void Keep(Gap gap)
    {
        if (gap.Area > 0)
            _gaps.Add(gap);
    }

    readonly record struct Gap(int X, int Y, int Width, int Height)
    {
        public int Area => Width * Height;
    }
}
