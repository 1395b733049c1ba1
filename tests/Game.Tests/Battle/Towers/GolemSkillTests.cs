/*
 * Checks the six skills of the specialised golem towers, two for each of rows 3 to 5. The first
 * class works on a bare field: Guardian gives a skill the test's own numbers and buys it, Enemy
 * and Ally place units at a chosen distance, and the clock is stepped until the effect shows. The
 * second class plays on a real map with the game's own numbers and asks just that all skills get
 * used and that a sale takes them back. Several tests count what is left in the effect, bullet and
 * aura spawners, which are shared by all towers.
 */
namespace Lampway.Tests;

public class GolemSkillTests : TowerTest
{
    const int Deep = 3, Sky = 4, Root = 5;
    /// <summary>
    /// These headings leave out the price, which Guardian puts in front of both the headings and
    /// the values.
    /// </summary>
    const string Canopy = "cooldown,duration,reduce_atk_percent", Roots = "cooldown,limit_number,duration,damage,percent_convert_armor";
    const string Sunstone = "cooldown,damage,percent_convert_resist", Halo = "damage_bonus,aspd_bonus";
    const string Ember = "cooldown,effect_duration,auto_debuff_time,slow_percent,hp_burn,aspd_bonus", Tremor = "cooldown,damage,percent_convert_armor,stun_time";

    [Test]
    public void Ember_ground_works_on_all_who_step_on_it_for_its_time_even_if_its_tower_is_sold()
    {
        var enemy = Enemy(1);
        var soldier = Unit<Soldier>();
        var hits = HitsOn(enemy);
        // The ground lasts 6 seconds and its effect on a unit 3. It slows by 25%, from 1 to .75,
        // and burns for 15. Its bonus of 100% halves the soldier's time between attacks, from 1 to
        // .5.
        var tower = Guardian(Deep, 0, Ember, "100,6,3,25,15,100");

        Player.StepUntil(() => enemy.moveSpeed < 1, atMost: 2);
        Player.Step(.1f);
        Assert.That(enemy.moveSpeed, Is.EqualTo(.75f));
        Assert.That(soldier.attackSpeed, Is.EqualTo(.5f));
        Assert.That((hits[0].Damage, hits[0].AttackType), Is.EqualTo((15f, AttackType.DAMAGE_OVER_TIME)));

        tower.OnSell();
        // The effect of 3 seconds has now run out on those who were there from the start, and
        // standing on the ground doesn't renew it. The ground itself still burns, as the latecomer
        // shows.
        Player.Step(3.1f);
        var late = Enemy(1);
        Player.Step(.1f);
        Assert.That(enemy.moveSpeed, Is.EqualTo(1));
        Assert.That(soldier.attackSpeed, Is.EqualTo(1));
        Assert.That(late.moveSpeed, Is.EqualTo(.75f));

        Player.Step(6);
        Assert.That(EffectSpawner.Instance.Count, Is.Zero);
    }

    [Test]
    public void A_tremor_strikes_and_stuns_at_the_clips_event()
    {
        var enemy = Enemy(1);
        enemy.armor = 40;
        var hits = HitsOn(enemy);
        // The blow does 30 + 50% of the armour of 40 = 50, and stuns for 1 second.
        Guardian(Deep, 1, Tremor, "100,30,50,1");

        // The cast has begun by now, but nothing may happen before the clip's event.
        Player.Step(.5f);
        Assert.That(enemy.isStun, Is.False);
        Player.StepUntil(() => enemy.isStun, atMost: 1);

        Assert.That(hits.Select(hit => hit.Damage), Is.EqualTo([50]));

        Assert.That(SpringsTrap(), Is.False, "An enemy whom the tremor holds shouldn't spring a trap");
        // Together with the .1 seconds inside the first check, this outlasts the stun of 1 second.
        Player.Step(1);
        Assert.That(SpringsTrap());

        bool SpringsTrap()
        {
            // Lays a trap right under the enemy. Its mark on a victim is the effect that raises
            // the damage taken, so that effect tells whether it sprang.
            BulletSpawner.Take<Trap>(BulletIdConstants.SILVAN_HUNTER_SKILL1_BULLET).Init(enemy.Position, effectDuration: 1, brokenResistance: .5f, onActive: null);
            Player.Step(.1f);
            return enemy.HasEffect<IncreaseTakeDamageEffect>();
        }
    }

