using Lampway.Balance;

namespace Lampway.Tests;

public class HeroCastTests : HeroTest
{
    static BaseSkillHero Active => Hero.skillModule.GetSkillCurrent()!;
    static List<HeroType> Everyone => Trial.PlayableHeroes();

    [Test]
    public void Lucius_walks_into_range_casts_deaf_to_orders_and_hits_the_badly_hurt_twice_as_hard()
    {
        BeginAt(East, HeroType.Lucius);
        var aim = Beside(East, 5);
        var whole = Post(aim);
        var hurt = Post(Beside(aim, .5f));
        var outside = Post(Beside(aim, 2));
        hurt.health = 1000;

        Hero.Skill(aim);
        Assert.That(Active.IsReady);
        StepUntil(() => Hero.myState == StateUnit.SKILL, atMost: 3);
        Hero.HandleOnSelectPosition(West);
        StepUntil(() => whole.HealthPercent < 1, atMost: 1);

        Assert.That(Apart(Hero.Position, aim), Is.EqualTo(Active.range).Within(.01));
        Assert.That(1000 - hurt.health, Is.EqualTo(2 * (whole.maxHealth - whole.health)).Within(.01));
        Assert.That(whole.HasEffect<SlowEffect>());
        Assert.That(outside.HealthPercent, Is.EqualTo(1));
        Assert.That(Active.IsReady, Is.False);
        StepUntil(() => Hero.myState != StateUnit.SKILL, atMost: 1);
    }

    [Test]
    public void A_new_order_calls_off_a_cast_that_has_not_begun()
    {
        BeginAt(East, HeroType.Lucius);
        Hero.Skill(Beside(East, 5));
        Player.Step(.3f);

        Hero.HandleOnSelectPosition(East);
        Player.Step(3);

        Assert.That(Active.IsReady);
        Assert.That(Apart(Hero.Position, East), Is.LessThan(.01f));
    }

    [TestCase("nothing")]
    [TestCase("his fall")]
    [TestCase("a fight")]
    [TestCase("his recall", TestName = "Recalled before he has cast he stays where that reached him")]
    public void Where_he_casts_is_his_place_from_then_on(string then)
    {
        BeginAt(East, HeroType.Lucius);
        Hero.Skill(Beside(East, 6));
        Player.Step(.8f);
        if (then == "his recall")
            Hero.CancelSkill();
        else
            StepUntil(() => Hero.myState == StateUnit.SKILL, atMost: 3);
        var place = Hero.Position;
        Assert.That(Apart(place, East), Is.GreaterThan(.5f));

        if (then == "his fall")
        {
            Kill(Hero);
            StepUntil(() => !Hero.isDead, atMost: Hero.timeRevive + 1);
        }
        else if (then == "a fight")
        {
            var enemy = Post(Beside(place, -1.2f));
            StepUntil(() => Hero.attackModule.IsAttack, atMost: 4);
            Assert.That(Apart(Hero.Position, place), Is.GreaterThan(.3f));
            Kill(enemy);
        }
        Player.Step(4);

        Assert.That(Apart(Hero.Position, place), Is.LessThan(.01f));
    }

    [Test]
    public void He_casts_from_where_that_point_comes_into_range_whatever_mark_lies_there()
    {
        BeginAt(East, HeroType.Lucius);
        var aim = Beside(East, 5);
        EffectSpawner.Take<ThreatMark>(EffectIdConstants.THREAT_MARK).Init(Beside(aim, -Active.range), radius: .8f, seconds: 5);

        Hero.Skill(aim);
        StepUntil(() => Hero.myState == StateUnit.SKILL, atMost: 4);

        Assert.That(Apart(Hero.Position, Beside(aim, -Active.range)), Is.LessThan(.01f));
    }

    [Test]
    public void A_cast_ordered_in_silence_comes_when_that_ends()
    {
        BeginAt(Bend, HeroType.Lucius);
        Hero.IsSilent = true;
        Hero.Skill(Bend);
        Player.Step(1);
        Assert.That(Active.IsReady);

        Hero.IsSilent = false;

        Assert.That(Hero.myState, Is.EqualTo(StateUnit.SKILL));
    }

    [Test]
    public void Daenas_shot_crosses_the_map_slows_and_comes_back_sooner_for_each_kill()
    {
        BeginAt(West, HeroType.Daena);
        var tough = Post(East);
        _ = Post(East, health: 1);
        _ = Post(Beside(East, .5f), health: 1);

        Hero.Skill(East);
        Player.Step(2);

        Assert.That(tough.HealthPercent, Is.LessThan(1));
        Assert.That(tough.HasEffect<SlowEffect>());
        Assert.That(Hero.Position, Is.EqualTo(West));
        Assert.That(Active.CooldownLeft, Is.EqualTo(Active.cooldown - 2 - 2).Within(.1));
        Player.Step(Active.CooldownLeft + .1f);
        Assert.That(Active.IsReady);
    }

    [Test]
    public void One_who_falls_while_casting_still_returns()
    {
        BeginAt(Bend, HeroType.Daena);
        Hero.Skill(East);
        Player.Step(.3f);

        Kill(Hero);
        StepUntil(() => !Hero.isDead, atMost: Hero.timeRevive + .1f);
        Hero.HandleOnSelectPosition(East);

        Assert.That(Hero.myState, Is.EqualTo(StateUnit.MOVE));
    }

    [Test]
    public void One_without_skills_takes_the_field_and_casts_nothing()
    {
        Begin();
        var hero = HeroSpawner.Instance.GetHero(0)!;
        while (hero.Node.Get<BaseSkillHero>() is { } skill)
            hero.Node.Remove(skill);
        hero.Node.Active = true;
        hero.InitHero(isFirst: true);

        hero.Skill(Bend);

        Assert.That((hero.myState, hero.skillModule.skillActiveReady), Is.EqualTo((StateUnit.IDLE, false)));
    }

