/*
 * Checks that a press on the wave button reaches it although a hero, an open ring or a panel is in
 * the same place. The first tap selects the button and opens its card, and the second calls the
 * wave. A battle with one hero is begun before every test, and the tests then move things to where
 * the button is on the screen.
 */
namespace Lampway.Tests;

/// <summary>Tests the button that calls the next wave, beside other controls.</summary>
public class CallWaveTests : HeroTest
{
    static StartWaveButton Button => StartButtonManager.Instance.btnInUsed[0];

    [SetUp]
    public void BringHero() => Begin(1, HeroType.Lucius);

    [Test]
    public void It_is_the_button_that_is_pressed_and_not_the_hero_behind_it()
    {
        Hero.Node.WorldPosition = CameraController.Instance.myCamera.ToWorld(Button.ScreenPosition) - Vector3.UnitY * .4f;
        // The rally point moves along, so that the hero has no reason to walk away from behind the
        // button in the half second that follows.
        Hero.movementModule.RallyPoint = Hero.Position;
        Player.Step(.5f);

        Player.Screen.Tap("callwave");
        Assert.That((UIManager.Instance.currentUnit, Button.isSelected), Is.EqualTo(((BaseUnit?)null, true)));
        Player.Screen.Tap("callwave");
        Assert.That(Battle.CurrentWave, Is.EqualTo(1));
    }

    [Test]
    public void Beside_an_open_ring_too_one_press_opens_it()
    {
        var spot = MapController.Instance.Spots[0];
        spot.Place(CameraController.Instance.myCamera.ToWorld(Button.ScreenPosition) + new Vector3(1.9f, 0, 0), rally: Vector3.Zero);
        spot.OnPressed();
        Player.Step(.5f);
        // A check of the setting itself: if ring and button didn't overlap, the tap below would
        // prove nothing.
        Assert.That(TowerOption.Instance.Area.Within(Button.look.box.WorldArea).IsEmpty, Is.False);

        Player.Screen.Tap("callwave");
        Assert.That((TowerOption.Instance.IsOpen, Button.isSelected), Is.EqualTo((false, true)));
    }

    [TestCase("speed", true)]
    [TestCase("hero", false)]
    public void Only_what_is_opened_itself_closes_it(string control, bool staysOpen)
    {
        Player.Screen.Tap("callwave");
        Player.Screen.Tap(control);
        Assert.That(Button.isSelected, Is.EqualTo(staysOpen));
    }

    [Test]
    public void Its_card_closes_when_the_window_changes_its_size()
    {
        Player.Screen.Tap("callwave");
        Host.ScreenSize = new(1600, 720);
        Player.Step(.3f);
        Assert.That((Button.isSelected, Player.Sees("wavepreview")), Is.EqualTo((false, false)));
    }

    [Test]
    public void The_panel_makes_way_for_a_button_that_appears_behind_it()
    {
        Hero.SelectUnit();
        Player.Step(.5f);
        var sheet = UIManager.Instance.unitInfo!.sheet;
        // The button appears low on the screen while the hero's panel is already open, so it is
        // the panel that has to give way.
        Button.Init(new(0, -7, 0), 0);
        Player.Step(.5f);
        Assert.That(sheet.WorldArea.Within(Button.look.box.WorldArea).IsEmpty);
    }
}
