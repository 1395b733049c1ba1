namespace Bake.Sound;

/// <summary>One job for each effect and each tune: it writes the takes, and the card from which the game knows them.</summary>
static class SoundJobs
{
    /// <summary>Samples in a second of what isn't heard alone: the window fills in the others. That saves time and room where only the highest treble is lost.</summary>
    const int AirRate = 22050, FullerRate = 24000;

    public static IEnumerable<Job> Plan(ContentFiles files) =>
        Sources(files).Select(source => new Job(source.Name, RecipeOf(source, files), output => Make(source, files, output),
            Effort: source is Tune ? 50 : 1, IsLarge: source is Tune));

    /// <summary>Every sound that is authored.</summary>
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
        var path = SoundClip.Folder + source.Name;
        var card = $"kind {source.Kind}\n";
        for (var take = 1; take <= source.Takes; take++)
        {
            var file = $"{path}.{take}";
            var recording = Record(source.Render(take, Orchestra.Of(files)), source);
            Audition.Check(source, recording);
            output.Write($"{file}.ogg", recording.Sound);
            card += $"take {file}.ogg {recording.Length}";
            if (recording.Fuller != null)
            {
                output.Write($"{file}.full.ogg", recording.Fuller);
                card += $" {file}.full.ogg";
            }
            card += "\n";
        }
        card += string.Concat(source.Cues.Select(cue => $"cue {cue}\n"));
        output.Write(path + SoundClip.CardEnding, card);
    }

    static Recording Record(Rendering sound, SoundSource source)
    {
        var fuller = sound.Fuller is { } layer ? Task.Run(() => Encode(layer, source, FullerRate)) : null;   // meanwhile
        var file = Encode(sound.Sound, source, source.Kind == SoundKind.Air ? AirRate : sound.Sound.Rate);
        return new Recording(file, fuller?.GetAwaiter().GetResult(), (int)Math.Round(sound.Sound.Seconds * Stereo.FullRate));
    }

    static byte[] Encode(Stereo sound, SoundSource source, int rate) =>
        Vorbis.Encode(rate < Stereo.FullRate ? Thinner.Thin(sound, rate) : sound, source.Loops);
}

/// <summary>A take as the game gets it: files in Ogg Vorbis.</summary>
/// <param name="Length">In samples, once it is played at the full rate.</param>
sealed record Recording(byte[] Sound, byte[]? Fuller, int Length);
