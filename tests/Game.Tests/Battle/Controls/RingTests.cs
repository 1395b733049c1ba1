using Lampway.Balance;

namespace Lampway.Tests;

public class RingTests : BattleTest
{
    static TowerPointController Spot => Map.Spots[3];
    static TowerOption Ring => TowerOption.Instance;
    static RangeCircles Circles => RangeCircles.Instance;

    [Test]
    public void The_first_press_only_shows_a_ghost_which_goes_with_the_ring()
    {
        Begin();
        var gold = Battle.Gold;
        Open(Spot);

        Press("barracks", "archer", "barracks", "archer");
        Assert.That(TowerSpawner.Instance.TowersActive, Is.EqualTo(new[] { Spot.myTower }));
        Assert.That((Spot.myTower is ArcherTower, Circles.range1.Radius), Is.EqualTo((true, Spot.myTower!.maxAttackRange)));
        Assert.That((Ring.info.advice.text, UIManager.Instance.currentUnit), Is.EqualTo(("Click again to build.", (BaseUnit?)null)));

        Player.Map.Tap(8, 3);
        Player.Step(.3f);
        Assert.That((Spot.myTower, Battle.Gold, TowerSpawner.Instance.TowersActive.Count), Is.EqualTo(((BaseTower?)null, gold, 0)));
        Assert.That((Player.Sees("archer"), Player.Sees("info"), Circles.range1.Node.Active), Is.EqualTo((false, false, false)));
    }

    [TestCase("archer", 0)]
    [TestCase("barracks", 1)]
    [TestCase("mage", 0)]
    [TestCase("golem", 1)]
    public void A_tower_is_built_specialised_taught_and_sold_at_the_prices_shown(string family, int branch)
    {
        Begin();
        Battle.listLock.Clear();
        Battle.Gold = 10_000;

        foreach (var name in new[] { family, "upgrade", "upgrade", $"branch{branch}", "skill0", "skill1", "skill1", "skill1" })
            Buy(name, sign: -1);
        Assert.That((Spot.myTower!.GetTowerId(), Spot.myTower.GetSkillLevel(0), Spot.myTower.GetSkillLevel(1)), Is.EqualTo((3 + branch, 1, 3)));

        var gold = Battle.Gold;
        Open(Spot);
        Press("skill1", "skill1");
        Assert.That((Button("skill1").cost.text, Battle.Gold, Player.Sees("info")), Is.EqualTo(("max", gold, true)));

        UIManager.Instance.CloseCurrentUI(isFree: true);
        Buy("sell", sign: 1);
        Assert.That((Spot.myTower, TowerSpawner.Instance.TowersActive.Count), Is.EqualTo(((BaseTower?)null, 0)));
    }

    [Test]
    public void The_card_has_room_for_what_any_skill_says([Values] LanguageType language)
    {
        Begin();
        BaseUser.Instance.SettingData.Language = language;
        Open(Spot);
        Press("archer");
        Ring.info.stats.Active = false;

        foreach (var (place, skill) in DataStorage.Instance.skillData.Index())
        {
            var id = $"{place / 6}_{3 + place / 2 % 3}_{place % 2}";
            Ring.info.title.text = LocalizeUtils.GetText(LocalizeKey.TOWER_SKILL_NAME + id) + " 3/3";
            Ring.info.body.text = LocalizeUtils.GetFormattedText(LocalizeKey.TOWER_SKILL_DETAILS + id, skill.GetDetails(1).UpTo(skill.GetDetails(2)));
            Ring.info.box.LayOut();
            Look();
            Assert.That(Ring.info.box.WorldArea.Size.Y, Is.LessThan(Ring.Room.Size.Y / 2), Ring.info.body.text);
            Assert.That(Ring.info.title.PreferredWidth, Is.LessThan(Ring.info.box.size.X - 20), Ring.info.title.text);
        }
    }

