/*
 * Tests the cheat panel by pressing its buttons and reading the battle's state. BeginTest declares
 * a test run, begins the battle and opens the panel, while the one test about ordinary players
 * calls Begin directly. Press and Enter work on the open panel, so a test that needs the field
 * behind it closes the panel first with the same button that opened it.
 */
namespace Lampway.Tests;

public class CheatTests : BattleTest
{
    static UIManager Controls => UIManager.Instance;
    static IEnumerable<BaseTower?> Towers => Map.Spots.Select(spot => spot.myTower);

    void BeginTest(int map = 1, params HeroType[] heroes)
    {
        // This has to come before Begin. A battle begun without it shows neither the cheat button
        // nor the panel.
        LockScene.BeginTestRun();
        Begin(map, heroes);
        Press("btnCheat");
    }

    /// <summary>
    /// Taps the widget and lets .3 seconds pass, so the effect can be read in the next line.
    /// </summary>
    protected override void Press(string widget)
    {
        Player.Screen.Tap(widget);
        Player.Step(.3f);
    }

    void Enter(string field, string text)
    {
        Player.Screen.Tap(field);
        // Six backspaces clear what the field held, which is enough for contents of up to six
        // characters. Enter then finishes the input.
        Player.Type($"\b\b\b\b\b\b{text}");
        Player.Press(Key.Enter);
    }

    /// <summary>Sends an enemy and waits until it is on the map, because it can't be touched before.</summary>
    BaseEnemy SpawnInSight()
    {
        var enemy = Spawn(0);
        Player.Step(3);
        return enemy;
    }

    [Test]
    public void Players_have_no_cheats()
    {
        Begin();
        Assert.That(Player.Sees("btnCheat"), Is.False);
        Assert.That(Player.Sees("btnHideHUD"), Is.False);
        Assert.That(Player.Sees("cheatPanel"), Is.False);
    }

    [Test]
    public void Its_button_opens_and_closes_the_panel()
    {
        BeginTest();
        Look();
        Assert.That(Player.Sees("cheatPanel"));

        Press("btnCheat");
        Assert.That(Player.Sees("cheatPanel"), Is.False);
    }

    [Test]
    public void Gold_and_lives_are_given()
    {
        BeginTest();
        var gold = Battle.Gold;
        var lives = Battle.TotalHealth;
        // One life is left, so the refill has something to restore. It must reach the battle's own
        // total.
        Battle.CurrentHealth = 1;
        Press("gold");
        Press("refill");
        Assert.That((Battle.Gold, Battle.CurrentHealth), Is.EqualTo((gold + 2000, lives)));
    }

    /// <summary>
    /// 0 is accepted, but a negative number, a word and an empty field are refused and leave the 20
    /// lives set in the test.
    /// </summary>
    [TestCase("350", 350)]
    [TestCase("0", 0)]
    [TestCase("-5", 20)]
    [TestCase("many", 20)]
    [TestCase("", 20)]
    public void Only_a_whole_number_of_lives_is_taken(string typed, int lives)
    {
        BeginTest();
        Battle.CurrentHealth = Battle.TotalHealth = 20;
        Enter("newlives/typed", typed);
        Press("lives");
        Assert.That(Battle.TotalHealth, Is.EqualTo(lives));
        Assert.That(Battle.CurrentHealth, Is.EqualTo(lives));
        // No accepted case uses 20, so 20 lives mean a refusal here, and only then may the message
        // appear.
        Assert.That(Player.Sees("toast/plate"), Is.EqualTo(lives == 20));
    }

    [Test]
    public void Waves_are_skipped_up_to_the_last_and_the_battle_goes_on()
    {
        BeginTest();
        Press("cheatPanel/skip");
        Assert.That((Battle.CurrentWave, Waves.CanCallWave), Is.EqualTo((1, true)));
        // After a skip, the buttons in sight must cover exactly the gates that the next wave uses,
        // in any order.
        Assert.That(StartButtonManager.Instance.btnInUsed.Where(button => button.IsShown).SelectMany(button => button.Gates), Is.EquivalentTo(Battle.usedGate));

        // One wave is skipped already, so these are more presses than there are waves left. The
        // surplus ones must not go past the last, whose index is TotalWave - 1.
        for (var i = 0; i < Battle.TotalWave; i++)
            Press("cheatPanel/skip");
        Assert.That(Battle.CurrentWave, Is.EqualTo(Battle.TotalWave - 1));

        // The panel is closed before the last wave is called in the ordinary way, which shows that
        // the battle can still be played after the skipping.
        Press("btnCheat");
        CallWave();
        StepUntil(() => Enemies<BaseEnemy>().Count > 0);
        Assert.That(Battle.HasWavesToCome, Is.False);
    }

    [Test]
    public void Each_side_is_strengthened_by_its_own_button()
    {
        BeginTest(1, HeroType.Lucius);
        var enemy = SpawnInSight();
        var hero = Hero.maxHealth;
        var foe = enemy.maxHealth;
        Press("allies");
        Assert.That(Hero.maxHealth, Is.EqualTo(hero + 10_000));
        Assert.That(enemy.maxHealth, Is.EqualTo(foe));

        Press("enemies");
        Assert.That(Hero.maxHealth, Is.EqualTo(hero + 10_000));
        Assert.That(enemy.maxHealth, Is.EqualTo(foe + 10_000));
        Assert.That(enemy.health, Is.EqualTo(foe + 10_000));
    }

