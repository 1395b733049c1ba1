namespace Lampway.Tests;

/// <summary>A call-wave button in the midst of a battle.</summary>
public class CallWaveTests : HeroTest
{
    /// <summary>On the button, in screen units from its middle, but not on who stands behind that.</summary>
    static readonly Vector2 Aside = new(26, 0);

    static StartWaveButton Button => StartButtonManager.Instance.btnInUsed[0];

    [SetUp]
    public void BringHero() => Begin(1, HeroType.Lucius);

    [Test]
    public void It_fades_over_a_hero_who_can_be_pressed_there_as_it_can_beside_him()
    {
        Assert.That(Fader.alpha, Is.EqualTo(1));
        StandBehindIt();
        Assert.That(Fader.alpha, Is.LessThan(.5f));

        TapAt(Button.ScreenPosition);
        Assert.That((UIManager.Instance.currentUnit, Button.isSelected), Is.EqualTo(((BaseUnit?)Hero, false)));

        TapAt(Button.ScreenPosition + Aside);
        Assert.That(Button.isSelected);

        TapAt(Button.ScreenPosition);
        Assert.That(Battle.CurrentWave, Is.EqualTo(1), "now it is the button's");
    }

    [TestCase(true), TestCase(false)]
    public void A_tap_that_aims_is_its_own_only_while_nobody_stands_there(bool isSomebodyThere)
    {
        if (isSomebodyThere)
            StandBehindIt();
        Player.Screen.Tap("skill");
        TapAt(Button.ScreenPosition + Aside);
        Assert.That((UIManager.Instance.IsAiming, Button.isSelected), Is.EqualTo((false, !isSomebodyThere)));
    }

    [Test]
    public void A_press_on_any_other_control_closes_its_card()
    {
        Player.Screen.Tap("callwave");
        Assert.That(Button.isSelected);
        Player.Screen.Tap("speed");
        Assert.That(Button.isSelected, Is.False);
    }

    Group Fader => Player.Find<GivesWayToUnits>().fader;

    void StandBehindIt()
    {
        Hero.Node.WorldPosition = CameraController.Instance.myCamera.ToWorld(Button.ScreenPosition) - Vector3.UnitY * .4f;
        Hero.movementModule.RallyPoint = Hero.Position;
        Player.Step(.5f);
    }

    /// <summary>As a hand does, which arrives before it presses.</summary>
    void TapAt(Vector2 place)
    {
        World.Input.MoveTo(place);
        Player.Step(.05f);
        World.Input.Press(place);
        Player.Step(.05f);
        World.Input.Release(place);
        Player.Step(.1f);
    }
}
