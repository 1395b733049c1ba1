namespace Lampway.Tests;

public class SkillButtonTests : HeroTest
{
    const float Cooldown = 8, Pause = .5f;

    static UI_STATE State => UIManager.Instance.myUIState;
    static SkillButton Button => UIManager.Instance.listBtnHero[0].mySkill;

    [SetUp]
    public void BringTwo() => Begin(1, HeroType.Lucius, HeroType.Daena);

    [Test]
    public void It_is_aimed_cast_at_the_tapped_point_and_then_cools()
    {
        var skill = Teach(Hero);
        Player.Screen.Tap("skill");
        Assert.That((State, Button.selectedGo.Active), Is.EqualTo((UI_STATE.TARGET, true)));

        TapGround();
        Player.Screen.Tap("skill");
        Assert.That(skill.Casts, Is.EqualTo(1));
        Assert.That(State, Is.EqualTo(UI_STATE.FREE));
        Assert.That(Button.selectedGo.Active, Is.False);
        Assert.That(Button.skillCooldown.seconds!.enabled, Is.False);

        Player.Step(Cooldown - 1);
        Assert.That(Button.IsAvailable, Is.False);
        Player.Step(1);
        Player.Screen.Tap("skill");
        Assert.That(State, Is.EqualTo(UI_STATE.TARGET));
    }

    [Test]
    public void Pointed_at_it_says_what_its_skill_does()
    {
        World.Input.MoveTo(Button.Node.Get<Box>()!.WorldArea.Centre);
        Player.Step(.2f);
        Assert.That(Button.card.Node.Active);
        Assert.That(Button.card.title.text, Is.EqualTo("Flying Hook"));
        Assert.That(Button.card.body.text, Does.StartWith("Hurls his lamp-hook: "));

        Player.Screen.Tap("skill");
        Player.Step(.2f);
        Assert.That((State, Button.card.Node.Active), Is.EqualTo((UI_STATE.TARGET, false)), "The card should be hidden while the player aims");
    }

    [Test]
    public void Its_card_goes_once_it_is_read_or_the_button_pressed_though_the_pointer_stays()
    {
        Teach(Hero);
        Player.Screen.Tap("skill");
        TapGround();

        Player.Screen.Tap("skill");
        Player.Step(1);
        Assert.That(Button.card.Node.Active, Is.False, "The press should close the card, even if the skill can't be used yet");

        World.Input.MoveTo(Vector2.Zero);
        Player.Step(.2f);
        World.Input.MoveTo(Button.Node.Get<Box>()!.WorldArea.Centre);
        Player.Step(5);
        Assert.That(Button.card.Node.Active);
        Player.Step(5);
        Assert.That(Button.card.Node.Active, Is.False, "The card should close by itself after a while");
    }

    [Test]
    public void Its_card_has_room_for_every_skill([Values] LanguageType language)
    {
        BaseUser.Instance.SettingData.Language = language;
        foreach (var hero in BaseUser.Instance.InfoData.GetListHero())
        {
            Button.card.Show(Bring((HeroType)hero.Id).skillModule.GetSkillCurrent());
            Look();
            Assert.That(Button.card.Node.Get<Box>()!.WorldArea.Size.Y, Is.InRange(60, 200), Button.card.body.text);
        }
    }

    [Test]
    public void A_press_too_early_is_refused()
    {
        Teach(Hero);
        Player.Screen.Tap("skill");
        TapGround();
        Player.Step(Cooldown - .3f);
        var calm = Button.face.Position;

        Player.Screen.Tap("skill");

        Assert.That(State, Is.EqualTo(UI_STATE.FREE));
        Assert.That(Button.face.Position, Is.Not.EqualTo(calm));
    }

    [Test]
    public void It_is_ready_with_its_skill_though_his_cooldowns_were_shortened_in_battle()
    {
        var skill = Hero.skillModule.GetSkillCurrent()!;
        Hero.Stats.CooldownReducePercent.Lend(.5f);
        Player.Screen.Tap("skill");
        TapGround();

        StepUntil(() => skill.IsReady);
        Assert.That(Button.IsAvailable);
    }

