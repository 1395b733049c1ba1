namespace Bake.Sound;

/// <summary>Plans a job for each effect and tune: it writes the takes, and a card that describes them to the game. A loop's card is a separate job.</summary>
static class SoundJobs
{
    /// <summary>Lower sample rates for ambience and for the music's extra layer: the window fills missing samples in. Only the highest treble is lost.</summary>
    const int AirRate = 22050, FullerRate = 24000;

    /// <summary>Loops that are heard in a player's first half minute. Other long loops can wait until the game runs.</summary>
    static readonly string[] HeardFirst = ["music/menu", "music/snow", "ambient/last-lamp"];

    /// <summary>Loops that are heard soon after a player's first half minute. So they are baked before other tunes.</summary>
    static readonly string[] HeardNext = ["music/world-map", "music/embral", "music/harbour", "music/meadow"];

    public static IEnumerable<Job> Plan(ContentFiles files) =>
        Sources(files).OrderByDescending(source => HeardNext.Contains(source.Name)).SelectMany(source => Plan(source, RecipeOf(source, files), files));

    static IEnumerable<Job> Plan(SoundSource source, string recipe, ContentFiles files)
    {
        yield return new Job(source.Name, recipe, output => Make(source, files, output), Effort: source is Tune ? 50 : 1, IsLarge: source is Tune,
            CanWait: source.LoopSeconds is { } length && SamplesIn(length) > SoundTake.LongestReadAtOnce && !HeardFirst.Contains(source.Name));
        if (source.LoopSeconds is { } seconds)
            yield return new Job(source.Name + SoundClip.CardEnding, recipe, output => WriteCard(source, [SamplesIn(seconds)], output));
    }

    /// <summary>Returns all effects and tunes. Throws if two have the same name.</summary>
    public static List<SoundSource> Sources(ContentFiles files)
    {
        List<SoundSource> sources =
        [
            .. files.List(SoundClip.Folder, Tune.Ending).Select(path => TuneFile.Read(files, path)),
            .. files.List(SoundClip.Folder, Effect.Ending).SelectMany(path => EffectFile.Read(files, path)),
        ];
        var names = new HashSet<string>();
        return sources.Find(source => !names.Add(source.Name)) is { } twin ? throw twin.Lines[0].Mistake($"two sounds are named '{twin.Name}'") : sources;
    }

    static string RecipeOf(SoundSource source, ContentFiles files) =>
        string.Join('\n', source.Lines) + (source.NeedsInstruments ? Job.Fingerprint(files, Orchestra.FontFile) : "");

    static void Make(SoundSource source, ContentFiles files, Output output)
    {
        var lengths = new List<int>();
        for (var take = 1; take <= source.Takes; take++)
        {
            var recording = Record(source.Render(take, Orchestra.Of(files)), source);
            Audition.Check(source, recording);
            output.Write(FileOf(source, take), recording.Sound);
            if (recording.Fuller != null)
                output.Write(FileOf(source, take, isFuller: true), recording.Fuller);
            lengths.Add(recording.Length);
        }
        if (!source.Loops)
            WriteCard(source, lengths, output);
    }

    static void WriteCard(SoundSource source, List<int> lengths, Output output)
    {
        var takes = lengths.Select((length, i) => $"take {FileOf(source, i + 1)} {length}{(source is Tune { HasFuller: true } ? $" {FileOf(source, i + 1, isFuller: true)}" : "")}");
        output.Write(SoundClip.Folder + source.Name + SoundClip.CardEnding,
            string.Concat([$"kind {source.Kind}\n", .. takes.Select(take => $"{take}\n"), .. source.Cues.Select(cue => $"cue {cue}\n")]));
    }

    static string FileOf(SoundSource source, int take, bool isFuller = false) => $"{SoundClip.Folder}{source.Name}.{take}{(isFuller ? ".full" : "")}.ogg";

    static int SamplesIn(double seconds) => (int)Math.Round(seconds * Stereo.FullRate);

    static Recording Record(Rendering sound, SoundSource source)
    {
        var fuller = sound.Fuller is { } layer ? Task.Run(() => Encode(layer, source, FullerRate)) : null;   // at the same time as the next line
        var file = Encode(sound.Sound, source, source.Kind == SoundKind.Air ? AirRate : sound.Sound.Rate);
        return new Recording(file, fuller?.GetAwaiter().GetResult(), SamplesIn(sound.Sound.Seconds));
    }

    static byte[] Encode(Stereo sound, SoundSource source, int rate) =>
        Vorbis.Encode(rate < Stereo.FullRate ? Thinner.Thin(sound, rate) : sound, source.Loops);
}

/// <summary>A take as the game gets it, encoded as Ogg Vorbis.</summary>
/// <param name="Length">The number of samples when it is played at the full rate.</param>
sealed record Recording(byte[] Sound, byte[]? Fuller, int Length);
