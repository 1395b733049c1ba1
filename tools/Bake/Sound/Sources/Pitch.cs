using System.Text.RegularExpressions;

namespace Bake.Sound;

/// <summary>The letters that are sharp or flat unless a note says otherwise.</summary>
readonly record struct Signature(string Sharps, string Flats)
{
    public static Signature None => new("", "");

    /// <summary>Whether a key belongs to the scale of these letters.</summary>
    public bool Holds(int key)
    {
        var signature = this;
        return "cdefgab".Any(letter => Pitch.Tone(Pitch.White(letter) + signature.ShiftOf(letter)) == Pitch.Tone(key));
    }

    /// <summary>The half tones by which a letter lies above or below its white key.</summary>
    public int ShiftOf(char letter) => Sharps.Contains(letter) ? 1 : Flats.Contains(letter) ? -1 : 0;
}

/// <summary>Note names and keys. A key counts half tones: 60 is the middle c, <c>c4</c>.</summary>
static partial class Pitch
{
    public const int Octave = 12;

    static readonly string[] Names = ["c", "c#", "d", "d#", "e", "f", "f#", "g", "g#", "a", "a#", "b"];

    /// <summary>The key of a note such as g, d' (an octave up), b, (down), c#, eb or fn (natural).</summary>
    public static int Key(string note, int octave, Signature signature, SourceLine line)
    {
        var match = NotePattern().Match(note);
        if (!match.Success)
            throw line.Mistake($"no note '{note}'");

        var letter = match.Groups["letter"].Value[0];
        var shift = match.Groups["sign"].Value switch
        {
            "#" => 1,
            "b" => -1,
            "" => signature.ShiftOf(letter),
            _ => 0,
        };
        var octaves = match.Groups["octaves"].Value.Sum(mark => mark == '\'' ? 1 : -1);
        return Octave * (octave + octaves + 1) + White(letter) + shift;
    }

    /// <summary>The half tones by which a letter's white key lies above c.</summary>
    public static int White(char letter) => Array.IndexOf(Names, letter.ToString());

    /// <summary>The half tones by which a key lies above the c below it.</summary>
    public static int Tone(int key) => (key % Octave + Octave) % Octave;

    /// <summary>Such as <c>f#4</c>.</summary>
    public static string Name(int key) => Names[Tone(key)] + (key / Octave - 1);

    /// <summary>The reverse of <see cref="Name"/>.</summary>
    public static int Named(string name) => Array.IndexOf(Names, name[..^1]) + Octave * (name[^1] - '0' + 1);

    [GeneratedRegex("^(?<letter>[a-g])(?<sign>[#bn]?)(?<octaves>[',]*)$")]
    private static partial Regex NotePattern();
}
