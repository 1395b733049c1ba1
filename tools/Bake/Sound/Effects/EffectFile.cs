namespace Bake.Sound;

/// <summary>Reads an .fx file: voices ("throats"), and effects with their layers. The file's folder is part of the effects' names.</summary>
static class EffectFile
{
    /// <summary>A file whose throats can be used in all other .fx files.</summary>
    const string SharedThroats = SoundClip.Folder + "throats" + Effect.Ending;

    public static IEnumerable<Effect> Read(ContentFiles files, string path)
    {
        var folder = path[SoundClip.Folder.Length..(path.LastIndexOf('/') + 1)];
        var effects = new Dictionary<string, Effect>();
        var throats = new Dictionary<string, SourceLine>();
        Effect? effect = null;
        var lines = files.Lines(path);
        if (path != SharedThroats && files.Read(SharedThroats) != null)
            lines.InsertRange(0, files.Lines(SharedThroats));
        foreach (var line in lines)
        {
            switch (line[0])
            {
                case "throat":
                    if (!throats.TryAdd(line[1], line))
                        throw line.Mistake($"two throats are named '{line[1]}'");
                    break;
                case "effect":
                    effect = new Effect(folder, line, effects);
                    if (!effects.TryAdd(line[1], effect))
                        throw line.Mistake($"two sounds are named '{effect.Name}'");
                    break;
                default:
                    var layer = new Layer(line, line[0] == "say" ? line.Known(throats, line[1], "throat") : null);
                    (effect ?? throw line.Mistake("a layer needs a line 'effect NAME' above it")).Add(layer);
                    break;
            }
        }
        return effects.Values;
    }
}
