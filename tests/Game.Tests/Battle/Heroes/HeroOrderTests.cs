namespace Lampway.Tests;

public class HeroOrderTests : HeroTest
{
    [Test]
    public void He_sets_off_at_once_goes_round_the_harbour_and_passes_enemies_by()
    {
        BeginAt(West, HeroType.Lucius);
        var bystander = Post(Beside(West, 1));
        var farthestUp = West.Y;

        Hero.HandleOnSelectPosition(East);
        Assert.That((Hero.myAnimSkeleton!.Now()!.Clip, Hero.IsFlip), Is.EqualTo(("run", true)));
        StepUntil(() =>
        {
            farthestUp = Math.Max(farthestUp, Hero.Position.Y);
            return Hero.myState != StateUnit.MOVE;
        });

        Assert.That(Vector3.Distance(Hero.Position, East), Is.LessThan(.01f));
        Assert.That(farthestUp, Is.GreaterThan(-1.5f), "He should go round the harbour, not through the water");
        Assert.That((bystander.target, bystander.health), Is.EqualTo(((BaseUnit?)null, bystander.maxHealth)));
    }

    [Test]
    public void Where_no_way_leads_he_goes_straight_instead_of_hanging()
    {
        BeginAt(West, HeroType.Lucius);

        Hero.HandleOnSelectPosition(Harbour);
        StepUntil(() => Hero.myState == StateUnit.IDLE, atMost: 5);

        Assert.That(Apart(Hero.Position, Harbour), Is.LessThan(.01f));
    }

    [Test]
    public void An_order_outlasts_a_stun([Values] bool isGivenBefore)
    {
        BeginAt(West, HeroType.Lucius);
        if (isGivenBefore)
            Hero.HandleOnSelectPosition(East);
        Hero.Stun(2);
        Hero.Stun(.5f);
        if (!isGivenBefore)
            Hero.HandleOnSelectPosition(East);

        Player.Step(1.9f);
        Assert.That(Apart(Hero.Position, West), Is.Zero);

        Hero.RemoveStun();
        Assert.That((Hero.myState, Hero.canAttack), Is.EqualTo((StateUnit.MOVE, false)));
        StepUntil(() => Apart(Hero.Position, East) < .01f, atMost: 10);
    }

    [Test]
    public void Sent_away_in_the_middle_of_a_cast_he_finishes_it_and_the_tap_is_refused()
    {
        BeginAt(East, HeroType.Lucius);
        Hero.Skill(Beside(East, 1));
        Player.Step(.3f);

        Player.Screen.Tap("hero");
        UIManager.Instance.TapAt(Beside(East, -1));
        Assert.That((Hears("ui/refused"), Hero.myState, Hero.movementModule.RallyPoint), Is.EqualTo((true, StateUnit.SKILL, East)));

        Player.Step(1);
        Player.Screen.Tap("hero");
        UIManager.Instance.TapAt(Beside(East, -1));
        Assert.That((Hears("ui/refused"), Hero.myState), Is.EqualTo((false, StateUnit.MOVE)));
    }

    [TestCase(HeroType.Lucius), TestCase(HeroType.Aldrych), TestCase(HeroType.Azarish), TestCase(HeroType.Lydia)]
    public void Of_several_orders_the_last_counts_however_he_gets_about(HeroType who)
    {
        BeginAt(East, who);
        foreach (var (goal, seconds) in new[] { (West, .4f), (Bend, 0), (West, 1.3f), (Beside(East, 4), .1f), (Beside(East, 1), 0) })
        {
            Hero.HandleOnSelectPosition(goal);
            Player.Step(seconds);
        }

        StepUntil(() => Apart(Hero.Position, Beside(East, 1)) < .02f && Hero.myState == StateUnit.IDLE, atMost: 10);
    }

    [Test]
    public void He_falls_lets_go_lies_under_a_stone_and_returns_whole()
    {
        BeginAt(Bend, HeroType.Lucius);
        var enemy = Post(Beside(Bend, 1));
        StepUntil(() => Hero.attackModule.IsAttack);
        var place = Hero.Position;

        Kill(Hero);
        Hero.HandleOnSelectPosition(East);
        Player.Step(Hero.timeRevive - .2f);
        Assert.That(Hero.isDead);
        Assert.That(Hero.graveGo!.Node.Active);
        Assert.That(Hero.Position, Is.EqualTo(place));
        Assert.That(enemy.target, Is.Null);

        Player.Step(.3f);
        Assert.That((Hero.isDead, Hero.HealthPercent), Is.EqualTo((false, 1f)));
        Player.Step(.5f);
        Assert.That(Hero.graveGo.Node.Active, Is.False);
        Assert.That((Hero.myAnimSkeleton!.color.A, Hero.aura!.color.A), Is.EqualTo((1f, 1f)));
        Assert.That(enemy.target, Is.SameAs(Hero));
    }

    [Test]
    public void A_fall_that_nobody_was_told_of_counts_once_and_lasts_its_time()
    {
        BeginAt(Bend, HeroType.Lucius);
        var falls = 0;
        EventManager.KillAnHero += _ => falls++;

        Hero.TakeDamage(new(1e6f, DamageType.DIRECT, AttackType.OTHER, null, Hero));
        Hero.OnCancelCombat();
        Player.Step(1);
        Hero.EventTakeDamage(1, DamageType.DIRECT, AttackType.DAMAGE_OVER_TIME, null, Hero);

        Assert.That((Hero.isDead, falls), Is.EqualTo((true, 1)));
    }

    [Test]
    public void Bought_back_at_once_he_gets_no_stone()
    {
        BeginAt(Bend, HeroType.Lucius);
        Kill(Hero);
        Player.Step(1);

        Hero.Revive();
        Player.Step(3);

        Assert.That((Hero.graveGo!.Node.Active, Hero.myAnimSkeleton!.color.A), Is.EqualTo((false, 1f)));
    }

    [Test]
    public void Left_in_peace_he_heals_and_a_hit_makes_him_wait_anew()
    {
        BeginAt(Bend, HeroType.Lucius);
        Hero.SetHealth(10, 0);
        StepUntil(() => Hero.myState == StateUnit.RALLY, atMost: Hero.timeCooldownRally + .1f);
        Player.Step(1.5f);

        Hero.EventGetAttacked(1, DamageType.DIRECT, AttackType.RANGED, null, Hero);
        Player.Step(1.9f);
        Assert.That(Hero.health, Is.EqualTo(9));

        Player.Step(1.3f);
        Assert.That(Hero.health, Is.EqualTo(9 + 2 * Hero.regenRate).Within(.01));
    }

    [Test]
    public void Elbowed_away_while_he_rests_he_returns_to_his_place()
    {
        BeginAt(Bend, HeroType.Graldur);
        StepUntil(() => Hero.myState == StateUnit.RALLY, atMost: Hero.timeCooldownRally + .1f);

        Hero.Node.WorldPosition = Beside(Bend, .5f);
        Player.Step(1);

        Assert.That(Apart(Hero.Position, Bend), Is.LessThan(.01f));
    }
}