    [Test]
    public void A_canopy_shelters_whoever_is_under_it_for_its_time()
    {
        Foe(2);
        var stayer = Ally(1);
        var leaver = Ally(1);
        var comer = Ally(9);
        Guardian(Root, 0, Canopy, "100,5,30");
        Player.StepUntil(() => IsSheltered(stayer), atMost: 2);
        // The canopy takes 30% off a hit of 10, which leaves 7. Whoever stands at 9 is out of its
        // reach and loses all 10.
        Assert.That(LossOf(stayer), Is.EqualTo(7).Within(.001f));
        Assert.That(LossOf(leaver), Is.EqualTo(7).Within(.001f));
        Assert.That(LossOf(comer), Is.EqualTo(10).Within(.001f));

        (leaver.Node.Position, comer.Node.Position) = (comer.Position, leaver.Position);
        // Leaver and comer have just changed places, so the shelter has to follow where a unit
        // stands now, not where it stood at the cast.
        Player.Step(.1f);
        Assert.That(IsSheltered(stayer));
        Assert.That(IsSheltered(leaver), Is.False);
        Assert.That(IsSheltered(comer));

        // The canopy's 5 seconds are over, so even a unit that arrives now finds no shelter.
        Player.Step(5);
        var late = Ally(1);
        Player.Step(.1f);
        Assert.That(IsSheltered(stayer), Is.False);
        Assert.That(IsSheltered(comer), Is.False);
        Assert.That(IsSheltered(late), Is.False);
    }

    [TestCase(0)]
    [TestCase(1)]
    public void Of_two_canopies_each_takes_back_its_own_as_soon_as_its_tower_is_sold(int first)
    {
        Foe(2);
        var ally = Ally(1);
        RangedTower[] towers = [Guardian(Root, 0, Canopy, "100,9,30"), Guardian(Root, 0, Canopy, "100,9,30")];
        // Shelters of two towers don't merge: the ally carries one buff from each, and a buff
        // knows its tower.
        Player.StepUntil(() => ally.myEffects.Count == 2, atMost: 2);

        towers[first].OnSell();
        // No time passes between the sale and this check, so the sale itself must remove the buff.
        Assert.That(((TerrestrialGuardianSkill0Buff)ally.myEffects.Single()).tower, Is.SameAs(towers[1 - first]));

        // Built before the second sale, while the pool holds just the first tower, so this is the
        // same object again. It has not bought the skill, and must not go on with the canopy of
        // its former life.
        var rebuilt = Build(TowerType.Golem, Root);
        towers[1 - first].OnSell();
        Ally(1);
        Player.Step(10);
        Assert.That(rebuilt, Is.SameAs(towers[first]));
        Assert.That(ally.myEffects, Is.Empty, "The next tower from the pool should shelter nobody");
    }

    [Test]
    public void Roots_hold_the_first_on_the_ground_and_squeeze_armour()
    {
        // The flyer is created first, so it would take one of the two places if the roots reached
        // for whoever came first without looking at the type.
        var flyer = Enemy(1, UnitType.FLY);
        var first = Enemy(1);
        var second = Enemy(1);
        var third = Enemy(1);
        second.maxArmor = 40;
        var hits = HitsOn(second);
        // Two enemies are held for 3 seconds. A tick does 10 + 50% of maxArmor, here 10 + 20 = 30,
        // and three of them fall within the 2.9 seconds below.
        Guardian(Root, 1, Roots, "100,2,3,10,50");

        Player.StepUntil(() => first.isRooting, atMost: 2);
        Assert.That(flyer.isRooting, Is.False);
        Assert.That(second.isRooting);
        Assert.That(third.isRooting, Is.False);
        Player.Step(2.9f);
        Assert.That((first.isRooting, hits.Count(hit => hit is { Damage: 30, AttackType: AttackType.DAMAGE_OVER_TIME })), Is.EqualTo((true, 3)));
        Player.Step(.2f);
        Assert.That(first.isRooting, Is.False);
    }

