namespace Lampway.Tests;

public class MograTests : EnemyTest
{
    const int Mogra = 26;

    [Test]
    public void Her_hail_takes_half_of_what_its_table_says()
    {
        var mogra = Spawn(Mogra);
        Teach<Enemy26Skill0>(mogra, "cooldown,value", "60,100");
        mogra.critChance = 0;
        var guard = Block(mogra);

        Player.StepUntil(() => Lost(guard) > 0, atMost: 3);

        Assert.That((Lost(guard), guard.isStun), Is.EqualTo((50f, false)));
    }

    [Test]
    public void Her_avalanche_buries_all_whom_it_touches_and_no_others()
    {
        var mogra = Spawn(Mogra);
        var skill = Teach<Enemy26Skill1>(mogra, "cooldown,value,time", "60,100,1.5");
        mogra.critChance = 0;
        var range = skill.radius;
        var blocker = Block(mogra);
        var touched = GuardAt(mogra.Position + new Vector3(0, range + .05f, 0));
        var near = GuardAt(mogra.Position - new Vector3(0, range + .15f, 0));
        Player.Step(.1f);
        Assert.That(Effects<ThreatMark>().Single().Radius, Is.EqualTo(range + ThreatMark.HalfBody));

        Player.StepUntil(() => Lost(blocker) > 0, atMost: 3);

        Assert.That(Lost(touched), Is.EqualTo(100));
        Assert.That(Lost(near), Is.Zero);
        Assert.That(blocker.isStun);
        Assert.That(touched.isStun);
        Assert.That(near.isStun, Is.False);
    }
}
