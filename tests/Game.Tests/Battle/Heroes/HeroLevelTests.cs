namespace Lampway.Tests;

public class HeroLevelTests : HeroTest
{
    [Test]
    public void He_learns_from_each_death_near_him_once_and_a_new_level_heals_him()
    {
        BeginAt(Bend, HeroType.Lucius);
        var near = Post(Beside(Bend, 2.9f));
        var next = Post(Beside(Bend, -2.9f));
        var far = Post(East);
        near.expGain = 32;
        next.expGain = 200;
        far.expGain = 1000;
        Hero.health = 10;
        Player.Step(.1f);

        Kill(far);
        Kill(near);
        Assert.That((Hero.exp, Hero.level), Is.EqualTo((32f, 1)));
        Assert.That(Hero.health, Is.EqualTo(10));

        Kill(next);
        Assert.That((Hero.exp, Hero.level), Is.EqualTo((232f, 3)));
        Assert.That(Hero.HealthPercent, Is.EqualTo(1));
    }

    [Test]
    public void No_experience_takes_him_past_the_last_level()
    {
        BeginAt(Bend, HeroType.Lucius);

        Hero.GainExp(1e9f);

        Assert.That(Hero.level, Is.EqualTo(LockScene.Instance.LimitMaxLevelHero));
    }

    [Test]
    public void A_level_won_in_battle_shows_in_his_room_and_in_the_next_battle()
    {
        Begin(map: 1, HeroType.Lucius);
        var before = Hero.maxHealth;
        Hero.GainExp(2000);
        Controller.UpdateUI(isVictory: false);
        StepUntil(() => Controller.Result != null);

        Do(() => Scenes.GoHome());
        Do(() => Scenes.AddScreen(SceneNameConstants.HERO_ROOM, (int)HeroType.Lucius));
        var shown = int.Parse(Player.Find<HeroOverview>().health.text);
        Begin(map: 1, HeroType.Lucius);

        Assert.That(Hero.maxHealth, Is.GreaterThan(before));
        Assert.That(shown, Is.EqualTo((int)Hero.maxHealth));
    }

