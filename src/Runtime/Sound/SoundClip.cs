namespace Runtime;

/// <summary>What a sound is to the rules of <see cref="Sound"/>. Its source says so.</summary>
public enum SoundKind
{
    /// <summary>Buttons, popups, rewards: nothing turns them down.</summary>
    Interface,

    /// <summary>Blows, shots, cries: the more there are, the softer each begins.</summary>
    Battle,

    /// <summary>What must be heard over a battle: an explosion, a tower that stands. The music makes way.</summary>
    Alert,

    /// <summary>What somebody who looks away must know: a wave, a lost flame, a fallen hero. Music and battle make way.</summary>
    Alarm,

    /// <summary>Somebody speaks: one at a time, and the music makes way.</summary>
    Voice,

    /// <summary>Birds, wind, rain.</summary>
    Air,

    /// <summary>Music, one at a time.</summary>
    Tune,

    /// <summary>Victory and defeat, which play alone.</summary>
    Stinger,
}

/// <summary>One rendering of a sound: a stereo Ogg Vorbis file of so many samples a side.</summary>
/// <param name="Fuller">As long a file, of those who join in while the music is full.</param>
public sealed record SoundTake(string File, int Samples, string? Fuller = null)
{
    public const int SamplesPerSecond = 44100;

    /// <summary>What is longer is read only as it is played.</summary>
    public const int LongestReadAtOnce = 10 * SamplesPerSecond;

    public double Seconds => Samples / (double)SamplesPerSecond;
}

/// <summary>An effect, a voice or a tune.</summary>
public sealed class SoundClip
{
    /// <summary>
    /// Beside each sound the build writes a card: a line <c>kind Battle</c>, then a line <c>take FILE SAMPLES</c> for each take,
    /// with another file if music has fuller moments, and a line <c>cue SAMPLES</c> for each phrase.
    /// </summary>
    public const string Folder = "sound/", CardEnding = ".card";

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

    /// <summary>The seconds at which a tune's phrases begin.</summary>
    public IReadOnlyList<double> Cues { get; }

    /// <summary>How long its longest take lasts.</summary>
    public float Seconds { get; }

    /// <summary>Every sound there is, by name.</summary>
    public static IReadOnlyDictionary<string, SoundClip> All(ContentFiles files) => files.Shared(ContentFiles.Built + Folder, static (files, folder) =>
        files.List(folder, CardEnding)
            .Select(card => new SoundClip(card[folder.Length..^CardEnding.Length], files.Lines(card)))
            .ToDictionary(clip => clip.Name));

    public override string ToString() => Name;
}
