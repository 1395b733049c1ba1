namespace Lampway.Tests;

/// <summary>Tests how a hero's total stats are added up, with a made-up hero and one source after the other. Expected numbers are calculated by hand.</summary>
public class HeroTotalTests : DesignTest
{
    const string Columns = "id,health,armor,resistance,regent_rate,min_damage,max_damage,min_ranged_damage,max_ranged_damage,attack_range,"
        + "attack_speed,move_speed,move_speed_fast,crit_chance,crit_damage,life_steal,time_revive";

    const string Shooter = "200,10,20,5,10,20,30,40,2,1.2,2,3,10,50,0.1,20";
    const string Brawler = "200,10,20,5,10,20,0,0,0,1.2,2,0,10,50,0.1,20";

    BaseHeroData _hero = null!;

    static BaseUser User => BaseUser.Instance;
    HeroItem Owned => User.InfoData.GetHeroItem(_hero.Id)!;

    [SetUp]
    public void Begin()
    {
        StartServices();
        Data.SetLocalData([], LocalDataType.HERO_SKIN);
        UseHero(Shooter);
    }

    [Test]
    public void Each_level_is_one_step_of_growth_and_shortens_the_waiting_times()
    {
        _hero.UpgradeLevelData = new(Rows(Columns, "0,50,1,2,3,4,5,6,7,0.1,0.05,0.2,0.3,1,2,0.01,0.5").FirstRow);
        Owned.Level = 3;

        ExpectChange(it =>
        {
            it.Health = 350;
            it.Armor = 13;
            it.Resistance = 26;
            it.HpRegen = 14;
            it.RespawnTime = 18.5f;
            it.MinDamage = 22;
            it.MaxDamage = 35;
            it.MinRangedDamage = 48;
            it.MaxRangedDamage = 61;
            it.AttackRange = 2.3f;
            it.AttackSpeed = 1.05f;
            it.MoveSpeed = 2.6f;
            it.MoveSpeedFast = 3.9f;
            it.CritChance = .13f;
            it.CritDamage = .56f;
            it.LifeSteal = .13f;
        });
    }

    [TestCase(0, 1.2f, 0, 0, 0, 0)]
    [TestCase(1, 1f, 0, 0, 0, 0)]
    [TestCase(3, 1f, 3, 60, 0, 0)]
    [TestCase(5, 1f, 3, 60, 4, 9)]
    public void An_upgrade_counts_at_its_own_level_once_the_tree_has_reached_it(int tree, float interval, float damage, float health, float armor, float resistance)
    {
        Upgrade(tree, nodes: [2, 1, 2, 1, 2]);

        ExpectChange(it =>
        {
            it.AttackSpeed = interval;
            it.Health = 200 + health;
            it.Armor = 10 + armor;
            it.Resistance = 20 + resistance;
            it.MinDamage = 10 + damage;
            it.MaxDamage = 20 + damage;
            it.MinRangedDamage = 30 + damage;
            it.MaxRangedDamage = 40 + damage;
        });
    }

    [Test]
    public void Perks_quicken_his_step_and_his_return_and_let_every_hit_through_armour()
    {
        Perks();

        ExpectChange(it =>
        {
            it.MoveSpeed = 2.2f;
            it.RespawnTime = 17;
        });
        Assert.That(_hero[CacheType.Total].DamageIgnoreArmor is { Percent: .25f, Ratio: >= 1 });
        Assert.That(_hero[CacheType.Total].DamageIgnoreResistance is { Percent: .25f, Ratio: >= 1 });
        Assert.That(_hero[CacheType.Base].DamageIgnoreArmor.Percent, Is.Zero);
    }

    [TestCase(1, 220, 5, 20)]
    [TestCase(2, 260, 5, 20)]   // 2 × 10 % from the runes, 10 % from their set
    [TestCase(5, 320, 7.5f, 18)]
    public void Runes_and_their_sets_go_by_his_own_stats(int runes, float health, float regen, float respawn)
    {
        Wear(runes);

        ExpectChange(it =>
        {
            it.Health = health;
            it.HpRegen = regen;
            it.RespawnTime = respawn;
        });
    }

