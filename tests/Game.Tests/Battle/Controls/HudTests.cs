namespace Lampway.Tests;

public class HudTests : BattleTest
{
    BattleCounters Counters => Player.Find<BattleCounters>();
    static UnitInfoPanel Panel => UIManager.Instance.unitInfo!;

    IEnumerable<int> Notices => Player.Find<NewEnemyController>().listEnemyUI.Where(it => it.Node.Active).Select(it => it.EnemyId);

    [TestCase(GameMode.CAMPAIGN, 0, "1/3")]
    [TestCase(GameMode.CAMPAIGN, 2, "2/3")]
    [TestCase(GameMode.CAMPAIGN, 4, "3/3")]
    [TestCase(GameMode.TOURNAMENT, 0, "1")]
    [TestCase(GameMode.HERO_TRIAL, 4, "4")]
    public void The_wave_counter_tells_no_more_than_the_player_may_know(GameMode mode, int wave, string shown)
    {
        Begin();
        (StartGameData.selectedMode, Battle.limitWaveDisplay, Battle.CurrentWave) = (mode, 3, wave);
        Assert.That(Counters.wave.text, Is.EqualTo(shown));

        (GameController.isEndGame, Battle.CurrentWave) = (true, wave == 2 ? 3 : 2);
        Assert.That(Counters.wave.text, Is.EqualTo(shown), "the battle is over");
    }

    [Test]
    public void An_enemy_that_gets_through_is_counted_shown_and_no_longer_selected()
    {
        Begin();
        var enemy = Spawn(0);
        enemy.SelectUnit();
        Battle.Gold = 123;

        StepUntil(() => Battle.CurrentHealth < Battle.TotalHealth, atMost: 120);
        Player.Step(.1f);
        Assert.That((Counters.lives.text, Counters.gold.text, Player.Sees("flare/loss")), Is.EqualTo(($"{Battle.TotalHealth - 1}", "123", true)));

        Player.Step(2);
        Assert.That((Panel.Unit, Panel.sheet.Node.Active, Player.Sees("flare/loss")), Is.EqualTo(((BaseUnit?)null, false, false)));
    }

    [Test]
    public void Won_gold_is_counted_before_its_coins_arrive()
    {
        Begin();
        Battle.Gold = 100;
        Kill(Spawn(0));
        Player.Step(.1f);

        Assert.That((UIManager.Instance.coins!.AreFlying, Battle.Gold > 100, Counters.gold.text), Is.EqualTo((true, true, $"{Battle.Gold}")));
    }

    [Test]
    public void Panel_and_ring_follow_the_newest_selection_only()
    {
        Begin();
        var (first, second) = (Spawn(0), Spawn(1));
        first.SelectUnit();
        second.SelectUnit();

        Hit(first, 1e6f);
        Hit(second, 10);
        Player.Step(1);
        Assert.That((Panel.unitName.text, Panel.figures.health.value.text), Is.EqualTo((second.MyName, $"{(int)second.maxHealth - 10}/{(int)second.maxHealth}")));
        Assert.That(Player.Find<SelectUnitEffect>().Node.WorldPosition, Is.EqualTo(second.Position));

        Hit(second, 1e6f);
        Player.Step(.5f);
        Assert.That((Panel.sheet.Node.Active, World.First<SelectUnitEffect>()), Is.EqualTo((false, (SelectUnitEffect?)null)));
    }

    [Test]
    public void A_barracks_shows_its_soldiers_and_another_tower_only_how_it_attacks()
    {
        Begin();
        var barracks = (BarrackTower)Build(0, TowerType.Barrack);
        EventManager.OnSelectUnit(barracks);
        Player.Step(.5f);
        Assert.That((Panel.figures.bodyRows.Active, Panel.figures.health.value.text), Is.EqualTo((true, $"{(int)barracks.Troops[0].maxHealth}")));

        var archers = Build(1, TowerType.Archer);
        archers.maxDamage = 3;
        EventManager.OnSelectUnit(archers);
        Assert.That((Panel.figures.bodyRows.Active, Panel.figures.damage.value.text, Panel.figures.rangedDamage.value.text),
            Is.EqualTo((false, "0 - 3", $"{(int)archers.minRangedDamage} - {(int)archers.maxRangedDamage}")));
    }

    [Test]
    public void A_test_build_shows_numbers_in_place_of_words()
    {
        Begin(1, HeroType.Graldur);
        LockScene.Instance.IsTest = true;
        (Hero.attackSpeed, Hero.attackRange, Hero.critChance) = (0, 1.5f, .125f);
        Hero.SelectUnit();
        var figures = Panel.figures;
        Assert.That(new[] { figures.attackSpeed, figures.range, figures.critRate, figures.respawnTime }.Select(row => row.value.text), Is.EqualTo(["10.00", "1.50", "12.5", $"{Hero.timeRevive}"]));

        Spawn(0).SelectUnit();
        Assert.That(figures.respawnTime.value.text, Is.EqualTo("0"));
    }

    [TestCase(HeroType.Graldur)]
    [TestCase(HeroType.Daena)]
    public void A_hero_shows_how_far_his_blow_or_shot_reaches(HeroType hero)
    {
        Begin(1, hero);
        Hero.SelectUnit();
        Assert.That(RangeCircles.Instance.range1.Radius, Is.EqualTo(hero == HeroType.Daena ? Hero.attackRange : Hero.distanceAttack));
    }

