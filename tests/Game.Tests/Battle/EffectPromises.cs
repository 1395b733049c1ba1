using Lampway.Bench;

namespace Lampway.Tests;

/// <summary>Checks what must hold for all effects together.</summary>
public class EffectPromises
{
    const int Sequences = 10_000;

    /// <summary>How many random sequences are played in one world, so that later ones meet units that were used before.</summary>
    const int SequencesAWorld = 100;

    /// <summary>To debug a seed that fails, call <see cref="FirstFailure"/> with the first seed of its world.</summary>
    [Test]
    public void Any_mix_of_effects_leaves_a_unit_exactly_its_own_stats()
    {
        var failures = Enumerable.Range(0, Sequences / SequencesAWorld).AsParallel().AsOrdered().Select(world => FirstFailure(world * SequencesAWorld));

        Assert.That(failures.FirstOrDefault(failure => failure != null), Is.Null);
    }

    [Test]
    public void Three_hundred_units_under_six_hundred_effects_make_no_garbage()
    {
        var host = new BlindHost();
        var crowd = Crowd.Gather(host);
        using var world = crowd.World;

        Assert.That(crowd.SteadyGarbage(), Has.Some.Zero);
        Assert.That(crowd.EffectsRunning, Is.GreaterThanOrEqualTo(Crowd.Effects));
        Assert.That(crowd.Fallen, Is.GreaterThan(50), "Many units should have died, so that others took their objects from the pool");
        Assert.That(host.Reports.Where(it => it.How == Severity.Error), Is.Empty);
    }

    static string? FirstFailure(int firstSeed)
    {
        var host = new BlindHost();
        using var world = Startup.NewWorld(host, SettingsStore.InMemory(), firstSeed);
        Startup.StartServices(world);
        var scuffle = new Scuffle();
        foreach (var seed in Enumerable.Range(firstSeed, SequencesAWorld))
        {
            string? failure = null;
            world.Guard(scuffle, () => failure = scuffle.Play(seed));
            failure ??= host.Reports.Where(it => it.How == Severity.Error).Select(it => $"{it.What}\n{it.Error}").FirstOrDefault();
            if (failure != null)
                return $"Seed {seed}, in the world of seed {firstSeed}: {failure}";
        }
        return null;
    }
}
