namespace Lampway.Tests;

public class TowerBattleTests : BattleTest
{
    [Test]
    public void Every_shot_at_a_runner_on_a_real_road_hits([Values(TowerType.Archer, TowerType.Mage, TowerType.Golem)] TowerType family, [Values(0, 3, 4, 5)] int row)
    {
        const int Rider = 2;
        Begin();
        var tower = TowerSpawner.Instance.GetTower((int)family, Math.Min(row, 3), Math.Max(row - 3, 0))!;
        tower.InitTower(Map.Spots[1]);
        var rider = Spawn(Rider);
        var shots = 0;
        var hits = 0;
        rider.AddHealth(100_000);
        tower.RegisterListenStartAttackEvent(() => shots++);
        tower.OnDealDamage += _ => hits++;

        StepUntil(() => shots > 0 && tower.target == null);
        tower.canAttack = false;
        Player.Step(3);

        Assert.That(hits, Is.EqualTo(shots));
    }

    [Test]
    public void The_hired_archer_of_the_pass_hits_even_flyers_in_the_last_bend()
    {
        const int WatchtowerPass = 17, Hornet = 13, LastBend = 10;
        Begin(WatchtowerPass);
        var hornet = Spawn(Hornet);
        var hits = 0;
        Player.Find<SupportArcher>().OnDealDamage += _ => hits++;

        hornet.FindPoint(hornet.path!.points.Count - LastBend, hornet.path.points[^LastBend]);
        StepUntil(() => hornet.IsPassGate);

        Assert.That(hits, Is.Positive);
    }

    [Test]
    public void A_tower_with_a_mistake_is_told_and_not_offered_and_the_game_goes_on()
    {
        UseFiles(("objects/Towers/tower_0_3_1.xml", "<object><Nonsense /></object>"), ("objects/Towers/tower_2_0_0.xml", "<object><Nonsense /></object>"));
        Begin();
        ExpectReport("tower_0_3_1", "Nonsense");
        ExpectReport("tower_2_0_0", "Nonsense");

        Map.Spots[3].OnPressed();
        Player.Step(.5f);
        Assert.That(Player.Sees("archer"));
        Assert.That(Player.Sees("mage"), Is.False);

        Build(0, TowerType.Archer).OnUpgrade(0);
        Map.Spots[0].myTower!.OnUpgrade(0);
        Assert.That(Map.Spots[0].myTower!.nextLevelTower.Select(it => it.branch), Is.EqualTo([0, 2]));
    }
}
