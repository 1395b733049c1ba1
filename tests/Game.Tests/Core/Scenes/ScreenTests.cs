/*
 * Checks how the scene manager stacks, shows, hides and destroys scenes. The tests start at Home,
 * send requests to Manager and let time pass with Do, Settle or Tick. Then they compare the calls
 * that the scenes noted, which scenes are active, and where their windows lie. The order of a
 * scene's canvas tells its stack: 1 is the main screen, higher orders below FirstPopUp are added
 * screens or the menu, and the rest are popups.
 */
namespace Lampway.Tests;

public class ScreenTests : SceneTest
{
    /// <summary>
    /// The border between the stacks: an added screen at 5, or the guide and the menu at 9, stay
    /// below it.
    /// </summary>
    const int FirstPopUp = 10;

    static bool HasBackdrop => Manager.shieldBg.veil.enabled;

    [SetUp]
    public void Begin() => BeginAtHome();

    [Test]
    public void An_added_screen_slides_over_the_one_below_which_comes_back_untold([Values(1280, 1680)] int width)
    {
        Host.ScreenSize = new Vector2(width, 720);
        Manager.AddScreen(Shop, "gems");
        // Stops as soon as the scene exists, to catch the window at the start of its slide.
        // Settling first would show just the end, at offset 0.
        Player.StepUntil(() => Manager.GetRoot(Shop) != null, atMost: 1);
        Assert.That(WindowOf(Shop).offset.X, Is.EqualTo(width), "The new screen should begin just outside the window");
        Settle();

        // Home is missing from this list and from the one after Escape: a covered screen goes
        // inactive without OnHide and comes back without OnShow.
        Assert.That(Told(), Is.EqualTo([$"{Shop} set gems", $"{Shop} show"]));
        Assert.That(WindowOf(Shop).offset.X, Is.Zero);
        // The covered screen moves half as far as the new one, to -640 in a window 1280 wide.
        Assert.That(WindowOf(Home).offset.X, Is.EqualTo(-width / 2f));
        Assert.That(Manager.IsSceneActive(Home), Is.False);
        Assert.That(HasBackdrop);
        Assert.That(Manager.GetRoot(Shop)!.Get<Canvas>()!.order, Is.EqualTo(5));
        Manager.TutorialUi!.RiseAbove(Manager.GetRoot(Shop));
        Assert.That(Manager.TutorialUi!.canvas.order, Is.EqualTo(9), "The guide should lie over the new screen, and below the first popup");

        Do(() => Player.Press(Key.Escape));
        Assert.That(Told(), Is.EqualTo([$"{Shop} hide"]));
        Assert.That(Manager.IsSceneActive(Home));
        Assert.That(Manager.IsSceneActive(Shop), Is.False);
        Assert.That(HasBackdrop, Is.False);
        Assert.That(WindowOf(Home).offset.X, Is.Zero);
    }

    [Test]
    public void Asking_for_the_main_screen_again_closes_all_that_lies_over_it([Values(1, 2)] int added)
    {
        // The screens are asked for without waiting in between. With added = 1 it is Shop alone,
        // with 2 Heroes comes on top of it.
        foreach (var screen in new[] { Shop, Heroes }.Take(added))
            Manager.AddScreen(screen);
        Do(() => Manager.PopUp(Pause));

        Do(() => Manager.Screen(Home));

        Assert.That(new[] { Home, Shop, Heroes, Pause }.Where(Manager.IsSceneActive), Is.EqualTo([Home]));
        Assert.That((Manager.GetCurrentScreen(), WindowOf(Home).offset.X, HasBackdrop), Is.EqualTo((Home, 0f, false)));
    }

