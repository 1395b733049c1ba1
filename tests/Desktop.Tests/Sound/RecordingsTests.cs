using NVorbis;

namespace Lampway.Desktop.Tests;

public class RecordingsTests
{
    static readonly ContentFiles Files = ContentFiles.OfProject();

    /// <summary>The game calculates the samples that a file leaves out: half of them in ambience, about a quarter in a battle's tune.</summary>
    [Test]
    public void A_loop_that_is_read_from_its_middle_is_the_same([Values("ui/victory", "ambient/meadow", "music/harbour")] string name)
    {
        var take = SoundClip.All(Files)[name].Takes[0];
        var differences = Read(take, 0).Zip(Read(take, 2 * (take.Samples / 3)), (one, other) => Math.Abs(one - other));
        Assert.That(differences.Max(), Is.LessThan(40), "The largest difference of two samples, out of 32767. A small one is allowed: the places may differ by part of a sample");
    }

    /// <summary>Otherwise the music's second layer would soon run out of step with the first.</summary>
    [Test]
    public void A_long_loop_is_the_same_in_every_round()
    {
        var take = SoundClip.All(Files)["ambient/meadow"].Takes[0];
        var rounds = Read(new Recordings(Files, Assert.Fail).Of(take.File, take.Samples), 6 * take.Samples, 0).Chunk(2 * take.Samples).ToList();
        Assert.That(rounds[0].Zip(rounds[2], (one, other) => Math.Abs(one - other)).Max(), Is.LessThan(40));
    }

    [Test]
    public void Only_what_is_heard_now_and_then_is_kept()
    {
        var recordings = new Recordings(Files, _ => { });
        Recording Hear(string file) => recordings.Of(file, 5 * SoundTake.SamplesPerSecond);
        var often = Hear("often");
        var once = Hear("once");
        for (var i = 0; i < 80; i++)
        {
            Hear($"{i}");
            Assert.That(Hear("often"), Is.SameAs(often));
        }
        Assert.That(Hear("once"), Is.Not.SameAs(once));
    }

    [Test]
    public void A_file_that_is_lost_holds_up_nobody_who_runs_beside_it()
    {
        var recording = new Recordings(Files, _ => { }).Of("lost.ogg", 100);
        Assert.That(Read(recording, recording.Length, 0), Is.All.Zero);
    }

    [Test]
    public void A_long_loop_that_is_still_being_baked_begins_when_it_is_there()
    {
        var take = SoundClip.All(Files)["ambient/meadow"].Takes[0];
        var folder = Directory.CreateTempSubdirectory("late").FullName;
        try
        {
            var late = new Recordings(new ContentFiles(folder, folder), Assert.Fail).Of("late.ogg", take.Samples);
            Assert.That(late.Has(0, Mixer.BlockLength), Is.False);

            var baked = Path.Combine(folder, "baked");
            File.Copy(Files.OnDisk(take.File)!, baked);
            File.Move(baked, Path.Combine(folder, "late.ogg"));   // in a single step, as baking does
            Assert.That(Read(late, take.Samples, 0), Has.Some.Not.Zero);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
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

    /// <summary>Reads one round of a loop from <paramref name="start"/> on, and puts the samples back into the loop's own order.</summary>
    static short[] Read(SoundTake take, int start)
    {
        var samples = Read(new Recordings(Files, Assert.Fail).Of(take.File, take.Samples, start), 2 * take.Samples, start);
        return [.. samples[^start..], .. samples[..^start]];
    }

    /// <summary>Reads as the mixer does: block by block, each as soon as it is decoded.</summary>
    static short[] Read(Recording recording, int count, int place)
    {
        var samples = new short[count];
        foreach (var block in samples.Chunk(Mixer.BlockLength).Select((block, i) => (Start: i * Mixer.BlockLength, block.Length)))
        {
            Assert.That(SpinWait.SpinUntil(() => recording.Has((place + block.Start) % recording.Length, block.Length), Hung.After));
            recording.Read((place + block.Start) % recording.Length, samples.AsSpan(block.Start, block.Length));
        }
        return samples;
    }
}