    [Test]
    public void A_skill_sees_the_total_with_the_slots_before_it_but_never_with_its_own_last_gain()
    {
        BaseHeroCacheData TenthOfHealth(BaseHeroData hero, int level) => new() { Health = hero.CalculateTotalStats().Health * level / 10 };
        _hero.Skills = [new TestSkill(TenthOfHealth), new TestSkill(TenthOfHealth), new TestSkill(TenthOfHealth)];
        Owned.GetSkill(0).level = 1;
        Owned.GetSkill(1).level = 0;
        Owned.GetSkill(2).level = 5;
        Data.UpdateCacheHero(_hero.Id);

        ExpectChange(it => it.Health = 330);   // 200 + 20, + nothing, + 110
    }

    [Test]
    public void An_outfit_multiplies_only_his_own_stats_and_adds_the_rest()
    {
        Dress();
        Learn(new() { AttackSpeed = .5f, AttackRange = 1, CritDamage = 1, MoveSpeed = 1, MoveSpeedFast = 1 });

        ExpectChange(it =>
        {
            it.Health = 300;
            it.Armor = 12;
            it.Resistance = 23;
            it.HpRegen = 9;
            it.RespawnTime = 19.9f;
            it.MinDamage = 15;
            it.MaxDamage = 25;
            it.MinRangedDamage = 35;
            it.MaxRangedDamage = 45;
            it.AttackRange = 3.2f;
            it.AttackSpeed = .64f;
            it.MoveSpeed = 4;
            it.MoveSpeedFast = 5.5f;
            it.CritChance = .16f;
            it.CritDamage = 1.6f;
            it.LifeSteal = .17f;
            it.CooldownReductionPercent = .08f;
        });
    }

    [Test]
    public void Speed_from_all_layers_is_summed_before_it_shortens_the_time_between_attacks()
    {
        Upgrade(tree: 1, nodes: [2]);
        Learn(new() { AttackSpeed = .3f });

        ExpectChange(it => it.AttackSpeed = .8f);   // 1.2 / (1 + 0.2 + 0.3)
    }

    [Test]
    public void A_brawler_gains_no_shot_and_no_fast_pace_from_anything()
    {
        UseHero(Brawler);
        Dress();
        Learn(new() { MaxDamage = 1, MinRangedDamage = 1, MaxRangedDamage = 1, AttackRange = 1, MoveSpeedFast = 1 });
        Data.UpdateCacheHero(_hero.Id);

        Assert.That(_hero.Total is { MinRangedDamage: 0, MaxRangedDamage: 0, AttackRange: 0, MoveSpeedFast: 0 });
        Assert.That(_hero[CacheType.Total].MaxAttack, Is.EqualTo(26));
    }

    [TestCase(0, .1f)]
    [TestCase(1, 1.05f)]
    public void A_member_crits_more_often_even_beyond_always(int day, float chance)
    {
        Data.SetLocalData([new MemebershipBenefitLocalData(Rows("increase_crit_rate", "95").FirstRow)], LocalDataType.MEMEBERSHIP_BENEFIT);
        User.ShopData.MemebershipData.currentDay = day;

        ExpectChange(it => it.CritChance = chance);
    }

    [TestCase(11, .1667f)]
    [TestCase(-.9f, 6)]
    public void The_total_keeps_within_its_limits(float faster, float interval)
    {
        Learn(new() { AttackSpeed = faster, RespawnTime = -19.6f, CooldownReductionPercent = .9f });

        ExpectChange(it =>
        {
            it.AttackSpeed = interval;
            it.RespawnTime = 1;
            it.CooldownReductionPercent = .7f;
        });
    }

    [Test]
    public void The_summoned_guardian_has_nothing_from_upgrades_and_runes()
    {
        UseHero(Shooter, HeroType.Asura);
        Upgrade(tree: 5, nodes: [1, 1, 1, 1, 1]);
        Perks();
        Wear(runes: 2);

        ExpectChange(_ => { });
    }

    [Test]
    public void Cooldowns_follow_the_new_total_at_once_and_a_trial_knows_nothing_of_it()
    {
        var skill = new TestSkill((_, _) => new() { CooldownReductionPercent = .25f });
        _hero.Skills = [skill];

        Data.UpdateCacheHero(_hero.Id);
        Assert.That(skill.GetCooldownStats().cooldowns, Is.EqualTo([15]));

        _hero.CalculateSkillCooldownChange(.25f);
        Assert.That(skill.GetCooldownStats().cooldowns, Is.EqualTo([10]));

        Data.GetStatsIf(_hero.Id, level: 5);
        Assert.That(skill.GetCooldownStats().cooldowns, Is.EqualTo([10]), "Asking for the stats at another level shouldn't change the skill");

        var onTrial = (TestSkill)_hero.GetSkillTrial(0)!;
        Assert.That(onTrial, Is.Not.SameAs(skill));
        Assert.That(onTrial.GetCooldownStats().cooldowns, Is.EqualTo([20]));
        Assert.That(_hero.GetSkillTrial(1), Is.Null);
    }

