using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using HarfBuzzSharp;

namespace Runtime;

/// <summary>A font file. All worlds with the same content share it. Lengths are relative to a text's size.</summary>
[SuppressMessage("Design", "CA1001", Justification = "It lives as long as the files it was read from; no world may end it")]
public sealed class Typeface
{
    const float UsualCapHeight = .7f;

    /// <summary>The most common Latin and Cyrillic letters are below this code. It is remembered which of them the font has.</summary>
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

        // The library's own method for streams would keep using bytes that have already been freed.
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

    /// <summary>The path of the file in the content.</summary>
    public string File { get; }

    /// <summary>A factor that makes letters of different fonts look equally large.</summary>
    internal float Scale { get; }

    /// <summary>Additional space between words, as a share of the text's size.</summary>
    internal float ExtraSpace { get; }

    /// <summary>A factor that converts lengths in the font file to shares of a text's size.</summary>
    internal float Unit { get; }
    internal float CapHeight { get; }

    /// <summary>The font in this file, which is read when it is first needed.</summary>
    /// <param name="line">The line of the font list that names the file.</param>
    public static Typeface Of(ContentFiles files, string path, SourceLine line) => files.Shared(path, (files, path) => new Typeface(files, path, line));

    /// <summary>Opens the font file. Null if it is missing.</summary>
    public Stream? Open() => _files.Open(File);

    /// <summary>True if the font has this letter. Also true for spaces, line breaks and most invisible signs.</summary>
    public bool Has(Rune letter) => letter.Value < FirstRareLetter ? _hasCommon[letter.Value] : LookUp(letter);

    internal void Shape(HarfBuzzSharp.Buffer buffer) => _font.Shape(buffer);

    /// <summary>The lowest and the highest point of a glyph, upwards from the baseline, as shares of the text's size.</summary>
    internal (float Bottom, float Top) Ink(int glyph) =>
        _font.TryGetGlyphExtents((uint)glyph, out var ink) ? ((ink.YBearing + ink.Height) * Unit, ink.YBearing * Unit) : (0, 0);

    bool LookUp(Rune letter) =>
        _font.TryGetNominalGlyph(letter.Value, out _) || Rune.IsWhiteSpace(letter) || Rune.GetUnicodeCategory(letter) == UnicodeCategory.Format;
}
