namespace Lampway.Tests;

/// <summary>Tests the warning for players who look elsewhere while an enemy nears the lamp. It must come in time, and only if it is worth it.</summary>
public class GateWatchTests : BattleTest
{
    const int Goblin = 0, Rider = 2, Giant = 24;

    [TestCase("warn", Goblin, Goblin)]
    [TestCase("warn", Giant, Description = "who takes two flames")]
    [TestCase("idle", Goblin, Description = "who may yet fall, and calls only when he is nearly there")]
    public void It_calls_once_for_whoever_runs_for_the_lamp(string lamp, params int[] pack)
    {
        Begin();
        var calls = 0;
        EventManager.GateThreatened += _ => calls++;

        foreach (var kind in pack)
            Send(kind);
        Player.Step(.5f);
        var alarm = Player.Find<GateFlare>();
        var puppet = Player.Find<GateLamp>().Node.GetAbove<Puppet>()!;
        Assert.That(puppet.Now()!.Clip, Is.EqualTo(lamp));
        Assert.That(alarm.look.alpha, lamp == "warn" ? Is.Positive : Is.Zero);
        Assert.That(Battle.CurrentHealth, Is.EqualTo(Battle.TotalHealth));

        Player.Step(12);
        Assert.That(calls, Is.EqualTo(1));
        Assert.That(Battle.CurrentHealth, Is.LessThan(Battle.TotalHealth));
    }

    [Test]
    public void Its_warning_goes_out_with_the_last_of_a_pack_and_the_next_pack_brings_another()
    {
        Begin();
        var calls = 0;
        EventManager.GateThreatened += _ => calls++;
        var flare = Player.Find<GateFlare>().look;
        var (first, last) = (Send(Goblin, seconds: 5), Send(Goblin));
        Player.Step(.5f);

        last.Stun(1);
        Kill(first);
        Player.Step(.7f);
        Assert.That(flare.alpha, Is.GreaterThan(.9f));

        Kill(last);
        Player.Step(.7f);
        Assert.That(flare.alpha, Is.Zero);

        Send(Goblin);
        Send(Goblin);
        Player.Step(.5f);
        Assert.That((calls, flare.alpha), Is.EqualTo((2, 1)).Within(.1f));
    }

    [Test]
    public void Each_lamp_calls_for_itself_though_another_is_in_danger()
    {
        Begin(map: 10);
        List<GateFlare> flares = [];
        foreach (var gate in (int[])[0, 1])
        {
            Send(Goblin, gate);
            Send(Goblin, gate);
            Player.Step(2);
            Player.Find<GateAlarm>().Node.GetAll(flares);
            Assert.That(flares.Select(it => (it.look.alpha > 0, it.loss.text)), Is.EqualTo(Enumerable.Repeat((true, "!"), gate + 1)));
        }
    }

    [Test]
    public void However_fast_the_battle_runs_he_is_called_in_time([Values(1, 2, 3)] int speed)
    {
        Begin(map: 6);
        GamePlayScene.Instance.SetSpeed(speed);
        BaseEnemy? called = null;
        EventManager.GateThreatened += foremost => called ??= foremost;
        Send(Giant, seconds: 9 * speed);

        StepUntil(() => called != null, atMost: 9);
        Assert.That(called!.WayLeft / called.moveSpeed / speed, Is.GreaterThan(3.9f));   // real seconds until he arrives; at normal speed, some 7
    }

    [TestCase("stands", 2, 0)]
    [TestCase("stands", 3, 1)]
    [TestCase("is stunned", 2, 1)]
    [TestCase("has fallen", 2, 1)]
    [TestCase("is elsewhere", 2, 1)]
    public void A_hero_before_the_lamp_is_trusted_to_stop_one_while_he_stands(string he, int riders, int calls)
    {
        Begin(map: 1, HeroType.Lucius);
        var heard = 0;
        EventManager.GateThreatened += _ => heard++;
        var lane = Map.GetPaths()[0].wayPoint[0];
        Hero.Node.WorldPosition = Hero.movementModule.RallyPoint = lane.PositionAt(lane.length - 1);
        if (he == "is elsewhere")
            Hero.Node.WorldPosition += new Vector3(0, 2, 0);
        if (he == "is stunned")
            Hero.Stun(2);
        if (he == "has fallen")
            Kill(Hero);

        for (var i = 0; i < riders; i++)
            Send(Rider);
        Player.Step(.5f);
        Assert.That(heard, Is.EqualTo(calls));
    }

    /// <summary>Sends an enemy who reaches the lamp in so many seconds.</summary>
    static BaseEnemy Send(int kind, int gate = 0, float seconds = 6)
    {
        var enemy = Spawn(kind, gate);
        var place = enemy.path!.PositionAt(enemy.path.length - seconds * enemy.moveSpeed);
        enemy.FindPoint(enemy.path.CalculateTwoPointNearTarget(place) - 1, place);
        return enemy;
    }
}
