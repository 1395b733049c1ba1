using System.Collections.Concurrent;
using System.Text;

namespace Runtime;

/// <summary>The font files for a <see cref="Font"/> in one language, in the order in which they are tried.</summary>
sealed class FaceChain
{
    // Each face is read only when it is needed, because the fonts of some languages have megabytes.
    readonly Lazy<Typeface>[] _faces;

    FaceChain(ContentFiles files, Font font, string language)
    {
        _faces = [.. FontList.Of(files).Serving(font, language).Select(it => new Lazy<Typeface>(() => Typeface.Of(files, it.Source, it.Line)))];
        Language = new HarfBuzzSharp.Language(language);
    }

    /// <summary>The language of the text. Some letters look different in some languages: Turkish, for example, never joins f and i.</summary>
    public HarfBuzzSharp.Language Language { get; }

    public Typeface? First => _faces.Length > 0 ? _faces[0].Value : null;

    /// <summary>The face for letters that none has. It draws a box for them; others, such as that of the usual text, draw nothing.</summary>
    public Typeface? Last => _faces.Length > 0 ? _faces[^1].Value : null;

    public static FaceChain Of(ContentFiles files, Font font, string language) =>
        files.Shared(FontList.File, static (_, _) => new ConcurrentDictionary<(Font Font, string Language), FaceChain>())
            .GetOrAdd((font, language), static (key, files) => new FaceChain(files, key.Font, key.Language), files);

    /// <summary>The first face that has all letters of a text; null if none has. Digits and signs don't count, only letters.</summary>
    public Typeface? ForAll(ReadOnlySpan<char> text)
    {
        foreach (var face in _faces)
        {
            if (HasLetters(face.Value, text))
                return face.Value;
        }
        return null;
    }

    /// <summary>The first face that has this letter; null if none has.</summary>
    public Typeface? For(Rune letter)
    {
        foreach (var face in _faces)
        {
            if (face.Value.Has(letter))
                return face.Value;
        }
        return null;
    }

    static bool HasLetters(Typeface face, ReadOnlySpan<char> text)
    {
        foreach (var letter in text.EnumerateRunes())
        {
            if (Rune.IsLetter(letter) && !face.Has(letter))
                return false;
        }
        return true;
    }
}
