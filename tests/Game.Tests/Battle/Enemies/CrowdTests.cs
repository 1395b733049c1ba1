/*
 * Spawns a few enemies of one kind on the first map and checks two signs: the health bar, which
 * depends on wounds and selection, and the shade of the skeleton, which depends on how many others
 * are close by.
 */
namespace Lampway.Tests;

/// <summary>Tests what makes important enemies stand out in a crowd.</summary>
public class CrowdTests : BattleTest
{
    const int Hob = 1;

    [Test]
    public void Whoever_is_hurt_shows_his_health_and_larger_while_he_is_selected()
    {
        Begin(1);
        var hurt = Spawn(Hob);
        var unhurt = Spawn(Hob);
        hurt.EventGetAttacked(1, DamageType.DIRECT, AttackType.AOE, null, hurt);
        Player.Step(5);
        Assert.That(Bar(hurt).Active);
        Assert.That(Bar(unhurt).Active, Is.False);

        var small = Bar(hurt).Scale;
        hurt.SelectUnit();
        Assert.That(Bar(hurt).Scale.Y, Is.GreaterThan(small.Y));

        // Selecting another takes the selection from the first, whose bar shrinks back. Being
        // selected does not bring up a bar for someone unhurt.
        unhurt.SelectUnit();
        Assert.That((Bar(hurt).Scale, Bar(unhurt).Active), Is.EqualTo((small, false)));

        static Node Bar(BaseEnemy enemy) => enemy.healthBarModule!.healthBarFrame;
    }

    [Test]
    public void Whoever_is_in_the_thick_of_a_throng_is_darker_until_he_is_out_of_it()
    {
        Begin(1);
        var throng = Enumerable.Range(0, 6).Select(_ => Spawn(Hob)).ToList();
        var lost = throng[0];
        var alone = throng[1];
        // Moves one enemy far ahead of the other five, who stay together where they were spawned.
        PutAt(alone, .6f);
        Player.Step(1);
        Assert.That(IsDarker(lost));
        Assert.That(IsDarker(alone), Is.False);

        PutAt(lost, .4f);
        Player.Step(2);
        Assert.That(IsDarker(lost), Is.False);

        static bool IsDarker(BaseEnemy enemy) => enemy.myAnimSkeleton!.shade.R < .95f;

        static void PutAt(BaseEnemy enemy, float share)
        {
            // Turns a share of the path into an index, rounded down: .6 of 51 points gives 30. The
            // share must stay below 1, or the index would lie past the end.
            var point = (int)(share * enemy.path!.points.Count);
            enemy.UpdateRandomPoint(point, enemy.path.points[point]);
        }
    }
}
