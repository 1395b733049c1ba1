/*
 * Lets the first of two heroes die and buys him back through the button on his portrait. Fall
 * begins a battle with the given gold and hands over to FallAgain, which sets the wait and kills
 * the hero. A test that needs a second death in the same battle calls FallAgain directly, since
 * Fall would begin anew. Prices are read from the label and compared with a tolerance, because
 * they sink while time passes.
 */
namespace Lampway.Tests;

/// <summary>In the tournament, the player can buy a fallen hero back with gold.</summary>
public class BuyBackTests : BattleTest
{
    static HeroButton Portrait => UIManager.Instance.listBtnHero[0];

    static int Shown => int.Parse(Portrait.buyBack.goldLb.text);

    void Fall(GameMode mode, float secondsAway, int gold)
    {
        Begin(new Battleground(mode, mode == GameMode.TOURNAMENT ? 10 : 1), HeroType.Lucius, HeroType.Daena);
        Battle.Gold = gold;
        Hero.level = 3;
        FallAgain(secondsAway);
    }

    void FallAgain(float secondsAway)
    {
        // The wait has to be set before the death that starts it. The .2 seconds afterwards
        // already cost a little of the price, about 20 of 1000.
        Hero.timeRevive = secondsAway;
        Kill(Hero);
        Player.Step(.2f);
    }

    [Test]
    public void Each_costs_what_is_left_of_the_wait_and_more_with_every_time()
    {
        Fall(GameMode.TOURNAMENT, secondsAway: 10, gold: 5000);
        Assert.That(Shown, Is.EqualTo(1000).Within(30));
        Player.Step(2);
        // 2.2 of 10 seconds have passed, so about 780 is shown, which lies within 60 of 800.
        Assert.That(Shown, Is.EqualTo(800).Within(60), "The price should fall while the hero's return comes nearer");

        Player.Screen.Tap("buyBack");
        Portrait.buyBack.OnClickBtn();   // one press too many must not cost anything
        var paid = 5000 - Battle.Gold;
        Assert.That((Hero.isDead, Portrait.buyBack.activeGo.Active), Is.EqualTo((false, false)));
        Assert.That(paid, Is.EqualTo(760).Within(30));

        FallAgain(10);
        // The second time costs 150 more for the same wait of ten seconds.
        Assert.That(Shown, Is.EqualTo(1000 + 3 * 50).Within(30));

        Do(() => Scenes.GoHome());
        Fall(GameMode.TOURNAMENT, secondsAway: 10, gold: 5000);
        Assert.That(Shown, Is.EqualTo(1000).Within(30), "The next battle should begin with the first price");
    }

    [Test]
    public void Too_little_gold_buys_nobody_back_until_the_price_has_fallen_below_it()
    {
        Fall(GameMode.TOURNAMENT, secondsAway: 10, gold: 700);
        Player.Screen.Tap("buyBack");
        Assert.That(Hero.isDead);
        Assert.That(Battle.Gold, Is.EqualTo(700));
        Assert.That(Portrait.buyBack.blockGo.Active);

        // The price sinks by about 100 a second, so from 1000 it takes some three seconds to get
        // below 700, and four are enough.
        StepUntil(() => !Portrait.buyBack.blockGo.Active, atMost: 4);
        Assert.That(Shown, Is.LessThan(700));
        Player.Screen.Tap("buyBack");
        Assert.That(Hero.isDead, Is.False);
    }

    [Test]
    public void A_press_that_was_meant_for_something_else_just_before_he_fell_buys_nothing()
    {
        Fall(GameMode.TOURNAMENT, secondsAway: 10, gold: 5000);
        // This tap comes only .2 seconds after the death and has to be ignored. The same tap half
        // a second later buys.
        Player.Screen.Tap("buyBack");
        Assert.That((Hero.isDead, Battle.Gold), Is.EqualTo((true, 5000)));

        Player.Step(.5f);
        Player.Screen.Tap("buyBack");
        Assert.That(Hero.isDead, Is.False);
    }

    [Test]
    public void Elsewhere_nobody_is_for_sale()
    {
        Fall(GameMode.CAMPAIGN, secondsAway: 10, gold: 5000);

        Assert.That(Player.Sees("buyBack"), Is.False);
    }

    [Test]
    public void A_falling_price_makes_no_garbage()
    {
        Fall(GameMode.TOURNAMENT, secondsAway: 20, gold: 5000);
        // One call before the measurement gets allocations that happen only once out of the way.
        Portrait.buyBack.RefreshData(1);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 20; i++)
            Portrait.buyBack.RefreshData(.1f);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }
}
