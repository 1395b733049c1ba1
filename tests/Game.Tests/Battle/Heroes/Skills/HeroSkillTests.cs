namespace Lampway.Tests;

public class HeroSkillTests : DesignTest
{
    static UnitSkillData Plain => Read<UnitSkillData>("cooldown,damage", "10,5", "12,6", "14,7");

    static GraldurSkillData1 Shield =>
        Read<GraldurSkillData1>("cooldown,duration,sheild_point,armor_percent,region", "10,4,50,10,2", "12,4,60,15,2", "14,4,70,20,2");

    [Test]
    public void The_battle_reads_a_column_by_name_and_row_without_making_garbage()
    {
        var skill = Plain;
        Assert.That(skill.GetParam("damage", 2, false), Is.EqualTo(7));
        Assert.That(skill.GetParam("damage", 1, true), Is.EqualTo(0.06f));
        Assert.That(skill.IsExistParam("cooldown"));
        Assert.That(skill.IsExistParam("range"), Is.False);

        var before = GC.GetAllocatedBytesForCurrentThread();
        skill.GetParam("damage", 0, true);
        skill.GetParam("cooldown", 1, false);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    [Test]
    public void A_column_that_it_lacks_is_zero_and_told()
    {
        Assert.That(Plain.GetParam("range", 0, false), Is.Zero);
        ExpectReport("[Skill] Get param null or empty: range level: 0");
    }

    [Test]
    public void A_column_that_only_the_battle_reads_is_missed_while_loading() =>
        Assert.That(() => Read<DaenaSkillData1>("stack,attack_percent", "5,50"),
            Throws.TypeOf<ContentException>().With.Message.Contains("no column 'arrow_number'"));

    [TestCase(0.25f, 7.5f, 9, 10.5f)]
    [TestCase(0.95f, 1, 1, 1)]
    public void A_reduction_replaces_the_one_before_and_leaves_at_least_a_second(float reduction, float first, float second, float third)
    {
        var stats = new CooldownStats([10, 12, 14]);
        stats.ApplyStats(0.5f);
        stats.ApplyStats(reduction);
        Assert.That(Enumerable.Range(0, 4).Select(stats.GetCooldownForHeroRoom), Is.EqualTo([first, first, second, third]));

        stats.Reset();
        Assert.That(stats.cooldowns, Is.EqualTo([10f, 12, 14]));
    }

    [Test]
    public void The_player_reads_a_shortened_cooldown_but_the_battle_shortens_it_itself()
    {
        var skill = Shield;
        skill.GetCooldownStats().ApplyStats(0.5f);

        Assert.That(skill.GetDetails(0, 1), Is.EqualTo("<color=red>5</color>/6/7"));
        Assert.That(skill.cooldown[0], Is.EqualTo(10));
    }

    [TestCase(0, "10/<color=red>15</color>/20")]
    [TestCase(1, "100")]
    [TestCase(2, "3")]
    [TestCase(3, "")]
    [TestCase(-1, "")]
    public void A_placeholder_is_a_list_of_levels_or_one_number(int place, string text) =>
        Assert.That(Read<ElduinSkillData1>("increase_attack_speed_percent,time_expire", "10,3", "15,3", "20,3").GetDetails(place, 2), Is.EqualTo(text));

    [TestCase(0, 0)]
    [TestCase(2, 0.15f)]
    public void Elduin_crits_more_once_he_has_learned_it(int level, float chance) =>
        Assert.That(Read<ElduinSkillData3>("increase_crit_rate", "10", "15").CalculateStatsChange(Hero(100), level).CritChance, Is.EqualTo(chance));

    [TestCase(999, 1, -3)]
    [TestCase(1000, 1, -4)]
    [TestCase(1000, 2, -10)]
    [TestCase(1000, 0, 0)]
    public void Graldur_returns_sooner_for_every_full_step_of_health(int health, int level, float seconds)
    {
        var skill = Read<GraldurSkillData2>("health_trigger,reduce_time,health_bonus", "250,1,0", "200,2,0");

        Assert.That(skill.CalculateStatsChange(Hero(health), level).RespawnTime, Is.EqualTo(seconds));
    }

    [TestCase(HeroType.Daena, 1, typeof(DaenaSkillData1))]
    [TestCase(HeroType.Asura, 0, typeof(UnitSkillData))]
    [TestCase(HeroType.None, 0, typeof(UnitSkillData))]
    public void A_record_is_found_by_the_name_of_hero_and_slot(HeroType hero, int slot, Type record) =>
        Assert.That(HeroDataLoader.GetSkillHero(hero, slot), Is.TypeOf(record));

    [Test]
    public void An_unknown_hero_is_told_and_gets_a_plain_record()
    {
        Assert.That(HeroDataLoader.GetSkillHero((HeroType)40, 0), Is.TypeOf<UnitSkillData>());
        ExpectReport("do not implement for this hero type: 40");
    }

    [Test]
    public void The_hero_room_fills_in_a_skill_at_the_level_that_the_player_has()
    {
        UseHero(Plain, Shield).Total.CooldownReductionPercent = 0.25f;
        Say("{3}% for {1}s{9}");
        var owned = new HeroItem();
        owned.GetSkill(1).level = 2;

        Assert.That(DataUtils.GetTitleAndInfoSkin(owned, 1), Is.EqualTo(("hero/hero_nameskill0_1", "10/<color=red>15</color>/20% for 4s", "9.00s")));
        Assert.That(DataUtils.GetTitleAndInfoSkin(owned, 0).Cooldown, Is.Null);
    }

    [Test]
    public void A_broken_description_is_told_and_leaves_name_and_cooldown()
    {
        UseHero(Shield);
        Say("{0");

        Assert.That(DataUtils.GetTitleAndInfoSkin(new HeroItem(), 0), Is.EqualTo(("hero/hero_nameskill0_0", "", "10.00s")));
        ExpectReport("[HERO SKILL] Details: {0, Language: ");
    }

    static T Read<T>(params string[] lines) where T : UnitSkillData, new()
    {
        var skill = new T();
        skill.Read(Rows(lines));
        return skill;
    }

    BaseHeroData Hero(int health)
    {
        StartServices();
        Data.SetLocalData([], LocalDataType.HERO_SKIN);
        var hero = new BaseHeroData(Rows("id,health", $"0,{health}").FirstRow);
        hero.UpdateCacheData(0, 0, 0, []);
        return hero;
    }

    BaseHeroData UseHero(params ISkillData[] skills)
    {
        var hero = Hero(100);
        hero.Skills = skills;
        Data.SetLocalData([hero], LocalDataType.Hero);
        return hero;
    }

    void Say(string description) =>
        World.Translate = key => key.StartsWith(LocalizeKey.HERO_DETAILSSKILL) ? description : key == LocalizeKey.HERO_SKILL_COOLDOWN ? "{0:0.00}s" : key;
}
