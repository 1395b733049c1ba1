namespace Lampway.Tests;

/// <summary>Tests that taps find towers, heroes and enemies, with the sizes and tags of the real templates.</summary>
public class TapInBattleTests : BattleTest
{
    [Test]
    public void A_tap_on_the_roof_of_a_tower_opens_the_ring_of_its_spot()
    {
        Begin();
        var roof = Build(spot: 4, TowerType.Archer).Position + new Vector3(.3f, 1.6f, 0);

        Player.Map.Tap(roof.X, roof.Y);

        Assert.That(Map.Spots.ToList().IndexOf(TowerOption.Instance.tpc!), Is.EqualTo(4));
        Assert.That(UIManager.Instance.myUIState, Is.EqualTo(UI_STATE.SOFT));
    }

    [Test]
    public void A_hero_on_an_empty_spot_leaves_it_its_taps()
    {
        Begin(1, HeroType.Lucius);
        var spot = MapController.Instance.Spots[0];
        Hero.Node.WorldPosition = spot.Position - new Vector3(0, .2f, .02f);
        Tick();
        Player.Map.Tap(spot.Position.X, spot.Position.Y);
        Player.Step(.3f);
        Assert.That((TowerOption.Instance.IsOpen, UIManager.Instance.currentUnit), Is.EqualTo((true, (BaseUnit?)null)));
    }

    [Test]
    public void A_hero_before_a_tower_leaves_it_its_taps_and_answers_on_the_open_ground_below()
    {
        Begin(1, HeroType.Lucius);
        var tower = Build(spot: 4, TowerType.Archer);
        Hero.Node.WorldPosition = tower.Position - new Vector3(0, .35f, .035f);

        Player.Map.Tap(Hero.Position.X, Hero.EffectHeadPoint.Y);
        Assert.That(Map.Spots.ToList().IndexOf(TowerOption.Instance.tpc!), Is.EqualTo(4));
        Assert.That(UIManager.Instance.currentUnit, Is.SameAs(tower));

        Player.Map.Tap(Hero.Position.X, Hero.Position.Y + .1f);
        Assert.That(UIManager.Instance.currentUnit, Is.SameAs(Hero));
    }

    [TestCase(1, 4, .1f, false, 1, Description = "An empty spot")]
    [TestCase(1, 4, .1f, true, 1)]
    [TestCase(1, 4, 1.2f, true, 1, Description = "The roof")]
    [TestCase(1, 2, .1f, false, .8f, Description = "A wall leaves little room before it")]
    [TestCase(3, 6, .1f, false, 0, Description = "No room at all: he goes to its road")]
    public void A_hero_sent_to_a_tower_or_its_spot_stands_before_it_but_a_blow_there_is_aimed_there(int map, int place, float y, bool isBuilt, float room)
    {
        Begin(map, HeroType.Lucius);
        var spot = Map.Spots[place];
        if (isBuilt)
            Build(place, TowerType.Archer);
        var told = Vector3.Zero;
        EventManager.TargetDone += (point, _) => told = point;

        Hero.SelectUnit();
        Player.Map.Tap(spot.Position.X, spot.Position.Y + y);
        var before = room > 0 ? MapController.OnMap(spot.Position.AsVector2() - new Vector2(0, room)) : spot.defaultPos;
        Assert.That((told, Hero.movementModule.RallyPoint, TowerOption.Instance.IsOpen), Is.EqualTo((before, before, false)));

        Player.Step(.3f);
        UIManager.Instance.myUIState = UI_STATE.TARGET;
        Player.Map.Tap(spot.Position.X, spot.Position.Y + y);
        Assert.That(told.Y, Is.EqualTo(spot.Position.Y + y).Within(.05f));
    }

    [TestCase(UI_STATE.TARGET, 1, true)]
    [TestCase(UI_STATE.RALLY, 1, true)]
    [TestCase(UI_STATE.TARGET, 1.4f, false, Description = "He stands on the rocks")]
    public void An_order_given_on_somebody_before_rocks_is_about_where_he_stands(UI_STATE state, float y, bool isAccepted)
    {
        Begin(map: 17, HeroType.Graldur);
        var feet = MapController.OnMap(new(0, y));
        var told = (Place: Vector3.Zero, IsAccepted: false);
        EventManager.TargetDone += (point, isSuccess) => told = (point, isSuccess);
        EventManager.RallyDone += (point, isSuccess) => told = (point, isSuccess);
        UIManager.Instance.SetRallyArea(feet, 2);

        foreach (var somebody in (BaseUnit[])[Hero, Spawn(id: 0), ((BarrackTower)Build(spot: 4, TowerType.Barrack)).Troops[0]])
        {
            somebody.Node.WorldPosition = feet;
            UIManager.Instance.myUIState = state;
            Player.Map.Tap(0, y + .5f);
            Assert.That(told.IsAccepted, Is.EqualTo(isAccepted), $"{somebody}");
            if (isAccepted)
                Assert.That(Vector3.Distance(told.Place, feet), Is.LessThan(.2f), $"{somebody}");
            somebody.Node.WorldPosition = MapController.OnMap(new(5, 2));
        }
    }

    [Test]
    public void A_tap_on_a_walking_enemy_selects_it_and_one_on_the_grass_lets_it_go()
    {
        Begin();
        var enemy = Spawn(id: 0);
        StepUntil(() => enemy.Position.X > -6);

        Player.Map.Tap(enemy.EffectHeadPoint.X, enemy.EffectHeadPoint.Y);
        Assert.That(UIManager.Instance.currentUnit, Is.SameAs(enemy));

        Player.Map.Tap(4, 3);
        Assert.That(UIManager.Instance.currentUnit, Is.Null);
    }
}