    /// <summary>
    /// With m_ClearOnLoad the old screen goes before the new one is there, which leaves a gap.
    /// Without it there must be no tick in which neither is active.
    /// </summary>
    [Test]
    public void The_manager_knows_when_there_is_nothing_to_show([Values] bool hidesFirst)
    {
        Manager.m_ClearOnLoad = hidesFirst;
        var wasEmpty = false;
        Manager.Screen(Arena);
        for (var tick = 0; tick < 10; tick++)
        {
            // Compared in each tick, since a flag that is late by one tick would be missed by a
            // check at the end.
            Assert.That(Manager.IsBetweenScreens, Is.EqualTo(!Manager.IsSceneActive(Home) && !Manager.IsSceneActive(Arena)));
            // Remembers a gap seen in any of the ten ticks, as it is over by the time the loop
            // ends.
            wasEmpty |= Manager.IsBetweenScreens;
            Tick();
        }
        Assert.That(wasEmpty, Is.EqualTo(hidesFirst));
        Assert.That(Manager.IsBetweenScreens, Is.False);
    }

    [Test]
    public void What_is_out_of_place_is_refused_and_what_is_asked_next_is_done()
    {
        // There is nothing over Home to go back from. Shop is then asked for three times in a row,
        // but is set and shown once, and the popup asked for after the refusals still opens.
        Manager.BackToScreen();
        Manager.Screen(Home);
        Manager.AddScreen(Shop);
        Manager.AddScreen(Shop);
        Manager.Screen(Shop);
        Do(() => Manager.PopUp(Pause));

        Assert.That(Told(), Is.EqualTo([$"{Shop} set", $"{Shop} show", $"{Pause} set", $"{Pause} show"]));
        Assert.That(Host.Reports.Count(it => it.What == "This screen was added to stack!"), Is.EqualTo(2));
    }

    // First where the world map is. Then each request for it, where the map is after that, and where it is once the front scene is closed.
    [TestCase("popup", "Screen main main", "GoHome main main", "AddScreen popup added", "PopUp popup popup", "PopUpOnce popup gone", "Reset gone gone")]
    [TestCase("added", "Screen added gone", "GoHome added gone", "AddScreen added gone", "PopUp added popup", "PopUpOnce added gone", "Reset gone gone")]
    [TestCase("main", "Screen main main", "GoHome main main", "AddScreen main main", "PopUp main main", "PopUpOnce main main", "Reset main main")]
    [TestCase("added, hidden", "Screen gone gone", "GoHome main main", "AddScreen gone gone", "PopUp popup gone", "PopUpOnce popup gone", "Reset gone gone")]
    [TestCase("main, hidden", "Screen main main", "GoHome main main", "AddScreen gone gone", "PopUp popup gone", "PopUpOnce popup gone", "Reset gone gone")]
    public void A_scene_lies_on_one_stack_at_a_time(string place, params string[] requests)
    {
        foreach (var request in requests)
        {
            // Each request starts in a fresh world, so the outcome of one can't leak into the
            // next.
            Restart();
            BeginAtHome();
            // Puts Arena below and destroys the Home that was opened at the start, so that Home is
            // loaded anew in the place that the case names.
            Do(() => Manager.Screen(Arena));
            Do(() => Manager.DestroyInactiveScenes());
            // "added, hidden" is cut to "added" and so asks for AddScreen. Both "main" and "main,
            // hidden" end in the last arm, Screen.
            Ask(place.Split(',')[0] switch { "popup" => "PopUp", "added" => "AddScreen", _ => "Screen" });
            // Another main screen takes Home off the screen.
            if (place.EndsWith("hidden"))
                Do(() => Manager.Screen(Shop));

            Ask(request.Split(' ')[0]);
            // Has to be read before Close changes it. For "AddScreen popup added", Home must still
            // be a popup here, and an added screen once the front scene is closed.
            var now = Place();
            Do(() => Manager.Close());
            Assert.That($"{request.Split(' ')[0]} {now} {Place()}", Is.EqualTo(request));
        }
        // Asking for a screen that was already added leaves a report, and this test judges places,
        // not reports.
        Host.Reports.Clear();

        static string Place()
        {
            // Runs at each reading of the place, so the front scene is checked both before and
            // after Close.
            Assert.That(Manager.IsSceneActive(Manager.GetCurrentScreen()), $"{Manager.GetCurrentScreen()} is in front, but isn't shown");
            // The stacks are asked first because OrderOf needs a loaded scene, and Home may have
            // been destroyed.
            return !Manager.IsSceneInAnyStack(Home) ? "gone" : OrderOf(Home) switch { 1 => "main", < FirstPopUp => "added", _ => "popup" };
        }

        // Any word without an arm of its own ends in Reset, so a misspelt request in a test case
        // would reset without a complaint.
        void Ask(string request) => Do(request switch
        {
            "Screen" => () => Manager.Screen(Home),
            "GoHome" => () => Manager.GoHome(),
            "AddScreen" => () => Manager.AddScreen(Home),
            "PopUp" => () => Manager.PopUp(Home),
            "PopUpOnce" => () => Manager.PopUpOnce(Home),
            _ => () => Manager.Reset(),
        });
    }