    [Test]
    public void A_halo_is_raised_once_replaced_by_each_level_and_gone_with_its_tower()
    {
        var neighbour = Build(TowerType.Archer, x: 3);
        var plain = neighbour.maxRangedDamage;
        // The levels add 10, 20 and 30% damage and leave the attack speed alone.
        var tower = Guardian(Sky, 0, Halo, "10,0", "20,0", "30,0");
        // The halo takes more than this half second to reach the neighbour; the next half, in the
        // loop, is enough.
        Player.Step(.5f);
        Assert.That(neighbour.myEffects, Is.Empty);

        foreach (var share in new[] { 1.1f, 1.2f, 1.3f })
        {
            Player.Step(.5f);
            // One working aura means that a level replaced the one before it. Were they added up,
            // the second share would be 1.3 instead of 1.2.
            Assert.That((neighbour.maxRangedDamage / plain, AuraSpawner.Instance.Working.Count), Is.EqualTo((share, 1)).Within(.001f));
            // Guardian bought the first level, so the first two rounds buy the second and third.
            // The call in the last round comes when all three are bought.
            tower.OnUpgradeSkill(0);
        }

        tower.OnSell();
        Player.Step(.3f);
        Assert.That(neighbour.maxRangedDamage, Is.EqualTo(plain));
        Assert.That(neighbour.myEffects, Is.Empty);
        Assert.That(AuraSpawner.Instance.Count, Is.Zero);
    }

    /// <summary>
    /// The stone does 200, which kills at a health of 100. The skill is then ready at once,
    /// although its cooldown is 100 seconds.
    /// </summary>
    [TestCase(Endless, false)]
    [TestCase(100, true)]
    public void A_sunstone_that_kills_calls_for_the_next(float health, bool isReady)
    {
        var foe = Foe(2, health: health);
        // Half of the resistance would be added to the damage, so zero keeps it at 200.
        foe.resistance = 0;
        var tower = Guardian(Sky, 1, Sunstone, "100,200,50");

        Player.StepUntil(() => !tower.IsSkillReady(1), atMost: 2);
        // Readiness is lost at the cast, and the stone needs this time to land and perhaps give it
        // back.
        Player.Step(.6f);

        Assert.That((tower.IsSkillReady(1), foe.isDead), Is.EqualTo((isReady, isReady)));
    }

    [Test]
    public void A_sunstone_without_a_target_is_kept()
    {
        var foe = Foe(2);
        var tower = Guardian(Sky, 1, Sunstone, "100,200,50");
        Player.Step(.3f);

        Kill(foe);
        Player.Step(2);

        // A skill once spent would need 100 seconds to recover, so being ready after two shows
        // that the cast was not used up.
        Assert.That((tower.IsSkillReady(1), BulletSpawner.Instance.Count), Is.EqualTo((true, 0)));
    }

    /// <summary>
    /// The cooldown of 9 seconds ends within the 4 + 10 that follow a sale, so a timer left running
    /// by the old tower would show up as a second cast.
    /// </summary>
    [TestCase(Deep, 0, Ember, "9,6,3,25,15,100")]
    [TestCase(Deep, 1, Tremor, "9,30,50,1")]
    [TestCase(Sky, 0, Halo, "10,10")]
    [TestCase(Sky, 1, Sunstone, "9,200,50")]
    [TestCase(Root, 0, Canopy, "9,5,30")]
    [TestCase(Root, 1, Roots, "9,2,3,10,50")]
    public void A_sale_in_the_middle_of_a_skill_leaves_nothing_behind(int row, int skill, string columns, string values)
    {
        var enemy = Enemy(1);
        var ally = Ally(1);
        foreach (var seconds in new[] { .3f, .7f, 1, 1.5f })
        {
            var tower = Guardian(row, skill, columns, values);
            Player.Step(seconds);
            tower.OnSell();
            Player.Step(4);

            var next = Build(TowerType.Golem, row);
            // The next tower must not attack or cast by itself, so that whatever is found
            // afterwards stems from the one that was sold.
            next.canAttack = false;
            Player.Step(10);
            Assert.That(next, Is.SameAs(tower));
            Assert.That(enemy.myEffects.Concat(ally.myEffects).Concat(next.myEffects), Is.Empty, $"sold after {seconds} s");
            Assert.That(EffectSpawner.Instance.Count, Is.Zero, $"sold after {seconds} s");
            Assert.That(BulletSpawner.Instance.Count, Is.Zero, $"sold after {seconds} s");
            Assert.That(AuraSpawner.Instance.Count, Is.Zero, $"sold after {seconds} s");
            // The next round takes this same object from the pool, so it goes back able to attack.
            next.canAttack = true;
            next.OnSell();
        }
    }

