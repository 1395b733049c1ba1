namespace Lampway.Tests;

public class BarduckTests : EnemyTest
{
    const int Barduck = 8;

    [Test]
    public void His_slam_is_announced_where_it_strikes_and_only_who_stays_is_hit()
    {
        var barduck = Spawn(Barduck);
        Teach<BarduckSkill0>(barduck, "cooldown,value,region,time", "60,70,1.3,1");
        var blocker = Block(barduck);
        var stays = GuardAt(barduck.Position + new Vector3(0, 1, 0));
        var leaves = GuardAt(barduck.Position - new Vector3(0, 1, 0));
        Player.Step(.1f);
        var mark = Effects<ThreatMark>().Single();
        Assert.That((mark.Radius, mark.Node.WorldPosition.AsVector2()), Is.EqualTo((1.3f + ThreatMark.HalfBody, barduck.Position.AsVector2())));
        Assert.That(mark.SecondsLeft, Is.GreaterThan(1));

        leaves.Node.Position += new Vector3(0, -2, 0);
        Player.Step(mark.SecondsLeft + .05f);

        Assert.That(Lost(blocker), Is.EqualTo(70));
        Assert.That(Lost(stays), Is.EqualTo(70));
        Assert.That(Lost(leaves), Is.Zero);
        Assert.That(stays.isStun);
        Assert.That(leaves.isStun, Is.False);
    }
}
