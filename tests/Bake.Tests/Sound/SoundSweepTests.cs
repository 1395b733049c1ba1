using Bake.Sound;

namespace Bake.Tests;

/// <summary>Every sound there is, as the build has left it.</summary>
public class SoundSweepTests
{
    /// <summary>Decibels that it may add to a peak.</summary>
    const double Encoding = 3.5;

    static readonly ContentFiles Files = ContentFiles.OfProject();
    static readonly Dictionary<string, SoundSource> Sources = SoundJobs.Sources(Files).ToDictionary(source => source.Name);

    static IEnumerable<string> Names => Sources.Keys;

    static IEnumerable<string> BattleTunes => Names.Where(name => SoundClip.All(Files)[name].Takes[0].Fuller != null);

    [TestCaseSource(nameof(Names))]
    public void Decodes_whole_as_loud_as_written_without_clipping_or_a_click_at_its_end(string name)
    {
        var (source, clip) = (Sources[name], SoundClip.All(Files)[name]);
        Assert.That((clip.Kind, clip.Takes.Count), Is.EqualTo((source.Kind, source.Takes)));
        foreach (var take in clip.Takes)
        {
            var sound = new Rendering(Decode(take.File, take), take.Fuller == null ? null : Decode(take.Fuller, take)).Whole();

            Assert.That(source.LoudnessOf(sound), Is.InRange(source.Loudness - source.Softer - 1.5, source.Loudness + 1.5));
            Assert.That(sound.Peak(), Is.LessThan(Math.Min(0.98, Runtime.Sound.Gain(source.Ceiling + Encoding))));
            foreach (var side in sound.Sides)
            {
                var seam = Math.Abs(side[^1] - (source.Loops ? side[0] : 0));
                Assert.That(seam, Is.LessThan(source.Loops ? Math.Max(LargestStep(side[^500..]), LargestStep(side[..500])) + 1e-6 : 0.005));
            }
        }
    }

    [Test]
    public void No_tune_has_a_wrong_note_that_is_not_meant() => Assert.That(Sources.Values.OfType<Tune>().SelectMany(TuneCheck.Faults).ToList(), Is.Empty);

    [TestCaseSource(nameof(BattleTunes))]
    public void A_battle_tune_is_long_and_in_every_section_calm_but_never_silent_until_others_join_in(string name)
    {
        var take = SoundClip.All(Files)[name].Takes[0];
        var calm = Decode(take.File, take);
        var whole = new Rendering(calm, Decode(take.Fuller!, take)).Whole();
        Assert.That(take.Seconds, Is.GreaterThan(90));

        var (few, everybody) = (Meter.Moments(calm), Meter.Moments(whole));
        var gains = ((Tune)Sources[name]).Played.Select(place => Meter.Average(place.Of(everybody)) - Meter.Average(place.Of(few)));
        Assert.That(gains, Is.All.InRange(2.5, 12));
    }

    static Stereo Decode(string file, SoundTake take)
    {
        var samples = Vorbis.Decode(File.ReadAllBytes(Files.OnDisk(file)!));
        Assert.That(samples.Length / 2, Is.InRange(take.Samples / 2 - 1, take.Samples), "All of them, or so many that the window fills in");
        return new Stereo([.. samples.Where((_, i) => i % 2 == 0)], [.. samples.Where((_, i) => i % 2 == 1)]).Stretched(take.Samples);
    }

    static float LargestStep(float[] samples) => samples.Zip(samples.Skip(1), (one, next) => Math.Abs(next - one)).Max();
}
