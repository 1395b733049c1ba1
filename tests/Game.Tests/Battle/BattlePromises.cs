using Lampway.Balance;
using Lampway.Bench;

namespace Lampway.Tests;

/// <summary>Checks what must hold for whole battles, played by bots to their result. <c>./balance</c> plays thousands of them.</summary>
public class BattlePromises
{
    const int Threads = 8;

    [TestCase("sensible", 1, 3), TestCase("idle", 0, 0), TestCase("restless", 0, 3)]
    public void Every_map_ends_without_an_error_as_the_way_of_playing_deserves(string way, int leastStars, int mostStars)
    {
        // The prologue is left out, because its guardians and heroes win it even if the player does nothing.
        var grounds = Trial.Battlegrounds().FindAll(ground => !ground.IsEndless && ground.Name != "map_0");

        var outcomes = SideBySide(grounds, ground => Play(ground, way, seed: 1));

        Assert.That(outcomes.Select(it => it.Errors), Is.All.Empty);
        Assert.That(grounds.Zip(outcomes).Where(it => it.Second.Stars is not { } stars || stars < leastStars || stars > mostStars), Is.Empty);
    }

    [Test]
    public void An_endless_battle_ends_in_defeat()
    {
        var outcomes = SideBySide(Trial.Battlegrounds().FindAll(ground => ground.IsEndless), ground => Play(ground, "careless", seed: 1));

        Assert.That(outcomes.Select(it => (it.Stars, it.Errors)), Is.Not.Empty.And.All.EqualTo(((int?)0, "")));
    }

    [Test]
    public void A_seed_gives_the_same_battle_alone_beside_others_and_drawn()
    {
        var seeds = Enumerable.Range(1, Threads).ToList();
        var seen = new DrawList();

        var alone = seeds.ConvertAll(seed => Watch("restless", seed));

        Assert.That(alone, Is.Unique.And.No.Member(Watch("idle", seed: 1)), "Battles should differ with the seed and with the way of playing");
        Assert.That(SideBySide(seeds, seed => Watch("restless", seed, seed == 1 ? Draw : null)), Is.EqualTo(alone));

        // One picture in ten is enough: if drawing changed anything in the battle, these would too.
        void Draw(World world)
        {
            if (world.Clock.Ticks % 10 == 0)
                world.Draw(seen);
        }
    }

    /// <summary>Neither ticks nor drawing may allocate memory.</summary>
    [Test]
    public void A_full_field_makes_no_garbage()
    {
        var host = new BlindHost();
        using var world = Startup.NewWorld(host, SettingsStore.InMemory(), seed: 1);
        var field = FullField.Gather(world);

        Assert.That(field.SteadyGarbage(new DrawList()), Is.Zero);
        Assert.That(field.Fallen, Is.GreaterThan(FullField.Enemies), "There should have been a fight");
        Assert.That(host.Reports.Where(it => it.How == Severity.Error), Is.Empty);
    }

    static Outcome Play(Battleground ground, string way, int seed)
    {
        using var trial = new Trial(ground, ground.Difficulties[0], Bot.Ways[way](seed), seed);
        return trial.Play();
    }

    /// <summary>Returns the exact place and health of all units after a minute, and the battle's result.</summary>
    static (string Field, Outcome End) Watch(string way, int seed, Action<World>? show = null)
    {
        using var trial = new Trial(map: 2, way, seed) { Show = show };
        trial.Play(seconds: 60);
        var units = new List<BaseUnit>();
        var field = trial.World.Roots.SelectMany(root =>
        {
            root.GetAll(units);
            return units.ConvertAll(unit => $"{unit}: {unit.health} at {unit.Position}");
        });
        return (string.Join('\n', field), trial.Play());
    }

    static TResult[] SideBySide<T, TResult>(IEnumerable<T> cases, Func<T, TResult> play) => [.. cases.AsParallel().AsOrdered().WithDegreeOfParallelism(Threads).Select(play)];
}
