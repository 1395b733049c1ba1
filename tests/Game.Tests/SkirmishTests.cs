using Lampway.Bench;

namespace Lampway.Tests;

/// <summary>What the runtime promises of a whole battle, whatever the speed of the machine.</summary>
public class SkirmishTests
{
    // A list that meets its largest crowd yet grows in one stretch; garbage on the frame path shows in all of them.
    [Test]
    public void Steady_fighting_makes_no_garbage([Values] bool drawn) =>
        Assert.That(SkirmishGame.SteadyGarbage(seed: 1, drawn ? new DrawList() : null, stretches: 3), Has.Some.Zero);

    [Test]
    public void The_same_seed_and_taps_give_the_same_battle_drawn_and_blind()
    {
        using var drawn = new SkirmishGame(seed: 1, new DrawList()).Play(60);

        Assert.That(drawn.State, Is.EqualTo(SkirmishGame.Outcome(seed: 1, 60)));
        Assert.That(drawn.Battle.Fallen, Is.GreaterThan(100), "there was a fight");
        Assert.That(drawn.Battle.Bombed, Is.GreaterThan(20), "the taps took part in it");
    }

    [Test]
    public void Eight_worlds_on_eight_threads_end_as_they_do_one_by_one()
    {
        var seeds = Enumerable.Range(1, 8).ToList();

        var sideBySide = seeds.ConvertAll(seed => Task.Factory.StartNew(() => SkirmishGame.Outcome(seed, 20), TaskCreationOptions.LongRunning));

        Assert.That(sideBySide.ConvertAll(task => task.Result), Is.EqualTo(seeds.ConvertAll(seed => SkirmishGame.Outcome(seed, 20))).And.Unique);
    }
}
