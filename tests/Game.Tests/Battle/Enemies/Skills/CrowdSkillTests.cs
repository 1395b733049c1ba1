using static Lampway.AttackType;

namespace Lampway.Tests;

/// <summary>Tests the skills of enemies who come in crowds.</summary>
public class CrowdSkillTests : EnemyTest
{
    const int Spearman = 4, Crossbow = 5, Champion = 24, Twinblade = 28;

    [Test]
    public void A_slinger_poisons_with_his_stones_and_not_with_his_fists()
    {
        var slinger = Spawn(Slinger);
        Teach<GoblinArcherSkill0>(slinger, "cooldown,ratio,value,time", "9999,100,2,3");
        var guard = GuardAt(new(0, 1, 0));

        Strike(slinger, guard, MELEE);
        Assert.That(guard.HasEffect<PoisonEffect>(), Is.False);
        Strike(slinger, guard, RANGED);
        Assert.That(guard.HasEffect<PoisonEffect>());
        Player.Step(1);
        Assert.That(Lost(guard), Is.EqualTo(10 + 10 + 2));
    }

    [Test]
    public void A_slinger_who_has_fallen_off_his_goat_shoots_before_he_is_up()
    {
        var slinger = (GoblinArcher)Spawn(Slinger);
        GuardAt(new(0, .8f, 0));
        slinger.GetUp(1, Vector3.Zero);
        Player.Step(.1f);
        Assert.That((slinger.IsAnimating(slinger.clips.range[0]), slinger.readyToAttack), Is.EqualTo((true, false)));
    }

    [Test]
    public void The_bailiffs_door_is_announced_and_stuns_who_holds_him_and_nobody_else()
    {
        var hob = Spawn(Hob);
        Teach<EnemyHobgoblinSkill0>(hob, "cooldown,value,ratio,time", "60,50,1,1");
        var blocker = Block(hob);
        var neighbour = GuardAt(blocker.Position + new Vector3(.1f, 0, 0));

        Player.Step(.1f);
        var mark = Effects<ThreatMark>().Single();
        Assert.That((mark.Node.WorldPosition.AsVector2(), mark.SecondsLeft), Is.EqualTo((blocker.Position.AsVector2(), 1.85f)).Within(.1f));
        Player.Step(mark.SecondsLeft + .05f);

        Assert.That((blocker.isStun, Lost(blocker)), Is.EqualTo((true, 1050)));
        Assert.That(neighbour.isStun, Is.False);
        Assert.That(Lost(neighbour), Is.Zero);
    }

    [TestCase(100, new[] { MELEE, OTHER, MELEE }, 10 + 20 + 10)]
    [TestCase(0, new[] { MELEE, MELEE, MELEE }, 30)]
    public void A_champions_hit_may_be_followed_by_one_twice_as_hard_but_never_by_two(float chance, AttackType[] hits, float damage)
    {
        var champion = Spawn(Champion);
        var skill = Teach<Enemy24Skill0>(champion, "ratio,ratio1", $"{chance},200");
        skill.SetReady(false);
        champion.minDamage = 10;
        champion.maxDamage = 10;
        champion.critChance = 0;
        var guard = Block(champion);

        Player.StepUntil(() => guard.Hits.Count == 3, atMost: 10);
        Assert.That(guard.Hits, Is.EqualTo(hits));
        Assert.That(Lost(guard), Is.EqualTo(damage));
    }

    [Test]
    public void A_spearmans_frenzy_is_seen_begins_with_a_hit_below_half_his_health_and_again_only_after_he_was_healed()
    {
        var spearman = Spawn(Spearman);
        var skill = Teach<EradelSpearmanSkill0>(spearman, "ratio,ratio1,time", "50,50,10");
        skill.SetReady(false);
        Block(spearman);

        Hurt(60);
        Assert.That(IsFrenzied(), Is.False);
        Hurt(1);
        Assert.That((IsFrenzied(), spearman.attackSpeed), Is.EqualTo((true, spearman.maxAttackSpeed / 1.5f)).Within(.001f));
        Player.Step(10.1f);
        Hurt(10);
        Assert.That(IsFrenzied(), Is.False);

        spearman.Heal(60);
        Hurt(50);
        Hurt(1);
        Assert.That(IsFrenzied());
        spearman.Heal(60);
        Hurt(1);
        Assert.That((IsFrenzied(), spearman.attackSpeed), Is.EqualTo((false, spearman.maxAttackSpeed)));

        bool IsFrenzied() => spearman.HasEffect<FrenzyEffect>();

        void Hurt(float damage)
        {
            Hit(spearman, damage);
            Tick(2);
        }
    }

    [Test]
    public void A_twinblade_strikes_faster_each_time_up_to_a_limit_and_has_to_begin_anew_after_a_rest()
    {
        var twinblade = Spawn(Twinblade);
        Teach<Enemy28Skill0>(twinblade, "cooldown,ratio,ratio1,time", "9999,10,25,3");
        var guard = GuardAt(new(0, 1, 0));

        foreach (var faster in (float[])[1.1f, 1.2f, 1.25f, 1.25f])
            Assert.That(PaceAfterStroke(), Is.EqualTo(faster).Within(.001f));

        Player.Step(3.1f);
        Assert.That(twinblade.attackSpeed, Is.EqualTo(twinblade.maxAttackSpeed));
        Assert.That(PaceAfterStroke(), Is.EqualTo(1.1f).Within(.001f));

        float PaceAfterStroke()
        {
            Strike(twinblade, guard, MELEE);
            return twinblade.maxAttackSpeed / twinblade.attackSpeed;
        }
    }

    [Test]
    public void A_crossbow_begins_with_its_heavy_bolt_when_that_is_ready()
    {
        var crossbow = Spawn(Crossbow);
        Teach<EradelArbalistSkill0>(crossbow, "cooldown,value", "60,77");
        crossbow.minRangedDamage = 1;
        crossbow.maxRangedDamage = 1;
        crossbow.critChance = 0;
        var guard = GuardAt(new(0, .7f, 0));

        Player.StepUntil(() => guard.Hits.Count == 2, atMost: 8);
        Assert.That(Lost(guard), Is.EqualTo(78));
    }

    [Test]
    public void Dozens_of_them_fight_without_making_garbage()
    {
        int[] kinds = [Slinger, Hob, Spearman, Crossbow, Champion, Twinblade];
        foreach (var kind in kinds)
        {
            var enemy = Spawn(kind);
            enemy.maxHealth = 1000;
            enemy.health = 400;
            var guard = Block(enemy);
            guard.Hits.Capacity = 1000;
            guard.health = guard.maxHealth = 1e9f;
        }

        Player.Step(40);
        Assert.That(LeastGarbageOf(() => Tick(300), rounds: 6), Is.Zero);
    }

    static void Strike(BaseEnemy enemy, BaseUnit victim, AttackType how) => enemy.EventAttack(10, DamageType.DIRECT, how, enemy, victim);
}
