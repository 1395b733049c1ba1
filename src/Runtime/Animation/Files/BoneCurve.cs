using System.Collections.Frozen;

namespace Runtime;

/// <summary>What a clip can change about a bone. `Lift` is a share of the height at which the whole figure flies.</summary>
enum BoneChannel { X, Y, Angle, ScaleX, ScaleY, Opacity, Lift }

/// <summary>Whether a value moves evenly from the previous key to this one, or speeds up or slows down on the way.</summary>
enum KeyApproach { Soft, Accelerating, Braking, Even }

readonly record struct CurveKey(float Time, float Value, KeyApproach Approach = KeyApproach.Soft);

/// <summary>One value of one bone, over the time of a clip.</summary>
/// <param name="Period">If above 0, the curve is laid on top of the clip's own curves, and repeats after this many seconds.</param>
sealed record BoneCurve(int Bone, BoneChannel Channel, CurveKey[] Keys, float Period = 0)
{
    static readonly FrozenDictionary<string, BoneChannel[]> Channels = new Dictionary<string, BoneChannel[]>
    {
        ["x"] = [BoneChannel.X],
        ["y"] = [BoneChannel.Y],
        ["r"] = [BoneChannel.Angle],
        ["s"] = [BoneChannel.ScaleX, BoneChannel.ScaleY],
        ["sx"] = [BoneChannel.ScaleX],
        ["sy"] = [BoneChannel.ScaleY],
        ["o"] = [BoneChannel.Opacity],
        ["lift"] = [BoneChannel.Lift],
    }.ToFrozenDictionary();

    public static bool Multiplies(BoneChannel channel) => channel >= BoneChannel.ScaleX;

    /// <summary>
    /// Reads how a clip moves, turns, stretches or fades a bone. <c>armF.r .4:-80!</c> turns it by -80° within .4 s, ever faster (!).
    /// If the first key isn't at 0, the value starts at 0 (scale, opacity, lift: 1), and returns there at the clip's end unless that has a key.
    /// </summary>
    public static IEnumerable<BoneCurve> Read(SourceLine line, int bone, float length)
    {
        var name = line[0][(line[0].LastIndexOf('.') + 1)..];
        var channels = Channels.GetValueOrDefault(name) ?? throw line.Mistake($"no channel '{name}'; there are {string.Join(", ", Channels.Keys)}");
        List<CurveKey> keys = [ReadKey(line, line[1]), .. line.Words.Skip(2).Select(word => ReadKey(line, word))];
        if (keys[0].Time < 0 || keys[^1].Time > length || keys.Zip(keys.Skip(1)).Any(pair => pair.First.Time > pair.Second.Time))
            throw line.Mistake($"keys must be in order of time, between 0 and {length} s");

        var rest = Multiplies(channels[0]) ? 1 : 0;
        CurveKey[] all = keys[0].Time == 0 ? [.. keys] : [new(0, rest), .. keys, new(length, keys[^1].Time < length ? rest : keys[^1].Value)];
        return channels.Select(channel => new BoneCurve(bone, channel, all));
    }

    public float At(float time)
    {
        if (Period > 0 && time > Period)
            time %= Period;

        for (var i = 1; i < Keys.Length; i++)
        {
            var (from, to) = (Keys[i - 1], Keys[i]);
            if (time < to.Time)
                return float.Lerp(from.Value, to.Value, Eased((time - from.Time) / (to.Time - from.Time), to.Approach));
        }
        return Keys[^1].Value;
    }

    public BoneCurve Stretched(float factor) =>
        factor == 1 ? this : this with { Keys = [.. Keys.Select(key => key with { Time = key.Time * factor })], Period = Period * factor };

    static CurveKey ReadKey(SourceLine line, string word)
    {
        var approach = word[^1] switch { '!' => KeyApproach.Accelerating, '~' => KeyApproach.Braking, '=' => KeyApproach.Even, _ => KeyApproach.Soft };
        return (approach == KeyApproach.Soft ? word : word[..^1]).Split(':') is [var time, var value]
            ? new CurveKey(line.Float(time), line.Float(value), approach)
            : throw line.Mistake($"'{word}' is no key like .4:12");
    }

    static float Eased(float part, KeyApproach approach) => approach switch
    {
        KeyApproach.Accelerating => part * part,
        KeyApproach.Braking => part * (2 - part),
        KeyApproach.Even => part,
        _ => part * part * (3 - 2 * part),
    };
}
