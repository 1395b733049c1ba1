namespace Lampway.Tests;

public class StatTests : UnitTest
{
    [Test]
    public void Each_number_of_its_row_becomes_the_stat_of_that_name()
    {
        var row = CSVReader.Read(new TextFile("soldier.csv", """
            id,health,move_speed,attack_speed,armor,resistance,min_damage,max_damage,min_ranged_damage,max_ranged_damage,attack_range,crit_chance,crit_damage,regen_rate,damage_type,ranged_damage_type
            7,300,2,3,4,5,6,8,9,11,12,25,150,13,1,2
            """)).FirstRow;

        var unit = Unit<Soldier>(it => it.SetData(new BaseUnitData(row) { CooldownReducePercent = .5f }));

        Assert.That(new[] { unit.id, unit.health, unit.moveSpeed, unit.attackSpeed, unit.armor, unit.resistance }, Is.EqualTo([7, 300, 2, 3, 4, 5]));
        Assert.That(new[] { unit.minDamage, unit.maxDamage, unit.minRangedDamage, unit.maxRangedDamage, unit.attackRange }, Is.EqualTo([6, 8, 9, 11, 12]));
        Assert.That(new[] { unit.critChance, unit.critDamage, unit.regenRate, unit.CooldownReducePercent }, Is.EqualTo([.25f, 1.5f, 13, .5f]));
        Assert.That((unit.damageType, unit.damageRangeType), Is.EqualTo((DamageType.MAGIC, DamageType.DIRECT)));
    }

    [TestCase(5, false, 15, 25, 10)]
    [TestCase(5, true, 15, 25, 15)]
    [TestCase(-15, false, 0, 5, 10)]
    public void Damage_is_added_only_to_the_attacks_that_it_has(float value, bool forGood, float least, float most, float leastAnew)
    {
        var unit = Unit<Soldier>();

        unit.AddDamage(value, forGood);
        Assert.That((unit.minDamage, unit.maxDamage), Is.EqualTo((least, most)));
        Assert.That(unit.maxRangedDamage, Is.Zero);

        unit.Init();
        Assert.That((unit.minDamage, unit.maxRangedDamage), Is.EqualTo((leastAnew, 0)));
    }

    [TestCase(-.5f, -.5f)]
    [TestCase(-2, -.8333f)]
    [TestCase(9, 5)]
    public void A_bonus_to_attack_speed_answers_with_what_the_limits_let_through(float bonus, float applied)
    {
        var unit = Unit<Soldier>();

        Assert.That((unit.BonusAttackSpeed(bonus), unit.attackSpeed - 1), Is.EqualTo((applied, applied)).Within(1e-5));
    }

    [Test]
    public void What_is_gained_during_a_loan_is_kept_and_a_loan_outlasts_beginning_anew()
    {
        var unit = Unit<BaseTower>();
        unit.Stats.MinDamage.Lend(4);
        unit.minDamageInit = 30;
        unit.Init();
        unit.minDamage += 2;
        Assert.That(unit.minDamage, Is.EqualTo(36));

        unit.Stats.MinDamage.TakeBack(4);
        Assert.That(unit.minDamage, Is.EqualTo(32));
    }

    [TestCase(50, 120, 1)]
    [TestCase(50, 60, 40)]
    [TestCase(-50, 20, 80)]
    [TestCase(-50, -40, 100)]
    [TestCase(50, 150, 0)]
    [TestCase(-50, 50, 0)]
    public void Returning_lent_health_neither_kills_nor_overfills_nor_raises_the_dead(float lent, float damage, float health)
    {
        var unit = Unit<Soldier>();
        unit.Stats.Health.Lend(lent);
        Hit(unit, damage);
        Assert.That(unit.health, health == 0 ? Is.Zero : Is.Not.Zero);

        unit.Stats.Health.TakeBack(lent);

        Assert.That((unit.health, unit.isDead), Is.EqualTo((health, health == 0)));
    }

