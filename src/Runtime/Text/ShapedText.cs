using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using Buffer = HarfBuzzSharp.Buffer;

namespace Runtime;

/// <summary>A glyph of a shaped text.</summary>
/// <param name="Face">The font file that has the glyph; null for a space or line break, and if there are no fonts.</param>
/// <param name="Letter">The index of the first letter that it stands for. Accents usually have the same one as their base letter.</param>
readonly record struct ShapedGlyph(Typeface? Face, int Id, int Letter, float Advance, Vector2 Offset);

/// <summary>A text as one long row of glyphs. Measured relative to the text's size, so it is valid for every size and width.</summary>
sealed class ShapedText
{
    /// <summary>How much thicker the strokes of bold letters are, as a share of the text's size. The font files have no bolder version.</summary>
    public const float BoldStroke = .04f;

    const int MissingGlyph = 0;
    const float AdvanceWithoutFonts = .5f, CapHeightWithoutFonts = .7f;

    static readonly PerWorld<Buffer> Workspace = new(() => new Buffer());

    readonly List<ShapedGlyph> _glyphs = [];
    float? _inkHeight;

    public MarkedText Text { get; } = new();
    public ReadOnlySpan<ShapedGlyph> Glyphs => CollectionsMarshal.AsSpan(_glyphs);
    public float CapHeight { get; private set; }
    public bool HasMissingLetters { get; private set; }

    /// <summary>The height from the lowest tail or vowel sign to the highest accent, as a share of the text's size.</summary>
    public float InkHeight => _inkHeight ??= MeasureInk();

    public void Shape(ReadOnlySpan<char> text, FaceChain faces, ContentFiles files)
    {
        Text.Read(text, files);
        _glyphs.Clear();
        _inkHeight = null;
        HasMissingLetters = false;

        var letters = Text.Letters;
        var main = faces.ForAll(letters);
        var face = main ?? faces.First;
        CapHeight = face?.CapHeight ?? CapHeightWithoutFonts;

        int start = 0, at = 0;
        foreach (var letter in letters.EnumerateRunes())
        {
            var next = FaceFor(letter, main, face, faces);
            if (next != face)
            {
                AddRun(start, at, face, faces);
                start = at;
                face = next;
            }
            at += letter.Utf16SequenceLength;
        }
        AddRun(start, at, face, faces);
    }

    static Typeface? FaceFor(Rune letter, Typeface? main, Typeface? before, FaceChain faces)
    {
        if (main?.Has(letter) == true)
            return main;
        if (Rune.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.Format && before?.Has(letter) == true)
            return before;
        return faces.For(letter) ?? faces.Last;
    }

    void AddRun(int start, int end, Typeface? face, FaceChain faces)
    {
        if (face == null)
        {
            for (var i = start; i < end; i++)
                _glyphs.Add(new ShapedGlyph(null, 0, i, AdvanceWithoutFonts, default));
        }
        else if (start < end)
        {
            var buffer = Workspace.Value;
            buffer.ClearContents();
            buffer.AddUtf16(Text.Letters, start, end - start);
            buffer.Direction = HarfBuzzSharp.Direction.LeftToRight;
            buffer.Language = faces.Language;
            buffer.GuessSegmentProperties();
            face.Shape(buffer);
            TakeGlyphs(buffer, face);
        }
    }

    void TakeGlyphs(Buffer buffer, Typeface face)
    {
        var letters = Text.Letters;
        var shapes = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        for (var i = 0; i < shapes.Length; i++)
        {
            var letter = (int)shapes[i].Cluster;
            var place = places[i];
            var advance = place.XAdvance * face.Unit;
            if (letters[letter] is ' ' or '\u00A0')
                advance += face.ExtraSpace;
            if (advance > 0 && Text.MarksAt(letter).IsBold)
                advance += BoldStroke;

            var offset = new Vector2(place.XOffset, place.YOffset) * face.Unit;
            var glyph = new ShapedGlyph(char.IsWhiteSpace(letters[letter]) ? null : face, (int)shapes[i].Codepoint, letter, advance, offset);
            HasMissingLetters |= glyph is { Face: not null, Id: MissingGlyph };
            _glyphs.Add(glyph);
        }
    }

    float MeasureInk()
    {
        float lowest = 0, highest = 0;
        foreach (var glyph in Glyphs)
        {
            var (bottom, top) = glyph.Face?.Ink(glyph.Id) ?? (0, 0);
            (lowest, highest) = (Math.Min(lowest, bottom + glyph.Offset.Y), Math.Max(highest, top + glyph.Offset.Y));
        }
        return highest - lowest;
    }
}
