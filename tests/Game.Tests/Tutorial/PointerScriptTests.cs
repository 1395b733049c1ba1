using static Lampway.TutorialComponent;
using Script = Lampway.Tutorial.TutorialData;

namespace Lampway.Tests;

/// <summary>Tests scripts in which a pointer guides the player through a battle.</summary>
public class PointerScriptTests : BattleTest
{
    static UIManager Controls => UIManager.Instance;

    static TutorialComponent At(Vector3 place, POINT_TYPE type) => new() { myType = type, position = place, gr = Controls.mainGraphicRaycaster, useLocalCanvas = true };

    /// <summary>Returns the place in the battle's world that lies under a control.</summary>
    static Vector3 PlaceOf(Node control) => CameraController.Instance.myCamera.ToWorld(control.Get<Box>()!.WorldArea.Centre);

    void Open(Script script)
    {
        Scenes.PopUp(SceneNameConstants.TUTORIAL, script);
        Settle();
    }

    void Press(Vector3 place)
    {
        var screen = CameraController.Instance.myCamera.ToScreen(place);
        World.Input.Press(screen);
        Player.Step(.05f);
        World.Input.Release(screen);
        Player.Step(.1f);   // the next press is ignored for a moment
        Settle();
    }

    [Test]
    public void It_leads_from_place_to_place_and_presses_each_while_the_battle_waits()
    {
        Begin();
        var spot = Map.Spots[0];
        var speed = PlaceOf(Controls.btnSpeedUp!);
        List<Vector2> taps = [];
        CameraController.Instance.OnTap += taps.Add;
        Open(new Script { data = [At(speed, POINT_TYPE.BUTTON), At(spot.Position, POINT_TYPE.POSITION), At(spot.Position, POINT_TYPE.RAY_CAST)] });
        Assert.That(TimeManager.GetTimeScale(), Is.Zero);

        Press(spot.Position);
        Assert.That(GamePlayScene.Instance.currentSpeed, Is.EqualTo(1), "A press elsewhere shouldn't change the speed");
        Press(speed);
        Press(spot.Position);
        Assert.That((taps.Count, TowerOption.Instance.IsOpen), Is.EqualTo((1, false)));

        Press(spot.Position);
        Assert.That((TowerOption.Instance.IsOpen, TutorialScene.Instance), Is.EqualTo((true, (TutorialScene?)null)));
        Assert.That(TimeManager.GetTimeScale(), Is.Positive);
    }

    [Test]
    public void Without_a_place_or_a_canvas_a_press_closes_it_and_the_battle_may_go_on_meanwhile()
    {
        Begin();
        Open(new Script { dontStopTime = true });
        Assert.That(TimeManager.GetTimeScale(), Is.Positive);
        Press(CameraController.Instance.Node.WorldPosition);
        Assert.That(TutorialScene.Instance, Is.Null);

        Open(new Script { data = [new() { position = Vector3.Zero }, new()] });
        Press(Vector3.Zero);
        Assert.That(TutorialScene.Instance, Is.Null);
    }
}
