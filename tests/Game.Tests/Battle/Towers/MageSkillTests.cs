/*
 * Checks the skills of the specialised mage towers in rows 3 to 5 against the game's own data.
 * Learned builds the tower, buys a skill up to a level and returns its data, from which the tests
 * work out what they expect, so a change of balance needn't break them. Some tests wait for the
 * tower to cast by itself. Others raise its events or call Utilize directly, where chance or
 * timing would make waiting unclear. Indices into the data are levels counted from 0.
 */
namespace Lampway.Tests;

public class MageSkillTests : TowerTest
{
    const int Druid = 3, Bishop = 4, Reader = 5;

    [Test]
    public void A_wild_bloom_hurts_and_slows_whom_it_catches_and_heals_the_allies_near_the_tower_for_each()
    {
        // The three stand within half a unit of one another, while the fourth, at 3.4, lies
        // outside the bloom and must come away unharmed.
        var caught = new[] { Foe(2), Foe(2.5f), Foe(2, .5f) };
        var missed = Foe(3.4f);
        var hits = caught.Select(HitsOn).ToList();
        var missedHits = HitsOn(missed);
        var near = Ally<BaseHero>(1);
        var far = Ally<BaseHero>(4);
        // Both heroes start almost dead, so that the healing can't be cut off by their greatest
        // health.
        near.health = far.health = 1;
        var (tower, data) = Learned<ArcaneDruidTowerSkill0Data>(Druid, skill: 0);

        Player.StepUntil(() => hits[0].Count > 0, atMost: 3);
        // Single also demands that nothing else has hit these enemies before the bloom.
        Assert.That(hits.Select(it => (it.Single().Damage, it[0].DamageType, it[0].AttackType)), Is.All.EqualTo((data.damages[0], data.damageTypes[0], AttackType.AOE)));
        Assert.That(caught.Select(it => it.moveSpeed), Is.All.EqualTo(1 - data.slowPercents[0]).Within(.001f));
        Assert.That(missedHits, Is.Empty);
        Assert.That(missed.moveSpeed, Is.EqualTo(1));
        Assert.That(tower.IsSkillReady(0), Is.False);

        Player.Step(2);
        // Three enemies were caught, so the near hero gains three times the healing for one. The
        // far hero keeps his 1.
        Assert.That((near.health, far.health), Is.EqualTo((1 + 3 * data.hpRegenEachHitEnemies[0], 1f)));
    }

    [Test]
    public void A_bark_blessing_goes_to_any_hero_near_the_tower_and_to_nobody_else()
    {
        var (tower, data) = Learned<ArcaneDruidTowerSkill1Data>(Druid, skill: 1);
        var soldier = Ally<BaseUnit>(1);
        var far = Ally<BaseHero>(4);
        Player.Step(.1f);
        // A soldier close by and a hero too far away are both there, and neither makes the
        // blessing ready.
        Assert.That(tower.IsSkillReady(1), Is.False);

        BaseHero[] near = [Ally<BaseHero>(1), Ally<BaseHero>(-1)];
        Player.Step(.1f);
        Assert.That(tower.IsSkillReady(1), Is.True);

        var hits = HitsOn(near[0]);
        int[] blessings = [0, 0];
        for (var i = 0; i < 40; i++)
        {
            // Casts without waiting for a cooldown, so that forty choices can be watched at once.
            tower.GetTowerSkill(1)!.Utilize();
            // Whoever has a shield is the chosen one. If nobody had, the index would be -1 and the
            // next line would throw.
            var chosen = Array.FindIndex(near, it => it.SheildPoint > 0);
            Assert.That((near[chosen].SheildPoint, near[chosen].maxDamage), Is.EqualTo((100 * data.sheildPercent[0], 20 * (1 + data.bonusAttackPercent[0]))));
            Assert.That(near[1 - chosen].SheildPoint, Is.Zero);
            Assert.That(soldier.SheildPoint, Is.Zero);
            Assert.That(far.SheildPoint, Is.Zero);
            blessings[chosen]++;
            // Without this the shield would stay, and the next round couldn't tell whom it chose.
            near[chosen].RemoveAllEffect();
        }
        // An even choice gives each about 20 of the 40, and the bound leaves room for chance.
        Assert.That(blessings, Is.All.GreaterThan(10));
        Player.Step(1);
        Assert.That(hits, Is.Empty, "The blessing's balls shouldn't hit anybody");
    }

