/*
 * Checks what the bars of health, shields and stacks show, and that things a hero carries follow
 * his turns. Most tests set a value, let some ticks pass and compare the image's fill, which
 * FillSeen reports as null while the image is hidden.
 */
namespace Lampway.Tests;

public class BarTests : UnitTest
{
    /// <summary>
    /// Only the minion's bar hides at full health. At 0 health, or with a maximum of 0 that can't
    /// be divided by, both hide and the number is empty. The number is cut and not rounded: 12.9
    /// shows 12.
    /// </summary>
    [TestCase(100, 100, null, 1f, "100")]
    [TestCase(12.9f, 100, .129f, .129f, "12")]
    [TestCase(0, 100, null, null, "")]
    [TestCase(10, 0, null, null, "")]
    public void A_minion_shows_its_bar_while_hurt_and_a_boss_while_alive(float health, float full, float? minionFill, float? bossFill, string number)
    {
        var minion = Bar("goblin");
        var boss = Bar("boss");
        minion.Show();
        boss.Show();

        minion.SetMinionHp(health, full);
        boss.SetBossHp(health, full);

        Assert.That((FillSeen(minion.healthBar), FillSeen(boss.healthBar)), Is.EqualTo((minionFill, bossFill)).Within(1e-5));
        Assert.That(boss.hpText!.text, Is.EqualTo(number));
    }

    [Test]
    public void A_refill_counts_up_from_nothing()
    {
        var bar = Bar("boss");

        bar.ShowHpRegen(4, 5000);
        // 60 ticks fill a quarter of the 4 seconds, so the number stands near 5000 / 4 = 1250. The
        // 185 ticks below end just past the 240 that the whole refill takes.
        Tick(60);
        Assert.That(FillSeen(bar.healthBar), Is.EqualTo(.25f).Within(.005));
        Assert.That(int.Parse(bar.hpText!.text), Is.EqualTo(1250).Within(25));

        Tick(185);
        Assert.That((bar.healthBar.fill, bar.hpText.text), Is.EqualTo((1, "5000")));
    }

    // The hero has at most 500 health, and gets a shield of 50.
    [TestCase(500, FillFrom.Right, 1, .1f, .05f)]
    [TestCase(350, FillFrom.Left, 0, .8f, .75f)]
    public void A_shield_continues_the_health_or_lies_over_its_far_end_and_only_shrinks(float health, FillFrom from, int place, float whole, float half)
    {
        // At 350 health the shield fits behind it: (350 + 50) / 500 = 0.8, and 0.75 with 25 points
        // left. At 500 there is no room, so it covers 50 / 500 = 0.1 from the right.
        var hero = (BaseHero)Dummy("hero");
        var shield = World.Content.Template(ShieldProgressController.Template)!.Copy(hero.healthBarBg).Get<ShieldProgressController>()!;
        hero.health = health;
        hero.SheildPoint = 50;

        shield.InitProgress(hero, 50);
        Assert.That((shield.progress.fillFrom, shield.Node.Index), Is.EqualTo((from, place)));

        // The step from 25 up to 40 must leave the fill where 25 put it.
        foreach (var (points, fill) in new (float, float?)[] { (50, whole), (25, half), (40, half), (0, null) })
        {
            hero.SheildPoint = points;
            Tick();
            Assert.That(FillSeen(shield.progress), Is.EqualTo(fill).Within(1e-5), $"at {points}");
        }
    }

    [Test]
    public void A_stack_bar_takes_charges_only_when_allowed_and_is_full_when_it_looks_so()
    {
        var bar = Stacks(4);
        // Neither the -3 nor the charge before SetCanStack may count: only the 2 of 4 charges
        // below give 0.5.
        bar.SetStack(-3);
        bar.IncrementStack(1);
        bar.SetCanStack(true);
        bar.IncrementStack(2);
        Player.Step(1);
        Assert.That(bar.stackBarImage.fill, Is.EqualTo(.5f));

        bar.IncrementStack(2);
        // The charges are complete here, but the image is still filling, and IsFullStack waits for
        // it.
        Assert.That(bar.IsFullStack, Is.False);
        Player.Step(1);
        Assert.That(bar.IsFullStack);
    }

    [Test]
    public void A_stack_bar_that_is_emptied_while_it_fills_stays_empty()
    {
        var bar = Stacks(4);
        bar.SetCanStack(true);
        bar.IncrementStack(4);
        // Stops in the middle of the filling. If SetStack left that running, the fill would climb
        // again within the next second.
        Tick(3);

        bar.SetStack(0);
        Player.Step(1);

        Assert.That(bar.stackBarImage.fill, Is.Zero);
    }

    [Test]
    public void What_a_hero_carries_changes_sides_once_at_each_turn()
    {
        var hero = Unit<BaseHero>(it => it.isFlip = true);
        var lamp = new Node("lamp", hero.Node) { Position = new(2, 1, 0) }.Add<Sprite>();
        var follower = hero.Node.Add<UpdateDirectObjectsFollowUnit>();
        follower.objectFollow = hero;
        follower.listTranfFollows = [lamp.Node];
        follower.listSpriteFollows = [lamp];

        // The first round is no turn, so nothing changes. At a turn x changes its sign and flipX
        // takes the hero's isFlip. The second tick of each round would mirror the lamp back if
        // this happened per tick.
        foreach (var (isFlip, x, flipX) in new[] { (true, 2, false), (false, -2, false), (true, 2, true) })
        {
            hero.isFlip = isFlip;
            Tick(2);
            Assert.That((lamp.Node.Position, lamp.flipX), Is.EqualTo((new Vector3(x, 1, 0), flipX)));
        }
    }

    HealthBarModule Bar(string dummy) => Dummy(dummy).Node.GetBelow<HealthBarModule>()!;

    /// <summary>
    /// Tells a hidden image, null, from a visible one with a fill of 0.
    /// </summary>
    static float? FillSeen(Image image) => image.IsActive ? image.fill : null;

    static StackBar Stacks(float most)
    {
        // Stays inactive until the image and the maximum are set, so that the bar never runs
        // without them.
        var node = new Node("stacks") { Active = false };
        var bar = node.Add<StackBar>();
        bar.stackBarImage = node.Add<Image>();
        bar.SetMaxStack(most);
        node.Active = true;
        return bar;
    }
}