    [Test]
    public void The_card_of_a_skill_tells_the_next_step_and_what_it_changes()
    {
        Begin();
        Battle.listLock.Clear();
        Battle.Gold = 10_000;
        foreach (var name in new[] { "archer", "upgrade", "upgrade", "branch0" })
            Buy(name, sign: -1);
        var damage = Spot.myTower!.mySkills[0].skill.Shown[0].Written;

        foreach (var (step, values) in new[] { (1, damage.Take(1)), (2, damage.Take(2)), (3, damage.Skip(1)), (3, damage.Skip(2)) })
        {
            Open(Spot);
            Press("skill0");
            Assert.That(Ring.info.title.text, Is.EqualTo($"Thorn Volley {step}/3"));
            Assert.That(Ring.info.body.text, Does.Match($"deals {string.Join(".*›.*", values)}\\D* damage"));
            Press("skill0");
            UIManager.Instance.CloseCurrentUI(isFree: true);
        }
    }

    [Test]
    public void A_button_pressed_as_the_ring_folds_away_does_nothing([Values("archer", "rally")] string name)
    {
        Begin();
        if (name == "rally")
            Build(3, TowerType.Barrack);
        Open(Spot);
        var (tower, button) = (Spot.myTower, Button(name));
        Player.Map.Tap(8, 3);

        button.PressButton();
        Assert.That((Spot.myTower, UIManager.Instance.myUIState), Is.EqualTo((tower, UI_STATE.FREE)));
    }

    [Test]
    public void A_press_on_the_price_is_one_on_its_button()
    {
        Begin();
        Open(Spot);
        Press("archer/priceTag");
        Assert.That(Spot.myTower, Is.InstanceOf<ArcherTower>());
    }

    [Test]
    public void A_price_must_be_covered_at_both_presses()
    {
        Begin();
        var price = Battle.Gold = Controller.basicTower[0].cost;
        Open(Spot);
        Press("archer");

        Battle.Gold--;
        Press("archer", "archer");
        Assert.That((Button("archer").icon.look, Spot.myTower!.canAttack, Battle.Gold), Is.EqualTo((Runtime.Look.Grey, false, price - 1)));
        Assert.That(Ring.info.advice.text, Is.EqualTo("You need 1 more gold."));

        Battle.Gold++;
        Assert.That((Button("archer").icon.look, Ring.info.advice.text), Is.EqualTo((Runtime.Look.Normal, "Click again to build.")));
        Press("archer");
        Assert.That((Spot.myTower!.canAttack, Battle.Gold), Is.EqualTo((true, 0)));
    }

    [Test]
    public void What_the_map_locks_cannot_be_bought()
    {
        Begin();
        Battle.listLock.AddRange([new((int)TowerType.Golem, 0, 0), new((int)TowerType.Archer, 1, 0)]);
        Open(Spot);
        Press("archer", "golem", "golem");
        Assert.That((Spot.myTower, Button("golem").cost.text, Ring.info.advice.text), Is.EqualTo(((BaseTower?)null, "---", "Unlocks after map 2")));

        Press("archer", "archer");
        Open(Spot);
        Press("upgrade", "upgrade");
        Assert.That((Spot.myTower!.level, Ring.info.advice.text), Is.EqualTo((0, "Unlocks after map 1")));
    }

    [Test]
    public void A_lesson_presses_for_the_player_and_what_is_not_offered_is_ignored()
    {
        Begin();
        var heard = new List<TowerOption.ACTION>();
        TowerButton.OnConfirmed += (_, action) => heard.Add(action);
        Ring.CallOptionAtPoint(Spot);

        foreach (var button in new[] { Ring.GetTowerUpgradeBtn(), Ring.GetBarrackTowerOptionBtn(), Ring.GetArcherTowerOptionBtn(), Button("skill0"), Ring.GetTowerUpgradeBtn() })
        {
            button.FakeOnPressed(button.myAction);
            button.FakeOnConfirmed(button.myAction);
        }

        Assert.That(heard, Is.EqualTo([TowerOption.ACTION.BUILD, TowerOption.ACTION.UPGRADE]));
        Assert.That((Spot.myTower is BarrackTower { level: 1 }, TowerSpawner.Instance.TowersActive.Count, Ring.IsOpen), Is.EqualTo((true, 1, false)));
    }

