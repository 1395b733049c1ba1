/*
 * Checks the effects that change a unit's numbers for a time and then take back exactly what they
 * gave. Hero builds a unit with known stats, Affect or a switch over effect types starts the
 * change, and StatsOf, DamageOf or a local function reads the result before and after the end.
 * Other tests cover limits, two effects on one stat, units that lack a stat, changes to damage
 * taken, and the messages that a tower receives about its stats.
 */
using static Lampway.EffectIdConstants;
using static Lampway.StatType;

namespace Lampway.Tests;

public class StatEffectTests : EffectTest
{
    /// <summary>
    /// The values start from the stats in Hero. Attack speed is the time between attacks, so a
    /// plain 0.5 shortens 1.2 to 0.7, while a share divides: 1.2 / 1.5 is 0.8. Some stats stop at a
    /// limit: health at 1, move speed at 0.1, and the time between attacks at 0.1667 and 6. Armour
    /// has no floor at zero: 40 - 55 is -15.
    /// </summary>
    [TestCase(HEALTH, -0.3f, true, 70)]
    [TestCase(HEALTH, -500, false, 1)]
    [TestCase(MOVE_SPEED, 0.25f, true, 2.5f)]
    [TestCase(MOVE_SPEED, -5, false, 0.1f)]
    [TestCase(ATTACK_SPEED, 0.5f, true, 0.8f)]
    [TestCase(ATTACK_SPEED, -0.5f, true, 0.8f)]   // a share always makes attacks faster
    [TestCase(ATTACK_SPEED, 0.5f, false, 0.7f)]
    [TestCase(ATTACK_SPEED, -0.5f, false, 1.7f)]
    [TestCase(ATTACK_SPEED, 2, false, 0.1667f)]
    [TestCase(ATTACK_SPEED, -9, false, 6)]
    [TestCase(ARMOR, 0.5f, true, 60)]
    [TestCase(ARMOR, -55, false, -15)]
    [TestCase(RESISTANCE, -0.25f, true, 15)]
    [TestCase(CRIT_RATE, 0.5f, true, 0.3f)]
    [TestCase(CRIT_DAMAGE, 0.25f, false, 0.75f)]
    [TestCase(LIFE_STEAL, 0.3f, true, 0.4f)]   // added to the stat, even if it is given as a share
    [TestCase(ATTACK_RANGE, 0.1f, true, 3.3f)]
    [TestCase(HP_REGEN, 0.5f, true, 12)]
    [TestCase(TIME_RESPAWN, -0.2f, true, 24)]
    [TestCase(SKILL_COOLDOWN, 0.2f, true, 0.35f)]   // the same
    public void A_stat_effect_changes_its_stat_alone_and_gives_it_back(StatType stat, float value, bool isShare, float changed)
    {
        var hero = Hero();
        var before = StatsOf(hero);
        var expected = StatsOf(hero);
        // Only one entry differs from the stats before, so a change that spills over into another
        // stat fails too.
        expected[(int)stat] = changed;

        Affect(hero, stat, value, isShare);
        Assert.That(StatsOf(hero), Is.EqualTo(expected).Within(Hair));

        Pass(4);
        // The comparison has no tolerance, so the stats must come back without any rounding error
        // left over.
        Assert.That(StatsOf(hero), Is.EqualTo(before));
    }

    /// <summary>
    /// The enemy has 10 to 20 damage in close combat and none from afar. A change of -15 gives 1
    /// and 5, because the lower value stops at 1. The two zeros must stay zero: the minimum of 1
    /// doesn't give a unit an attack that it lacks.
    /// </summary>
    [TestCase(-0.3f, true, 7, 14)]
    [TestCase(5, false, 15, 25)]
    [TestCase(-15, false, 1, 5)]
    [TestCase(-2, true, 1, 1)]
    public void Damage_changes_only_for_the_attacks_that_a_unit_has_and_stays_at_least_1(float value, bool isShare, float least, float most)
    {
        var enemy = Enemy();

        var effect = Affect(enemy, DAMAGE, value, isShare);
        Assert.That(DamageOf(enemy), Is.EqualTo([least, most, 0, 0]).Within(Hair));

        effect.Expire();
        Assert.That(DamageOf(enemy), Is.EqualTo([10, 20, 0, 0]));
    }

