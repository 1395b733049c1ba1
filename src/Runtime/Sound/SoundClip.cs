namespace Runtime;

/// <summary>How <see cref="Sound"/> treats a sound. Follows from the sound's source file.</summary>
public enum SoundKind
{
    /// <summary>Buttons, popups, rewards. Never turned down for other sounds.</summary>
    Interface,

    /// <summary>Blows, shots, cries. The more are playing, the quieter the next one begins.</summary>
    Battle,

    /// <summary>Sounds that must be heard over a battle: an explosion, a finished tower. They turn the music down.</summary>
    Alert,

    /// <summary>What players must notice even if they look away: a wave, a lost life, a fallen hero. Turns music and battle sounds down.</summary>
    Alarm,

    /// <summary>Speech. Left out while another voice is speaking. Turns the music down.</summary>
    Voice,

    /// <summary>Birds, wind, rain.</summary>
    Air,

    /// <summary>Music. A new tune replaces the one that is playing.</summary>
    Tune,

    /// <summary>Fanfares for victory and defeat. They silence music, ambience, battle sounds, alerts and alarms.</summary>
    Stinger,
}

/// <summary>One variant of a sound: a stereo Ogg Vorbis file.</summary>
/// <param name="Samples">How many samples each side has when played. If the file has fewer per second, those between them are calculated.</param>
/// <param name="Fuller">A file of the same length with the instruments that join in while the music is full.</param>
public sealed record SoundTake(string File, int Samples, string? Fuller = null)
{
    public const int SamplesPerSecond = 44100;

    /// <summary>The length up to which a take is read all at once, in samples. Longer ones are read while they play.</summary>
    public const int LongestReadAtOnce = 10 * SamplesPerSecond;

    public double Seconds => Samples / (double)SamplesPerSecond;
}

/// <summary>An effect, a voice or a tune, with all its variants.</summary>
public sealed class SoundClip
{
    public const string Folder = "sound/";

    /// <summary>
    /// The ending of a card, a file in which the build describes a sound: a line <c>kind Battle</c>, a line <c>take FILE SAMPLES</c> for each take,
    /// with a second file if instruments can join in, and a line <c>cue SAMPLES</c> for each of the <see cref="Cues"/>.
    /// </summary>
    public const string CardEnding = ".card";

    SoundClip(string name, List<SourceLine> card)
    {
        Name = name;
        Kind = Enum.Parse<SoundKind>(card[0][1]);
        Takes = [.. card.Where(line => line[0] == "take")
            .Select(line => new SoundTake(ContentFiles.Built + line[1], line.Int(2), line.Count > 3 ? ContentFiles.Built + line[3] : null))];
        Cues = [.. card.Where(line => line[0] == "cue").Select(line => line.Int(1) / (double)SoundTake.SamplesPerSecond)];
        Seconds = (float)Takes.Max(take => take.Seconds);
    }

    public string Name { get; }
    public SoundKind Kind { get; }
    public IReadOnlyList<SoundTake> Takes { get; }

    /// <summary>When a tune's sections begin, in seconds. Empty for other sounds, and for tunes that always start from the beginning.</summary>
    public IReadOnlyList<double> Cues { get; }

    /// <summary>The length of the longest take.</summary>
    public float Seconds { get; }

    /// <summary>All sounds by name.</summary>
    public static IReadOnlyDictionary<string, SoundClip> All(ContentFiles files) => files.Shared(ContentFiles.Built + Folder, static (files, folder) =>
        files.List(folder, CardEnding)
            .Select(card => new SoundClip(card[folder.Length..^CardEnding.Length], files.Lines(card)))
            .ToDictionary(clip => clip.Name));

    public override string ToString() => Name;
}