    [Test]
    public void Combat_power_weighs_the_total()
    {
        Assert.That(DataUtils.GetCombatPowerHero(_hero.Id), Is.Zero, "Without a time between attacks, the power should be 0, not endless");

        Learn(new() { CooldownReductionPercent = .1f, RespawnTime = -2 });
        Data.UpdateCacheHero(_hero.Id);

        // 300 armour + 40 / 1.2 × 1.1 × 1.05 × 3 damage + 600 resistance + 160 health + 80 speed + 30 cooldown + 160 return
        Assert.That(DataUtils.GetCombatPowerHero(_hero.Id), Is.EqualTo(1445));
    }

    void UseHero(string stats, HeroType id = HeroType.Lucius)
    {
        _hero = new(Rows(Columns, $"{(int)id},{stats}").FirstRow);
        Data.SetLocalData([_hero, _hero], LocalDataType.Hero);
    }

    void Upgrade(int tree, List<int> nodes)
    {
        _hero.UpgradeUnitData = new UpgradeHeroData(Rows("attack_speed_percents,attacks,healths,armors,resistances", "10@20,3@6,30@60,4@8,5@9").FirstRow);
        User.InfoData.GetTowerUpgrade(UpgradeType.Hero).InsertData(new Upgrade { Level = tree, itemLevels = nodes });
    }

    void Perks()
    {
        _hero.UpgradeHeroPurpleData = new(Rows("increase_move_speed_percents,ignore_armor_resistance_percents,time_revive_reduces", "10@20,5@25,3@6").FirstRow);
        User.InfoData.GetTowerUpgradePurple(UpgradeType.Hero).InsertData(new Upgrade { Level = 3, itemLevels = [1, 2, 1] });
    }

    void Wear(int runes)
    {
        var kind = Rows("id,is_ratio,is_apply_base,health_0,set_2,set_3,set_4", "0,1,1,0.1,HP@0.1,HP_REGEN@0.5,RESPAWN_TIME@2").FirstRow;
        Data.SetLocalData([new RuneVitalityItemData(kind)], LocalDataType.RuneItem);
        for (var slot = 0; slot < runes; slot++)
        {
            var rune = new RuneItem();
            User.Accessories.RuneData.AddRune(rune);
            User.Accessories.RuneData.EquipRune(rune, _hero.Id, slot);
        }
    }

    void Dress()
    {
        var outfits = File(
            "id,hero_id,skin_id,health,damage,armor,magic_resistance,attack_speed,range,crit_rate,crit_damage,health_regen,life_steal,movement_speed,respawn_time,skill_cooldown",
            "0,Daena,2,999", "1,Lucius,1,999", "2,Lucius,2,100,5,2,3,25,10,6,20,4,7,50,10,8");
        Data.SetLocalData(CSVReader.ReadAndParseData(outfits, row => new HeroSkinData(row)), LocalDataType.HERO_SKIN);
        User.Accessories.AddHeroSkin(_hero.Id, 2);
        User.Accessories.SetSkinIdCurrent(_hero.Id, 2);
    }

    void Learn(BaseHeroCacheData gain) => _hero.Skills = [new TestSkill((_, _) => gain)];

    /// <summary>Checks that the hero's total differs from his row in the table by this change, and by nothing else.</summary>
    void ExpectChange(Action<BaseHeroCacheData> change)
    {
        var expected = new BaseHeroCacheData();
        expected.ApplyBaseStats(_hero);
        change(expected);

        Data.UpdateCacheHero(_hero.Id);
        foreach (var stat in typeof(BaseHeroCacheData).GetFields().Where(field => field.FieldType == typeof(float)))
            Assert.That(stat.GetValue(_hero.Total), Is.EqualTo(stat.GetValue(expected)).Within(1e-4), stat.Name);
    }

    sealed class TestSkill : CooldownSkillData, IChangeStats
    {
        readonly Func<BaseHeroData, int, BaseHeroCacheData> _gain;

        public TestSkill(Func<BaseHeroData, int, BaseHeroCacheData> gain)
        {
            _gain = gain;
            Read(Rows("cooldown", "20"));
        }

        public BaseHeroCacheData CalculateStatsChange(BaseHeroData hero, int level) => _gain(hero, level);
    }
}
