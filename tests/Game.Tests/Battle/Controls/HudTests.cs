using System.Text.RegularExpressions;
using Lampway.Balance;

namespace Lampway.Tests;

public class HudTests : BattleTest
{
    static readonly Rect CornerOfCounters = new(0, 623, 257, 720);

    /// <summary>The areas that towers and figures cover, relative to their feet, in world units.</summary>
    static readonly Rect Tower = new(-.6f, 0, .6f, 1.5f), TallestTower = new(-.58f, 0, .58f, 2.1f), Figure = new(-.3f, 0, .3f, .8f);

    /// <summary>The area that figures on all three lanes cover, with their shadows, relative to the middle of their road, in world units.</summary>
    static readonly Rect Column = new(-.3f, -.45f, .3f, 1.2f);

    BattleCounters Counters => Player.Find<BattleCounters>();
    static UnitInfoPanel Panel => UIManager.Instance.unitInfo!;

    /// <summary>The ids of the enemies that are announced now, in the order of their buttons, beginning beside the bag.</summary>
    IEnumerable<int> Notices => Player.Find<NewEnemyController>().listEnemyUI.Where(it => it.Node.Active).Select(it => it.EnemyId);

    [TestCase(GameMode.CAMPAIGN, 0, "1/3")]
    [TestCase(GameMode.CAMPAIGN, 2, "2/3")]
    [TestCase(GameMode.CAMPAIGN, 4, "3/3")]
    [TestCase(GameMode.TOURNAMENT, 0, "1")]
    [TestCase(GameMode.HERO_TRIAL, 4, "4")]
    public void The_wave_counter_tells_no_more_than_the_player_may_know(GameMode mode, int wave, string shown)
    {
        Begin();
        StartGameData.selectedMode = mode;
        Battle.limitWaveDisplay = 3;
        Battle.CurrentWave = wave;
        Assert.That(Counters.wave.text, Is.EqualTo(shown));

        GameController.isEndGame = true;
        Battle.CurrentWave = wave == 2 ? 3 : 2;
        Assert.That(Counters.wave.text, Is.EqualTo(shown), "The counter shouldn't change after the battle's end");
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
        Assert.That(Counters.lives.text, Is.EqualTo($"{Battle.TotalHealth - 1}"));
        Assert.That(Counters.gold.text, Is.EqualTo("123"));
        Assert.That(Player.Sees("flare/loss"));

        Player.Step(2);
        Assert.That(Panel.Unit, Is.Null);
        Assert.That(Panel.sheet.Node.Active, Is.False);
        Assert.That(Player.Sees("flare/loss"), Is.False);
    }

    [Test]
    public void Won_gold_is_counted_before_its_coins_arrive()
    {
        Begin();
        Battle.Gold = 100;
        Kill(Spawn(0));
        Player.Step(.1f);

        Assert.That(UIManager.Instance.coins!.AreFlying);
        Assert.That(Battle.Gold, Is.GreaterThan(100));
        Assert.That(Counters.gold.text, Is.EqualTo($"{Battle.Gold}"));
    }

    [Test]
    public void Panel_and_ring_follow_the_newest_selection_only()
    {
        Begin();
        var first = Spawn(0);
        var second = Spawn(1);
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
        Assert.That(Panel.figures.bodyRows.Active, Is.False);
        Assert.That(Panel.figures.damage.value.text, Is.EqualTo("0 - 3"));
        Assert.That(Panel.figures.rangedDamage.value.text, Is.EqualTo($"{(int)archers.minRangedDamage} - {(int)archers.maxRangedDamage}"));
    }