    [Test]
    public void In_a_corner_the_sell_button_leaves_the_tower_and_what_the_ring_covers_gives_way()
    {
        Begin(map: 1, HeroType.Lucius, HeroType.Daena);
        Map.Spots[1].Place(new(-7.65f, -3.5f, 0), rally: Vector3.Zero);
        var tower = Build(1, TowerType.Archer);
        Open(Map.Spots[1]);
        Player.Step(.3f);
        var foot = CameraController.Instance.myCamera.ToScreen(tower.Position);
        Assert.That((Ring.AreaOf(Button("sell")).Contains(foot), TakesTaps("portraits")), Is.EqualTo((false, false)));

        Player.Map.Tap(8, 3);
        Open(Map.Spots[0]);
        Player.Step(.3f);
        Assert.That((TakesTaps("portraits"), TakesTaps("callwave")), Is.EqualTo((true, false)));

        Player.Map.Tap(8, 3);
        Player.Screen.Tap("callwave", times: 2);
        Assert.That(Battle.CurrentWave, Is.EqualTo(1));
    }

    [Test]
    public void Ring_and_panel_leave_each_other_room_on_every_spot([ValueSource(typeof(Trial), nameof(Trial.Battlegrounds))] Battleground ground)
    {
        const float Rim = 12;   // of the panel, where nothing is written

        Begin(ground, HeroType.Lucius, HeroType.Daena);
        var sheet = UIManager.Instance.unitInfo!.sheet;
        for (var spot = 0; spot < Map.Spots.Count; spot++)
        {
            Build(spot, TowerType.Archer);
            Open(Map.Spots[spot]);
            Player.Step(.5f);
            Assert.That((Ring.IsOpen, Ring.tpc, sheet.Node.Active), Is.EqualTo((true, Map.Spots[spot], true)));
            var corner = new Vector2((World.Screen.Size.X - sheet.size.X) / 2 + sheet.offset.X, sheet.offset.Y);
            var written = new Rect(corner + new Vector2(Rim), corner + sheet.size - new Vector2(Rim));
            Assert.That(Ring.myButton.Where(button => button.Node.Active).All(button => Ring.AreaOf(button).Within(written).IsEmpty), $"spot {spot}");
            Assert.That(corner.X + sheet.size.X, Is.LessThan(UIManager.Instance.unitInfo.bag.WorldArea.Min.X), "it covers the bag");
        }
    }

    [Test]
    public void An_upgrade_shows_its_range_with_the_bonus_that_the_tower_has_now()
    {
        Begin();
        Battle.listLock.Clear();
        var tower = Build(3, TowerType.Archer);
        tower.attackRange *= 1.5f;
        Open(Spot);

        Press("upgrade");
        Assert.That(Circles.range2.Radius, Is.EqualTo(tower.nextLevelTower[0].maxAttackRange * 1.5f).Within(1e-4));
        Press("sell");
        Assert.That((Circles.range1.Radius, Circles.range2.Radius), Is.EqualTo((tower.attackRange, 0f)));
    }

    [Test]
    public void The_card_sends_the_panel_away_and_leaves_the_last_of_the_road_in_sight()
    {
        const float Last = 5, Step = .25f;
        Begin(map: 6);
        var sheet = UIManager.Instance.unitInfo!.sheet;
        var road = Map.GetPaths().Select(it => it.wayPoint[0]).SelectMany(lane => Enumerable.Range(0, (int)(Last / Step)).Select(step => lane.PositionAt(lane.length - step * Step)));
        var seen = road.Select(CameraController.Instance.myCamera.ToScreen).ToList();
        for (var spot = 0; spot < Map.Spots.Count; spot++)
        {
            var tower = Build(spot, TowerType.Archer);
            Open(Map.Spots[spot]);
            Player.Step(.3f);
            Assert.That(sheet.Node.Active);

            Press("upgrade");
            Player.Step(.3f);
            Assert.That((sheet.Node.Active, UIManager.Instance.currentUnit, seen.Count(Ring.info.box.WorldArea.Contains)), Is.EqualTo((false, tower, 0)), $"spot {spot}");
        }
    }