    [Test]
    public void A_cast_whose_target_has_fallen_strikes_nobody_else_and_is_kept([Values(Druid, Reader)] int row)
    {
        var tower = Learned<BaseSkill>(row, skill: 0).Tower;
        var fallen = Foe(2);
        // Stands where the fallen one stood, so a cast that looked for a new target would find
        // this one.
        var other = Foe(2);
        tower.canAttack = false;
        Player.Step(.1f);

        tower.Shooter.BeginSkill(0, fallen);
        Kill(fallen);
        tower.GetTowerSkill(0)!.Utilize();
        // No bullet and a skill still ready mean that the cast was dropped without being spent.
        Assert.That((BulletSpawner.Instance.Count, tower.mySkills[0].isReady), Is.EqualTo((0, true)));

        // The same steps with a living target do give a bullet, which proves that the zero above
        // came from the fall.
        tower.Shooter.BeginSkill(0, other);
        tower.GetTowerSkill(0)!.Utilize();
        Assert.That(BulletSpawner.Instance.Count, Is.EqualTo(1));
    }

    [Test]
    public void A_second_lucky_hit_fells_whoever_is_marked_and_only_hurts_a_boss([Values] bool isBoss)
    {
        var foe = Foe(2, types: isBoss ? [UnitType.BOSS] : []);
        var (tower, data) = Learned<DarkBishopTowerSkill0Data>(Bishop, skill: 0, level: 2);

        // The mark comes by luck, hence the generous limit of time.
        Player.StepUntil(() => foe.HasEffect(EffectIdConstants.DarkBishopMark), atMost: 60);
        var healing = EffectSpawner.Take<HealingEffect>(EffectIdConstants.HEALING_EFFECT);
        healing.SetHealingData(foe, 10, 1);
        healing.Init();
        // A marked enemy refuses healing.
        Assert.That(healing.isAcceptable, Is.False);

        // Listens only from the mark on, so the first OTHER hit it records is the second stroke of
        // luck.
        var hits = HitsOn(foe);
        Player.StepUntil(() => hits.Exists(it => it.AttackType == AttackType.OTHER), atMost: 200);
        var last = hits.Find(it => it.AttackType == AttackType.OTHER);
        Assert.That((foe.isDead, foe.HasEffect(EffectIdConstants.DarkBishopMark)), Is.EqualTo((!isBoss, false)));
        if (isBoss)
            Assert.That((last.Damage, last.DamageType), Is.EqualTo((tower.maxRangedDamage * data.damagePercents[2], DamageType.MAGIC)));
    }

    /// <summary>
    /// A candle needs both a RANGED hit and some damage. The first two cases lack the one, the
    /// third lacks the other.
    /// </summary>
    [TestCase(AttackType.AOE, 10)]
    [TestCase(AttackType.OTHER, 10)]
    [TestCase(AttackType.RANGED, 0)]
    public void Other_hits_and_those_that_do_no_harm_light_no_candle(AttackType attack, float damage)
    {
        var foe = Foe(9);
        var (tower, _) = Learned<DarkBishopTowerSkill0Data>(Bishop, skill: 0, level: 2);
        // Lighting a candle is a matter of chance, so a single hit would prove little. The clock
        // stands still, which keeps the tower's own shots out.
        for (var i = 0; i < 50; i++)
            tower.OnDealDamage.Raise(new(damage, DamageType.MAGIC, attack, tower, foe));
        Assert.That(foe.myEffects, Is.Empty);
    }

    [Test]
    public void A_curfew_hurts_the_resistant_most_and_silences_who_survives()
    {
        var plain = Foe(2);
        // At 3.9 this one is just inside the curfew, and the one at 4.5 is outside.
        var resistant = Foe(0, 3.9f);
        var weak = Foe(-2, health: 1);
        var far = Foe(4.5f);
        resistant.resistance = 100;
        var hits = HitsOn(plain);
        var more = HitsOn(resistant);
        var (_, data) = Learned<DarkBishopTowerSkill1Data>(Bishop, skill: 1);

        Player.StepUntil(() => hits.Count > 0, atMost: 3);
        Player.Step(.1f);

        // The resistant enemy takes the same damage as the plain one, plus a share of its
        // resistance of 100.
        Assert.That((hits[0].Damage, more[0].Damage), Is.EqualTo((data.damages[0], data.damages[0] + 100 * data.resistancePercents[0])));
        Assert.That(plain.isSilent);
        Assert.That(resistant.isSilent);
        Assert.That(weak.isDead);
        Assert.That(weak.isSilent, Is.False);
        Assert.That(far.isSilent, Is.False);
    }

