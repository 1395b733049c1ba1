namespace Lampway.Tests;

public class HeroButtonTests : BattleTest
{
    static UIManager Manager => UIManager.Instance;
    static HeroButton Portrait => Manager.listBtnHero[0];

    [SetUp]
    public void BringTwo() => Begin(1, HeroType.Lucius, HeroType.Daena);

    [Test]
    public void The_portrait_selects_its_hero_and_the_next_tap_sends_him()
    {
        var goal = Controller.Heroes[1].Position + new Vector3(.4f, 0, 0);
        Player.Screen.Tap("hero[1]");
        Player.Screen.Tap("hero[0]");
        Assert.That(Manager.currentUnit, Is.SameAs(Hero));
        Assert.That(Manager.listBtnHero[1].CheckIsSelect(), Is.False);
        Assert.That(Player.Sees("hero[2]"), Is.False);

        Player.Map.Tap(goal.X, goal.Y);

        Assert.That((Manager.currentUnit, Manager.myUIState, Portrait.goFocus.Active), Is.EqualTo(((BaseUnit?)null, UI_STATE.FREE, false)));
        StepUntil(() => Vector2.Distance(Hero.Position.AsVector2(), goal.AsVector2()) < .1f, atMost: 10);
    }

    [TestCase("hero")]
    [TestCase("callwave")]
    public void A_second_press_or_another_control_lets_the_hero_go(string tapped)
    {
        Player.Screen.Tap("hero");
        Player.Screen.Tap(tapped);

        Assert.That((Portrait.CheckIsSelect(), Manager.currentUnit), Is.EqualTo((false, (BaseUnit?)null)));
        Assert.That(Manager.myUIState, Is.Not.EqualTo(UI_STATE.TARGET));
    }

    [Test]
    public void A_fallen_hero_is_counted_back_in_and_takes_no_orders_meanwhile()
    {
        Hero.timeRevive = 10;
        Player.Screen.Tap("hero");
        Hero.EventTakeDamage(1e6f, DamageType.DIRECT, AttackType.MELEE, null, Hero);
        Assert.That(Manager.myUIState, Is.EqualTo(UI_STATE.FREE));

        Player.Step(4.2f);
        var calm = Portrait.face.Position;
        Player.Screen.Tap("hero");
        Assert.That(Portrait.face.Position, Is.Not.EqualTo(calm), "The portrait should shake, because a fallen hero takes no orders");
        Assert.That((Portrait.CheckIsSelect(), Portrait.heroIcon.look), Is.EqualTo((false, Runtime.Look.Grey)));
        Assert.That(Portrait.GetCooldownDeadRemain(), Is.EqualTo(5.7).Within(.3));

        StepUntil(() => !Hero.isDead, atMost: 7);
        Player.Screen.Tap("hero");
        Assert.That((Portrait.CheckIsSelect(), Portrait.healthBar.fill, Portrait.heroIcon.look), Is.EqualTo((true, 1f, Runtime.Look.Normal)));
    }

    [Test]
    public void Experience_fills_its_bar_anew_with_each_level()
    {
        Hero.GainExp(8);
        Assert.That((Portrait.level.text, Portrait.expBar.fill), Is.EqualTo(("1", .25f)));

        Hero.GainExp(24 + 65);
        Assert.That((Portrait.level.text, Portrait.expBar.fill), Is.EqualTo(("2", .5f)));
    }

    [Test]
    public void A_lesson_shows_single_heroes_and_passes_over_spare_buttons()
    {
        Manager.HideAllBtnHero();
        Manager.ShowBtnHero((int)HeroType.Daena);
        Manager.ShowBtnHero((int)HeroType.Gale);

        Assert.That(Manager.listBtnHero.Select(button => button.Node.Active), Is.EqualTo([false, true, false]));
    }
}