    /// <summary>
    /// A share is taken from the stat as it is at that moment: 40 + 20 is 60 armour, and half of
    /// that adds 30. When the first effect ends, the second keeps its 30, which leaves 70. Near a
    /// limit an effect must give back only what it really got: speed 2 - 1.5 is 0.5, the second
    /// effect can only take 0.4 down to 0.1, so alone it leaves 1.6.
    /// </summary>
    [TestCase(ARMOR, 20, 0.5f, true, 90, 70, 60)]
    [TestCase(MOVE_SPEED, -1.5f, -1, false, 0.1f, 1.6f, 0.5f)]   // the second effect could only add 0.4
    [TestCase(ATTACK_SPEED, 1, 0.5f, true, 0.1667f, 1.1667f, 0.2f)]   // the second effect could only add 0.0333
    [TestCase(DAMAGE, -6, -6, false, 1, 7, 4)]
    [TestCase(DAMAGE, 30, -0.5f, true, 20, 0, 40)]   // the second effect took more than is left without the first
    public void Two_on_one_stat_give_back_what_they_got_in_either_order(
        StatType stat, float first, float second, bool isSecondShare, float both, float secondAlone, float firstAlone)
    {
        // The number is the index of the effect that ends first, and left is what the other one
        // must then leave. A new hero is built for both orders.
        foreach (var (ending, left) in new[] { (0, secondAlone), (1, firstAlone) })
        {
            var hero = Hero();
            var before = StatsOf(hero);
            DynamicEffect[] effects = [Affect(hero, stat, first), Affect(hero, stat, second, isSecondShare, EFFECT_TYPE.BUFF)];
            Assert.That(StatsOf(hero)[(int)stat], Is.EqualTo(both).Within(Hair));

            effects[ending].Expire();
            Assert.That(StatsOf(hero)[(int)stat], Is.EqualTo(left).Within(Hair));

            // In the last case the stat reads 0 at this point, since 10 - 20 is below zero, but
            // the end of the second effect must still bring back the full 10.
            effects[1 - ending].Expire();
            Assert.That(StatsOf(hero), Is.EqualTo(before));
        }
    }

    /// <summary>
    /// A soldier's regeneration starts at 0 and must return there. It has no revive time to change,
    /// so that attempt is reported with the stat and the type of the unit.
    /// </summary>
    [Test]
    public void Who_is_no_hero_gets_back_its_regeneration_and_has_no_time_to_revive()
    {
        var soldier = Unit<Soldier>();

        Affect(soldier, HP_REGEN, 5).Expire();
        Affect(soldier, TIME_RESPAWN, 5).Expire();

        Assert.That(soldier.regenRate, Is.Zero);
        ExpectReport("Time respawn", "Soldier");
    }

    /// <summary>
    /// Forever is -1 here, as the report shows. The effect falls back to 10 seconds.
    /// </summary>
    [Test]
    public void A_stat_effect_without_a_time_stays_and_warns()
    {
        Assert.That(SecondsLeft(Affect(Enemy(), ARMOR, 5, seconds: Forever)), Is.EqualTo(10));
        ExpectReport("[Effect] effect time:-1");
    }

    /// <summary>
    /// The tower hears the change after the limits are applied. Of -15 damage the lower value can
    /// lose only 9, from 10 to 1, while the upper one loses all 15. The end sends the same numbers
    /// with the opposite sign.
    /// </summary>
    [Test]
    public void A_tower_is_told_what_really_changed_and_then_the_opposite()
    {
        var tower = Unit<CrewedTower>();

        Affect(tower, DAMAGE, -15).Expire();
        Affect(tower, ATTACK_SPEED, 0.25f).Expire();

        Assert.That(tower.Told, Is.EqualTo(new (StatType, StatChange)[]
        {
            (DAMAGE, new(-15, -9, -15)), (DAMAGE, new(15, 9, 15)), (ATTACK_SPEED, new(-0.25f)), (ATTACK_SPEED, new(0.25f)),
        }));
    }