    [TestCase("", 1)]
    [TestCase("its own button", 0)]
    [TestCase("another hero's skill", 1)]
    [TestCase("a stun", 1)]
    [TestCase("silence", 0)]
    [TestCase("his death", 0)]
    [TestCase("a way elsewhere", 0)]
    public void Ordered_from_afar_it_is_cast_once_he_is_there_unless_he_is_called_off(string meanwhile, int casts)
    {
        var skill = Teach(Hero);
        Teach(Controller.Heroes[1]);
        Hero.Node.WorldPosition = East;
        Player.Screen.Tap("skill");
        UIManager.Instance.TapAt(Beside(East, 5));
        Player.Step(.3f);
        Assert.That((skill.Casts, Hero.myState, Button.selectedGo.Active), Is.EqualTo((0, StateUnit.MOVE, true)));

        if (meanwhile == "its own button")
            Player.Screen.Tap("skill");
        else if (meanwhile == "another hero's skill")
            Player.Screen.Tap("hero[1]/skill");
        else if (meanwhile == "a stun")
            StunEffect.Put(Hero, .5f);
        else if (meanwhile == "silence")
            EffectSpawner.Take<SilentEffect>(EffectIdConstants.SILENT).Init(5, Hero);
        else if (meanwhile == "his death")
            Hero.EventTakeDamage(1e6f, DamageType.DIRECT, AttackType.MELEE, null, Hero);
        else if (meanwhile == "a way elsewhere")
            Hero.HandleOnSelectPosition(Hero.Position - Vector3.UnitX);
        Player.Step(6);

        Assert.That((skill.Casts, Button.selectedGo.Active), Is.EqualTo((casts, false)));
        Assert.That(State, Is.EqualTo(meanwhile == "another hero's skill" ? UI_STATE.TARGET : UI_STATE.FREE));
    }

    [TestCase("hero[0]/skill", false)]
    [TestCase("hero[0]", true)]
    public void A_refused_press_takes_no_order_away_from_whoever_is_selected(string refused, bool isDead)
    {
        Teach(Hero);
        Player.Screen.Tap("skill");
        TapGround();
        if (isDead)
            Hero.EventTakeDamage(1e6f, DamageType.DIRECT, AttackType.MELEE, null, Hero);

        Player.Screen.Tap("hero[1]");
        Player.Screen.Tap(refused);
        TapGround();

        Assert.That(Controller.Heroes[1].myState, Is.EqualTo(StateUnit.MOVE));
    }

    [Test]
    public void An_order_that_follows_a_refusal_is_aimed_as_ever()
    {
        Teach(Hero);
        var other = Teach(Controller.Heroes[1]);
        Player.Screen.Tap("skill");
        TapGround();

        Player.Screen.Tap("skill");
        Player.Screen.Tap("hero[1]/skill");
        TapDaena();

        Assert.That(other.Casts, Is.EqualTo(1));
    }

    [TestCase("hero[0]/skill")]
    [TestCase("hero[1]/skill")]
    [TestCase("hero[1]")]
    public void Another_press_ends_the_aiming_at_no_cost(string tapped)
    {
        var skill = Teach(Hero);
        Teach(Controller.Heroes[1]);
        Player.Screen.Tap("skill");

        Player.Screen.Tap(tapped);
        TapGround();

        Assert.That(skill.Casts, Is.Zero);
        Assert.That(Button.CheckIsSelect(), Is.False);
        Assert.That(Button.IsAvailable);
    }

    [Test]
    public void One_that_needs_no_point_is_cast_at_once_but_not_by_a_stunned_hero()
    {
        var skill = Teach(Hero);
        skill.moveToUse = false;
        EffectSamples.Put(EffectIdConstants.STUN, Hero, Hero, seconds: 1);
        Player.Screen.Tap("skill");
        Assert.That((skill.Casts, Button.lockGo.Node.Active), Is.EqualTo((0, true)));

        Player.Step(1.5f);
        Player.Screen.Tap("skill");
        Assert.That((skill.Casts, State, Button.lockGo.Node.Active), Is.EqualTo((1, UI_STATE.FREE, false)));

        Player.Step(Cooldown + .1f);
        Assert.That((Button.IsAvailable, Button.CheckIsSelect()), Is.EqualTo((true, false)));
    }