    [Test]
    public void Every_enemy_fits_the_panel([Values] LanguageType language)
    {
        Begin();
        BaseUser.Instance.SettingData.Language = language;
        foreach (var id in Enumerable.Range(0, BaseData.Instance.configGuide.MaxNumberEnemy))
        {
            EventManager.OnSelectUnit(Spawn(id));
            Tick();
            Look();
            Assert.That(Panel.unitName.PreferredWidth + Panel.unitTag.PreferredWidth, Is.LessThan(396), Panel.unitName.text);
        }
    }

    [Test]
    public void Changing_gold_and_health_make_no_garbage()
    {
        Begin(1, HeroType.Lucius);
        Hero.SelectUnit();
        void Change()
        {
            for (var i = 0; i < 60; i++)
            {
                (Battle.Gold, Hero.health) = (100 + i, 100 + i);
                Tick();
            }
        }

        Assert.That(LeastGarbageOf(Change, rounds: 6), Is.Zero);
        Assert.That(Panel.figures.health.value.text, Does.StartWith("159/"));
    }

    [Test]
    public void Unknown_kinds_are_announced_once_at_most_three_at_a_time_and_stay_until_others_need_their_place()
    {
        Begin();
        foreach (var id in (int[])[0, 4, 4, 5, 6, 7])
            Hit(Spawn(id), 1e6f);
        Assert.That(Notices, Is.EqualTo([4, 5, 6]));

        Player.Step(59);
        Assert.That(Notices, Is.EqualTo([4, 5, 6]));
        Player.Step(60);
        Spawn(4);
        Assert.That(Notices, Is.EqualTo([7, 5, 6]));
    }

    [Test]
    public void A_boss_can_be_read_about_as_long_as_he_fights()
    {
        Begin();
        var boss = Spawn(8);
        boss.moveSpeed = 0;
        foreach (var id in (int[])[4, 5, 6])
            Spawn(id);
        for (var times = 0; times < 2; times++)
        {
            Player.Screen.Tap("newenemy");
            Settle();
            Assert.That(Player.Find<NewEnemyScene>().nameLb.text, Is.EqualTo(LocalizeUtils.GetEnemyName(boss.id)));
            Player.Screen.Tap("ok");
            Settle();
            Assert.That(Player.Find<NewEnemyItemUI>().word.Active, Is.False, "it still calls itself new");
        }
        Player.Step(61);
        Assert.That(Notices, Has.Member(boss.id));

        Hit(boss, 1e6f);
        Player.Step(5);
        Assert.That(Notices, Has.No.Member(boss.id));
    }

    [TestCase(3)]
    [TestCase(18, Description = "its third gate opens later, beside them")]
    [TestCase(20)]
    public void Notices_hide_no_road_and_no_call_wave_button(int map)
    {
        Begin(map);
        foreach (var id in (int[])[4, 5, 6])
            Spawn(id);
        Player.Step(.5f);

        var road = Map.GetPaths().SelectMany(it => it.wayPoint[0].points).Select(CameraController.Instance.myCamera.ToScreen).ToList();
        var notices = Player.Find<NewEnemyController>().listEnemyUI.ConvertAll(notice => notice.Node.Get<Box>()!.WorldArea);
        Assert.That(notices.SelectMany(notice => road.Where(notice.Contains)), Is.Empty);

        Map.HideStartButton();
        for (var gate = 0; gate < Map.GetPaths().Count; gate++)
            StartButtonManager.Instance.ShowButton(gate, 0);
        Player.Step(.5f);
        Assert.That(StartButtonManager.Instance.btnInUsed.Where(button => notices.Exists(notice => !notice.Within(button.look.box.WorldArea).IsEmpty)), Is.Empty);
    }

    [Test]
    public void Only_the_kinds_that_were_announced_are_known_though_the_battle_was_never_ended([Values] bool isGameRestarted)
    {
        Begin();
        foreach (var id in (int[])[4, 5, 6, 7])
            Spawn(id);
        Player.Step(1);

        if (isGameRestarted)
        {
            Restart();
            Begin();
        }
        else
        {
            GamePlayUtils.HandleCallBackPlay(PopupCallbackType.Replay);
            StepUntil(() => GameController.IsReady);
        }

        Spawn(4);
        Spawn(7);
        Assert.That(Notices, Is.EqualTo([7]));
    }

    [Test]
    public void A_tapped_notice_holds_the_battle_until_its_popup_is_closed()
    {
        Begin();
        Player.Screen.Tap("speed");
        Spawn(4);

        Player.Screen.Tap("newenemy");
        Settle();
        Assert.That((TimeManager.GetTimeScale(), Player.Find<NewEnemyScene>().nameLb.text), Is.EqualTo((0f, LocalizeUtils.GetEnemyName(4))));

        Player.Screen.Tap("ok");
        Settle();
        Assert.That((TimeManager.GetTimeScale(), CameraController.Instance.canMove, Notices.Count()), Is.EqualTo((2f, true, 0)));
    }

    static void Hit(BaseUnit unit, float damage) => unit.EventTakeDamage(damage, DamageType.DIRECT, AttackType.MELEE, null, unit);
}
