using static Lampway.CameraController;
using static Lampway.TutorialComponent;
using Script = Lampway.Tutorial.TutorialData;

namespace Lampway;

/// <summary>
/// Not used by the game. Leads through a battle by a list of places. At each one, waits for the player's click, and then usually presses the control
/// or the map there. Closes after the last one.
/// </summary>
[Kept]
public class TutorialScene : SceneController
{
    /// <summary>How far from the place to click a click still counts, in screen units.</summary>
    const float Reach = 50;

    static readonly PerWorld<TutorialScene?> One = new(() => null);

    public TutorialOverlay pointer = null!;

    /// <summary>The frame around a point on the map. Controls don't need one.</summary>
    public Box btnImage = null!;

    /// <summary>The canvas that contains the controls, for places without <see cref="TutorialComponent.useLocalCanvas"/>.</summary>
    public Canvas? mainGraphicRaycaster;

    readonly List<Image> _hits = [];
    Script _myData = new();
    int _count;
    Vector2 _place;
    Vector3 _cameraPosition;

    /// <summary>The open scene. Null if there is none.</summary>
    public static TutorialScene? Instance => One.Value;

    public override bool LetsTimePass => _myData.dontStopTime;

    public override object? Sample => new Script { data = { new() { description = LocalizeUtils.GetText(LocalizeKey.HSELECT_SELECT) } } };

    static CameraController? View => CameraController.IsNull ? null : CameraController.Instance;

    public override void Activated() => One.Value = this;

    public override void Deactivated()
    {
        View?.SetOnTutorialUI(false);
        One.Value = null;
    }

    public override void OnSet(object? data)
    {
        _myData = (Script)data!;
        _count = -1;
        _place = World.Screen.Size / 2;
        pointer.Hide();
        btnImage.Node.Active = false;
        GetNextTutorial();
    }

    public override void Step() => View?.SetPosition(_cameraPosition);

    /// <summary>Called for each click. Near the place to click, goes on, usually after a press there. Elsewhere, makes the text swell.</summary>
    public void OnPointerUp()
    {
        if (Vector2.Distance(World.Input.Primary.Place, _place) <= Reach)
            OnClickBtn();
        else
            pointer.plate.Node.Punch(.1f, .4f).RealTime();
    }

    void OnClickBtn()
    {
        if (_count >= _myData.data.Count - 1)
            Close();
        if (_count < _myData.data.Count)
            Press(_myData.data[_count]);
        GetNextTutorial();
    }

    void GetNextTutorial()
    {
        _count++;
        if (_count >= _myData.data.Count)
            return;

        var entry = _myData.data[_count];
        if (View is { } view)
        {
            view.SetOnTutorialUI(true);
            _cameraPosition = view.Node.WorldPosition;
            if (entry.myType != POINT_TYPE.WORLD_BUTTON)
                _place = view.myCamera.ToScreen(entry.position);
            if (entry.myType == POINT_TYPE.RAY_CAST)
                view.cameraState = CAMERA_STATE.FREE;
        }
        if (entry.myType != POINT_TYPE.WORLD_BUTTON)
            btnImage.Node.Active = entry.myType == POINT_TYPE.POSITION;
        btnImage.offset = _place;
        pointer.TurnOn(entry.description, entry.direction);
        pointer.PointAt(new(_place, _place));
    }

    void Press(TutorialComponent entry)
    {
        if (entry.myType == POINT_TYPE.POSITION)
            View?.EventOnTap(_place);
        else if (entry.myType != POINT_TYPE.WORLD_BUTTON)
            CreateGraphicRaycast(entry.useLocalCanvas ? entry.gr : mainGraphicRaycaster);
        if (entry.myType == POINT_TYPE.RAY_CAST)
            View?.cameraState = CAMERA_STATE.FREE;
    }

    /// <summary>Presses the canvas's control at the place to click or, if nothing is there, the map. Without a canvas, closes the scene.</summary>
    void CreateGraphicRaycast(Canvas? canvas)
    {
        if (canvas == null)
        {
            Close();
            return;
        }

        World.Taps.At(_place, _hits, canvas);
        if (_hits is not [var front, ..])
        {
            View?.Tap(_place);
        }
        else if (front.Node.GetAbove<Button>() is { } button)
        {
            button.Click();
        }
        else if (front.Node.GetAbove<Toggle>() is { } toggle)
        {
            // Off first: a toggle that is already on would report nothing.
            toggle.on = false;
            toggle.on = true;
        }
    }
}
