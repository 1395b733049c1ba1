namespace Lampway.Tests;

/// <summary>Tests what is announced when a battle on a map begins.</summary>
public class MapEventTests : BattleTest
{
    static bool IsAnnounced => Scenes.IsSceneActive(SceneNameConstants.NEW_TOWER_SCENE);

    [Test]
    public void New_towers_are_announced_while_the_battle_waits_and_again_when_it_was_lost([Values] bool isLeft)
    {
        Choose(map: 3);
        var camera = CameraController.Instance;
        Assert.That((IsAnnounced, camera.cameraState, World.Clock.Scale), Is.EqualTo((true, CameraController.CAMERA_STATE.LOCK, 0f)));

        Player.Screen.Tap("ok");
        Settle();
        Player.Step(.1f);
        Assert.That((IsAnnounced, camera.cameraState, World.Clock.Scale), Is.EqualTo((false, CameraController.CAMERA_STATE.FREE, 1f)));

        Battle.CurrentHealth = 1;
        WalkThroughTheGate(kind: 1);
        StepUntil(() => Player.Sees(SceneNameConstants.REWARD_POPUP));
        Player.Screen.Tap(isLeft ? "quit" : "replay");
        Settle();
        if (isLeft)
            Choose(map: 3);
        StepUntil(() => GameController.IsReady);
        Settle();
        Assert.That(IsAnnounced);
        Assert.That(Battle.CurrentWave, Is.Zero);
        Assert.That(Battle.CurrentHealth, Is.EqualTo(Battle.TotalHealth));
    }

    [TestCase(GameMode.CAMPAIGN, 3, 1)]
    [TestCase(GameMode.CHALLENGE, 3, 0)]
    [TestCase(GameMode.CAMPAIGN, 6, 0)]
    public void Where_nothing_is_new_the_battle_begins_at_once(GameMode mode, int map, int stars)
    {
        Choose(map, mode, stars);
        Assert.That(Scenes.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.GAME_PLAY));
    }

    /// <summary>A tower counts as new if the map before didn't allow it, unless it is an upgrade of a new one. The prologue and bought towers don't count.</summary>
    [Test]
    public void What_is_announced_is_what_the_ring_offers_for_the_first_time_and_fits()
    {
        Showroom.Show(World, SceneNameConstants.NEW_TOWER_SCENE);
        World.Step(.2f);
        Settle();
        for (var map = 1; map <= 6; map++)
        {
            var news = World.Content.Template(PrefabPathUtils.Map(map))!.Get<NewTowerEvent>()?.newTowerData;
            Assert.That(news?.towers.Select(tower => new TowerInfo(tower.id, tower.level, tower.branch)) ?? [], Is.EquivalentTo(NewOn(map)), $"map {map}");
            foreach (var language in news == null ? [] : AllLanguages)
            {
                BaseUser.Instance.SettingData.Language = language;
                Player.Find<NewTowerScene>().OnSet(news);
                Look();
            }
        }
    }

    [Test]
    public void The_great_mill_races_while_the_side_gate_opens()
    {
        Begin(map: 7);
        List<Puppet> figures = [];
        Map.Node.GetAll(figures);
        float Fastest() => figures.Max(figure => figure.speed);

        CallWave();
        Player.Step(1);
        Assert.That(Fastest(), Is.EqualTo(1));

        Battle.usedGate.Add(2);
        EventManager.OnNewWaveStarted(1);
        Player.Step(2);
        Assert.That(Fastest(), Is.GreaterThan(3));

        Player.Step(7);
        EventManager.OnNewWaveStarted(2);
        Player.Step(2);
        Assert.That(Fastest(), Is.EqualTo(1));
    }

    /// <summary>Starts a battle as the world map does.</summary>
    void Choose(int map, GameMode mode = GameMode.CAMPAIGN, int stars = 0)
    {
        if (RootScene.IsNull)
            StartServices();
        Scenes.GoHome();
        Settle();
        BaseUser.Instance.EnergyUserData.AddEnergy(EnergyType.CAMPAIGN, 10 * Price);
        BaseUser.Instance.InfoData.GetMap(map)!.Star = stars;
        StartGameData.SetData(mode, DifficultyType.NORMAL, map);
        GamePlayUtils.PlayGame(canShowLoading: true);
        StepUntil(() => GameController.IsReady);
        Settle();
    }

    static List<TowerInfo> NewOn(int map)
    {
        var here = new Battleground(GameMode.CAMPAIGN, map);
        var before = new Battleground(GameMode.CAMPAIGN, map - 1);
        bool WasThere(TowerInfo tower) => map > 1 && !before.Locks(tower);
        return [.. from family in Enumerable.Range(0, 4)
                   from place in Enumerable.Range(0, 5)
                   let tower = new TowerInfo(family, Math.Min(place, 3), Math.Max(place - 3, 0))
                   where !here.Locks(tower) && !WasThere(tower) && (tower.level == 0 || WasThere(new(family, tower.level - 1, 0)))
                   select tower];
    }
}