    [Test]
    public void A_test_build_shows_numbers_in_place_of_words()
    {
        Begin(1, HeroType.Graldur);
        LockScene.Instance.IsTest = true;
        Hero.attackSpeed = 0;
        Hero.attackRange = 1.5f;
        Hero.critChance = .125f;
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
    public void Every_unit_fits_the_panel([Values] LanguageType language)
    {
        Begin(new Battleground(GameMode.CAMPAIGN, 1), DifficultyType.HELL);   // where bosses have most health
        BaseUser.Instance.SettingData.Language = language;
        foreach (var id in Enumerable.Range(0, BaseData.Instance.configGuide.MaxNumberEnemy))
        {
            EventManager.OnSelectUnit(Spawn(id));
            Tick();
            Look(Readable);
            Assert.That(Math.Max(Panel.unitName.PreferredWidth, Panel.unitTag.PreferredWidth), Is.LessThan(230), $"The name or type of {Panel.unitName.text} is too wide for the panel, and would be shrunk");
        }

        // Of heroes, towers and soldiers, only the texts are shown, because to select each of them would take many battles.
        foreach (var key in TextTable.Of(Files, "en")!.Entries.Keys)
        {
            if (Regex.IsMatch(key, @"^(hero|tower)/\w+_tag_"))
                Panel.unitTag.key = key;
            else if (Regex.IsMatch(key, @"^(hero/hero_name\d|tower/\w+_name)"))
                Panel.unitName.key = key;
            else
                continue;
            Look(Readable);
        }
    }

    [Test]
    public void Damage_is_green_only_while_something_strengthens_the_unit()
    {
        Begin(1, HeroType.Lucius);
        Hero.SelectUnit();
        var usual = Panel.figures.health.value.color;
        Assert.That(ColourOfDamage(), Is.EqualTo(usual));

        Hero.maxDamage++;
        Assert.That(ColourOfDamage(), Is.Not.EqualTo(usual));

        Hero.maxDamage--;
        Assert.That(ColourOfDamage(), Is.EqualTo(usual));

        Color ColourOfDamage()
        {
            Tick();
            return Panel.figures.damage.value.color;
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
                Battle.Gold = 100 + i;
                Hero.health = 100 + i;
                Tick();
            }
        }

        Assert.That(LeastGarbageOf(Change, rounds: 6), Is.Zero);
        Assert.That(Panel.figures.health.value.text, Does.StartWith("159/"));
    }

    [Test]
    public void Kinds_that_were_unknown_are_announced_once_for_a_minute_and_at_most_three_at_a_time()
    {
        Begin();
        foreach (var id in (int[])[0, 4, 4, 8, 6, 7])
            Hit(Spawn(id), 1e6f);
        Player.Step(59);
        Assert.That(Notices, Is.EqualTo([4, 8, 6]));

        Player.Step(2);
        Spawn(4);
        Assert.That(Notices, Is.EqualTo([7]));
        Player.Step(61);
        Assert.That(Notices, Is.Empty);
    }

    [Test]
    public void Whoever_has_come_is_known_though_his_notice_still_waited_and_the_battle_was_never_ended([Values] bool isGameRestarted)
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

