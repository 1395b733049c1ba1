namespace Lampway.Tests;

public class PopUpTests : SceneTest
{
    [SetUp]
    public void Begin() => BeginAtHome();

    [Test]
    public void A_popup_goes_its_whole_road_also_in_a_paused_game_and_is_used_again([Values(1, 0)] float timeScale)
    {
        TimeManager.SetTimeScale(timeScale);
        EventDispatcher.Instance.RegisterListener(EventID.ChangeScene, (_, name) => Note($"now {name}"));

        Manager.PopUp(Pause, 7, _ => Note("active"), _ => Note("inactive"));
        Assert.That(Manager.IsSceneInAnyStack(Pause), Is.False, "The popup should open later, not inside the call");
        Settle();
        var root = Manager.GetRoot(Pause)!;
        Assert.That(Told(), Is.EqualTo(["active", $"{Pause} set 7", $"now {Pause}", $"{Pause} show"]));
        Assert.That((root.Child("window")!.Scale, World.Sound.IsPopupOpen), Is.EqualTo((Vector2.One, true)));

        Do(() => Manager.Close(callback: () => Note("closed")));
        Assert.That(Told(), Is.EqualTo([$"{Pause} hide", "inactive", "closed", $"now {Home}"]));
        Assert.That(root.Active, Is.False);
        Assert.That(Manager.IsShieldActive(0), Is.False);
        Assert.That(World.Sound.IsPopupOpen, Is.False);

        Do(() => Manager.PopUp(Pause, 8));
        Assert.That(Told(), Is.EqualTo([$"{Pause} set 8", $"now {Pause}", $"{Pause} show"]));
        Assert.That(Manager.GetRoot(Pause), Is.SameAs(root));
    }

    [Test]
    public void A_popup_grows_past_its_size_and_takes_no_tap_until_it_rests()
    {
        Manager.PopUp(Pause);
        Player.StepUntil(() => Manager.GetRoot(Pause) != null, atMost: 1);
        List<float> scales = [];
        while (Manager.IsBusy)
        {
            scales.Add(Manager.GetRoot(Pause)!.Child("window")!.Scale.X);
            Assert.That(FrontMost(), Is.EqualTo("Shield7"));
            Tick();
        }

        Assert.That((scales[0], scales[^1]), Is.EqualTo((0f, 1f)));
        Assert.That(scales.Max(), Is.InRange(1.08f, 1.15f));
        Assert.That(scales.Count * Frame, Is.InRange(.25f, .35f));
    }

    [Test]
    public void A_popup_with_a_clip_of_its_own_takes_as_long_as_that_also_in_a_paused_game()
    {
        TimeManager.SetTimeScale(0);
        Manager.PopUp(Dropping);
        Player.Step(.55f);
        var card = Manager.GetRoot(Dropping)!.Child("window/card")!;
        Assert.That(Manager.IsBusy);
        Assert.That(card.Position.Y, Is.InRange(20, 80));

        Player.Step(.6f);
        Assert.That((Manager.IsBusy, card.Position.Y), Is.EqualTo((false, 0f)));
    }

    [Test]
    public void A_shield_fades_in_unless_its_popup_is_listed_as_undimmed_and_may_let_taps_through([Values] bool isListed)
    {
        Manager.m_DefaultShieldColor0 = new Color(0, 0, 0, 0);
        Manager.m_ListNoColorShield = Manager.m_ListNoTargetRaycast = isListed ? [Pause] : [];

        Do(() => Manager.PopUp(Pause));
        var sheet = Manager.shields.Child("Shield0")!.Get<Shield>()!.sheet;
        Assert.That(sheet.color.A, isListed ? Is.Zero : Is.InRange(.2f, .34f));
        Player.Step(.2f);

        Assert.That((sheet.color.A, sheet.blocksTaps), Is.EqualTo(isListed ? (0, false) : (.35f, true)));
    }

