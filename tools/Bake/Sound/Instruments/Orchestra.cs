using System.Collections.Concurrent;

namespace Bake.Sound;

/// <summary>The sampled instruments. Each is unpacked when it is first needed, and then shared by all jobs.</summary>
sealed class Orchestra(ContentFiles files)
{
    public const string FontFile = SoundClip.Folder + "instruments.sf3", ListFile = SoundClip.Folder + "instruments.txt";

    readonly Lazy<SampleFont> _font = new(() => SampleFontFile.Read(File.ReadAllBytes(files.OnDisk(FontFile)!)));
    readonly ConcurrentDictionary<string, Lazy<Instrument>> _instruments = new();

    public static Orchestra Of(ContentFiles files) => files.Shared(FontFile, static (files, _) => new Orchestra(files));

    /// <param name="line">The line at which a mistake is reported if there is no instrument with that name.</param>
    public Instrument Find(string name, SourceLine line)
    {
        _font.Value.Require(name, line);
        return _instruments.GetOrAdd(name, _ => new(() => new Instrument(_font.Value.Only([name])))).Value;
    }
}
