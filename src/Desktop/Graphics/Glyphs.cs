using SkiaSharp;

namespace Lampway.Desktop;

/// <summary>Makes the pictures of letters and their outlines, and keeps those that were used recently.</summary>
/// <param name="budgetBytes">How many bytes of pictures are collected before older ones are dropped. About twice as much may be kept.</param>
sealed class Glyphs(int budgetBytes = 16 << 20) : IGlyphs
{
    /// <summary>Transparent pixels round a letter, so that its edge fades out smoothly when it is stretched.</summary>
    const int Rim = 1;
    const int BytesPerEntry = 256;

    readonly Dictionary<Typeface, SKFont> _fonts = [];
    Dictionary<Glyph, Picture?> _recent = [], _older = [];
    int _recentBytes;

    public Picture? PictureOf(in Glyph glyph)
    {
        if (_recent.TryGetValue(glyph, out var picture))
            return picture;
        if (!_older.Remove(glyph, out picture))
            picture = Draw(glyph);

        // Drops the pictures that weren't used since the last time this happened.
        if (_recentBytes > budgetBytes)
        {
            (_recent, _older) = (_older, _recent);
            _recent.Clear();
            _recentBytes = 0;
        }
        _recentBytes += BytesPerEntry + (picture?.Page.Pixels!.Length ?? 0);
        return _recent[glyph] = picture;
    }

    Picture? Draw(in Glyph glyph)
    {
        var font = FontOf(glyph.Face);
        font.Size = glyph.Size;
        ReadOnlySpan<ushort> id = [(ushort)glyph.Id];
        font.MeasureText(id, out var ink);
        if (ink.IsEmpty)
            return null;

        ink.Offset(glyph.Shift.X, -glyph.Shift.Y);
        var margin = MathF.Ceiling(glyph.Stroke / 2) + Rim;
        ink.Inflate(margin, margin);
        var frame = SKRectI.Ceiling(ink, outwards: true);
        using var bitmap = new SKBitmap(frame.Width, frame.Height, SKColorType.Alpha8, SKAlphaType.Premul);
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { Color = SKColors.Gray };   // Skia draws black letters too thin and white ones too fat; grey suits every colour
        using var builder = new SKTextBlobBuilder();
        builder.AddRun(id, font);
        using var letter = builder.Build();
        canvas.Clear();
        canvas.DrawText(letter, glyph.Shift.X - frame.Left, -glyph.Shift.Y - frame.Top, paint);

        var cover = glyph.Stroke > 0 ? Thickened(bitmap.Bytes, frame.Width, glyph.Stroke / 2) : bitmap.Bytes;
        var size = new Vector2(frame.Width, frame.Height);
        var page = new Page(frame.Width, frame.Height, null, White(cover));
        return new Picture("letter", page, new Rect(Vector2.Zero, size), size, pivot: new Vector2(-frame.Left, frame.Bottom));
    }

    SKFont FontOf(Typeface face)
    {
        // Slight hinting puts the tops and feet of letters on whole pixels, but doesn't change their widths.
        if (!_fonts.TryGetValue(face, out var font))
            _fonts[face] = font = new SKFont(SKTypeface.FromStream(face.Open())) { Hinting = SKFontHinting.Slight, Subpixel = true, BaselineSnap = false };
        return font;
    }

    /// <summary>Makes a letter thicker for its outline, with a dot on each pixel of its edge.</summary>
    static byte[] Thickened(byte[] cover, int width, float radius)
    {
        var thick = (byte[])cover.Clone();
        var reach = (int)MathF.Ceiling(radius);
        for (var i = 0; i < cover.Length; i++)
        {
            if (cover[i] == 0 || (cover[i] & cover[i - 1] & cover[i + 1] & cover[i - width] & cover[i + width]) == byte.MaxValue)
                continue;

            for (var y = -reach; y <= reach; y++)
            {
                for (var x = -reach; x <= reach; x++)
                {
                    ref var pixel = ref thick[i + y * width + x];
                    pixel = (byte)Math.Clamp(cover[i] + (radius - MathF.Sqrt(x * x + y * y)) * byte.MaxValue, pixel, byte.MaxValue);
                }
            }
        }
        return thick;
    }

    static byte[] White(byte[] cover)
    {
        var pixels = new byte[cover.Length * 4];
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = cover[i / 4];
        return pixels;
    }
}
