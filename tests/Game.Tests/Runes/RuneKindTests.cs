using static Lampway.RuneType;
using static Lampway.StatValueType;

namespace Lampway.Tests;

public class RuneKindTests : RuneTest
{
    static BaseHeroCacheData Hero => new()
    {
        Health = 1000,
        Armor = 40,
        Resistance = 60,
        HpRegen = 12,
        RespawnTime = 20,
        AttackSpeed = 1.5f,
        MinDamage = 8,
        MaxDamage = 16,
        MinRangedDamage = 24,
        MaxRangedDamage = 32,
        CritChance = 0.2f,
        CritDamage = 0.8f,
        LifeSteal = 0.4f,
        CooldownReductionPercent = 0.3f,
    };

    [TestCase(100, 0, 100)]
    [TestCase(100, 1, 110)]
    [TestCase(100, 2, 121)]
    [TestCase(20, 3, 26.62)]
    public void Every_level_adds_its_share_to_the_level_before(int value, int level, double expected)
    {
        var kind = Kind(Health, "upgrade_chance,health_0,health_1", $"10,1,{value}");
        var gained = new BaseHeroCacheData();

        kind.Equip(Hero, gained, new RuneItem(Health, star: 1, level));

        Assert.That(gained.Health, Is.EqualTo(expected).Within(1e-4));
        Assert.That(kind.GetBonus(1, level).Single().value, Is.EqualTo(gained.Health));
    }

    [TestCase(Damage, "damage_0", "0.25", "MinDamage 4, MaxDamage 8, MinRangedDamage 12, MaxRangedDamage 16")]
    [TestCase(Armor, "armor_0", "0.25", "Armor 20")]
    [TestCase(Resistance, "resistance_0", "0.25", "Resistance 30")]
    [TestCase(Health, "health_0", "0.25", "Health 500")]
    [TestCase(AttackSpeed, "attack_speed_0", "10", "AttackSpeed 0.2")]
    [TestCase(CritRate, "crit_chance_0", "10", "CritChance 0.042")]   // the second rune adds a part of what the first has made
    [TestCase(CritDamage, "crit_damage_0", "10", "CritDamage 0.16")]
    [TestCase(Life, "life_steal_0", "10", "LifeSteal 0.084")]
    [TestCase(Immortality, "time_respawn_0", "0.25", "RespawnTime -10")]
    [TestCase(Cooldown, "cooldown_0", "10", "CooldownReductionPercent 0.2")]
    public void Two_runes_that_are_ratios_of_the_base_stat_give(RuneType type, string column, string value, string expected) =>
        Assert.That(Gains(WearTwo(Kind(type, $"is_ratio,is_apply_base,{column}", $"1,1,{value}"))), Is.EquivalentTo(expected.Split(", ")));

    [TestCase(Armor, "0,1", "armor_0", "Armor 10")]
    [TestCase(CritRate, "1,0", "crit_chance_0", "CritChance 0.1")]
    [TestCase(Immortality, "0,0", "time_respawn_0", "RespawnTime -10")]
    public void Without_both_flags_their_values_are_simply_added(RuneType type, string flags, string column, string expected) =>
        Assert.That(Gains(WearTwo(Kind(type, $"is_ratio,is_apply_base,{column}", $"{flags},5"))), Is.EqualTo([expected]));

    // The three sets give 0.25, 0.5 and 2. They name other stats than most kinds of runes improve.
    [TestCase(Health, 0, "")]
    [TestCase(Health, 1, "Health 250")]
    [TestCase(Health, 3, "Health 250, HpRegen 6, RespawnTime -2")]
    [TestCase(Damage, 2, "MinDamage 2, MaxDamage 4, MinRangedDamage 6, MaxRangedDamage 8, AttackSpeed 0.5")]
    [TestCase(Damage, 3, "MinDamage 2, MaxDamage 4, MinRangedDamage 6, MaxRangedDamage 8, AttackSpeed 0.5, CritDamage 2")]
    [TestCase(Armor, 3, "Armor 10, Health 500, Resistance 120")]
    [TestCase(Resistance, 3, "Resistance 15, Health 500, Armor 80")]
    [TestCase(AttackSpeed, 3, "AttackSpeed 0.25, CritChance 0.5, MinDamage 16, MaxDamage 32, MinRangedDamage 48, MaxRangedDamage 64")]
    [TestCase(CritRate, 3, "CritChance 0.25, LifeSteal 0.5, Health 2000")]
    [TestCase(CritDamage, 3, "CritDamage 0.25, LifeSteal 0.5, Health 2000")]
    [TestCase(Life, 3, "LifeSteal 0.25, MinDamage 4, MaxDamage 8, MinRangedDamage 12, MaxRangedDamage 16, AttackSpeed 2")]
    [TestCase(Immortality, 3, "RespawnTime -0.25, HpRegen 6, Health 2000")]
    [TestCase(Cooldown, 3, "CooldownReductionPercent 0.25, Armor 20, Resistance 120")]
    public void A_set_gives_what_its_kind_gives_up_to_its_level(RuneType type, int level, string expected)
    {
        var gained = new BaseHeroCacheData();

        Kind(type, "id", "0").AddSetBonus(Hero, gained, level);

        Assert.That(Gains(gained), Is.EquivalentTo(expected.Split(", ", StringSplitOptions.RemoveEmptyEntries)));
    }

