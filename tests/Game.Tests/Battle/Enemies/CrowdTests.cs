namespace Lampway.Tests;

/// <summary>What tells the few who matter from the many.</summary>
public class CrowdTests : BattleTest
{
    const int Hob = 1;

    [Test]
    public void Health_is_shown_for_two_seconds_after_a_blow_and_while_selected()
    {
        Begin(1);
        var (one, other) = (Spawn(Hob), Spawn(Hob));
        one.EventGetAttacked(1, DamageType.DIRECT, AttackType.AOE, null, one);
        other.SelectUnit();
        Assert.That((ShowsHealth(one), ShowsHealth(other)), Is.EqualTo((true, true)));

        Player.Step(1.9f);
        Assert.That(ShowsHealth(one));
        Player.Step(.2f);
        Assert.That((ShowsHealth(one), ShowsHealth(other)), Is.EqualTo((false, true)));

        EventManager.OnDeselectUnit(other);
        Assert.That(ShowsHealth(other), Is.False);

        static bool ShowsHealth(BaseEnemy enemy) => enemy.healthBarModule!.healthBarFrame.Active;
    }

    /// <summary>On map 9 there are roofs, where shade has another meaning.</summary>
    [TestCase(1, 18, true)]
    [TestCase(1, 10, false)]
    [TestCase(9, 18, false)]
    public void In_a_throng_who_waits_behind_a_fight_is_darker(int map, int count, bool isDarker)
    {
        Begin(map, HeroType.Lucius);
        var enemies = Enumerable.Range(0, count).Select(_ => Spawn(Hob)).ToList();
        var (waiting, fighting, through) = (enemies[0], enemies[1], enemies[2]);
        PutAt(fighting, .5f);
        PutAt(through, .6f);
        fighting.GetChallenged(Hero);
        fighting.IsTaunt = true;   // or it would notice that he has no eyes for it

        Player.Step(1);

        Assert.That((waiting.Light != Color.White, fighting.Light, through.Light), Is.EqualTo((isDarker, Color.White, Color.White)));

        static void PutAt(BaseEnemy enemy, float share)
        {
            var point = (int)(share * enemy.path!.points.Count);
            enemy.UpdateRandomPoint(point, enemy.path.points[point]);
        }
    }
}