    [TestCase(4, true)]
    [TestCase(7, false)]
    public void The_flag_goes_to_the_next_tap_if_that_is_within_the_circle(int nearSpot, bool moves)
    {
        Begin();
        var barracks = (BarrackTower)Build(3, TowerType.Barrack);
        var (first, place) = (barracks.rallyPoint, Map.Spots[nearSpot].defaultPos);
        Open(Spot);

        Press("rally");
        Assert.That(Circles.range2.Radius, Is.EqualTo(barracks.rallyRange));
        Player.Map.Tap(place.X, place.Y);
        EventManager.OnRallyDone(Vector3.Zero, isSuccess: true);   // meant for another barracks

        Assert.That(Vector3.Distance(barracks.rallyPoint, moves ? place : first), Is.LessThan(.05f));
        Assert.That(Circles.range2.Radius, Is.Zero);
    }

    [Test]
    public void The_ring_lies_round_its_spot_and_no_other_and_the_card_clear_of_edges_controls_and_ring([ValueSource(typeof(Trial), nameof(Trial.Battlegrounds))] Battleground ground)
    {
        Begin(ground, HeroType.Lucius);
        Battle.listLock.Clear();
        Battle.Gold = 100_000;
        foreach (var spot in Map.Spots.Where(spot => spot.myTower == null))
        {
            foreach (var (shown, bought) in new[] { ("mage", "barracks"), ("upgrade", "upgrade"), ("upgrade", "upgrade"), ("branch2", "branch1"), ("skill1", "sell") })
            {
                spot.OnPressed();
                Player.Step(.3f);
                Press(shown);
                AssertRingLiesRound(spot);
                var card = Ring.info.box.WorldArea;
                Assert.That(card.Within(Ring.Area).IsEmpty);
                Assert.That(card.Within(new(0, 116, World.Screen.Size.X, 660)), Is.EqualTo(card));
                Player.Screen.Tap(bought, times: shown == bought ? 1 : 2);
            }
        }
    }

    [Test]
    public void A_near_view_moves_until_the_ring_is_whole([Values(0, 7)] int place)
    {
        Begin();
        var (spot, view) = (Map.Spots[place], CameraController.Instance);
        view.myCamera.halfHeight = 4;
        view.SetPosition(view.ClampCameraPosition(spot.Position + new Vector3(place == 0 ? 7 : -7, 4, 0)));

        spot.OnPressed();
        Player.Step(.3f);
        AssertRingLiesRound(spot);
        Assert.That(TakesTaps("portraits"), "there was room beside the portraits");
    }

    bool TakesTaps(string control) => Player.Find<GivesWayToRing>(control).fader.takesTaps;

    static void AssertRingLiesRound(TowerPointController spot)
    {
        const float Middle = 32;   // screen units at most from a spot to the middle of what stands on it
        var flag = new Vector3(0, .4f, 0);
        var view = CameraController.Instance.myCamera;
        Assert.That(Vector2.Distance(Ring.ring.offset, view.ToScreen(spot.Position)), Is.LessThan(Middle));
        Assert.That(Ring.Area.Within(new(Vector2.Zero, World.Current.Screen.Size)), Is.EqualTo(Ring.Area));
        Assert.That(Map.Spots.Where(it => Ring.myButton.Exists(button => button.Node.Active && Ring.AreaOf(button).Contains(view.ToScreen(it.Position + flag)))).Select(it => $"{it.Position} by {spot.Position}"), Is.Empty);
    }

    static TowerButton Button(string name) => Ring.myButton.Single(it => it.Node.Name == name);

    void Open(TowerPointController spot) => Player.Map.Tap(spot.Position.X, spot.Position.Y + .1f);

    void Press(params string[] names)
    {
        foreach (var name in names)
            Player.Screen.Tap($"wheel/{name}");
    }

    void Buy(string name, int sign)
    {
        Open(Spot);
        var (gold, price) = (Battle.Gold, int.Parse(Button(name).cost.text));
        Press(name, name);
        Assert.That(Battle.Gold, Is.EqualTo(gold + sign * price).And.Not.EqualTo(gold), name);
    }
}