        foreach (var id in (int[])[4, 7, 9])
            Spawn(id);
        Assert.That(Notices, Is.EqualTo([9]));
    }

    [Test]
    public void The_encyclopedia_knows_whoever_has_come_in_the_prologue()
    {
        Begin(map: 0);
        Spawn(4);
        Assert.That(Enumerable.Range(0, 10).Where(BaseUser.Instance.GuideData.CheckUnlockEnemy), Is.EqualTo([0, 4]));
    }

    [Test]
    public void A_tapped_notice_goes_and_holds_the_battle_until_its_popup_is_closed([Values(4, 8)] int kind)
    {
        Begin();
        Player.Screen.Tap("speed");
        Spawn(kind).moveSpeed = 0;

        Player.Screen.Tap("newenemy");
        Settle();
        Assert.That((TimeManager.GetTimeScale(), Player.Find<NewEnemyScene>().nameLb.text), Is.EqualTo((0f, LocalizeUtils.GetEnemyName(kind))));

        Player.Screen.Tap("ok");
        Settle();
        Assert.That(TimeManager.GetTimeScale(), Is.EqualTo(2));
        Assert.That(Notices, Is.Empty);

        Player.Map.Tap(Map.Spots[0].Position.X, Map.Spots[0].Position.Y);
        Assert.That(TowerOption.Instance.IsOpen, "The map should take taps again");
    }

    [Test]
    public void No_call_wave_button_tower_or_mouth_lies_under_another_control([ValueSource(typeof(Trial), nameof(Trial.Battlegrounds))] Battleground ground)
    {
        Begin(ground, HeroType.Lucius, HeroType.Daena, HeroType.Lydia);
        var ui = UIManager.Instance;
        var notices = Player.Find<NewEnemyController>().listEnemyUI.ConvertAll(notice => notice.Node);
        notices.ForEach(notice => notice.Active = true);
        List<Node> controls = [ui.btnSpeedUp!, ui.btnPause!, ui.btnPowerUp!, Counters.Node, Player.Find<BattleSecretRewardAds>().Node, .. notices, .. ui.listBtnHero.SelectMany(it => new[] { it.Node, it.mySkill.Node })];
        var calls = StartButtonManager.Instance.btnInUsed.Select(button => button.Node).ToList();   // those of all gates, whichever wave opens them
        var roads = Map.GetPaths().SelectMany(road => road.wayPoint[0].points).ToList();
        foreach (var width in (int[])[1280, 1680])
        {
            Host.ScreenSize = new(width, 720);
            Tick();
            Hero.SelectUnit();
            Player.Step(.5f);   // until the panels have stopped bouncing
            var ends = roads.Where(place => IsByEdge(place.AsVector2())).ToList();
            AssertFree("call-wave buttons", calls.Select(call => call.Get<Box>()!.WorldArea), controls);
            AssertFree("towers", Map.Spots.Select(spot => OnScreen(spot.Position, Tower)), controls);
            AssertFree("tall towers", Map.Spots.Select(spot => OnScreen(spot.Position, TallestTower)), calls);
            AssertFree("the ends of roads", ends.Select(place => OnScreen(place, Figure)), controls);
            AssertFree("the outer lanes", ends.Select(place => OnScreen(place, Column)), [.. ui.listBtnHero.Select(it => it.Node)]);
            AssertFree("roads", roads.Select(place => OnScreen(place, Figure)), [Panel.sheet.Node]);
        }

        static void AssertFree(string what, IEnumerable<Rect> places, List<Node> controls) =>
            Assert.That(controls.Where(control => places.Any(place => !place.Within(control.Get<Box>()!.WorldArea).IsEmpty)).Select(control => control.Name), Is.Empty, $"These controls cover {what}");
    }

    [Test]
    public void The_counters_keep_to_their_corner([Values] LanguageType language)
    {
        StartGameData.ChooseMode(GameMode.CHALLENGE);
        Begin(new Battleground(GameMode.CHALLENGE, 1));
        BaseUser.Instance.SettingData.Language = language;
        Battle.Gold = 99_999;
        Counters.wave.text = "12/14";
        Player.Step(.1f);
        Look();

        var area = Counters.Node.Get<Box>()!.WorldArea;
        Assert.That((Player.Sees("challengebutton"), area.Within(CornerOfCounters)), Is.EqualTo((true, area)));
    }

    static Rect OnScreen(Vector3 place, Rect part)
    {
        var view = CameraController.Instance.myCamera;
        return new(view.ToScreen(place + new Vector3(part.Min, 0)), view.ToScreen(place + new Vector3(part.Max, 0)));
    }

    static bool IsByEdge(Vector2 place)
    {
        const float Near = 1.5f;
        var field = CameraController.Instance.Field;
        return field.Contains(place) && !new Rect(field.Min + new Vector2(Near), field.Max - new Vector2(Near)).Contains(place);
    }

    static void Hit(BaseUnit unit, float damage) => unit.EventTakeDamage(damage, DamageType.DIRECT, AttackType.MELEE, null, unit);
}
