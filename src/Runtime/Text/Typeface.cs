using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using HarfBuzzSharp;

namespace Runtime;

/// <summary>One font file, loaded once for all worlds. Its measures are shares of a text's size.</summary>
[SuppressMessage("Design", "CA1001", Justification = "It lives as long as the files it was read from; no world may end it")]
public sealed class Typeface
{
    const float UsualCapHeight = .7f;

    /// <summary>Latin and Cyrillic letters lie below this; they are asked for so often that the answers are kept.</summary>
    const int FirstRareLetter = 0x500;

    readonly ContentFiles _files;
    readonly HarfBuzzSharp.Font _font;
    readonly bool[] _hasCommon;

    Typeface(ContentFiles files, string path, SourceLine line)
    {
        _files = files;
        File = path;
        using var file = Open() ?? throw line.Mistake($"there is no file '{path}'");
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);

        // The library's own way to read a stream keeps pointing at bytes that are collected.
        using var pinned = new PinnedGCHandle<byte[]>(bytes);
        using var blob = new Blob(Marshal.UnsafeAddrOfPinnedArrayElement(bytes, 0), bytes.Length, MemoryMode.Duplicate);
        using var face = new Face(blob, 0);
        if (face.GlyphCount == 0)
            throw line.Mistake($"'{Path.GetFileName(path)}' is no font");

        _font = new HarfBuzzSharp.Font(face);
        _hasCommon = [.. Enumerable.Range(0, FirstRareLetter).Select(code => LookUp(new Rune(code)))];
        Scale = line.Float(line.Option("scale") ?? "1");
        ExtraSpace = line.Float(line.Option("space") ?? "0");
        Unit = Scale / face.UnitsPerEm;
        CapHeight = _font.OpenTypeMetrics.TryGetPosition(OpenTypeMetricsTag.CapHeight, out var height) && height > 0 ? height * Unit : UsualCapHeight;
    }

    /// <summary>Its path in the content.</summary>
    public string File { get; }

    /// <summary>Its em: faces differ in how much of it they fill, and this makes them look equally large.</summary>
    internal float Scale { get; }

    /// <summary>Added between words.</summary>
    internal float ExtraSpace { get; }

    /// <summary>What the numbers in the file count in.</summary>
    internal float Unit { get; }
    internal float CapHeight { get; }

    /// <param name="line">The line of the font list that names it.</param>
    public static Typeface Of(ContentFiles files, string path, SourceLine line) => files.Shared(path, (files, path) => new Typeface(files, path, line));

    /// <summary>For whoever draws its letters.</summary>
    public Stream? Open() => _files.Open(File);

    /// <summary>Every face has spaces, line breaks and invisible signs.</summary>
    public bool Has(Rune letter) => letter.Value < FirstRareLetter ? _hasCommon[letter.Value] : LookUp(letter);

    internal void Shape(HarfBuzzSharp.Buffer buffer) => _font.Shape(buffer);

    /// <summary>How far a glyph reaches, upwards from the baseline.</summary>
    internal (float Bottom, float Top) Ink(int glyph) =>
        _font.TryGetGlyphExtents((uint)glyph, out var ink) ? ((ink.YBearing + ink.Height) * Unit, ink.YBearing * Unit) : (0, 0);

    bool LookUp(Rune letter) =>
        _font.TryGetNominalGlyph(letter.Value, out _) || Rune.IsWhiteSpace(letter) || Rune.GetUnicodeCategory(letter) == UnicodeCategory.Format;
}
