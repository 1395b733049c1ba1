/*
 * Drives archer towers of rows 3 to 5 through their skills in simulated time, and compares the
 * hits, stats and effects that come out with numbers worked out by hand. A test builds a tower,
 * lets Buy overwrite a skill's record and purchase it, and then moves the clock with Player.Step
 * or Player.StepUntil. What happened is read from the list that HitsOn fills, or from the tower's
 * own events. A sold tower goes back to a pool, so two tests sell one, build again and check that
 * they hold the same object.
 */
namespace Lampway.Tests;

/// <summary>Tests the skills of the three specialised archer towers, except for their traps, which need a road: see <see cref="MossTrapTests"/>.</summary>
public class ArcherSkillTests : TowerTest
{
    const int ThornRangers = 3, GateMarksmen = 4, MossTrappers = 5;

    /// <summary>
    /// The order of these columns is the order of the values in the strings that the tests hand to
    /// Buy, so a column moved here must be moved there too.
    /// </summary>
    const string Volley = "price,cooldown,damage,convert_per,time_rooting,duration",
        Barbed = "price,cooldown,damage,convert_per,hp_bleed,time_bleed,reduce_atk_percent",
        Gap = "price,bonus_attack_index,bonus_damage_by_armor,damage_type",
        Streak = "price,bonus_damage_per_head,max_stack,effect_duration",
        Fever = "price,cooldown,duration,attack_speed_bonus,poison_rate,effect_duration,poisonous_damage_per_second";

    /// <summary>
    /// The damage is 50 plus 10% of the health that is missing: at 1000 of 1000 it stays 50, at 400
    /// it is 50 + 600 * 10% = 110.
    /// </summary>
    [TestCase(1000, 50)]
    [TestCase(400, 110)]
    public void Thorns_root_their_victims_and_hurt_the_wounded_more(float health, float damage)
    {
        var tower = Build(TowerType.Archer, ThornRangers);
        var foe = Foe(2, health: 1000);
        // Plain arrows must do no damage, or they would add to the missing health from which the
        // thorns' damage is worked out.
        tower.minRangedDamage = 0;
        tower.maxRangedDamage = 0;
        foe.health = health;
        var hits = HitsOn(foe);

        Buy(tower, 0, Volley, "1,3,50,10,1,1");
        Player.Step(2.9f);
        Assert.That(hits.Where(IsOfThorns), Is.Empty, "A skill that was just bought should wait for its cooldown first");
        foe.health = health;
        Player.StepUntil(() => foe.isRooting, atMost: 3);

        Assert.That(hits.Single(IsOfThorns), Is.EqualTo(new CombatEvent(damage, DamageType.PHYSICS, AttackType.AOE, tower, foe)));

        static bool IsOfThorns(CombatEvent hit) => hit.AttackType == AttackType.AOE;
    }

    /// <summary>
    /// The stronger of the two attacks counts, whichever it is: 100 + 50% of 40 = 120 in both
    /// cases.
    /// </summary>
    [TestCase(40, 10)]
    [TestCase(10, 40)]
    public void A_barbed_arrow_turns_the_victims_own_strength_against_it_and_leaves_it_weaker(float melee, float ranged)
    {
        var tower = Build(TowerType.Archer, ThornRangers);
        var foe = Foe(2);
        foe.maxDamageInit = melee;
        foe.maxRangedDamageInit = ranged;
        foe.maxDamage = melee;
        foe.maxRangedDamage = ranged;
        var hits = HitsOn(foe);

        Buy(tower, 1, Barbed, "1,1,100,50,7,3,20");
        Player.StepUntil(() => foe.HasEffect<BleedEffect>(), atMost: 4);
        Assert.That(hits.Max(hit => hit.Damage), Is.EqualTo(120));
        Assert.That((foe.maxDamage, foe.maxRangedDamage), Is.EqualTo((melee * .8f, ranged * .8f)));

        // The sale comes first so that no further barbed arrow renews the bleeding of 3 seconds
        // while its ticks are counted.
        tower.OnSell();
        Player.Step(4);
        Assert.That(hits.Count(hit => hit is { Damage: 7, AttackType: AttackType.DAMAGE_OVER_TIME }), Is.InRange(3, 4));
        Assert.That(foe.maxDamage, Is.EqualTo(melee));
    }

