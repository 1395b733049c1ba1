namespace Lampway.Tests;

public class HitStopTests : BattleTest
{
    const int Goblin = 0, Boss = 8, Giant = 25;

    [TestCase(true, Boss)]
    [TestCase(true, Giant)]
    [TestCase(true, Goblin, Goblin, Goblin)]
    [TestCase(false, Goblin, Goblin)]
    public void Only_a_heavy_kill_holds_the_battle_and_for_a_blink_at_any_speed(bool isHeavy, params int[] fallen)
    {
        Begin(1, HeroType.Lucius);
        Player.Screen.Tap("speed");

        Assert.That(FramesHeldBy(fallen), isHeavy ? Is.InRange(3, 5) : Is.Zero);
        Assert.That(World.Clock.Scale, Is.EqualTo(2));
    }

    [Test]
    public void Giants_who_fall_one_after_the_other_hold_it_once()
    {
        Begin(1, HeroType.Lucius);
        FramesHeldBy(Giant);

        Assert.That(FramesHeldBy(Giant) + FramesHeldBy(Giant, Giant), Is.Zero);
    }

    /// <summary>In the second after one blow of the hero has felled them.</summary>
    int FramesHeldBy(params int[] fallen)
    {
        foreach (var enemy in Array.ConvertAll(fallen, id => Spawn(id)))
            enemy.EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.AOE, Hero, enemy);

        var held = 0;
        for (var i = 0; i < 60; i++)
        {
            Tick();
            held += World.Clock.Delta == 0 ? 1 : 0;
        }
        return held;
    }
}
