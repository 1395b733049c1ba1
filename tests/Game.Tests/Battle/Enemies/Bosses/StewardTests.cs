/*
 * Gives a steward one or more skills with made-up table rows and checks what each does to him and
 * to the guards around him. Calm comes first and silences the skills he was spawned with; Teach
 * then adds the skill under test, so that nothing else interferes. Learn does this for the rage
 * and also starts its cooldown. Damage, attack speed and the clip on the second animation track
 * show whether a skill is at work.
 */
namespace Lampway.Tests;

public class StewardTests : EnemyTest
{
    const int Steward = 17;
    /// <summary>
    /// The columns for a row of Enemy17Skill2, whose values must follow in this order:
    /// "5,25,3,100,4,4" has a cooldown of 5, a ratio of 25 and a time of 3.
    /// </summary>
    const string Rage = "cooldown,ratio,time,ratio2,ratio1,time1";

    [Test]
    public void His_stomp_is_announced_and_hits_all_who_stay_but_burns_nobody()
    {
        var steward = Calm();
        // He knows the skill that sets fire to people as well, so the missing burn at the end says
        // something about the stomp.
        Teach<Enemy17Skill2>(steward, Rage, "60,25,9,100,4,4");
        Teach<Enemy17Skill0>(steward, "cooldown,value", "60,70");
        // His common blows are made harmless, so that what the guard has lost is exactly the 70 of
        // the stomp.
        steward.critChance = 0;
        steward.minDamage = 0;
        steward.maxDamage = 0;
        var stays = GuardAt(steward.Position + new Vector3(0, 1, 0));
        var leaves = GuardAt(steward.Position - new Vector3(0, 1, 0));
        Player.Step(.1f);
        Block(steward);
        Player.Step(.1f);
        var mark = Effects<ThreatMark>().Single();
        Assert.That((mark.Radius, mark.SecondsLeft), Is.EqualTo((1.6f, 2.4f)).Within(.1f));

        // Both guards stood one unit away, inside the radius of 1.6. This one is now three units
        // away, before the stomp lands.
        leaves.Node.Position += new Vector3(0, -2, 0);
        Player.Step(mark.SecondsLeft + .1f);
        Assert.That(Lost(stays), Is.EqualTo(70));
        Assert.That(Lost(leaves), Is.Zero);
        Assert.That(stays.HasEffect<BurningEffect>(), Is.False);
    }

    [Test]
    public void A_turn_of_his_glass_hastens_his_blows_for_a_while()
    {
        var steward = Calm();
        Teach<Enemy17Skill1>(steward, "cooldown,ratio,time", "60,100,2");
        var seconds = steward.attackSpeed;
        Block(steward);

        Player.StepUntil(() => steward.attackSpeed < seconds, atMost: 3);
        // The attack speed is a time between blows, so smaller is faster: a ratio of 100 doubles
        // the pace and halves the seconds.
        Assert.That(steward.attackSpeed, Is.EqualTo(seconds / 2).Within(.01f));
        Player.Step(2.1f);
        Assert.That(steward.attackSpeed, Is.EqualTo(seconds));
    }

    [Test]
    public void His_rage_comes_by_itself_is_seen_while_it_lasts_and_sets_fire_with_each_blow()
    {
        var steward = Calm();
        var rage = Learn(steward, "5,25,3,100,4,4");
        var damage = steward.maxDamage;
        // The stun outlasts the whole test, at most 5.1 + 3.1 s, and so shows that the rage needs
        // no action of his.
        StunEffect.Put(steward, 9);
        Player.StepUntil(() => steward.maxDamage > damage, atMost: 5.1f);
        Assert.That((steward.maxDamage, IsAflame(steward)), Is.EqualTo((damage * 1.25f, true)));

        var guard = GuardAt(steward.Position);
        // The ranged blow has to come first, as the guard would already be burning after the melee
        // one.
        steward.EventAttack(100, DamageType.PHYSICS, AttackType.RANGED, steward, guard);
        Assert.That(guard.HasEffect<BurningEffect>(), Is.False);
        steward.EventAttack(100, DamageType.PHYSICS, AttackType.MELEE, steward, guard);
        Assert.That(guard.HasEffect<BurningEffect>());

        Player.Step(3.1f);
        Assert.That(steward.maxDamage, Is.EqualTo(damage));
        Assert.That(IsAflame(steward), Is.False);
        Assert.That(rage.isReady, Is.False);
    }

    [Test]
    public void Without_a_cooldown_he_never_rages()
    {
        var steward = Calm();
        var damage = steward.maxDamage;
        Learn(steward, "0,25,3,100,4,4");
        // If a cooldown of 0 were simply counted down, it would be over at once, so one second is
        // enough to tell.
        Player.Step(1);
        Assert.That(steward.maxDamage, Is.EqualTo(damage));
    }

    [Test]
    public void Two_rages_end_one_by_one_and_a_fall_ends_both()
    {
        var steward = Calm();
        var rage = Learn(steward, "60,50,4,100,4,4");
        var damage = steward.maxDamage;
        rage.PlaySkill();
        Player.Step(2);
        rage.PlaySkill();
        // One rage gives 1.5 times the damage, so more than 1.9 times means that both count.
        Assert.That(steward.maxDamage, Is.GreaterThan(damage * 1.9f));

        // Now 4.5 s after the first rage and 2.5 s after the second, each lasting 4 s: one is
        // over, and the other must keep both the damage and the flames.
        Player.Step(2.5f);
        Assert.That(steward.maxDamage, Is.GreaterThan(damage));
        Assert.That(IsAflame(steward));
        Player.Step(2);
        Assert.That((steward.maxDamage, IsAflame(steward)), Is.EqualTo((damage, false)));

        rage.PlaySkill();
        rage.PlaySkill();
        Kill(steward);
        // He is used again only once he is inactive. The next spawn returns the same object, on
        // which anything left of the two rages would show.
        Player.StepUntil(() => !steward.IsActive, atMost: 4);
        var again = Spawn(Steward);
        Assert.That(again, Is.SameAs(steward));
        Teach<Enemy17Skill2>(again, Rage, "60,50,4,100,4,4");
        var guard = GuardAt(again.Position);
        again.EventAttack(100, DamageType.PHYSICS, AttackType.MELEE, again, guard);
        Assert.That((guard.HasEffect<BurningEffect>(), IsAflame(again)), Is.EqualTo((false, false)));
    }

    /// <summary>Sends a steward with none of his skills ready.</summary>
    static BaseEnemy Calm()
    {
        var steward = Spawn(Steward);
        steward.skills.ForEach(skill => skill.SetReady(false));
        return steward;
    }

    /// <summary>
    /// Starts the cooldown by hand, so that the rage first waits for the time in its row.
    /// </summary>
    static Enemy17Skill2 Learn(BaseEnemy steward, string row)
    {
        var rage = Teach<Enemy17Skill2>(steward, Rage, row);
        rage.StartCooldown();
        return rage;
    }

    /// <summary>
    /// The flames run on track 1, beside his other movements. With nothing on that track the clip
    /// is null, and the answer is false.
    /// </summary>
    static bool IsAflame(BaseEnemy steward) => steward.myAnimSkeleton!.Now(track: 1)?.Clip == "skill_3";
}
