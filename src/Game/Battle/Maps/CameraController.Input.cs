namespace Lampway;

// A drag pans, a pinch zooms, a tap selects.
public partial class CameraController
{
    /// <summary>A press that never jumps may stray several times as far and still be a tap.</summary>
    const float Stray = 5;

    /// <summary>Screen units that a press may jump in one frame and still be a tap.</summary>
    public float maxDeltaDistance = 6;
    public float maxTimeForTap = 1;

    /// <summary>World units by which half the view's height changes for each screen unit of a pinch.</summary>
    public float orthoZoomSpeed = .025f;

    public CAMERA_STATE cameraState;
    public bool canZoom = true, canMove = true;

    TapFinder _finder = null!;
    bool _onUITutorial, _isPressed;
    Vector2 _pressedAt;
    Vector3 _grip;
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
    [Kept] public void SetOnTutorialUI(bool isOn) => _onUITutorial = isOn;

    /// <summary>Whether the controls that lie over the battle take taps.</summary>
    public void SetActiveGamePlayGraphic(bool active) => UIManager.Instance.mainGraphicRaycaster?.takesTaps = active;

    /// <inheritdoc cref="TapFinder.GroundAt"/>
    public Vector3 GroundAt(Vector2 screen) => _finder.GroundAt(myCamera.ToWorld(screen));

    /// <inheritdoc cref="TapFinder.PostAt"/>
    public Vector3 PostAt(Vector2 screen) => _finder.PostAt(myCamera.ToWorld(screen));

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
            cameraState = CAMERA_STATE.ZOOM;
            _isPressed = false;
            OnCameraZoom?.Invoke();
        }

        var before = Vector2.Distance(one.Place - one.Moved, other.Place - other.Moved);
        SetSize(myCamera.halfHeight + (before - Vector2.Distance(one.Place, other.Place)) * orthoZoomSpeed);
    }

    void Pan(Touch touch)
    {
        if (canMove)
            SetPosition(ClampCameraPosition(Node.WorldPosition + _grip - myCamera.ToWorld(touch.Place)));
        _grip = myCamera.ToWorld(touch.Place);
    }

    void Watch(Touch touch)
    {
        cameraState = CAMERA_STATE.FREE;
        if (touch.WentDown)
        {
            _isPressed = !World.Taps.Owns(touch);
            _pressedAt = touch.Place;
            _pressedWhen = World.Clock.RealNow;
        }
        if (!_isPressed)
            return;

        if (!touch.IsDown)
        {
            _isPressed = false;
            if (World.Clock.RealNow - _pressedWhen <= maxTimeForTap)
                Tap(touch.Place);
        }
        else if (touch.Moved.Length() > maxDeltaDistance || Vector2.Distance(touch.Place, _pressedAt) >= Stray * maxDeltaDistance)
        {
            cameraState = CAMERA_STATE.MOVE;
            _isPressed = false;
            _grip = myCamera.ToWorld(touch.Place);
            OnCameraMove?.Invoke();
        }
    }
}
