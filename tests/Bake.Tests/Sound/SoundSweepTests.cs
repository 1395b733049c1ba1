using Bake.Sound;

namespace Bake.Tests;

/// <summary>Checks every sound of the game, except for how it is heard: the build has already checked that.</summary>
public class SoundSweepTests
{
    static readonly ContentFiles Files = ContentFiles.OfProject();
    static readonly List<SoundSource> Sources = SoundJobs.Sources(Files);

    [Test]
    public void The_game_knows_each_with_its_kind_and_takes()
    {
        var known = SoundClip.All(Files);
        Assert.That(known.Values.Select(clip => (clip.Name, clip.Kind, clip.Takes.Count)),
            Is.EquivalentTo(Sources.Select(source => (source.Name, source.Kind, source.Takes))));
        Assert.That(known.Values.SelectMany(clip => clip.Takes).SelectMany(take => new[] { take.File, take.Fuller }).Where(file => file != null && !File.Exists(Files.OnDisk(file))), Is.Empty);
    }

    [Test]
    public void No_tune_has_a_wrong_note_that_is_not_meant() => Assert.That(Sources.OfType<Tune>().SelectMany(TuneCheck.Faults).ToList(), Is.Empty);
}
