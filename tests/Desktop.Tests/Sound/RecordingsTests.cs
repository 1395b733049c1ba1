using NVorbis;

namespace Lampway.Desktop.Tests;

public class RecordingsTests
{
    static readonly ContentFiles Files = ContentFiles.OfProject();

    /// <summary>Air holds every other sample only, and a battle's tune about three of four.</summary>
    [Test]
    public void A_loop_that_is_read_from_its_middle_is_the_same([Values("ui/victory", "ambient/meadow", "music/harbour")] string name)
    {
        var take = SoundClip.All(Files)[name].Takes[0];
        var differences = Read(take, 0).Zip(Read(take, 2 * (take.Samples / 3)), (one, other) => Math.Abs(one - other));
        Assert.That(differences.Max(), Is.LessThan(40), "of 32767: it may be off by part of a sample");
    }

    [Test]
    public void A_file_that_is_lost_holds_up_nobody_who_runs_beside_it()
    {
        var recording = new Recordings(Files, _ => { }).Of("lost.ogg", 100);
        Assert.That(SpinWait.SpinUntil(() => recording.Missing == 0, Hung.After));
        Assert.That(recording.From(0, recording.Length), Is.All.Zero);
    }

    [Test]
    public void A_short_sound_keeps_its_first_moment()
    {
        var take = SoundClip.All(Files)["ui/click"].Takes[0];
        using var file = new VorbisReader(Files.OnDisk(take.File));
        var beginning = new float[1000];
        file.ReadSamples(beginning, 0, beginning.Length);

        Assert.That(Read(take, 0).Take(beginning.Length), Is.EqualTo(beginning.Select(sample => (short)(sample * short.MaxValue))));
    }

    static short[] Read(SoundTake take, int start)
    {
        var recording = new Recordings(Files, Assert.Fail).Of(take.File, take.Samples, start);
        Assert.That(SpinWait.SpinUntil(() => recording.Missing == 0, Hung.After));
        return recording.From(0, recording.Length)!;
    }
}