    // Each letter is the enemy that one shot hits, in this order.
    [TestCase("aaa", 20, "a")]
    [TestCase("aabaa", 20, "")]
    [TestCase("aaaaaa", 20, "aa")]
    [TestCase("aaaa", 20, "a")]
    [TestCase("aaa", 0, "a")]
    [TestCase("aaa", -20, "a")]
    public void Every_third_hit_in_a_row_finds_the_gap_in_an_armour(string hits, float armor, string gaps)
    {
        // With the numbers below, the third hit in a row on one enemy adds a DIRECT hit of 150% of
        // its armour, 30 for an armour of 20. A change of target starts the count again, so
        // "aabaa" never gets to three. An armour of zero or less still gives the extra hit, with a
        // damage of 0.
        var tower = Build(TowerType.Archer, GateMarksmen);
        var a = Foe(2);
        var b = Foe(-2);
        a.armor = armor;
        b.armor = armor;
        // The archers must hold their fire, because a shot of theirs would slip into the row of
        // hits that the loop raises by hand.
        tower.canAttack = false;
        Buy(tower, 0, Gap, "1,3,150,DIRECT");
        var found = "";
        // Adds the victim's letter for a hit of the right type and damage, and nothing for
        // another, so the plain PHYSICS hits leave no trace.
        tower.OnDealDamage += hit => found += hit.DamageType == DamageType.DIRECT && hit.Damage == Math.Max(armor * 1.5f, 0) ? hit.Target == a ? "a" : "b" : "";

        foreach (var letter in hits)
        {
            tower.target = letter == 'a' ? a : b;
            tower.EventAttack(1, DamageType.PHYSICS, AttackType.RANGED, tower, tower.target);
        }

        Assert.That(found, Is.EqualTo(gaps));
    }

    [Test]
    public void Kills_make_the_marksmen_hit_harder_until_none_has_followed_for_a_while()
    {
        var tower = Marksmen();
        Assert.That((Damage(), tower.IsSkillReady(1)), Is.EqualTo((100f, false)));

        List<float> damages = [];
        // The kills are 3 seconds apart and a streak lasts 4, so each renews it. The third adds
        // nothing, since two heads are the most that count.
        for (var i = 0; i < 3; i++)
        {
            Kill(Foe(20), tower);
            damages.Add(Damage());
            Player.Step(3);
        }
        Assert.That(damages, Is.EqualTo([110f, 120f, 120f]));
        Assert.That(tower.IsSkillReady(1), Is.True, "The last kill should still count");

        // This makes 4.1 seconds since the last kill, just past the streak's 4.
        Player.Step(1.1f);
        Assert.That((Damage(), tower.IsSkillReady(1)), Is.EqualTo((100f, false)));

        Kill(Foe(20), tower);
        tower.OnSell();
        Assert.That(Marksmen(), Is.SameAs(tower));
        // The rebuilt tower starts from its plain 100, yet the skill still reports a streak. The
        // next kill therefore counts as the second head and gives 120, not 110.
        Assert.That((Damage(), tower.IsSkillReady(1)), Is.EqualTo((100f, true)), "The streak should outlast the sale of the tower");
        Kill(Foe(20), tower);
        Assert.That(Damage(), Is.EqualTo(120));

        float Damage() => tower.maxRangedDamage;

        static BaseTower Marksmen()
        {
            // Equal least and greatest damage of 100 makes each bonus readable straight from
            // maxRangedDamage.
            var tower = Build(TowerType.Archer, GateMarksmen, change: it => it.minRangedDamageInit = it.maxRangedDamageInit = 100);
            Buy(tower, 1, Streak, "1,10,2,4");
            return tower;
        }
    }