    /// <summary>Builds a golem tower and buys the first level of a skill, with these values for its three levels. A single one is used for all.</summary>
    static RangedTower Guardian(int row, int skill, string columns, params string[] levels)
    {
        var tower = Build(TowerType.Golem, row);
        var record = tower.mySkills[skill].skill;
        // Writes a heading and three rows, each with a price of 10. The remainder picks the
        // values: with one string, levels 0, 1 and 2 all take index 0; with three, each takes its
        // own.
        record.skillData = new("design/test.csv", string.Join('\n', [$"price,{columns}", .. Enumerable.Range(0, 3).Select(level => $"10,{levels[level % levels.Length]}")]));
        record.ReadSkillData();
        tower.OnUpgradeSkill(skill);
        return tower;
    }

    static BaseEnemy Enemy(float x, params UnitType[] types) => Unit<BaseEnemy>(it =>
    {
        it.Node.Position = new(x, 0, 0);
        it.Node.Tag = TagConstants.ENEMY;
        it.maxHealth = Endless;
    }, types);

    static BaseUnit Ally(float x) => Unit<BaseUnit>(it => it.Node.Position = new(x, 0, 0));

    static bool IsSheltered(BaseUnit unit) => unit.HasEffect(EffectIdConstants.GOLEM_BRANCH_2_SKILL_0_BUFF);

    static float LossOf(BaseUnit unit)
    {
        // Measures the shelter by a real hit of 10, so each call costs the unit health.
        var before = unit.health;
        Hit(unit, 10, DamageType.PHYSICS);
        return before - unit.health;
    }
}

/// <summary>
/// Complements the tests above with a fight in which nobody is placed by hand: the towers must find
/// occasions for their skills among units that walk and fight.
/// </summary>
public class GolemSkillBattleTests : BattleTest
{
    [Test]
    public void On_a_real_map_all_six_are_used_and_a_sale_in_the_fight_takes_them_back()
    {
        const int Goblin = 0;
        Begin(4, HeroType.Lucius);
        Build(0, TowerType.Barrack);
        var guardians = Enumerable.Range(0, 3).Select(branch => Guardian(branch, spot: branch + 1)).ToList();
        // The remainder deals the twelve out over the map's gates in turn. The added health keeps
        // them alive until the slowest skill has been used.
        for (var i = 0; i < 12; i++)
            Spawn(Goblin, gate: i % Map.GetPaths().Count).AddHealth(100_000);

        // A skill that isn't ready has been cast. The halo is exempt from that test, and the
        // single aura stands as the proof that it works.
        foreach (var tower in guardians)
            StepUntil(() => AuraSpawner.Instance.Count == 1 && tower.mySkills.TrueForAll(it => it is { isReady: false } or { skill: CelestialGuardianSkill0Data }));

        guardians.ForEach(tower => tower.OnSell());
        // Checked before the clock moves, so the hero must lose the shelter through the sale and
        // not because it ran out.
        Assert.That(Hero.HasEffect<TerrestrialGuardianSkill0Buff>(), Is.False);
        Player.Step(5);
        Assert.That(AuraSpawner.Instance.Count, Is.Zero);
    }

    /// <summary>Builds a specialised golem tower on a map's spot, with both skills at their highest level.</summary>
    static BaseTower Guardian(int branch, int spot)
    {
        var tower = TowerSpawner.Instance.GetTower((int)TowerType.Golem, Constants.TOWER_LEVEL_3, branch)!;
        tower.InitTower(Map.Spots[spot]);
        // The division turns purchases 0 to 2 into skill 0 and 3 to 5 into skill 1, three levels
        // each.
        for (var bought = 0; bought < 6; bought++)
            tower.OnUpgradeSkill(bought / 3);
        return tower;
    }
}
