using System.Text.RegularExpressions;

namespace Bake.Sound;

/// <summary>A chord such as Am or D/F#: its three tones for accompaniment, its fifth and its bass, in half tones above c, and the eighth at which it ends.</summary>
sealed partial record Chord(string Name, int[] Tones, int Fifth, int Bass, double Ends)
{
    const int Pure = 7, Narrow = 6, Wide = 8;

    static readonly Dictionary<string, (int[] Tones, int Fifth)> Kinds = new()
    {
        [""] = ([0, 4, 7], Pure),
        ["m"] = ([0, 3, 7], Pure),
        ["6"] = ([0, 4, 9], Pure),
        ["m6"] = ([0, 3, 9], Pure),
        ["7"] = ([0, 4, 10], Pure),
        ["m7"] = ([0, 3, 10], Pure),
        ["maj7"] = ([0, 4, 11], Pure),
        ["9"] = ([2, 4, 10], Pure),
        ["add9"] = ([0, 2, 7], Pure),
        ["sus"] = ([0, 5, 7], Pure),
        ["7sus"] = ([0, 5, 10], Pure),
        ["5"] = ([0, 7, 12], Pure),
        ["aug"] = ([0, 4, 8], Wide),
        ["dim"] = ([0, 3, 6], Narrow),
        ["dim7"] = ([0, 3, 9], Narrow),
        ["m7b5"] = ([0, 3, 10], Narrow),
    };

    /// <summary>Reads the chords of a bar. They share it evenly, unless their lengths in eighths are given: <c>Am:4 D:2</c>.</summary>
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
            var (tones, fifth) = line.Known(Kinds, match.Groups["kind"].Value, "kind of chord");
            ends += match.Groups["eighths"] is { Success: true } eighths ? line.Double(eighths.Value) : barEighths / (double)words.Length;
            chords[i] = new Chord(word, [.. tones.Select(step => Pitch.Tone(root + step))], Pitch.Tone(root + fifth), match.Groups["bass"] is { Success: true } bass ? ToneOf(bass) : root, ends);
        }
        return Math.Abs(ends - barEighths) < 0.01 ? chords : throw line.Mistake($"'{text}' lasts {ends} eighths, a bar {barEighths}");

        int ToneOf(Capture name) => Pitch.Tone(Pitch.Key(name.Value.ToLowerInvariant(), 0, Signature.None, line));
    }

    public bool Holds(int key) => Tones.Append(Fifth).Append(Bass).Contains(Pitch.Tone(key));

    [GeneratedRegex("^(?<root>[A-G][#b]?)(?<kind>[a-z0-9]*)(?:/(?<bass>[A-G][#b]?))?(?::(?<eighths>.+))?$")]
    private static partial Regex Pattern();
}