    [Test]
    public void To_cast_across_the_harbour_he_finds_a_place_ashore()
    {
        BeginAt(West, HeroType.Lucius);
        var aim = Beside(East, -1);
        Assert.That(Map.IsTerrain(aim));
        Assert.That(Map.IsTerrain(Beside(aim, -Active.range)), Is.False);

        Hero.Skill(aim);
        StepOnDryGroundUntil(() => Hero.myState == StateUnit.SKILL, atMost: 10);

        Assert.That(Apart(Hero.Position, aim), Is.EqualTo(Active.range).Within(.01));
    }

    [TestCase(2, .6f, -2.6f, .6f, 2.9f, 2.4f, TestName = "Round_a_pond_he_casts_from_this_side_of_it_and_not_from_its_island")]
    [TestCase(4, -.9f, 3, -3.3f, -1.1f, 1.5f, TestName = "Over_a_river_he_casts_from_the_nearer_bank")]
    public void He_casts_from_where_he_is_soonest_in_range(int map, float x, float y, float aimX, float aimY, float atMost)
    {
        Begin(map, HeroType.Lucius);
        Hero.Node.WorldPosition = MapController.OnMap(new(x, y));
        var aim = MapController.OnMap(new(aimX, aimY));

        Hero.Skill(aim);
        StepOnDryGroundUntil(() => Hero.myState == StateUnit.SKILL, atMost);

        Assert.That(Apart(Hero.Position, aim), Is.EqualTo(Active.range).Within(.01));
    }

    [Test]
    public void When_his_blow_will_land_is_known_also_if_towers_keep_him_from_the_nearest_place()
    {
        Begin(map: 4, HeroType.Lucius);
        Hero.Node.WorldPosition = MapController.OnMap(new(-3.8f, 3.6f));
        var aim = MapController.OnMap(new(-8.6f, 1));
        var landsAt = World.Clock.Now + Hero.skillModule.SecondsToBlow(aim);

        Hero.Skill(aim);
        StepUntil(() => Hero.myState == StateUnit.SKILL, atMost: 3);

        Assert.That(Active.LandsAt, Is.EqualTo(landsAt).Within(.1));
    }

    [Test]
    public void A_skill_of_his_own_takes_the_place_of_a_blow_whenever_it_is_ready_and_he_is_not_silenced()
    {
        BeginAt(Bend, HeroType.Lucius);
        var passive = Learn(AutoSkillType.PASSIVE);
        var own = Learn(AutoSkillType.ACTIVE);
        var blows = 0;
        Hero.OnHeroBeginAttack += () => blows++;
        Post(Beside(Bend, 1));

        StepUntil(() => own.Casts == 2, atMost: 5);
        Assert.That((blows, passive.Casts), Is.EqualTo((2, 0)));

        Hero.IsSilent = true;
        StepUntil(() => blows == 6, atMost: 5);
        Assert.That(own.Casts, Is.EqualTo(2));
    }

    [TestCase("ice")]
    [TestCase("a slow")]
    public void What_slows_a_skill_of_his_own_does_not_cost_him_its_blow(string what)
    {
        BeginAt(Bend, HeroType.Lucius);
        var own = Learn(AutoSkillType.ACTIVE);
        Post(Beside(Bend, 1));
        StepUntil(() => own.Casts == 1, atMost: 3);

        if (what == "ice")
            EffectSpawner.Take<FrozenEffect>(EffectIdConstants.FROZEN).Init(Hero, 2);
        else
            SlowEffect.Put(Hero, 60, 3);
        Player.Step(2.6f);

        Assert.That((own.Casts, own.Blows), Is.EqualTo((1, 1)));
    }

    /// <summary>The skill's button must not allocate memory either. For each cast, the skill is made ready early.</summary>
    [TestCaseSource(nameof(Everyone))]
    public void No_skill_makes_garbage_once_it_has_been_used(HeroType who)
    {
        const int Rounds = 12;
        BeginAt(Bend, who);
        Hero.skillModule.SkillActives.Concat(Hero.skillModule.SkillPassives).ToList().ForEach(skill => skill.SetData(4));
        for (var i = 0; i < 6; i++)
            Post(Beside(Bend, .8f + i * .1f), health: 1e7f);
        var casts = 0;
        EventManager.HeroSkill += _ => casts++;
        foreach (var quest in BaseUser.Instance.QuestData.QuestMap.Values)
            quest.SetComplete(1);   // a quest that counts casts would be saved with each

        var garbage = LeastGarbageOf(() =>
        {
            Hero.CooldownReducePercent = .99f;
            Hero.Skill(Beside(Bend, 1));
            for (var tick = 0; tick < 360; tick++)
                World.Tick(1 / 30f);
        }, Rounds);

        Assert.That(garbage, Is.Zero);
        Assert.That(casts, Is.EqualTo(Rounds));
    }

    static CountedSkill Learn(AutoSkillType type)
    {
        var skill = Hero.Node.Add<CountedSkill>();
        skill.myHero = Hero;
        skill.myType = type;
        skill.SetData(level: 0);
        Hero.skillModule.LoadSkill();
        return skill;
    }

    sealed class CountedSkill : BaseSkillHero
    {
        public int Casts, Blows;

        public override void PlaySkill()
        {
            Casts++;
            Perform(AnimationType.SKILL1, SoundType.SKILL1);
            StartCooldown(2.7f * myHero.attackSpeed);
        }

        protected override void HandleTriggerEvent(string eventName) => Blows += eventName == AnimationConstants.SKILL2_NAME ? 1 : 0;
    }
}
