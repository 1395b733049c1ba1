namespace Lampway;

// A drag pans, a pinch zooms, a tap selects.
public partial class CameraController
{
    /// <summary>Screen units that a press may travel and still be a tap.</summary>
    public float maxDeltaDistance = 14;
    public float maxTimeForTap = 1;

    public CAMERA_STATE cameraState;
    public bool canZoom = true, canMove = true;

    TapFinder _finder = null!;
    bool _onUITutorial, _isPressed;
    Vector2 _pressedAt, _grip;
    double _pressedWhen;

    /// <summary>A pan begins, a pinch begins.</summary>
    public event Action? OnCameraMove, OnCameraZoom;

    /// <summary>With its place on the screen, before whatever it hits is selected.</summary>
    public event Action<Vector2>? OnTap;

    bool IsPinched => canZoom && World.Input.Touches.Count == 2;

    public override void Step()
    {
        var touch = World.Input.Primary;
        if (cameraState is CAMERA_STATE.LOCK or CAMERA_STATE.NONE || _onUITutorial || IsCovered())
            _isPressed = false;
        else if (IsPinched)
            Pinch(World.Input.Touches[0], World.Input.Touches[1]);
        else if (cameraState == CAMERA_STATE.MOVE && touch.IsDown)
            Pan(touch);
        else
            Watch(touch);
    }

    /// <summary>While a tutorial has the screen, the map takes no input.</summary>
    public void SetOnTutorialUI(bool isOn) => _onUITutorial = isOn;

    /// <summary>Whether the controls that lie over the battle take taps.</summary>
    public void SetActiveGamePlayGraphic(bool active) => UIManager.Instance.mainGraphicRaycaster?.takesTaps = active;

    public void EventOnTap(Vector2 screen) => OnTap?.Invoke(screen);

    /// <summary>Does all that the player's tap there does.</summary>
    public void Tap(Vector2 screen)
    {
        // What is aimed has the tap, whatever lies there.
        var hit = UIManager.Instance.IsAiming ? null : _finder.At(myCamera.ToWorld(screen).AsVector2());
        if (hit is not ITappable { KeepsTap: true })
            EventOnTap(screen);

        (hit as ITappable)?.OnPressed();
        (hit as BaseUnit)?.SelectUnit();
    }

    static bool IsCovered() => !LoadingBar.IsNull && LoadingBar.Instance.IsShowLoading();

    void Pinch(Touch one, Touch other)
    {
        if (cameraState != CAMERA_STATE.ZOOM)
        {
            (cameraState, _isPressed) = (CAMERA_STATE.ZOOM, false);
            OnCameraZoom?.Invoke();
        }

        // What lies between the fingers stays there.
        var middle = (one.Place + other.Place) / 2;
        var held = myCamera.ToWorld(middle).AsVector2();
        var before = Vector2.Distance(one.Place - one.Moved, other.Place - other.Moved);
        SetSize(myCamera.halfHeight * before / Math.Max(Vector2.Distance(one.Place, other.Place), 1));
        Bring(held, middle);
    }

    void Pan(Touch touch)
    {
        if (canMove)
            Bring(_grip, touch.Place);
        _grip = myCamera.ToWorld(touch.Place).AsVector2();
    }

    void Bring(Vector2 place, Vector2 toScreen) =>
        SetPosition(ClampCameraPosition(Node.WorldPosition + new Vector3(place, 0) - myCamera.ToWorld(toScreen)));

    void Watch(Touch touch)
    {
        cameraState = CAMERA_STATE.FREE;
        if (touch.WentDown)
            (_isPressed, _pressedAt, _pressedWhen) = (!World.Taps.Owns(touch), touch.Place, World.Clock.RealNow);
        if (!_isPressed)
            return;

        if (Vector2.Distance(touch.Place, _pressedAt) > maxDeltaDistance)
        {
            (cameraState, _isPressed, _grip) = (CAMERA_STATE.MOVE, false, myCamera.ToWorld(_pressedAt).AsVector2());
            OnCameraMove?.Invoke();
            Pan(touch);
        }
        else if (!touch.IsDown)
        {
            _isPressed = false;
            if (World.Clock.RealNow - _pressedWhen <= maxTimeForTap)
                Tap(touch.Place);
        }
    }
}