    [Test]
    public void A_main_screen_comes_back_with_the_screens_that_were_added_to_it()
    {
        Manager.AddScreen(Shop);
        Do(() => Manager.Screen(Arena));
        Assert.That(Manager.IsSceneInAnyStack(Shop), Is.False);
        Assert.That(Manager.IsSceneActive(Shop), Is.False);
        Assert.That(HasBackdrop, Is.False);
        Told();

        Do(() => Manager.Screen(Home, "unused"));

        // Home stays covered by Shop, so it isn't told of its return, and the data "unused"
        // reaches no scene. Shop is shown again without a new OnSet.
        Assert.That(Told(), Is.EqualTo([$"{Arena} hide", $"{Shop} show"]));
        Assert.That(Manager.StackScreenBottom(), Is.EqualTo(Home));
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Shop));
        Assert.That(HasBackdrop);
    }

    [Test]
    public void A_battle_has_the_world_to_itself_and_leaves_nothing_behind([Values] bool hidesFirst)
    {
        Manager.m_ClearOnLoad = hidesFirst;
        // Loads a scene that isn't shown, to prove that a battle clears away such scenes as well
        // as the screen before it.
        Do(() => Manager.PreLoadScene(Credits));
        Do(() => Manager.Screen(Battle));
        var battle = Manager.GetRoot(Battle);
        // Stands for what a battle strews about: it must outlive a popup, but not the battle.
        var litter = new Node("arrow");
        Assert.That(Manager.GetRoot(Home), Is.Null);
        Assert.That(Manager.GetRoot(Credits), Is.Null);
        Assert.That(Manager.GetSolidCamera().IsActive, Is.False);
        Assert.That(battle!.GetBelow<Camera>(), Has.Property("IsActive").True);

        // With time stopped the popup must still open, and going home must set the scale back to
        // 1.
        TimeManager.SetTimeScale(0);
        Do(() => Manager.PopUp(Bare));
        Assert.That(litter.Exists(), "A popup over a battle shouldn't destroy anything");
        Told();
        // The second GoHome comes before the first is done. Home must be set once, with the data
        // of the first.
        Manager.GoHome(new RewardGamePlayData());
        Do(() => Manager.GoHome());

        // EquivalentTo ignores the order of the calls. Bare has no noting controller, so its
        // closing adds no line.
        Assert.That(Told(), Is.EquivalentTo([$"{Battle} hide", $"{Home} set {typeof(RewardGamePlayData)}", $"{Home} show"]));
        Assert.That(battle.Exists(), Is.False);
        Assert.That(litter.Exists(), Is.False);
        Assert.That(Manager.GetSolidCamera().IsActive);
        Assert.That(TimeManager.GetTimeScale(), Is.EqualTo(1));
    }

    [Test]
    public void A_reset_loads_the_main_screen_anew()
    {
        Manager.Screen(Battle);
        Do(() => Manager.PopUp(Pause));
        var first = Manager.GetRoot(Battle);
        Told();

        Do(() => Manager.Reset("replay"));

        // The popup is told to hide, but the old battle is not: it is destroyed, and a new one is
        // set with the data given to Reset.
        Assert.That(Told(), Is.EqualTo([$"{Pause} hide", $"{Battle} set replay", $"{Battle} show"]));
        Assert.That(first.Exists(), Is.False);
        Assert.That(Manager.IsSceneActive(Battle));
    }

    [Test]
    public void The_services_make_no_garbage_while_nothing_is_asked_of_them()
    {
        // Lets some time pass first, so that what is allocated right after the start isn't
        // counted.
        Player.Step(2);

        Assert.That(GarbageOf(() => Tick(120)), Is.Zero);
    }

    [Test]
    public void A_menu_lies_between_screens_and_popups_on_no_stack()
    {
        Do(() => Manager.LoadMenu(Credits));
        // 9 is above an added screen at 5 and just below the first popup at 10.
        Assert.That(Manager.GetRoot(Credits)!.Get<Canvas>()!.order, Is.EqualTo(9));
        Assert.That(WindowOf(Credits).offset.Y, Is.Zero);
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Home));

        // Not wrapped in Do, so the menu must be gone at once.
        Manager.HideMenu();
        Assert.That(Manager.IsSceneActive(Credits), Is.False);
    }

    [Test]
    public void Whatever_is_asked_in_whatever_order_ends_with_the_front_scene_shown_and_nothing_locked([Range(1, 10)] int seed)
    {
        // The seed fixes the names, the requests and the pauses, so a failing case can be run
        // again.
        var random = new Random(seed);
        string Any(params string[] names) => names[random.Next(names.Length)];
        // Names are picked when a request runs, not when this list is made, so the same entry can
        // ask for another scene each time.
        Action[] requests =
        [
            () => Manager.Screen(Any(Home, Battle, Arena, Credits, Broken)), () => Manager.AddScreen(Any(Shop, Heroes, Pause, Broken)),
            () => Manager.BringToFront(Any(Shop, Heroes)), () => Manager.PopUp(Any(Pause, Credits, Bare, Shop, Broken)), () => Manager.Close(immediate: random.Next(2) == 0), () => Manager.Close(),
            () => Manager.GoHome(), () => Manager.Reset(), Manager.BackToScreen, Manager.CloseAllPopUp, () => Manager.DestroyInactiveScenes(),
        ];

        for (var round = 0; round < 20; round++)
        {
            for (var i = 0; i < 8; i++)
            {
                requests[random.Next(requests.Length)]();
                // Waits 0 to 11 ticks. With 0 the next request comes in the same tick, in the
                // midst of whatever the last one began.
                Tick(random.Next(12));
            }
            Settle();

            // A scene without a canvas has the order null, and null < 10 is false, so the negated
            // test counts it as a popup. Written as >= it would be left out.
            var popUps = new[] { Pause, Credits, Bare, Shop, Heroes }.Where(it => Manager.IsSceneInAnyStack(it) && !(OrderOf(it) < FirstPopUp)).ToList();
            Assert.That(Manager.IsSceneActive(Manager.GetCurrentScreen()), $"{Manager.GetCurrentScreen()} is in front, but isn't shown");
            // One screen in front plus the popups: with two popups, three scenes and two shields
            // must be active, however many screens lie covered.
            Assert.That(Manager.scenes.Children.Count(it => it.Active), Is.EqualTo(popUps.Count + 1));
            Assert.That(Manager.shields.Children.Count(it => it.Active), Is.EqualTo(popUps.Count));
        }
        // Broken may have been opened at random, and its reports are expected. Others stay in the
        // list.
        Host.Reports.RemoveAll(it => it.What.Contains("NoSuchScene"));
    }

    static int? OrderOf(string scene) => Manager.GetRoot(scene)!.Get<Canvas>()?.order;

    /// <summary>
    /// Needs a loaded scene with a node named "window", or it throws.
    /// </summary>
    static Box WindowOf(string scene) => Manager.GetRoot(scene)!.Child("window")!.Get<Box>()!;
}
