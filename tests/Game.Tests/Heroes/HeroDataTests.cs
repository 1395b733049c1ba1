namespace Lampway.Tests;

public class HeroDataTests : DesignTest
{
    static BaseUser User => BaseUser.Instance;

    [Test]
    public void When_the_game_has_started_every_hero_has_his_name_his_skills_and_the_total_of_his_saved_level()
    {
        World.Settings.Set("info", """{"he":[{"i":0,"t":7,"le":9}]}""");
        StartServices();

        var heroes = Data.GetAllLocalData<BaseHeroData>(LocalDataType.Hero)!;
        Assert.That(heroes, Has.Count.EqualTo(LockScene.Instance.LimitNumberHero));
        foreach (var hero in heroes)
        {
            Assert.That(hero.MyName, Is.EqualTo(LocalizeUtils.GetHeroName(hero.Id)));
            Assert.That(hero.Skills, Has.Count.EqualTo(hero.Id == ConfigStatics.HERO_ID_SKIP ? 2 : ConfigStatics.MAX_SKILL_HERO), hero.MyName);
            Assert.That(hero.Total.Health, Is.EqualTo(hero.health + hero.UpgradeLevelData!.health * (hero.Id == 0 ? 9 : 1)), hero.MyName);
        }
    }

    [Test]
    public void A_build_with_fewer_heroes_reads_no_more()
    {
        StartServices();
        LockScene.Instance.LimitNumberHero = 5;

        DataStorage.Instance.ReloadData<HeroDataLoader>();

        Assert.That(Data.GetNumberFromMap(LocalDataType.Hero), Is.EqualTo(5));
    }

    [Test]
    public void A_saved_hero_takes_over_the_skills_that_he_has_and_keeps_the_defaults_of_the_others()
    {
        World.Settings.Set("info", """{"he":[{"i":0,"t":7,"le":0,"ex":12.5,"pa":[{"i":0,"level":2},null],"ac":[{"level":3},{"level":4}]}]}""");
        StartServices();
        User.InfoData.SaveData();
        Restart();
        StartServices();

        var saved = User.InfoData.Heroes[0];
        var guardian = User.InfoData.Heroes[1];
        var fresh = User.InfoData.Heroes[2];
        Assert.That((saved.Level, saved.Exp), Is.EqualTo((1, 12.5f)));
        Assert.That(LevelsOf(saved), Is.EqualTo([3, 2, 0, 0]));
        Assert.That(LevelsOf(guardian), Is.EqualTo([1, 1, 1, 1]));
        Assert.That(LevelsOf(fresh), Is.EqualTo([1, 0, 0, 0]));

        static IEnumerable<int> LevelsOf(HeroItem hero) => Enumerable.Range(0, 4).Select(slot => hero.GetSkill(slot).level);
    }

    [Test]
    public void Only_an_owned_outfit_can_be_worn_and_both_survive_a_restart()
    {
        StartServices();
        Assert.That(User.Accessories.SetSkinIdCurrent(heroId: 4, skinId: 2), Is.False);
        Assert.That(User.Accessories.GetSkinIdCurrent(4), Is.Zero);

        User.Accessories.AddHeroSkin(4, 2);
        User.Accessories.AddHeroSkin(4, 2);
        Assert.That(User.Accessories.SetSkinIdCurrent(4, 2), Is.True);
        User.Accessories.SaveData();
        Restart();
        StartServices();
        UseSkinOffers("2,GaleSkinDragon", "2,LydiaSkinDragon");

        Assert.That(RecordJson.Write(User.Accessories), Does.Contain("""
            "4":{"00":[0,2],"01":2}
            """));
        Assert.That(new[] { ItemType.GaleSkinDragon, ItemType.LydiaSkinDragon, ItemType.Ruby }.Select(User.Accessories.CheckSkinOwner), Is.EqualTo([true, false, false]));
    }

    [Test]
    public void A_sum_of_blocks_forgets_no_stat_and_a_copy_only_the_cooldown()
    {
        var stats = typeof(BaseHeroCacheData).GetFields().Where(it => it.FieldType == typeof(float) && char.IsUpper(it.Name[0])).ToList();
        var block = new BaseHeroCacheData { DamageIgnoreArmor = new(.25f, 100, StatType.ARMOR), AntiDebuffWhenRespawn = new(.5f, 3) };
        foreach (var (place, stat) in stats.Index())
            stat.SetValue(block, place + 1f);

        var sum = BaseHeroCacheData.Sum(block, block);
        var copy = block.Clone();

        Assert.That(stats.Select(it => it.GetValue(sum)), Is.EqualTo(stats.Select(it => 2 * (float)it.GetValue(block)!)));
        Assert.That(sum is { DamageIgnoreArmor: { Percent: .5f, Ratio: 100 }, AntiDebuffWhenRespawn: { Percent: .5f, Time: 3 } });
        Assert.That(stats.Where(it => !Equals(it.GetValue(copy), it.GetValue(block))).Select(it => it.Name), Is.EqualTo([nameof(copy.CooldownReductionPercent)]));
        Assert.That(copy.DamageIgnoreArmor, Is.Not.SameAs(block.DamageIgnoreArmor));
    }

    [TestCase(StatType.ARMOR, true, .3f, .5f)]
    [TestCase(StatType.ARMOR, false, .3f, .9f)]
    [TestCase(StatType.RESISTANCE, false, .1f, .5f)]
    public void Bonus_damage_merges_only_with_its_own_kind(StatType other, bool higherChance, float percent, float ratio)
    {
        var bonus = new BonusDamageItem(.1f, .5f, StatType.ARMOR);
        bonus.AddStat(new(.2f, .4f, other), higherChance);

        Assert.That((bonus.Percent, bonus.Ratio), Is.EqualTo((percent, ratio)).Within(1e-6));
    }

    [TestCase(true, true, .3f, 5)]
    [TestCase(false, false, .5f, 8)]
    [TestCase(true, false, .3f, 8)]
    public void Timed_benefits_add_up_or_the_better_one_stays(bool higherPercent, bool longerTime, float percent, float time)
    {
        var benefit = new BonusAffectItem(.2f, 5);
        benefit.AddStat(new(.3f, 3), higherPercent, longerTime);

        Assert.That((benefit.Percent, benefit.Time), Is.EqualTo((percent, time)).Within(1e-6));
    }
}
