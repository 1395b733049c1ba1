using System.Text.RegularExpressions;

namespace Bake.Sound;

/// <summary>A key signature: the letters that are sharp or flat unless a note says otherwise.</summary>
readonly record struct Signature(string Sharps, string Flats)
{
    public static Signature None => new("", "");

    /// <summary>True if a key belongs to the signature's scale.</summary>
    public bool Holds(int key)
    {
        var signature = this;
        return "cdefgab".Any(letter => Pitch.Tone(Pitch.White(letter) + signature.ShiftOf(letter)) == Pitch.Tone(key));
    }

    /// <summary>Returns 1 if the signature makes a letter sharp, -1 if flat, otherwise 0.</summary>
    public int ShiftOf(char letter) => Sharps.Contains(letter) ? 1 : Flats.Contains(letter) ? -1 : 0;
}

/// <summary>Converts between note names and keys. A key counts half tones: 60 is middle C, <c>c4</c>.</summary>
static partial class Pitch
{
    public const int Octave = 12;

    static readonly string[] Names = ["c", "c#", "d", "d#", "e", "f", "f#", "g", "g#", "a", "a#", "b"];

    /// <summary>Returns the key of a note such as g, d' (an octave up), b, (an octave down), c#, eb or fn (natural).</summary>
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

    /// <summary>Returns how many half tones a letter's white key lies above c.</summary>
    public static int White(char letter) => Array.IndexOf(Names, letter.ToString());

    /// <summary>Returns how many half tones a key lies above the c below it.</summary>
    public static int Tone(int key) => (key % Octave + Octave) % Octave;

    /// <summary>Returns the name of a key, such as <c>f#4</c>.</summary>
    public static string Name(int key) => Names[Tone(key)] + (key / Octave - 1);

    /// <summary>Returns the key with that name, such as <c>f#4</c>.</summary>
    public static int Named(string name) => Array.IndexOf(Names, name[..^1]) + Octave * (name[^1] - '0' + 1);

    [GeneratedRegex("^(?<letter>[a-g])(?<sign>[#bn]?)(?<octaves>[',]*)$")]
    private static partial Regex NotePattern();
}