    [Test]
    public void Everybody_attacks_twice_as_fast_soldiers_too()
    {
        BeginTest(1, HeroType.Lucius);
        // The barracks are built before the list, because the list takes one of their soldiers.
        var barracks = (BarrackTower)Build(0, TowerType.Barrack);
        BaseUnit[] all = [Hero, SpawnInSight(), Build(1, TowerType.Archer), barracks, barracks.Troops[0]];
        var before = all.Select(unit => unit.attackSpeed).ToList();

        Press("hurry");
        // The value is the time between two attacks, so twice as fast means half of it.
        Assert.That(all.Select(unit => unit.attackSpeed), Is.EqualTo(before.Select(seconds => seconds / 2)).Within(1e-4));
    }

    [TestCase("win", true)]
    [TestCase("lose", false)]
    public void The_battle_ends_as_asked(string button, bool isVictory)
    {
        BeginTest();
        Press(button);
        Assert.That((GameController.isEndGame, Player.Sees("cheatPanel")), Is.EqualTo((true, false)));

        StepUntil(() => Scenes.IsSceneActive(SceneNameConstants.REWARD_POPUP), atMost: 10);
        Assert.That(Controller.Result!.IsVictory, Is.EqualTo(isVictory));
    }

    [Test]
    public void Time_runs_twenty_times_as_fast_also_after_a_pause_and_then_as_before()
    {
        BeginTest();
        // The battle runs at 2 first. That the cheat returns to 2 at the end, and not to 1, shows
        // that it remembers the speed from before.
        GamePlayScene.Instance.OnClickBtnSpeed();
        Press("cheatPanel/speed");
        Assert.That(World.Clock.Scale, Is.EqualTo(20));

        Press("pause");
        Settle();
        Assert.That(World.Clock.Scale, Is.Zero);
        Player.Press(Key.Escape);
        Settle();
        Assert.That(World.Clock.Scale, Is.EqualTo(20));

        Press("cheatPanel/speed");
        Assert.That(World.Clock.Scale, Is.EqualTo(2));
    }

    [Test]
    public void The_frame_rate_can_be_lowered()
    {
        BeginTest();
        Press("slow");
        Assert.That(Host.FrameRate, Is.EqualTo(15));
    }

    /// <summary>
    /// With -1 as the family there is no fixed one to expect, so that case checks only that the
    /// towers are finished.
    /// </summary>
    [TestCase("0", "1")]
    [TestCase("2", "1")]
    [TestCase("-1", "-1")]
    public void A_finished_tower_stands_on_every_spot(string family, string branch)
    {
        BeginTest(5);
        Enter("family/typed", family);
        Enter("branch/typed", branch);
        Press("build");

        // A tower is finished when no further level follows and its skills are at their highest.
        // Skill levels count from 0, so one with a MaxLevel of 3 has to be at 2.
        Assert.That(Towers, Has.All.Matches<BaseTower?>(tower => tower is { nextLevelTower: [] } && tower.mySkills.TrueForAll(skill => skill.level == skill.skill.MaxLevel - 1)));
        if (family != "-1")
            Assert.That(Towers.Select(tower => $"{tower!.id}"), Has.All.EqualTo(family));
        // Building must leave nothing behind: no open ring, no range circle and no selection.
        Assert.That((TowerOption.Instance.IsOpen, RangeCircles.Instance.range1.Radius, Controls.myUIState), Is.EqualTo((false, 0, UI_STATE.FREE)));
    }

    /// <summary>
    /// One case names a family that doesn't exist, and the other gives a word where a number is
    /// needed. Both must leave all spots empty and show a message.
    /// </summary>
    [TestCase("4", "0")]
    [TestCase("0", "some")]
    public void Nothing_is_built_for_a_tower_that_does_not_exist(string family, string branch)
    {
        BeginTest();
        Enter("family/typed", family);
        Enter("branch/typed", branch);
        Press("build");
        Assert.That(Towers, Is.All.Null);
        Assert.That(Player.Sees("toast/plate"));
    }

    [Test]
    public void All_controls_are_hidden_and_come_back_at_the_same_place()
    {
        BeginTest();
        // The place is noted while the button is in sight, because after the hiding it is tapped
        // by its coordinates.
        var place = Player.Find<CheatUI>().btnCheat.ToWorld.Translation;
        Press("hide");
        Assert.That(Player.Sees("counters"), Is.False);
        Assert.That(Player.Sees("pause"), Is.False);
        Assert.That(Player.Sees("cheatPanel"), Is.False);
        Assert.That(Player.Find<FPS>().label.enabled, Is.False);

        Player.Screen.Tap(place.X, place.Y);
        Player.Step(.1f);
        Assert.That(Player.Sees("counters"));
        Assert.That(Player.Sees("pause"));
        Assert.That(Player.Sees("cheatPanel"));
        Assert.That(Player.Find<FPS>().label.enabled);

        // Leaving the battle while everything is hidden must not carry the hiding over to the next
        // screen.
        Press("hide");
        Scenes.GoHome();
        Settle();
        Assert.That((Player.Sees("log"), Player.Find<FPS>().label.enabled), Is.EqualTo((true, true)), "The log and the frame rate should be visible again after the battle");
    }

    [Test]
    public void The_battles_tutorial_is_skipped_for_good()
    {
        BeginTest();
        Press("tutorial");
        Player.Step(3);
        // The skip is read back after a restart, so it has to have been saved and not just set in
        // memory.
        Restart();
        StartServices();
        Assert.That(BaseUser.Instance.TutorialData.IsCompletFirstTutorial());
    }
}
