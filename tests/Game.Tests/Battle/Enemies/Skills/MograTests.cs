namespace Lampway.Tests;

public class MograTests : EnemyTest
{
    const int Mogra = 26;

    [TestCase("0", 1)]
    [TestCase("30", .7f)]
    public void Her_hail_takes_half_of_what_its_table_says_and_may_slow(string slow, float pace)
    {
        var mogra = Spawn(Mogra);
        Teach<Enemy26Skill0>(mogra, "cooldown,value,ratio,time", $"60,100,{slow},2");
        mogra.critChance = 0;
        var guard = Block(mogra);
        guard.moveSpeed = 1;

        Player.StepUntil(() => Lost(guard) > 0, atMost: 3);

        Assert.That(Lost(guard), Is.EqualTo(50));
        Assert.That((guard.moveSpeed, guard.isStun), Is.EqualTo((pace, false)));
    }

    [Test]
    public void Her_avalanche_buries_all_whom_its_mark_shows_and_no_others()
    {
        var mogra = Spawn(Mogra);
        var skill = Teach<Enemy26Skill1>(mogra, "cooldown,value,time", "60,100,1.5");
        mogra.critChance = 0;
        var range = skill.radius;
        var (blocker, inside, touches) = (Block(mogra), GuardAt(mogra.Position + new Vector3(0, range - .05f, 0)), GuardAt(mogra.Position - new Vector3(0, range + .05f, 0)));
        Player.Step(.1f);
        Assert.That(Effects<ThreatMark>().Single().Radius, Is.EqualTo(range));

        Player.StepUntil(() => Lost(blocker) > 0, atMost: 3);

        Assert.That((Lost(inside), Lost(touches)), Is.EqualTo((100f, 0f)));
        Assert.That((blocker.isStun, inside.isStun, touches.isStun), Is.EqualTo((true, true, false)));
    }
}
