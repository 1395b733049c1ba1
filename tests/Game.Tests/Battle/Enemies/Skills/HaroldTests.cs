namespace Lampway.Tests;

public class HaroldTests : EnemyTest
{
    const int Harold = 9;

    [TestCase(1.4f, 60, 30, true)]
    [TestCase(.2f, 30, 0, false)]   // the range is too short to hit anybody else
    public void His_sweep_strikes_and_stuns_all_around_him_and_his_blocker_once_more_wherever_he_stands(float range, float blockerLost, float otherLost, bool stuns)
    {
        var harold = Spawn(Harold);
        Teach<HaroldSkill0>(harold, "cooldown,value,range,time", $"60,30,{range},1");
        var blocker = Block(harold);
        var other = GuardAt(harold.Position + new Vector3(0, -1, 0));

        Player.StepUntil(() => Lost(blocker) > 0, atMost: 3);
        Player.Step(.1f);

        Assert.That(Lost(blocker), Is.EqualTo(blockerLost));
        Assert.That(Lost(other), Is.EqualTo(otherLost));
        Assert.That(blocker.isStun, Is.EqualTo(stuns));
        Assert.That(other.isStun, Is.EqualTo(stuns));
    }

    [Test]
    public void His_dark_can_be_left_for_three_seconds_and_kills_whoever_has_his_feet_in_it()
    {
        var harold = Spawn(Harold);
        Teach<HaroldSkill1>(harold, "cooldown,range", "60,1.2");
        var blocker = Block(harold);
        var shielded = GuardAt(harold.Position + new Vector3(0, 1, 0));
        var leaves = GuardAt(harold.Position - new Vector3(0, 1, 0));
        var shield = EffectSpawner.Take<ShieldPointsEffect>(EffectIdConstants.ENEMY_27_SHIELD);
        shield.SetSheild(1e9f, 10, shielded);
        shield.Init();
        Player.Step(.1f);
        var mark = Effects<ThreatMark>().Single();
        Assert.That((mark.id, mark.Radius), Is.EqualTo((EffectIdConstants.LIGHTS_OUT_MARK, 1.2f + ThreatMark.HalfBody)));
        Assert.That(mark.SecondsLeft, Is.GreaterThan(3));

        leaves.Node.Position = harold.Position - new Vector3(0, mark.Radius, 0);
        Player.Step(mark.SecondsLeft - .05f);
        Assert.That(blocker.isDead, Is.False);
        Assert.That(shielded.isDead, Is.False);

        Player.Step(.1f);
        Assert.That(blocker.isDead);
        Assert.That(shielded.isDead);
        Assert.That(Lost(leaves), Is.Zero);
    }

    [Test]
    public void Whoever_leaves_the_fight_saves_all_and_he_walks_on()
    {
        var harold = Spawn(Harold);
        Teach<HaroldSkill1>(harold, "cooldown,range", "60,1.2");
        var blocker = Block(harold);
        var stays = GuardAt(harold.Position + new Vector3(0, 1, 0));
        Player.Step(.5f);

        var place = harold.Position;
        blocker.target = null;
        harold.OnCancelCombat();
        Player.Step(4);
        Assert.That(Lost(blocker), Is.Zero);
        Assert.That(Lost(stays), Is.Zero);
        Assert.That(Effects<ThreatMark>(), Is.Empty);
        Assert.That(harold.Position.X, Is.GreaterThan(place.X + 1));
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

        Assert.That(Lost(blocker), Is.Zero);
        Assert.That(Effects<ThreatMark>(), Is.Empty);
    }
}