    [Test]
    public void A_tower_on_a_streak_shoots_bolts_of_its_own()
    {
        var tower = Build(TowerType.Archer, GateMarksmen);
        var foe = Foe(2);
        Buy(tower, 1, Streak, "1,10,2,60");
        var hits = HitsOn(foe);
        Player.StepUntil(() => hits.Count == 2, atMost: 5);
        Assert.That(hits.Select(hit => hit.Attacker), Is.All.InstanceOf<Archer>());

        Kill(Foe(20), tower);
        // Arrows shot before the kill still name an Archer as attacker. They get a second to land,
        // and are then dropped from the list.
        Player.Step(1);
        hits.Clear();
        Player.StepUntil(() => hits.Count == 2, atMost: 5);
        Assert.That(hits.Select(hit => hit.Attacker), Is.All.SameAs(tower));
    }

    [TestCase(100, true)]
    [TestCase(0, false)]
    public void A_fever_hastens_the_trappers_and_poisons_their_arrows_from_the_first_on(int rate, bool poisons)
    {
        // attackSpeed is the time between shots, so a bonus of 50% shortens it: 1.5 / 1.5 = 1. The
        // cooldown of 60 keeps a second fever out of the test.
        var tower = Build(TowerType.Archer, MossTrappers, change: it => it.maxAttackSpeed = 1.5f);
        var foe = Foe(2);
        var hits = HitsOn(foe);
        Buy(tower, 0, Fever, $"1,60,4,50,{rate},3,5");

        Player.StepUntil(() => hits.Count > 0, atMost: 3);
        Player.Step(.1f);
        Assert.That((tower.attackSpeed, foe.HasEffect<PoisonEffect>()), Is.EqualTo((1f, poisons)));

        Player.Step(4);
        Assert.That(tower.attackSpeed, Is.EqualTo(1.5f));
    }

    /// <summary>
    /// The sale falls between 2 and 3.4 seconds after the purchase, in steps of .2, to meet
    /// cooldowns, flying arrows and running effects at different stages.
    /// </summary>
    [Test]
    public void What_a_sold_tower_began_touches_nothing_that_is_built_from_its_pool([Values(ThornRangers, GateMarksmen, MossTrappers)] int row, [Range(0, 1.4f, .2f)] float seconds)
    {
        var tower = Build(TowerType.Archer, row);
        var foe = Foe(2);
        foe.armor = 10;
        if (row == ThornRangers)
        {
            Buy(tower, 0, Volley, "1,2.5,50,10,1,1");
            Buy(tower, 1, Barbed, "1,1,100,50,7,3,20");
        }
        else if (row == GateMarksmen)
        {
            Buy(tower, 0, Gap, "1,2,150,DIRECT");
            Buy(tower, 1, Streak, "1,10,2,4");
            Kill(Foe(20), tower);
        }
        else
        {
            Buy(tower, 0, Fever, "1,2,4,50,100,3,5");
        }
        Player.Step(2 + seconds);

        tower.OnSell();
        var deeds = 0;
        // Subscribed after the sale, so that the deeds of the tower's first life aren't counted.
        tower.OnAttack += _ => deeds++;
        tower.OnDealDamage += _ => deeds++;
        Assert.That(Build(TowerType.Archer, row), Is.SameAs(tower));
        tower.canAttack = false;
        // The rebuilt tower has bought no skill. A bonus of its former life that ended late would
        // move these two values during the 8 seconds.
        var damage = tower.maxRangedDamage;
        var pace = tower.attackSpeed;
        Player.Step(8);
        Kill(foe, tower);

        Assert.That(deeds, Is.EqualTo(1), "The new tower should have done nothing but kill the enemy");
        Assert.That(tower.myEffects, Is.Empty);
        Assert.That((tower.maxRangedDamage, tower.attackSpeed), Is.EqualTo((damage, pace)));
        Assert.That(BulletSpawner.Instance.Count, Is.Zero);
    }

    /// <summary>Buys the first level of a tower's skill, with these numbers instead of its own.</summary>
    static void Buy(BaseTower tower, int index, string columns, string row)
    {
        // The table exists only in memory, a heading and one row for the first level. It has to be
        // read before the purchase, which then works with the test's numbers.
        SkillRecord.Read(tower.mySkills[index].skill, CSVReader.Read(new("design/test.csv", $"{columns}\n{row}")));
        tower.OnUpgradeSkill(index);
    }
}
