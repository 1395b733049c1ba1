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

    [Test]
    public void Whoever_is_in_the_thick_of_a_throng_is_darker_until_he_is_out_of_it()
    {
        Begin(1);
        var throng = Enumerable.Range(0, 6).Select(_ => Spawn(Hob)).ToList();
        var (lost, alone) = (throng[0], throng[1]);
        PutAt(alone, .6f);
        Player.Step(1);
        Assert.That((IsDarker(lost), IsDarker(alone)), Is.EqualTo((true, false)));

        PutAt(lost, .4f);
        Player.Step(2);
        Assert.That(IsDarker(lost), Is.False);

        static bool IsDarker(BaseEnemy enemy) => enemy.myAnimSkeleton!.shade.R < .95f;

        static void PutAt(BaseEnemy enemy, float share)
        {
            var point = (int)(share * enemy.path!.points.Count);
            enemy.UpdateRandomPoint(point, enemy.path.points[point]);
        }
    }
}
