namespace Lampway.Tests;

public class GoatRiderTests : BattleTest
{
    const int Slinger = 0, Rider = 2;

    [Test]
    public void Where_he_falls_a_slinger_as_strong_as_he_gets_up_and_only_with_him_is_the_battle_won()
    {
        BeginLastWave();
        var rider = Fell();
        Player.Step(.9f);
        Assert.That(Slingers(), Is.Empty);

        Player.Step(.2f);
        var slinger = Slingers().Single();
        Assert.That(slinger.Position.AsVector2(), Is.EqualTo(rider.Position.AsVector2()));
        Assert.That(slinger.gate, Is.EqualTo(rider.gate));
        Assert.That(slinger.HealthIncrease, Is.EqualTo(.5f));
        Assert.That(slinger.MoveSpeedIncrease, Is.EqualTo(.1f));
        Player.Step(2);
        Assert.That(Waves.EnemiesLeft, Is.EqualTo(1));
        Assert.That(GameController.isEndGame, Is.False);
        Assert.That(slinger.IsMove());

        Kill(slinger);
        Player.Step(2.1f);
        Assert.That(GameController.isEndGame);
    }

    [Test]
    public void Another_at_the_gate_does_not_win_the_battle_while_he_is_in_the_air()
    {
        BeginLastWave();
        Fell();
        WalkThroughTheGate(Slinger);
        Player.Step(3);
        Assert.That((Slingers().Count, GameController.isEndGame), Is.EqualTo((1, false)));
    }

    [Test]
    public void Nobody_gets_up_once_the_battle_has_ended_or_the_fallen_is_gone([Values] bool hasEnded)
    {
        BeginLastWave();
        var rider = Fell();
        if (hasEnded)
            Controller.UpdateUI(isVictory: false);
        else
            rider.PushEnemy();

        Player.Step(1.5f);
        Assert.That(Slingers(), Is.Empty);
    }

    void BeginLastWave()
    {
        Begin();
        Waves.lastEnemy = true;
    }

    /// <summary>Kills a goat rider in the middle of the road, who has half more health than usual.</summary>
    static BaseEnemy Fell()
    {
        var rider = Waves.Send(new(time: 0, Rider, gate: 0) { HealthIncrease = .5f, MoveSpeedIncrease = .1f })!;
        rider.FindPoint(1, rider.path!.PositionAt(rider.path.length / 2));
        Kill(rider);
        return rider;
    }

    static List<GoblinArcher> Slingers() => Enemies<GoblinArcher>().FindAll(it => !it.isDead);
}
