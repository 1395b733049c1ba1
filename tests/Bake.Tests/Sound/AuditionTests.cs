using Bake.Sound;

namespace Bake.Tests;

/// <summary>A sound that was damaged while it was made into a file is refused, and the mistake names the line of its source.</summary>
public class AuditionTests
{
    static readonly SoundSource Effect = Source("a.fx", "effect a kind=battle loudness=-27", "noise volume=0>1@0.1>1@0.8>0@0.9");

    /// <summary>A tune with two sections of 50 seconds.</summary>
    static readonly SoundSource Tune = Source("b.tune", "loop", "tempo 2.4", "meter 2/4", "loudness -27", "part flute Flute", "part horn French Horns full",
        "section one", "chords G", "lead flute", "section two like one", "play one two");

    static readonly Dictionary<string, Action<Stereo>> Damages = new()
    {
        ["too loud"] = sound => sound.Scale(1.25f),
        ["too soft"] = sound => sound.Scale(.8f),
        ["a knock"] = sound => sound.Left[sound.Length / 2] = .3f,
        ["cut off"] = sound => sound.Right[^1] = .01f,
    };

    [TestCase("too loud", "is heard at -25")]
    [TestCase("too soft", "is heard at -2")]
    [TestCase("a knock", "has a peak of 0.30")]
    [TestCase("cut off", "ends with a click")]
    public void What_would_strike_the_ear_is_refused(string damage, string told)
    {
        var sound = Effect.Render(1, Orchestra.Of(ContentFiles.None())).Sound;
        Assert.That(Mistake(Effect, new Rendering(sound)), Is.Null);

        Damages[damage](sound);
        Assert.That(Mistake(Effect, new Rendering(sound)), Does.StartWith($"sound/a.fx(1): 'a' {told}"));
    }

    [Test]
    public void A_file_that_breaks_off_is_refused()
    {
        var sound = Effect.Render(1, Orchestra.Of(ContentFiles.None())).Sound;
        var file = Vorbis.Encode(sound, loops: false);
        Audition.Check(Effect, new Recording(file, Fuller: null, sound.Length));

        var mistake = Assert.Throws<ContentException>(() => Audition.Check(Effect, new Recording(file, Fuller: null, 3 * sound.Length)))!;
        Assert.That(mistake.Message, Does.Contain("samples in its file, not"));
    }

    /// <param name="fuller">How many LU louder all parts together are than the calm ones in the second section.</param>
    /// <param name="leap">The jump of the signal from the loop's end to its beginning.</param>
    [TestCase(100, 5, 0, null)]
    [TestCase(100, 1, 0, "(10): the parts marked 'full' make this section 1.0 LU louder")]
    [TestCase(100, 14, 0, "(10): the parts marked 'full' make this section 14.0 LU louder")]
    [TestCase(100, 5, .1f, "(1): 'b' clicks where it begins again")]
    [TestCase(80, 5, 0, "(1): 'b' lasts 80 seconds")]
    public void A_battles_tune_is_long_and_in_every_section_calm_until_others_join_in(int seconds, double fuller, float leap, string? told)
    {
        var calm = Hum(440, seconds, place => Math.Pow(10, -GainAt(place) / 20));
        var others = Hum(550, seconds, place => Math.Sqrt(1 - Math.Pow(10, -GainAt(place) / 10)));
        foreach (ref var sample in calm.Left.AsSpan(^1000..))
            sample += leap;

        Assert.That(Mistake(Tune, new Rendering(calm, others)), told == null ? Is.Null : Does.StartWith($"sound/b.tune{told}"));

        double GainAt(double second) => second < 50 ? 5 : fuller;
    }

    /// <summary>Makes a tone that is exactly as loud as the tune must be where <paramref name="share"/> returns 1.</summary>
    static Stereo Hum(int hertz, int seconds, Func<double, double> share)
    {
        const int Rate = 8000;
        float[] side = [.. Enumerable.Range(0, seconds * Rate).Select(i => (float)(.046 * share(i / (double)Rate) * Math.Sin(Math.Tau * hertz * i / Rate)))];
        return new(side, [.. side], Rate);
    }

    static string? Mistake(SoundSource source, Rendering heard)
    {
        try
        {
            Audition.Check(source, heard);
            return null;
        }
        catch (ContentException mistake)
        {
            return mistake.Message;
        }
    }

    static SoundSource Source(string file, params string[] lines) => SoundJobs.Sources(ContentFiles.None().With(($"sound/{file}", string.Join('\n', lines))))[0];
}
