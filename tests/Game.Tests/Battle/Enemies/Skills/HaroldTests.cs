namespace Lampway.Tests;

public class HaroldTests : EnemyTest
{
    const int Harold = 9;

    [TestCase("0", false)]
    [TestCase("2", true)]
    public void His_sweep_strikes_his_blocker_twice_and_stuns_all(string silence, bool silences)
    {
        var harold = Spawn(Harold);
        Teach<HaroldSkill0>(harold, "cooldown,value,range,time,time1", $"60,30,1.4,1,{silence}");
        var (blocker, other) = (Block(harold), GuardAt(harold.Position + new Vector3(0, -1, 0)));

        Player.StepUntil(() => Lost(other) > 0, atMost: 3);
        Player.Step(.1f);

        Assert.That((Lost(blocker), Lost(other)), Is.EqualTo((60f, 30f)));
        Assert.That((blocker.isStun, other.isStun, other.IsSilent), Is.EqualTo((true, true, silences)));
    }

    [Test]
    public void His_dark_can_be_left_for_three_seconds_and_kills_whoever_has_his_feet_in_it()
    {
        var harold = Spawn(Harold);
        Teach<HaroldSkill1>(harold, "cooldown,range", "60,1.2");
        var (blocker, shielded, leaves) = (Block(harold), GuardAt(harold.Position + new Vector3(0, 1, 0)), GuardAt(harold.Position - new Vector3(0, 1, 0)));
        var shield = EffectSpawner.Take<ShieldPointsEffect>(EffectIdConstants.ENEMY_27_SHIELD);
        shield.SetSheild(1e9f, 10, shielded);
        shield.Init();
        Player.Step(.1f);
        var mark = Effects<ThreatMark>().Single();
        Assert.That((mark.id, mark.Radius), Is.EqualTo((EffectIdConstants.LIGHTS_OUT_MARK, 1.2f)));
        Assert.That(mark.SecondsLeft, Is.GreaterThan(3));

        leaves.Node.Position = harold.Position - new Vector3(0, 1.25f, 0);
        Player.Step(mark.SecondsLeft - .05f);
        Assert.That((blocker.isDead, shielded.isDead), Is.EqualTo((false, false)));

        Player.Step(.1f);
        Assert.That((blocker.isDead, shielded.isDead, Lost(leaves)), Is.EqualTo((true, true, 0f)));
    }

    [Test]
    public void Whoever_leaves_the_fight_saves_himself_and_nobody_else()
    {
        var harold = Spawn(Harold);
        Teach<HaroldSkill1>(harold, "cooldown,range", "60,1.2");
        var (blocker, stays) = (Block(harold), GuardAt(harold.Position + new Vector3(0, 1, 0)));
        Player.Step(.5f);

        blocker.target = null;
        blocker.Node.Position += new Vector3(3, 0, 0);
        harold.OnCancelCombat();
        stays.target = harold;
        harold.GetChallenged(stays);
        Player.Step(3.2f);
        Assert.That((Lost(blocker), stays.isDead), Is.EqualTo((0f, true)));

        var place = harold.Position;
        Player.Step(2);
        Assert.That(harold.Position.X, Is.GreaterThan(place.X), "he stands for nobody");
    }

    [Test]
    public void What_he_has_begun_doesnt_follow_him_when_he_is_sent_back()
    {
        var harold = Spawn(Harold);
        Teach<HaroldSkill1>(harold, "cooldown,range", "60,1.2");
        var blocker = Block(harold);
        Player.Step(.5f);

        harold.TelePort();
        Player.Step(4);

        Assert.That((Lost(blocker), Effects<ThreatMark>().Count), Is.EqualTo((0f, 0)));
    }
}