    // Stats before: 10 to 20 damage in close combat and 30 to 50 from afar, 1.2 s between attacks, armour 40, resistance 20.
    [TestCase(BONUS_ATK_PERCENT, 12, 24, 36, 60, 1.2f, 40, 20)]
    [TestCase(INCREASE_DAMAGE_ZANNIA, 15, 25, 35, 55, 1.2f, 40, 20)]
    [TestCase(BUFF_ZANNIA_SKILL2, 15, 25, 35, 55, 0.9f, 40, 20)]
    [TestCase(BUFF_DAMAGE, 13, 23, 38, 58, 0.6f, 30, 15)]
    [TestCase(WEAKEN, 7, 14, 21, 35, 1.2f, 40, 20)]
    [TestCase(ARMOR_UP, 10, 20, 30, 50, 1.2f, 47, 23)]
    [TestCase(REDUCE_RESISTANCE, 10, 20, 30, 50, 1.2f, 40, -5)]
    [TestCase(EffectIdConstants.LuciusSkill3Buff, 15, 25, 35, 55, 1.2f, 47, 23)]
    [TestCase(GOLEM_INCREASE_ATTACK_SPEED, 10, 20, 30, 50, 0.8f, 40, 20)]
    public void A_fixed_change_lasts_its_time_and_leaves_what_was_won_meanwhile(int id, params float[] changed)
    {
        var hero = Hero();
        // The setters differ in their parameters, so each type is set up in its own case. An id
        // whose type has no case here would never be started.
        switch (Take<DynamicEffect>(id))
        {
            case BonusAtkEffect it: it.SetData(0.2f, 4, hero); it.Init(); break;
            case BuffDamageZanniaSkill1 it: it.SetAttackDamageChange(5, 4, hero); it.Init(); break;
            case BuffZanniaSkill2 it: it.SetData(5, 0.3f, 4, hero); it.Init(); break;
            // The bonus is a share of the middle of a range and is added to both ends: 0.2 of 15
            // is 3, which gives 13 and 23, and 0.2 of 40 is 8, which gives 38 and 58. The speed
            // bonus of 1 halves the time between attacks to 0.6.
            case BerserkEffect it: it.Init(hero, damageBonus: 0.2f, speedBonus: 1, armorPenalty: 0.25f, 4); break;
            case WeakenEffect it: it.Init(hero, 0.3f, 4); break;
            case ArmorUpEffect it: it.Init(hero, 4, 7, 3); break;
            case ReduceResistanceEffect it: it.SetResistanceChange(25, 4, hero); it.Init(); break;
            case LuciusSkill3Buff it: it.SetAffectData(5, 7, 3, hero, 4); it.Init(); break;
            // Half as much speed again divides the time between attacks: 1.2 / 1.5 is 0.8.
            case GolemIncreaseStackAttackSpeedEffect it: it.SetGolemIncreaseStackAttackSpeed(1, 0.5f, 4, default, hero, 1, false); it.Init(); break;
        }
        Pass(3.9f);
        Assert.That(Numbers(), Is.EqualTo(changed).Within(Hair));

        // Damage gained while the effect runs must outlast it. An effect that restored saved
        // values would lose these 100, and one that divided by its share would take too much.
        hero.AddDamage(100, canAddInit: false);
        Pass(0.1f);
        Assert.That(Numbers(), Is.EqualTo([110, 120, 130, 150, 1.2f, 40, 20]).Within(Hair));

        float[] Numbers() => [.. DamageOf(hero), hero.attackSpeed, hero.armor, hero.resistance];
    }

