using Lampway.Balance;
using Lampway.Bench;

namespace Lampway.Tests;

/// <summary>What holds of whole battles, played by bots to their result. <c>./balance</c> plays them by the thousand.</summary>
public class BattlePromises
{
    [TestCase("sensible", 2, 3), TestCase("idle", 0, 0), TestCase("restless", 0, 3)]
    public void Every_map_ends_without_an_error_as_the_way_of_playing_deserves(string way, int leastStars, int mostStars)
    {
        var outcomes = SideBySide(Trial.PlayableMaps(), map => Play(map, way, seed: map));

        Assert.That(outcomes.Select(it => it.Errors), Is.All.Empty);
        Assert.That(outcomes.Select(it => it.Stars), Is.Not.Empty.And.All.InRange(leastStars, mostStars));
    }

    [Test]
    public void A_seed_gives_the_same_battle_alone_beside_others_and_drawn()
    {
        int[] seeds = [1, 2, 3];
        var seen = new DrawList();

        var alone = Array.ConvertAll(seeds, seed => Play(map: 2, "restless", seed));

        Assert.That(alone, Is.Unique);
        Assert.That(SideBySide(seeds, seed => Play(map: 2, "restless", seed, seed == 1 ? world => world.Draw(seen) : null)), Is.EqualTo(alone));
    }

    [Test]
    public void A_full_field_makes_no_garbage()
    {
        var host = new BlindHost();
        using var world = Startup.NewWorld(host, SettingsStore.InMemory(), seed: 1);
        var field = FullField.Gather(world);

        Assert.That(field.SteadyGarbage(), Is.Zero);
        Assert.That(field.Fallen, Is.GreaterThan(FullField.Enemies), "there was a fight");
        Assert.That(host.Reports.Where(it => it.How == Severity.Error), Is.Empty);
    }

    static Outcome Play(int map, string way, int seed, Action<World>? show = null)
    {
        using var trial = new Trial(map, way, seed) { Show = show };
        return trial.Play();
    }

    static Outcome[] SideBySide(IEnumerable<int> cases, Func<int, Outcome> play) => [.. cases.AsParallel().AsOrdered().Select(play)];
}
