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
        Assert.That(Spot.myTower, Is.InstanceOf<ArcherTower>());
        Assert.That(Circles.range1.Radius, Is.EqualTo(Spot.myTower!.maxAttackRange));
        Assert.That(UIManager.Instance.currentUnit, Is.SameAs(Spot.myTower));
        Assert.That(Player.Sees("sheet"));

        Player.Map.Tap(8, 3);
        Player.Step(.3f);
        Assert.That(Spot.myTower, Is.Null);
        Assert.That(Battle.Gold, Is.EqualTo(gold));
        Assert.That(TowerSpawner.Instance.TowersActive, Is.Empty);
        Assert.That(Player.Sees("archer"), Is.False);
        Assert.That(Player.Sees("info"), Is.False);
        Assert.That(Player.Sees("sheet"), Is.False);
        Assert.That(Circles.range1.Node.Active, Is.False);
    }

    [TestCase(1), TestCase(.7f)]
    public void Round_every_spot_it_leaves_the_notice_of_a_boss_free(float view)
    {
        Begin(map: 10);
        var camera = CameraController.Instance.myCamera;
        camera.halfHeight *= view;
        Spawn(8).Node.Position = MapController.OnMap(Vector2.Zero);
        Player.Step(.1f);
        var notice = Player.Find<BossNotice>();
        foreach (var spot in Map.Spots)
        {
            spot.OnPressed();
            Player.Step(.2f);
            var (title, saying) = (camera.ToScreen(notice.title.Node.WorldPosition).Y, camera.ToScreen(notice.saying.Node.WorldPosition).Y);
            Assert.That(title < Ring.Area.Min.Y || (saying > Ring.Area.Max.Y && title < World.Screen.Size.Y), $"{spot.Position}: {title}, {saying}, {Ring.Area}");
        }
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
        Assert.That(Spot.myTower!.GetTowerId(), Is.EqualTo(3 + branch));
        Assert.That(Spot.myTower.GetSkillLevel(0), Is.EqualTo(1));
        Assert.That(Spot.myTower.GetSkillLevel(1), Is.EqualTo(3));

        var gold = Battle.Gold;
        Open(Spot);
        Press("sell", "skill1", "skill1");
        Assert.That(Button("skill1").cost.text, Is.EqualTo("max"));
        Assert.That(Battle.Gold, Is.EqualTo(gold));
        Assert.That(Player.Sees("info"));
        Assert.That(Ring.Waiting, Is.Null);

        UIManager.Instance.CloseCurrentUI(isFree: true);
        Buy("sell", sign: 1);
        Assert.That((Spot.myTower, TowerSpawner.Instance.TowersActive.Count), Is.EqualTo(((BaseTower?)null, 0)));
    }

    [Test]
    public void The_card_has_room_for_what_any_tower_and_skill_says([Values] LanguageType language)
    {
        Begin();
        BaseUser.Instance.SettingData.Language = language;
        Open(Spot);
        foreach (var tower in Controller.basicTower.SelectMany(AllStages))
        {
            Ring.info.ShowTower(Button("archer"), tower);
            Look(Readable);
            Assert.That(Ring.info.box.WorldArea.Size.Y, Is.LessThan(Ring.Room.Size.Y), tower.MyName);
        }

        Ring.info.stats.Active = false;
        foreach (var (place, skill) in DataStorage.Instance.skillData.Index())
        {
            var id = $"{place / 6}_{3 + place / 2 % 3}_{place % 2}";
            Ring.info.title.text = LocalizeUtils.GetText(LocalizeKey.TOWER_SKILL_NAME + id);
            Ring.info.body.text = LocalizeUtils.GetFormattedText(LocalizeKey.TOWER_SKILL_DETAILS + id, [.. skill.Shown.Select(column => (object)column.WrittenAt(2))]);
            Ring.info.box.LayOut();
            Look(Readable);
            Assert.That(Ring.info.box.WorldArea.Size.Y, Is.LessThan(Ring.Room.Size.Y / 2), Ring.info.body.text);
            Assert.That(Ring.info.title.PreferredWidth, Is.LessThan(Ring.info.box.size.X - 20), Ring.info.title.text);
        }

        static IEnumerable<BaseTower> AllStages(BaseTower tower) => tower.nextLevelTower.SelectMany(AllStages).Prepend(tower);
    }

    [Test]
    public void The_card_of_a_skill_tells_what_its_next_level_does()
    {
        Begin();
        Battle.listLock.Clear();
        Battle.Gold = 10_000;
        foreach (var name in new[] { "archer", "upgrade", "upgrade", "branch0" })
            Buy(name, sign: -1);
        var damage = Spot.myTower!.mySkills[0].skill.Shown[0].Written;

        foreach (var value in damage.Append(damage[^1]))
        {
            Open(Spot);
            Press("skill0");
            Assert.That((Ring.info.title.text, Ring.info.stats.Active), Is.EqualTo(("Thorn Volley", false)));
            Assert.That(Ring.info.body.text, Does.Contain($"deals {value} damage"));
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
        var tower = Spot.myTower;
        var button = Button(name);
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
        Assert.That((Player.Sees("lacking"), Ring.info.lacking.text), Is.EqualTo((true, "You need 1 more gold.")));

        Battle.Gold++;
        Assert.That((Button("archer").icon.look, Player.Sees("lacking")), Is.EqualTo((Runtime.Look.Normal, false)));
        Press("archer");
        Assert.That((Spot.myTower!.canAttack, Battle.Gold), Is.EqualTo((true, 0)));
    }

    [Test]
    public void A_button_that_is_too_dear_only_tells_and_takes_two_presses_once_the_gold_is_there()
    {
        Begin();
        Battle.listLock.Clear();
        var golem = Controller.basicTower[(int)TowerType.Golem];
        golem.cost = Battle.Gold + 1;
        Open(Spot);
        Press("archer", "golem", "golem");
        Assert.That(Button("golem").icon.look, Is.EqualTo(Runtime.Look.Grey));
        Assert.That(Ring.info.title.text, Is.EqualTo(golem.MyName));
        Assert.That(Ring.Waiting, Is.EqualTo(Button("archer")));
        Assert.That(Spot.myTower, Is.InstanceOf<ArcherTower>());

        Battle.Gold++;
        Assert.That((Button("golem").icon.look, Ring.Waiting), Is.EqualTo((Runtime.Look.Normal, Button("archer"))));
        Press("golem");
        Assert.That(Ring.Waiting, Is.EqualTo(Button("golem")));
        Assert.That(Spot.myTower, Is.InstanceOf<GolemTower>());
        Assert.That(Spot.myTower!.canAttack, Is.False);
        Press("golem");
        Assert.That((Spot.myTower!.canAttack, Battle.Gold), Is.EqualTo((true, 0)));
    }

    [Test]
    public void What_the_map_locks_cannot_be_bought()
    {
        Begin();
        Battle.listLock.Clear();
        Battle.listLock.AddRange([new((int)TowerType.Golem, 0, 0), new((int)TowerType.Archer, 1, 0)]);
        Battle.Gold = 10_000;
        Open(Spot);
        Press("archer", "golem", "golem");
        Assert.That((Button("golem").cost.text, Ring.Waiting, Ring.info.title.text), Is.EqualTo(("---", Button("archer"), Spot.myTower!.MyName)));

        Press("archer");
        Open(Spot);
        Press("sell", "upgrade", "upgrade");
        Assert.That(Spot.myTower!.level, Is.Zero);
        Assert.That(Ring.Waiting, Is.Null);
        Assert.That(Circles.range2.Radius, Is.Zero);
        Assert.That(Ring.info.title.text, Is.EqualTo(Spot.myTower.nextLevelTower[0].MyName));
        Assert.That(Ring.info.body.text, Is.EqualTo("Only after map 1"));
        Assert.That(Player.Sees("stats"));

        StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, ConfigStatics.MapTutorialId);
        Press("sell", "upgrade");
        Assert.That(Ring.info.body.text, Is.EqualTo("Only after the prologue"));

        Battle.listLock.Clear();
        Buy("upgrade", sign: -1);
        Buy("upgrade", sign: -1);
        Open(Spot);
        Press("branch0", "branch2");
        Assert.That(Ring.info.body.text, Does.Contain("shop"));
        Assert.That(Circles.range2.Radius, Is.Zero, "The range of the tower that was pressed before shouldn't stay");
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
        Assert.That(Spot.myTower, Is.InstanceOf<BarrackTower>());
        Assert.That(Spot.myTower!.level, Is.EqualTo(1));
        Assert.That(TowerSpawner.Instance.TowersActive, Has.Count.EqualTo(1));
        Assert.That(Ring.IsOpen, Is.False);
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
        Assert.That((Ring.AreaOf(Button("sell")).Contains(foot), IsFaded("portraits")), Is.EqualTo((false, true)));

        Player.Map.Tap(8, 3);
        Open(Map.Spots[0]);
        Player.Step(.3f);
        Assert.That(IsFaded("portraits"), Is.False);
        Assert.That(IsFaded("callwave"));

        Player.Map.Tap(8, 3);
        Player.Screen.Tap("callwave", times: 2);
        Assert.That(Battle.CurrentWave, Is.EqualTo(1));
    }

    [Test]
    public void The_panel_covers_neither_the_ring_nor_another_control_on_any_spot([ValueSource(typeof(Trial), nameof(Trial.Battlegrounds))] Battleground ground)
    {
        Begin(ground, HeroType.Lucius, HeroType.Daena, HeroType.Lydia);
        var sheet = UIManager.Instance.unitInfo!.sheet;
        List<Node?> controls = [UIManager.Instance.btnPowerUp, .. UIManager.Instance.listBtnHero.Select(button => button.Node)];
        for (var spot = 0; spot < Map.Spots.Count; spot++)
        {
            Build(spot, TowerType.Archer);
            Open(Map.Spots[spot]);
            Player.Step(.5f);
            Assert.That(Ring.IsOpen, $"spot {spot}");
            Assert.That(Map.Spots.ToList().IndexOf(Ring.tpc!), Is.EqualTo(spot));
            Assert.That(sheet.Node.Active, $"spot {spot}");
            List<Rect> others = [Ring.Area, .. StartButtonManager.Instance.btnInUsed.Where(button => button.IsShown).Select(button => button.look.box.WorldArea),
                .. controls.Select(control => control!.Get<Box>()!.WorldArea)];
            Assert.That(others.Where(other => !other.Within(sheet.WorldArea).IsEmpty), Is.Empty, $"spot {spot}");
        }
    }

    [Test]
    public void An_upgrade_shows_its_range_with_the_bonus_that_the_tower_has_now([Values(0, 10_000)] int gold)
    {
        Begin();
        Battle.listLock.Clear();
        var tower = Build(3, TowerType.Archer);
        tower.attackRange *= 1.5f;
        Battle.Gold = gold;
        Open(Spot);

        Press("upgrade");
        Assert.That(Circles.range2.Radius, Is.EqualTo(tower.nextLevelTower[0].maxAttackRange * 1.5f).Within(1e-4));
        Assert.That(Player.Sees("info"));
        Assert.That(Ring.Waiting, gold > 0 ? Is.Not.Null : Is.Null);
        Press("sell");
        Player.Step(.2f);
        Assert.That(Circles.range1.Radius, Is.EqualTo(tower.attackRange));
        Assert.That(Circles.range2.Radius, Is.Zero);
        Assert.That(Player.Sees("info"), Is.False);
    }

    [TestCase(1280, 0, "archer", -317)]
    [TestCase(1280, 0, "barracks", 317)]
    [TestCase(1280, -4, "mage", 317, Description = "too near to the left edge")]
    [TestCase(1280, 4, "golem", -317, Description = "too near to the right edge")]
    [TestCase(1600, 0, "golem", 396.25f)]
    public void The_card_lies_on_the_side_of_its_button(int width, float place, string name, float away)
    {
        Host.ScreenSize = new(width, 720);
        Begin();
        Battle.listLock.Clear();
        Spot.Place(new(place, 0, 0), rally: Vector3.Zero);
        Open(Spot);
        Press(name);
        Assert.That(Ring.info.box.offset.X - Ring.ring.offset.X, Is.EqualTo(away).Within(.1f));
    }

    [TestCase(4, true)]
    [TestCase(7, false)]
    public void The_flag_goes_to_the_next_tap_if_that_is_within_the_circle(int nearSpot, bool moves)
    {
        Begin();
        var barracks = (BarrackTower)Build(3, TowerType.Barrack);
        var first = barracks.rallyPoint;
        var place = Map.Spots[nearSpot].defaultPos;
        Open(Spot);

        Press("rally");
        Assert.That(Circles.range2.Radius, Is.EqualTo(barracks.rallyRange));
        Player.Map.Tap(place.X, place.Y);
        EventManager.OnRallyDone(Vector3.Zero, isSuccess: true);   // the event of another barracks must have no effect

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
                Assert.That(card.Within(UIManager.Instance.unitInfo!.sheet.WorldArea).IsEmpty);
                Assert.That(card.Within(new(0, 116, World.Screen.Size.X, 622)), Is.EqualTo(card));
                Player.Screen.Tap(bought, times: shown == bought ? 1 : 2);
            }
        }
    }

    [Test]
    public void A_near_view_moves_until_the_ring_is_whole([Values(0, 7)] int place)
    {
        Begin();
        var spot = Map.Spots[place];
        var view = CameraController.Instance;
        view.myCamera.halfHeight = 4;
        view.SetPosition(view.ClampCameraPosition(spot.Position + new Vector3(place == 0 ? 7 : -7, 4, 0)));

        spot.OnPressed();
        Player.Step(.3f);
        AssertRingLiesRound(spot);
        Assert.That(IsFaded("portraits"), Is.False, "The portraits shouldn't fade: the buttons around the spot have room beside them");
    }

    bool IsFaded(string control) => Player.Find<GivesWayToChoices>(control).fader.alpha < 1;

    static void AssertRingLiesRound(TowerPointController spot)
    {
        const float Middle = 32;   // the most screen units from a spot to the middle of what stands on it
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
        var gold = Battle.Gold;
        var price = int.Parse(Button(name).cost.text);
        Press(name, name);
        Assert.That(Battle.Gold, Is.EqualTo(gold + sign * price).And.Not.EqualTo(gold), name);
    }
}