    [Test]
    public void Healing_counts_in_full_on_one_whom_a_returned_loan_left_at_its_last_health()
    {
        var unit = Unit<Soldier>();
        unit.Stats.Health.Lend(50);
        unit.Stats.Health.Lend(10);
        Hit(unit, 150);
        unit.Stats.Health.TakeBack(50);

        unit.Heal(30);

        Assert.That(unit.health, Is.EqualTo(31));
    }

    [TestCase(StatType.HEALTH, -3, 1)]
    [TestCase(StatType.DAMAGE, .5f, 1)]
    [TestCase(StatType.TIME_RESPAWN, 0, 1)]
    [TestCase(StatType.MOVE_SPEED, 0, .1f)]
    [TestCase(StatType.ATTACK_SPEED, .1f, .1667f)]
    [TestCase(StatType.ATTACK_SPEED, 7, 6)]
    [TestCase(StatType.SKILL_COOLDOWN, .9f, .7f)]
    [TestCase(StatType.SKILL_COOLDOWN, .1f, .1f)]
    [TestCase(StatType.ARMOR, -500, -500)]
    [TestCase(StatType.CRIT_RATE, 3, 3)]
    public void Each_stat_has_its_own_limit(StatType stat, float value, float limited) => Assert.That(StatsUtils.ClampStat(stat, value), Is.EqualTo(limited));

    [Test]
    public void A_bonus_is_cut_to_what_the_limit_leaves() => Assert.That(
        new[]
        {
            StatsUtils.GetClampBonusMoveSpeed(-.5f, .3f), StatsUtils.GetClampBonusAttackSpeed(-1, .5f),
            StatsUtils.GetBonusDamageClaim(-50, 20), StatsUtils.GetClampBonusHealth(-50, 30),
        },
        Is.EqualTo([-.2f, -.3333f, -19, -29]).Within(1e-5));

    [TestCase(.5f, .4f)]
    [TestCase(-1, .6f)]
    public void Attacking_faster_saves_a_part_of_the_time_whatever_the_sign(float faster, float saved) =>
        Assert.That(StatsUtils.GetAttackSpeedIncrease(faster, 1.2f), Is.EqualTo(saved).Within(1e-5));

    [TestCase(10, .3f, 7)]
    [TestCase(2, .8f, 1)]
    public void A_shortened_cooldown_lasts_at_least_a_second(float seconds, float share, float left) =>
        Assert.That(StatsUtils.CalculateReduceSkillCooldown(seconds, share), Is.EqualTo(left).Within(1e-5));

    [TestCase(0, 0)]
    [TestCase(1, 32)]
    [TestCase(10, 29282)]
    public void Experience_grows_with_the_level(int level, float experience) => Assert.That(StatsUtils.GetExpHeroUpLevel(level), Is.EqualTo(experience));

    [TestCase(5, 2)]
    [TestCase(7, 4)]
    public void Half_a_price_is_rounded_to_the_even(int price, int half) => Assert.That(StatsUtils.GetHeroUpLevelPrice(price, .5f), Is.EqualTo(half));

    [TestCase(11, 0, 10, true)]
    [TestCase(0, -6, 10, true)]
    [TestCase(-10, 5, 10, false)]
    [TestCase(99, 99, 0, false)]
    public void The_edge_belongs_to_the_map(float x, float y, float width, bool isOutside) =>
        Assert.That(MathUtils.CheckLimitPositionMap(new(x, y, 0), width, 5), Is.EqualTo(isOutside));

    [TestCase(5, false, false)]
    [TestCase(13, true, false)]
    [TestCase(13.1f, true, true)]
    public void A_range_leaves_out_its_rim_and_a_circle_ignores_depth(float range, bool inCircle, bool inRange) => Assert.That(
        (MathUtils.IsInCircleRange(default, new(3, 4, 12), range), MathUtils.IsSmallerThanRange(default, new(3, 4, 12), range)), Is.EqualTo((inCircle, inRange)));

    [Test]
    public void Quick_sines_are_near_the_true_ones_for_a_turn_and_a_half()
    {
        for (var angle = -9.4f; angle < 9.4f; angle += .1f)
            Assert.That((MathUtils.FastSin(angle), MathUtils.FastCos(angle)), Is.EqualTo(MathF.SinCos(angle)).Within(.0012), $"at {angle}");
    }
}