    /// <summary>
    /// Without a type the change covers both kinds of damage, with a type only that one. A
    /// reduction of more than the whole, such as 1.5, stops at a cost of 0 and doesn't heal.
    /// </summary>
    [TestCase(INCREASE_TAKE_DAMAGE, 0.5f, null, 15, 15)]
    [TestCase(INCREASE_TAKE_DAMAGE, 0.5f, DamageType.MAGIC, 10, 15)]
    [TestCase(REDUCE_TAKE_DAMAGE_ATTACK, 0.3f, DamageType.PHYSICS, 7, 10)]
    [TestCase(REDUCE_TAKE_DAMAGE_ATTACK, 1.5f, null, 0, 0)]
    [TestCase(GOLEM_BRANCH_2_SKILL_0_BUFF, 1.5f, null, 0, 0)]
    public void What_a_blow_and_a_spell_of_10_cost_while_damage_taken_is_changed(int id, float share, DamageType? type, float blow, float spell)
    {
        var soldier = Unit<Soldier>();
        var effect = Take<TakeDamageEffect>(id);
        // This type comes first because it is set through its own overload with an owner, and the
        // general branches would miss that.
        if (effect is TerrestrialGuardianSkill0Buff shelter)
            shelter.SetAttackDamageChange(share, 4, soldier, owner: null);
        else if (type is { } one)
            effect.SetAttackDamageChange(share, 4, soldier, one);
        else
            effect.SetAttackDamageChange(share, 4, soldier);
        effect.Init();
        Assert.That(CostOf(DamageType.PHYSICS), Is.EqualTo(blow).Within(Hair));
        Assert.That(CostOf(DamageType.MAGIC), Is.EqualTo(spell).Within(Hair));

        Pass(4);
        Assert.That(CostOf(DamageType.PHYSICS), Is.EqualTo(10));
        Assert.That(CostOf(DamageType.MAGIC), Is.EqualTo(10));

        float CostOf(DamageType hit)
        {
            // Health is set to 50 before each hit, so earlier hits don't count and a hit that
            // healed would show as a negative cost.
            soldier.health = 50;
            Hit(soldier, 10, type: hit);
            return 50 - soldier.health;
        }
    }

    /// <summary>
    /// The first use takes the whole 1.5 seconds and also ends the effect.
    /// </summary>
    [Test]
    public void Extra_seconds_are_spent_once()
    {
        var hero = Hero();
        var extra = Put<ExtendExitsTimeEffect>(EXTEND_EXITS_TIME, hero, 4, it => it.SetData(4, extendExitsTime: 1.5f, default, hero));

        Assert.That(extra.Use(), Is.EqualTo(1.5f));
        Assert.That(extra.Use(), Is.Zero);
        Assert.That(extra.IsPushEffect);
    }

    /// <summary>
    /// The stats have different values, so a test that reads or changes the wrong one fails. Close
    /// combat damage is not set here and stays at 10 to 20.
    /// </summary>
    static BaseHero Hero() => Unit<BaseHero>(it =>
    {
        it.maxMoveSpeed = 2;
        it.maxAttackSpeed = 1.2f;
        it.maxArmor = 40;
        it.maxResistance = 20;
        it.minRangedDamageInit = 30;
        it.maxRangedDamageInit = 50;
        it.maxCritChance = 0.2f;
        it.maxCritDamage = 0.5f;
        it.MaxLifeSteal = 0.1f;
        it.maxAttackRange = 3;
        it.maxRegenRate = 8;
        it.timeRevive = 30;
        it.MaxCooldownReducePercent = 0.15f;
    });

    /// <summary>Returns a hero's stats in the order of <see cref="StatType"/>.</summary>
    static float[] StatsOf(BaseHero it) =>
    [
        it.health, it.moveSpeed, it.attackSpeed, it.armor, it.resistance, it.minDamage, it.critChance, it.critDamage,
        it.lifeSteal, it.attackRange, it.regenRate, it.timeRevive, it.CooldownReducePercent,
    ];

    /// <summary>
    /// A tower that notes the changes it is told of, in the order in which they come.
    /// </summary>
    sealed class CrewedTower : BaseTower, IUpdateStatChange
    {
        public List<(StatType, StatChange)> Told { get; } = [];

        public void UpdateStatChange(StatType statType, StatChange changes) => Told.Add((statType, changes));
    }
}
