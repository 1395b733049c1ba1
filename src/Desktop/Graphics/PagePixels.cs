/*
 * Builds the pixels of one page copy, including the rim round it, at the size a texture receives.
 * The constructor does all the work in a fixed order: it copies the page from memory or decodes
 * its file, repeats the edges into the rim, halves, and recolours last, when the fewest pixels are
 * left. The steps share Pixels and Width, which describe the full-size array until the halvings
 * shrink them.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lampway.Desktop;

/// <summary>The pixels of a page of pictures, shrunk and recoloured as needed, ready to be written to a texture.</summary>
sealed class PagePixels
{
    static readonly Vector3 Brightness = new(.3f, .59f, .11f), DarkIce = new(.13f, .33f, .62f), BrightIce = new(.95f, 1.15f, 1.25f);

    /// <summary>Reads a page of pictures, shrinks and recolours it, on any thread. If it can't be read, <see cref="Failure"/> says why.</summary>
    public PagePixels(PageCopy copy, ContentFiles files)
    {
        var page = copy.Page;
        // Measured before halving, so that PageCopy.Rim pixels remain afterwards. A page 5 pixels
        // wide, halved once, gets a rim of 2 and a Width of 10: it fills columns 2 to 6, and 7 to
        // 9 take its repeated right edge. Rounding up this way keeps both sizes even for each
        // halving.
        var rim = PageCopy.Rim * copy.Shrinking;
        (Width, Height) = (copy.Width * copy.Shrinking, copy.Height * copy.Shrinking);
        Pixels = new uint[Width * Height];
        if (page.Pixels != null)
            CopyIn(page, rim);
        else
            (Failure, IsOpaque) = Decode(page, rim, files);

        RepeatEdges(page, rim);
        for (var i = 0; i < copy.Halvings; i++)
        {
            Pixels = Halve(Pixels, Width);
            Width /= 2;
            Height /= 2;
        }
        if (copy.Look != Look.Normal)
            Recolour(Pixels, copy.Look);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>Premultiplied RGBA, top row first.</summary>
    public uint[] Pixels { get; }
    public bool IsOpaque { get; }
    /// <summary>
    /// Null if the page was read. After a failure Pixels still has its full size, so the copy can
    /// take a place in a texture all the same.
    /// </summary>
    public string? Failure { get; }

    void CopyIn(Page page, int rim)
    {
        for (var y = 0; y < page.Height; y++)
            MemoryMarshal.Cast<byte, uint>(page.Pixels).Slice(y * page.Width, page.Width).CopyTo(Pixels.AsSpan((y + rim) * Width + rim));
    }

    (string? Failure, bool IsOpaque) Decode(Page page, int rim, ContentFiles files)
    {
        try
        {
            using var file = files.Open(page.File ?? "");
            using var data = file == null ? null : SKData.Create(file);
            using var codec = data == null ? null : SKCodec.Create(data);
            if (codec == null || codec.Info.Width != page.Width || codec.Info.Height != page.Height)
                return ($"is no image of {page.Width}x{page.Height} pixels", false);

            // Skia writes through a bare address, so the garbage collector mustn't move the array
            // meanwhile.
            using var pinned = new PinnedGCHandle<uint[]>(Pixels);
            var format = new SKImageInfo(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            // Starting inside the rim and stepping by the full Width, in bytes, leaves the rim
            // free on all sides.
            var result = codec.GetPixels(format, Marshal.UnsafeAddrOfPinnedArrayElement(Pixels, rim * Width + rim), Width * sizeof(uint), SKCodecOptions.Default);
            return result == SKCodecResult.Success ? (null, codec.Info.IsOpaque) : ($"can't be read ({result})", false);
        }
        catch (Exception error) when (Disk.Refuses(error))
        {
            return ($"can't be read: {error.Message}", false);
        }
    }

    void RepeatEdges(Page page, int rim)
    {
        for (var y = rim; y < rim + page.Height; y++)
        {
            var row = Pixels.AsSpan(y * Width, Width);
            row[..rim].Fill(row[rim]);
            row[(rim + page.Width)..].Fill(row[rim + page.Width - 1]);
        }
        // Copies whole rows after the sides are filled, so the corners of the rim get the page's
        // corner pixels.
        for (var y = 0; y < Height; y++)
        {
            var nearest = Math.Clamp(y, rim, rim + page.Height - 1);
            if (nearest != y)
                Array.Copy(Pixels, nearest * Width, Pixels, y * Width, Width);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Recolour(Span<uint> pixels, Look look)
    {
        var (dark, bright) = look switch
        {
            Look.Grey => (Vector3.Zero, Vector3.One),
            Look.Ice => (DarkIce, BrightIce),
            _ => (Vector3.One, Vector3.One),
        };
        foreach (ref var pixel in pixels)
        {
            var alpha = pixel >> 24;
            var grey = Vector3.Dot(new Vector3((byte)pixel, (byte)(pixel >> 8), (byte)(pixel >> 16)), Brightness);
            // Scaling dark by alpha keeps the result premultiplied, and the cap at alpha is needed
            // because BrightIce exceeds 1: opaque white turns to 242, 255, 255. Adding a half
            // makes the casts round.
            var color = Vector3.MinNative(dark * alpha + (bright - dark) * grey + new Vector3(.5f), new Vector3(alpha));
            pixel = (uint)color.X | (uint)color.Y << 8 | (uint)color.Z << 16 | alpha << 24;
        }
    }

    /// <summary>Halves the size: each pixel becomes the mean of four. Adds up two colour channels at a time, each with a spare byte above it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static uint[] Halve(uint[] pixels, int width)
    {
        const uint EveryOtherChannel = 0x00FF00FF, Rounding = 0x00020002;
        // Needs no clearing, as the loops fill every element if width and height are even.
        var half = GC.AllocateUninitializedArray<uint>(pixels.Length / 4);
        for (int row = 0, next = 0; row < pixels.Length; row += 2 * width)
        {
            for (var i = row; i < row + width; i += 2)
            {
                var a = pixels[i];
                var b = pixels[i + 1];
                var c = pixels[i + width];
                var d = pixels[i + width + 1];
                half[next++] = Mean(a, b, c, d) | Mean(a >> 8, b >> 8, c >> 8, d >> 8) << 8;
            }
        }
        return half;

        // A channel's sum is at most 4 * 255 + 2 = 1022, which its spare byte can hold. The mask
        // then removes bits shifted down from the channel above.
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        static uint Mean(uint a, uint b, uint c, uint d) =>
            ((a & EveryOtherChannel) + (b & EveryOtherChannel) + (c & EveryOtherChannel) + (d & EveryOtherChannel) + Rounding) >> 2 & EveryOtherChannel;
    }
}
