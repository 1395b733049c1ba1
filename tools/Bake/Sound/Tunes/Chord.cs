using System.Text.RegularExpressions;

namespace Bake.Sound;

/// <summary>A chord such as Am, D/F# or Cmaj7: its three tones and its bass as half tones above c, and the eighth of its bar at which it ends.</summary>
sealed partial record Chord(string Name, int[] Tones, int Bass, double Ends)
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 10],
        ["m7"] = [0, 3, 10],
        ["maj7"] = [0, 4, 11],
        ["sus"] = [0, 5, 7],
        ["add9"] = [0, 2, 7],
        ["dim"] = [0, 3, 6],
        ["dim7"] = [0, 3, 9],
        ["5"] = [0, 7, 12],
        ["m6"] = [0, 3, 9],
    };

    /// <summary>The chords of a bar share it evenly, unless they say how long they last: <c>Am:4 D:2</c>.</summary>
    public static Chord[] ReadBar(string text, int barEighths, SourceLine line)
    {
        var words = text.Split(' ');
        var chords = new Chord[words.Length];
        var ends = 0.0;
        foreach (var (i, word) in words.Index())
        {
            var match = Pattern().Match(word);
            if (!match.Success)
                throw line.Mistake($"no chord '{word}'");

            var root = ToneOf(match.Groups["root"]);
            var tones = line.Known(Kinds, match.Groups["kind"].Value, "kind of chord").Select(step => Pitch.Tone(root + step));
            ends += match.Groups["eighths"] is { Success: true } eighths ? line.Double(eighths.Value) : barEighths / (double)words.Length;
            chords[i] = new Chord(word, [.. tones], match.Groups["bass"] is { Success: true } bass ? ToneOf(bass) : root, ends);
        }
        return Math.Abs(ends - barEighths) < 0.01 ? chords : throw line.Mistake($"'{text}' lasts {ends} eighths, a bar {barEighths}");

        int ToneOf(Capture name) => Pitch.Tone(Pitch.Key(name.Value.ToLowerInvariant(), 0, Signature.None, line));
    }

    public bool Holds(int key) => Tones.Contains(Pitch.Tone(key)) || Bass == Pitch.Tone(key);

    [GeneratedRegex("^(?<root>[A-G][#b]?)(?<kind>[a-z0-9]*)(?:/(?<bass>[A-G][#b]?))?(?::(?<eighths>.+))?$")]
    private static partial Regex Pattern();
}
