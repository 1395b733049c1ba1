namespace Lampway.Tests;

/// <summary>Tests that the gate's lamp shows how the battle is going, and how it ended.</summary>
public class GateLampTests : BattleTest
{
    const int Goblin = 0;

    Puppet Lamp => Player.Find<GateLamp>().Node.GetAbove<Puppet>()!;

    [TestCase(19, "idle")]
    [TestCase(6, "idle")]
    [TestCase(5, "gutter")]
    public void It_burns_lower_with_each_flame_that_is_taken_and_gutters_over_the_last(int left, string clip)
    {
        Begin();
        Battle.CurrentHealth = left + 1;

        WalkThroughTheGate(Goblin);
        Player.Step(3);

        Assert.That((Lamp.Now()!.Clip, Lamp.Now(track: 1)!.Time), Is.EqualTo((clip, (float)left / Battle.TotalHealth)));
    }

    [TestCase(19, "idle")]
    [TestCase(5, "gutter")]
    public void A_flame_taken_at_another_gate_lowers_it_without_a_blow(int left, string clip)
    {
        Begin(map: 10);
        Battle.CurrentHealth = left + 1;
        var lamp = Map.LampAt(Map.GetPaths()[1].wayPoint[0].points[^1]).Node.GetAbove<Puppet>()!;
        EventManager.OnGateThreatened(Spawn(Goblin, gate: 1));
        WalkThroughTheGate(Goblin);
        Assert.That(lamp.Now()!.Clip, Is.EqualTo("warn"));

        Player.Step(5);
        Assert.That((lamp.Now()!.Clip, lamp.Now(track: 1)!.Time), Is.EqualTo((clip, (float)left / Battle.TotalHealth)));
    }

    [Test]
    public void Each_road_has_one_lamp_that_answers([Range(1, 20)] int map)
    {
        Begin(map);
        var lamps = new List<GateLamp>();
        Map.Node.GetAll(lamps);
        for (var gate = 0; gate < Map.GetPaths().Count; gate++)
        {
            var end = Map.GetPaths()[gate].wayPoint[0].points[^1];
            Assert.That(Vector3.Distance(Map.LampAt(end).Node.WorldPosition, end), Is.LessThan(3), $"gate {gate}");

            EventManager.OnGateThreatened(Spawn(Goblin, gate));
            Assert.That(lamps.Count(lamp => lamp.Node.GetAbove<Puppet>()!.Now()!.Clip == "warn"), Is.EqualTo(1), $"gate {gate}");
            Player.Step(3);
        }
    }

    [Test]
    public void It_is_out_before_a_defeat_is_announced_and_nobody_lights_it_again()
    {
        Begin();
        Battle.CurrentHealth = 1;
        WalkThroughTheGate(Goblin);
        Player.Step(.5f);
        Assert.That((Lamp.Now()!.Clip, Scenes.IsSceneActive(SceneNameConstants.REWARD_POPUP)), Is.EqualTo(("die", false)));

        WalkThroughTheGate(Goblin);
        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.REWARD_POPUP), atMost: 3);
        Assert.That(Lamp.Now()!.Clip, Is.EqualTo("die"));
    }

    [Test]
    public void It_flares_for_a_victory_and_all_who_stand_cheer_but_not_the_fallen()
    {
        Begin(map: 1, HeroType.Zannia, HeroType.Daena);
        var zannia = Controller.Heroes[0];
        var daena = Controller.Heroes[1];
        var archers = Build(spot: 0, TowerType.Archer);
        Kill(daena);

        Controller.UpdateUI(isVictory: true);
        Player.Step(.2f);
        Assert.That(Hears([Controller.cheer!]), "The winners should be heard cheering");
        Player.Step(1.6f);
        var crew = archers.Node.GetBelow<TowerCrew>()!;
        Assert.That(Lamp.Now()!.Clip, Is.EqualTo("blaze"));
        Assert.That(IsCheering(zannia));
        Assert.That(IsCheering(crew));
        Assert.That(IsCheering(daena), Is.False);
        Assert.That(zannia.myAnimSkeleton!.Now(track: 1)?.Clip, Is.EqualTo(zannia.mixClip), "Her own fire should burn on while she cheers");

        Kill(zannia);
        Assert.That(IsCheering(zannia), Is.False);
    }

    [Test]
    public void What_a_crowd_takes_is_told_as_one_sum()
    {
        Begin();
        var loss = Player.Find<GateFlare>().loss;

        WalkThroughTheGate(Goblin);
        WalkThroughTheGate(Goblin);
        Assert.That(loss.text, Is.EqualTo("−2"));

        Player.Step(2);
        WalkThroughTheGate(Goblin);
        Assert.That(loss.text, Is.EqualTo("−1"));
    }

    [TestCase(1)]
    [TestCase(0)]
    public void What_it_loses_shakes_the_view_and_the_device_unless_the_player_has_turned_that_off(int shake)
    {
        Begin();
        BaseUser.Instance.SettingData.shake = shake;
        var view = CameraController.Instance.myCamera;
        var place = view.ToWorld(Vector2.Zero);

        WalkThroughTheGate(Goblin);
        Player.Step(.1f);

        Assert.That(view.ToWorld(Vector2.Zero), shake == 1 ? Is.Not.EqualTo(place) : Is.EqualTo(place));
        Assert.That(Host.Requests.Contains("Vibrate"), Is.EqualTo(shake == 1));
    }

    [TestCase(GameMode.CAMPAIGN, 5, 7, 0)]
    [TestCase(GameMode.HALLOWEEN, 0, 20, 0)]
    [TestCase(GameMode.TOURNAMENT, 0, 20, 16)]
    public void A_boss_takes_what_his_table_says_and_no_more_than_burns(GameMode mode, int map, int flames, int left)
    {
        const int Boss = 8;
        Begin(new Battleground(mode, map));
        Battle.CurrentHealth = flames;
        WalkThroughTheGate(Boss);
        Assert.That((Battle.CurrentHealth, Player.Find<GateFlare>().loss.text), Is.EqualTo((left, $"−{flames - left}")));
    }

    static bool IsCheering(BaseUnit unit) => unit.myAnimSkeleton!.Now(track: 2) != null;
}