    [Test]
    public void Stacked_popups_shield_each_other_and_the_back_key_closes_them_from_the_front()
    {
        Manager.PopUp(Pause);
        Do(() => Manager.PopUp(Credits));
        Assert.That(new[] { Home, Pause, Credits }.Select(name => Manager.GetRoot(name)!.Get<Canvas>()!.order), Is.EqualTo([1, 11, 21]));
        Assert.That(FrontMost(new Vector2(10)), Is.EqualTo("Shield1"));

        foreach (var front in new[] { Credits, Pause, Home })
        {
            Told();
            Player.Screen.Tap(World.Screen.Size.X / 2, World.Screen.Size.Y / 2);
            Assert.That(Told(), Is.EqualTo([$"{front} tapped"]));
            Do(() => Player.Press(Key.Escape));
            Assert.That(World.Sound.IsPopupOpen, Is.EqualTo(front == Credits), "The sounds of the battle should stay in the background until the last popup has closed");
        }
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Home));
    }

    [Test]
    public void A_popup_asked_for_while_another_closes_opens_after_it([Values(Pause, Credits)] string next)
    {
        Do(() => Manager.PopUp(Pause));
        Told();
        Manager.Close();
        Tick(5);

        Do(() => Manager.PopUp(next, "next"));

        Assert.That(Told(), Is.EqualTo([$"{Pause} hide", $"{next} set next", $"{next} show"]));
        Assert.That((Manager.GetCurrentScreen(), Manager.IsShieldActive(0)), Is.EqualTo((next, true)));
    }

    [Test]
    public void A_popup_asked_for_while_it_is_open_waits_for_its_close_and_holds_nothing_up()
    {
        Do(() => Manager.PopUp(Pause, "first"));
        Do(() => Manager.PopUp(Pause, "second"));
        Do(() => Manager.PopUp(Credits));
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Credits));
        Do(() => Player.Press(Key.Escape));
        Told();

        Do(() => Player.Press(Key.Escape));

        Assert.That(Told(), Is.EqualTo([$"{Pause} hide", $"{Pause} set second", $"{Pause} show"]));
    }

    [Test]
    public void A_popup_that_closes_itself_closes_neither_the_one_on_top_nor_the_one_below_nor_its_own_next_opening()
    {
        Manager.PopUp(Pause);
        Manager.PopUp(Pause, "again");
        Do(() => Manager.PopUp(Credits));
        var pause = Manager.GetController(Pause)!;

        pause.Close();
        Do(pause.Close);
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Credits));
        Told();
        Do(() => Manager.Close());

        Assert.That(Told(), Is.EqualTo([$"{Credits} hide", $"{Pause} hide", $"{Pause} set again", $"{Pause} show"]));
    }

    [Test]
    public void The_back_key_follows_what_the_front_scene_asks_for()
    {
        Manager.GetController(Home)!.CanProcessBackKey = true;
        Do(() => Player.Press(Key.Escape));
        Assert.That(Told(), Is.EqualTo([$"{Home} back"]));

        Do(() => Manager.AddScreen(Heroes));
        Told();
        Do(() => Player.Press(Key.Escape));
        Assert.That(Told(), Is.EqualTo([$"{Heroes} leaves a panel"]));

        Manager.m_ListNotOnKeyBack.Add(Pause);
        Do(() => Manager.PopUp(Pause));
        Do(() => Player.Press(Key.Escape));
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Pause));
    }

    [Test]
    public void In_a_tutorial_the_back_key_offers_once_to_quit([Values(Home, Battle)] string screen)
    {
        Do(() => Manager.Screen(screen));
        Manager.TutorialUi!.DialogUi.dialogElement.Active = true;

        Do(() => Player.Press(Key.Escape));
        Do(() => Player.Press(Key.Escape));
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(SceneNameConstants.REQUIRE_QUIT_POPUP));

        Do(() => Manager.Close());
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(screen));
    }

    [Test]
    public void The_loading_overlay_keeps_taps_and_the_back_key_away_until_its_last_time_out()
    {
        Do(() => Manager.PopUp(Pause));
        Manager.ShowLoading(timeOut: 2, callBack: () => Note("first"));
        Player.Step(1);
        Manager.ShowLoading(timeOut: 2, callBack: () => Note("second"));
        Told();

        Player.Press(Key.Escape);
        Player.Step(1.5f);
        Assert.That(Manager.IsShowLoading());
        Assert.That(FrontMost(), Is.EqualTo("Shield8"));
        Assert.That(Manager.GetCurrentScreen(), Is.EqualTo(Pause));

        Player.Step(1);
        Do(() => Player.Press(Key.Escape));
        Assert.That(Told(), Is.EqualTo(["second", $"{Pause} hide"]));
        Assert.That(Manager.IsShowLoading(), Is.False);
    }

    [Test]
    public void A_scene_that_cannot_be_loaded_changes_nothing_and_locks_nothing(
        [Values(Broken, "Unheard", SceneNameConstants.LOADING, SceneNameConstants.ROOT_SCENE)] string scene, [Values("popup", "screen", "added", "early")] string how)
    {
        Do(how switch
        {
            "popup" => () => Manager.PopUp(scene),
            "screen" => () => Manager.Screen(scene),
            "added" => () => Manager.AddScreen(scene),
            _ => () => Manager.PreLoadScene(scene),
        });

        ExpectReport(scene switch { Broken => "NoSuchScene", "Unheard" => "no file 'Unheard'", _ => "Loaded this scene before" });
        ExpectAllFree();
    }

    [Test]
    public void A_scene_that_fails_in_every_callback_still_opens_and_closes()
    {
        Do(() => Manager.PopUp(Pause, NotingScene.Fail, _ => throw new InvalidOperationException("on active")));
        Do(() => Manager.Close(callback: () => throw new InvalidOperationException("on closed")));

        Array.ForEach(["set fail", ": show", ": hide", "on active", "on closed"], failure => ExpectReport(failure));
        ExpectAllFree();
    }

    [Test]
    public void A_scene_without_a_controller_closes_too()
    {
        Do(() => Manager.PopUp(Bare));
        Do(() => Manager.Close());

        ExpectAllFree();
    }

    [Test]
    public void A_popup_that_vanishes_while_it_moves_can_be_closed_and_opened_again()
    {
        Manager.PopUp(Pause);
        Tick(6);
        Do(Manager.GetRoot(Pause)!.Destroy);
        Do(() => Player.Press(Key.Escape));

        ExpectReport("is gone");
        ExpectAllFree();
    }

    void ExpectAllFree()
    {
        Told();
        Player.Screen.Tap("ok");
        Do(() => Manager.PopUp(Pause));
        Do(() => Player.Press(Key.Escape));
        Assert.That(Told(), Is.EqualTo([$"{Home} tapped", $"{Pause} set", $"{Pause} show", $"{Pause} hide"]));
    }

    string FrontMost(Vector2? place = null)
    {
        List<Image> hit = [];
        World.Taps.At(place ?? World.Screen.Size / 2, hit);
        return hit[0].Node.GetAbove<Canvas>()!.Node.Name;
    }
}
