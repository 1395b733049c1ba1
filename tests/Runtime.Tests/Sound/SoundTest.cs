/*
 * Supplies the sound tests with a small set of clips and with helpers to play them and to measure
 * what is heard. The clips exist only as cards, texts that name the kind of a sound and the length
 * of its takes, which are added to the content files the world is built with. Tests rely on these
 * lengths, so changing one shifts the times they expect.
 */
namespace Runtime.Tests;

/// <summary>Base of tests with a few sounds of each kind, which check what is heard.</summary>
public abstract class SoundTest : WorldTest
{
    protected override ContentFiles Files => base.Files.With(
        Card("click", SoundKind.Interface, 0.05), Card("star", SoundKind.Interface, 1),
        Card("hit", SoundKind.Battle, 1, 1, 1), Card("shot", SoundKind.Battle, 1), Card("cry", SoundKind.Battle, 1),
        Card("horn", SoundKind.Alert, 1), Card("alarm", SoundKind.Alarm, 1), Card("hello", SoundKind.Voice, 1), Card("bye", SoundKind.Voice, 1),
        Card("wind", SoundKind.Air, 20), Card("menu", SoundKind.Tune, 60), Card("boss", SoundKind.Tune, 60), Card("victory", SoundKind.Stinger, 4),
        ("built/sound/road.card", "kind Tune\ntake sound/road.1.ogg 2646000\ncue 0\ncue 882000\ncue 1984500"));

    protected SoundClip Clip(string name) => SoundClip.All(World.Content.Files)[name];

    protected void Play(string name) => World.Sound.Play(Clip(name));

    /// <summary>Creates a speaker that plays the sound.</summary>
    protected Speaker Playing(string name, bool loop = false)
    {
        var speaker = new Node("speaker").Add<Speaker>();
        speaker.clip = Clip(name);
        speaker.loop = loop;
        speaker.Play();
        return speaker;
    }

    protected List<Heard> Listen(string? name = null)
    {
        var heard = new List<Heard>();
        World.Sound.Listen(heard);
        // A sound that is heard knows its take but not its name, so it is matched through the
        // takes of the clip.
        return heard.FindAll(it => name == null || Clip(name).Takes.Contains(it.Take));
    }

    /// <summary>
    /// Gives 0 if the sound isn't heard, and the sum if it is heard more than once.
    /// </summary>
    protected float Gain(string name) => Listen(name).Sum(it => it.Gain);

    /// <summary>
    /// A gain of 0.5 gives -6 and 0.1 gives -20. Silence has no finite level, so tests compare it
    /// as a gain of 0.
    /// </summary>
    protected static int Decibels(float gain) => (int)Math.Round(20 * Math.Log10(gain));

    /// <summary>
    /// Takes are numbered from 0, and their seconds are turned into samples. Three lengths thus
    /// make three takes.
    /// </summary>
    static (string, string) Card(string name, SoundKind kind, params double[] takeSeconds) => (
        $"built/sound/{name}.card",
        $"kind {kind}\n" + string.Concat(takeSeconds.Select((seconds, i) => $"take sound/{name}.{i}.ogg {(int)(seconds * SoundTake.SamplesPerSecond)}\n")));
}