    [Test]
    public void More_runes_of_bonus_damage_raise_its_share_and_not_its_chance()
    {
        var kind = new RuneMiseryItemData(KindRow("value_0,ratio", "25,30"));

        var gained = WearTwo(kind);

        Assert.That((gained.BonusDamageBaseOnResistance.Percent, gained.BonusDamageBaseOnResistance.Ratio), Is.EqualTo((0.5f, 0.3f)));
        Assert.That(gained.BonusDamageBaseOnArmor.Percent, Is.Zero);
        Assert.That(Shown(kind.GetBonus(0, 0).Single()), Is.EqualTo(new ShownStat(BONUS_DAMAGE_FROM_RESISTANCE, 0.25f, 0.3f, false)));
    }

    [Test]
    public void Stars_close_up_over_a_missing_column_and_end_at_the_top_star()
    {
        LockScene.Instance.LimitMaxStarRune = 2;

        var kind = Kind(Armor, "armor_0,armor_2,armor_3", "5,7,9");

        Assert.That(kind.GetBonus(1, 0).Single().value, Is.EqualTo(7));
        Assert.That(() => kind.GetBonus(2, 0), Throws.TypeOf<ArgumentOutOfRangeException>());
    }

    [Test]
    public void The_screens_are_told_seconds_from_fractions()
    {
        var kind = Kind(Immortality, "is_ratio,time_respawn_0,respawn_time_bonus_change", "1,0.5,3");

        Assert.That(Shown(kind.GetBonus(0, 0).Single()), Is.EqualTo(new ShownStat(RESPAWN_TIME, 0.5f, 0.5f, true)));
        Assert.That(Shown(kind.GetBonusSet().Single()), Is.EqualTo(new ShownStat(RESPAWN_TIME, 3, 3, false)));
        Assert.That(Shown(Kind(Armor, "bonus_chance", "25").GetBonusSet().Single()), Is.EqualTo(new ShownStat(DEFENSE, 0.25f, 0.25f, true)));
        Assert.That(kind.GetBonusDataSetRune().Select(Shown), Is.EqualTo([new ShownStat(HP, 0.25f, 2, true), new ShownStat(HP_REGEN, 0.5f, 3, true), new ShownStat(RESPAWN_TIME, 2, 4, false)]));
        Assert.That(Shown(kind.GetStatDataSetRune(3)!), Is.EqualTo(new ShownStat(HP_REGEN, 0.5f, 0.5f, true)));
        Assert.That(Shown(kind.GetStatDataSetRune(4)!), Is.EqualTo(new ShownStat(RESPAWN_TIME, 2, 2, false)));
        Assert.That(kind.GetStatDataSetRune(5), Is.Null);
    }

    [Test]
    public void The_loader_passes_over_an_empty_table_and_one_too_many()
    {
        Loader.runesData[(int)Health] = File("id");
        Loader.runesData.Add(Loader.runesData[0]);

        Loader.LoadData();

        ExpectReport("[Rune] Not implement type: None");
        Assert.That(Data.GetAllLocalData<RuneItemData>(LocalDataType.RuneItem), Has.Count.EqualTo(9).And.ItemAt(3).TypeOf<RuneViolentItemData>());
        Assert.That(Data.configData.MaxNumberRune, Is.EqualTo(11));
    }

    static BaseHeroCacheData WearTwo(RuneItemData kind)
    {
        var gained = new BaseHeroCacheData();
        kind.Equip(Hero, gained, new RuneItem());
        kind.Equip(Hero, gained, new RuneItem());
        return gained;
    }

    /// <summary>Returns every stat that isn't 0, for example as "Armor 20".</summary>
    static IEnumerable<string> Gains(BaseHeroCacheData stats) =>
        typeof(BaseHeroCacheData).GetFields().Where(stat => stat.GetValue(stats) is float and not 0f).Select(stat => $"{stat.Name} {stat.GetValue(stats):0.####}");

    static ShownStat Shown(StatValueItem item) => new(item.type, item.value, item.ratio, item.isRatio);

    readonly record struct ShownStat(StatValueType Type, float Value, float Ratio, bool IsRatio);
}
