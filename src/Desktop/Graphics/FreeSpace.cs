namespace Lampway.Desktop;

/// <summary>What is still empty on a sheet, as rectangles. Each page takes a corner of the smallest one that holds it.</summary>
sealed class FreeSpace(int width, int height)
{
    readonly List<Gap> _gaps = [new(0, 0, width, height)];

    /// <summary>The top left corner of a place of that size, which is no longer free then; null if there is none.</summary>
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

        // The two overlap; the larger stays whole.
        Keep(beside.Area > below.Area ? beside : beside with { Height = height });
        Keep(beside.Area > below.Area ? below with { Width = width } : below);
        return (gap.X, gap.Y);
    }

    /// <summary>A place that was taken is free again.</summary>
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