    [Test]
    public void A_star_falls_by_chance_in_place_of_a_shot()
    {
        var hits = HitsOn(Foe(2));
        var (tower, data) = Learned<MysticSkill0Data>(Reader, skill: 0, level: 2);
        Player.StepUntil(() => hits.Count == 200, atMost: 600);

        // There is one enemy, so each star gives one AOE hit, and its share among 200 hits is the
        // rate at which stars replace shots.
        var stars = hits.FindAll(it => it.AttackType == AttackType.AOE);
        Assert.That(stars.Count / 200f, Is.EqualTo(data.activeRates[2]).Within(.1f));
        Assert.That(stars.Select(it => it.Damage), Is.All.EqualTo(tower.maxRangedDamage * data.damageBaseOnAttacks[2]));
    }

    [Test]
    public void Each_kill_is_an_omen_that_quickens_the_reader_until_he_hits_nobody_for_too_long()
    {
        var (tower, data) = Learned<MysticSkill1Data>(Reader, skill: 1);
        var reader = ((MageTower)tower).myMage;
        var pace = tower.attackSpeed;
        // At 9 the enemy is out of the way, so that the reader doesn't hit it by himself and renew
        // his omens.
        var foe = Foe(9);
        var seconds = data.autoDebuffTimes[0];

        // Goes one kill beyond the greatest stack to show that the pace stops there. With a bonus
        // b, n kills divide the time between shots by 1 + n * b.
        for (var kills = 1; kills <= data.stacks[0] + 1; kills++)
        {
            reader.EventKill(1, DamageType.MAGIC, AttackType.RANGED, reader, foe);
            Assert.That(tower.attackSpeed, Is.EqualTo(pace / (1 + data.aspdBonuses[0] * Math.Min(kills, data.stacks[0]))).Within(.0001f));
        }
        var fastest = tower.attackSpeed;

        Player.Step(seconds - .5f);
        // A hit without a kill starts the time limit anew. Without it, the two waits together
        // would pass the limit and the omens would be gone.
        reader.EventAttack(1, DamageType.MAGIC, AttackType.RANGED, reader, foe);
        Player.Step(seconds - .5f);
        Assert.That(tower.attackSpeed, Is.EqualTo(fastest));
        // Now half a second more than the limit has passed since that hit.
        Player.Step(1);
        Assert.That(tower.attackSpeed, Is.EqualTo(pace));

        reader.EventKill(1, DamageType.MAGIC, AttackType.RANGED, reader, foe);
        Assert.That(tower.attackSpeed, Is.EqualTo(pace / (1 + data.aspdBonuses[0])).Within(.0001f), "The kills should be counted from one again");
        tower.OnSell();
        reader.EventKill(1, DamageType.MAGIC, AttackType.RANGED, reader, foe);
        Assert.That((tower.attackSpeed, tower.myEffects.Count), Is.EqualTo((pace, 0)));
    }

    [Test]
    public void Sold_at_any_moment_of_its_skills_it_leaves_nothing_behind([Values(Druid, Bishop, Reader)] int row)
    {
        var hero = Ally<BaseHero>(1);
        for (var i = 0; i < 24; i++)
        {
            Foe(2, health: 60);
            var foe = Foe(2.2f);
            var (tower, _) = Learned<BaseSkill>(row, skill: 0, level: 2);
            for (var level = 0; level <= 2; level++)
                tower.OnUpgradeSkill(1);

            // The sale moves from .3 seconds in the first round to .3 + 23 * .12 = 3.06 in the
            // last, across the whole course of a cast.
            Player.Step(.3f + i * .12f);
            tower.OnSell();
            // Takes a tower of the same row from the pool and sells it again while the first one's
            // bullets and effects may still be under way.
            Build(TowerType.Mage, row).OnSell();
            Player.Step(12);

            Assert.That((BulletSpawner.Instance.Count, EffectSpawner.Instance.Count), Is.EqualTo((0, 0)), $"sale {i}");
            Assert.That((hero.SheildPoint, hero.maxDamage), Is.EqualTo((0f, 20f)), $"sale {i}");
            Assert.That((foe.isSilent, foe.moveSpeed), Is.EqualTo((false, 1f)), $"sale {i}");
            // Removed so that the next round starts without this enemy in the way.
            foe.Node.Destroy();
        }
    }

    static T Ally<T>(float x) where T : BaseUnit, new() => Unit<T>(it => it.Node.Position = new(x, 0, 0));

    /// <summary>Builds a mage tower in the middle of the field, and buys one of its skills up to that level. The first level is 0.</summary>
    static (RangedTower Tower, T Data) Learned<T>(int row, int skill, int level = 0) where T : BaseSkill
    {
        var tower = Build(TowerType.Mage, row);
        // Level 0 takes one purchase and level 2 takes three, hence the inclusive bound.
        for (var i = 0; i <= level; i++)
            tower.OnUpgradeSkill(skill);
        return (tower, (T)tower.mySkills[skill].skill);
    }
}