    [Test]
    public void A_point_given_to_a_hero_who_has_been_stunned_meanwhile_is_spent_and_the_next_press_frees_the_button()
    {
        var skill = Teach(Hero);
        Player.Screen.Tap("skill");
        Hero.Stun(1);
        Assert.That(Button.selectedGo.Active, Is.False, "The button shouldn't look pressed while the hero is stunned");

        TapGround();
        Player.Screen.Tap("skill");
        Assert.That((State, Button.CheckIsSelect()), Is.EqualTo((UI_STATE.FREE, true)), "A stunned hero shouldn't be aimed, although the button counts as pressed");

        Player.Step(1.5f);
        Assert.That((skill.Casts, Button.CheckIsSelect()), Is.EqualTo((0, true)));
        Player.Screen.Tap("skill");
        Assert.That((State, Button.CheckIsSelect()), Is.EqualTo((UI_STATE.FREE, false)));
        Player.Screen.Tap("skill");
        Assert.That((State, Button.selectedGo.Active), Is.EqualTo((UI_STATE.TARGET, true)));
    }

    [Test]
    public void Three_charges_ask_for_their_points_in_turn_and_come_back_one_by_one()
    {
        var skill = Teach(Hero, charges: 3);
        Player.Screen.Tap("skill");
        var firstCast = World.Clock.Now;
        for (var i = 0; i < 3; i++)
        {
            StepUntil(() => State == UI_STATE.TARGET, atMost: Pause + .1f);
            TapGround();
        }
        Assert.That((skill.Casts, Button.stackLb.text), Is.EqualTo((3, "0")));

        StepUntil(() => Button.IsAvailable);
        Assert.That(World.Clock.Now - firstCast, Is.EqualTo(Cooldown).Within(.2), "The cooldown should count from the first cast");
        Assert.That((Button.Charges, State), Is.EqualTo((1, UI_STATE.FREE)));

        Player.Step(Cooldown + .1f);
        Assert.That(Button.Charges, Is.EqualTo(2));
        Player.Step(3 * Cooldown);
        Assert.That(Button.Charges, Is.EqualTo(3));
    }

    [Test]
    public void A_shortened_cooldown_ends_sooner_and_gives_one_charge()
    {
        Teach(Hero);
        Player.Screen.Tap("skill");
        TapGround();

        Button.UpdateTimeCooldownRemain(1, 1 / Cooldown);

        StepUntil(() => Button.IsAvailable, atMost: 1.1f);
        Player.Step(Cooldown);
        Assert.That(Button.Charges, Is.EqualTo(1));
    }

    [Test]
    public void Death_ends_the_aiming_and_the_hero_returns_with_every_charge()
    {
        Teach(Hero, charges: 3);
        Player.Screen.Tap("skill");
        TapGround();
        StepUntil(() => State == UI_STATE.TARGET, atMost: 1);

        Hero.EventTakeDamage(1e6f, DamageType.DIRECT, AttackType.MELEE, null, Hero);
        Player.Screen.Tap("skill");
        Assert.That((State, Button.myImage.look), Is.EqualTo((UI_STATE.FREE, Runtime.Look.Grey)));

        Hero.Revive();
        Assert.That((Button.IsAvailable, Button.Charges, Button.myImage.look), Is.EqualTo((true, 3, Runtime.Look.Normal)));
    }

    [Test]
    public void A_hero_without_an_active_skill_has_no_button_even_if_a_lesson_asks_for_it()
    {
        Hero.skillModule.SkillActives.Clear();
        UIManager.Instance.listBtnHero[0].Init();
        UIManager.Instance.ShowBtnSkill(Hero.id);

        Assert.That(Button.Node.Active, Is.False);
    }

    void TapDaena() => Player.Map.Tap(Controller.Heroes[1].EffectPoint.X, Controller.Heroes[1].EffectPoint.Y);
    void TapGround() => Player.Map.Tap(Hero.Position.X + .3f, Hero.Position.Y);

    static CountedSkill Teach(BaseHero hero, int charges = 1)
    {
        var skill = hero.Node.Add<CountedSkill>();
        skill.myHero = hero;
        skill.Charges = charges;
        skill.SetDataAllLevel(hero.skillModule.GetSkillCurrent()!.skillData);
        skill.SetData(level: 0);
        hero.skillModule.SkillActives.Insert(0, skill);
        UIManager.Instance.listBtnHero.Single(button => button.myHero == hero).Init();
        return skill;
    }

    sealed class CountedSkill : BaseSkillHero
    {
        public int Charges, Casts;

        public override SkillButtonData GetSkillButtonData() => new(Cooldown, Charges, Pause);

        public override void PlaySkill(Vector3 position)
        {
            Casts++;
            myHero.skillModule.BeginPlaying(timeOut: .1f, isActive: true);
        }
    }
}