    [Test]
    public void Whoever_has_nothing_left_to_learn_is_congratulated_before_the_result_while_the_battle_stands_still()
    {
        Begin(map: 1, HeroType.Lucius);
        GamePlayScene.Instance.SetSpeed(2);
        Hero.GainExp(1e9f);
        Controller.UpdateUI(isVictory: true);
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.HeroLevelUpScene));
        Assert.That((Player.Find<LevelUpScene>().lbTitle.key, World.Clock.Scale), Is.EqualTo((LocalizeKey.HERO_PERFECT, 0)));

        Scenes.Close();
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.REWARD_POPUP));
        Assert.That(World.Clock.Scale, Is.EqualTo(2));
    }

    [TestCase(GameMode.CAMPAIGN, false, true)]
    [TestCase(GameMode.HALLOWEEN, false, true)]
    [TestCase(GameMode.NEWYEAR, false, false)]
    [TestCase(GameMode.HERO_TRIAL, true, false)]
    public void The_kind_of_battle_decides_whose_level_and_stats_he_has(GameMode mode, bool isLent, bool outfitCounts)
    {
        const int OwnLevel = 4, Outfit = 2;
        Begin();
        BaseUser.Instance.InfoData.GetHeroItem(0)!.Level = OwnLevel;
        BaseUser.Instance.Accessories.AddHeroSkin(0, Outfit);
        BaseUser.Instance.Accessories.SetSkinIdCurrent(0, Outfit);
        StartGameData.selectedMode = mode;
        var trial = BaseData.Instance.GetLocalData<TrialHeroData>(LocalDataType.TrialHero, 0)!;
        var levelsStored = 0;
        EventDispatcher.Instance.RegisterListener(EventID.HeroLevelUp, (_, _) => levelsStored++);

        var hero = Bring(HeroType.Lucius);

        var bare = hero.dataModule.BaseHeroData!.CalculateBaseStats(hero.level);
        Assert.That((hero.level, hero.skillModule.GetSkillCurrent()!.Level + 1), Is.EqualTo(isLent ? (trial.HeroLevel, trial.SkillLevel) : (OwnLevel, 1)));
        Assert.That(hero.resistance, outfitCounts ? Is.GreaterThan(bare.Resistance) : Is.AtMost(bare.Resistance));
        Assert.That(hero.myAnimSkeleton!.skin, Is.EqualTo("heroes/lucius/wyrm"));

        hero.level = OwnLevel;
        hero.GainExp(2000);
        Assert.That(levelsStored, Is.EqualTo(isLent ? 0 : 1));
    }

    [Test]
    public void His_skills_are_set_up_with_the_numbers_that_he_fights_with()
    {
        const int DawnVestment = 3;   // an outfit that shortens his cooldowns
        Begin();
        BaseUser.Instance.Accessories.AddHeroSkin(0, DawnVestment);
        BaseUser.Instance.Accessories.SetSkinIdCurrent(0, DawnVestment);
        var hero = HeroSpawner.Instance.GetHero(0)!;
        hero.Node.Remove(hero.Node.Get<BaseSkillHero>()!);
        var skill = hero.Node.Add<PreparedSkill>();
        skill.myHero = hero;
        skill.typeSkill = SkillType.CONTROL;
        hero.Node.Active = true;

        hero.InitHero(isFirst: true);

        Assert.That(skill.CooldownLeft, Is.EqualTo(skill.cooldown).Within(.01).And.LessThan(skill.m_cooldown));
        Assert.That(skill.Damage, Is.EqualTo(hero.maxDamage).And.Positive);
    }

    [TestCase(GameMode.HALLOWEEN, HeroType.Zizez, true)]
    [TestCase(GameMode.HALLOWEEN, HeroType.Melaena, false)]
    [TestCase(GameMode.CHRISTMAS, HeroType.Melaena, true)]
    [TestCase(GameMode.NEWYEAR, HeroType.Melaena, true)]
    [TestCase(GameMode.CAMPAIGN, HeroType.Zizez, false)]
    public void A_feast_lends_its_level_to_its_own_guest_whatever_the_player_has_made_of_him(GameMode mode, HeroType who, bool isLent)
    {
        Begin(map: 1, HeroType.Lucius);
        var own = BaseUser.Instance.InfoData.GetHeroItem((int)who)!;
        own.Unlock = 1;
        own.Level = LockScene.Instance.LimitMaxLevelHero;
        StartGameData.selectedMode = mode;
        Hero.id = (int)who;
        Hero.skillModule.SkillActives.Clear();   // his skills can't read another hero's table
        Hero.skillModule.SkillPassives.Clear();

        Hero.dataModule.Load();

        var guest = BaseData.Instance.GetLocalData<TrialHeroData>(LocalDataType.TrialHero, 1)!;
        Assert.That(Hero.level, Is.EqualTo(isLent ? guest.HeroLevel : own.Level));
    }

    [Test]
    public void The_perk_of_company_follows_those_who_stand_and_never_piles_up()
    {
        Begin(map: 1, HeroType.Daena);
        var tree = BaseUser.Instance.InfoData.GetTowerUpgradePurple(UpgradeType.Hero);
        tree.Level = ConfigStatics.LEVEL_UPGRADE_PURPLE_4;
        tree.SetItemLevel(ConfigStatics.LEVEL_UPGRADE_PURPLE_4_INDEX, 1);
        var hero = Bring(HeroType.Lucius);
        var each = hero.dataModule.BaseHeroData!.UpgradeHeroPurpleData.increase_damage_per_actives.At(1);

        float BonusAfter(Action change)
        {
            change();
            Player.Step(.1f);
            return (hero.maxDamage - hero.maxDamageInit) / each;
        }

        Kill(hero);
        Assert.That(new[] { BonusAfter(hero.Revive), BonusAfter(() => Kill(Hero)), BonusAfter(Hero.Revive), BonusAfter(() => Kill(hero)) }, Is.EqualTo([2f, 1, 2, 0]).Within(.01));
    }

    /// <summary>A skill that isn't ready at first, and whose damage is fixed when it is set up.</summary>
    sealed class PreparedSkill : BaseSkillHero
    {
        public float Damage { get; private set; }

        public override void SetData(int level)
        {
            base.SetData(level);
            StartCooldown(cooldown);
            Damage = myHero.maxDamage;
        }
    }
}
