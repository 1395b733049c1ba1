namespace Lampway;

// The player's input on the battle's map: a drag moves the view, a pinch zooms it, and a tap selects something or gives an order.
public partial class CameraController
{
    /// <summary>A press that moves slowly may stray this many times <see cref="maxDeltaDistance"/> from its start and still be a tap.</summary>
    const float Stray = 5;

    /// <summary>How far a press may move in one frame and still be a tap, in screen units (720 from top to bottom).</summary>
    public float maxDeltaDistance = 6;
    public float maxTimeForTap = 1;

    /// <summary>By how many world units half the view's height changes for each screen unit (720 from top to bottom) of a pinch.</summary>
    public float orthoZoomSpeed = .025f;

    public CAMERA_STATE cameraState;
    public bool canZoom = true, canMove = true;

    readonly HashSet<object> _locks = [];

    TapFinder _finder = null!;
    bool _onUITutorial, _isPressed;
    Vector2 _pressedAt;
    Vector3 _grip;
    double _pressedWhen;

    /// <summary>Called when the player begins to drag the map.</summary>
    public event Action? OnCameraMove;

    /// <summary>Called when the player begins to zoom the view.</summary>
    public event Action? OnCameraZoom;

    /// <summary>Called when the player taps the map, with the place on the screen. Not for taps that an <see cref="ITappable"/> keeps.</summary>
    public event Action<Vector2>? OnTap;

    bool IsPinched => canZoom && World.Input.Touches.Count == 2;

    public override void Step()
    {
        var touch = World.Input.Primary;
        if (_locks.Count > 0 || cameraState is CAMERA_STATE.LOCK or CAMERA_STATE.NONE || _onUITutorial || IsCovered())
            _isPressed = false;
        else if (IsPinched)
            Pinch(World.Input.Touches[0], World.Input.Touches[1]);
        else if (cameraState == CAMERA_STATE.MOVE && touch.IsDown)
            Pan(touch);
        else
            Watch(touch);
    }

    /// <summary>Tells the camera whether a tutorial covers the screen. While it does, the player can neither tap, move nor zoom the map.</summary>
    [Kept] public void SetOnTutorialUI(bool isOn) => _onUITutorial = isOn;

    /// <summary>Keeps the player from using the map, for example while something covers it. Returns what ends this lock, but no other.</summary>
    public Action Lock()
    {
        object mine = new();
        _locks.Add(mine);
        return () => _locks.Remove(mine);
    }

    /// <summary>Sets whether the counters, portraits and buttons drawn over the battle take taps.</summary>
    public void SetActiveGamePlayGraphic(bool active) => UIManager.Instance.mainGraphicRaycaster?.takesTaps = active;

    /// <inheritdoc cref="TapFinder.GroundAt"/>
    public Vector3 GroundAt(Vector2 screen) => _finder.GroundAt(myCamera.ToWorld(screen));

    /// <inheritdoc cref="TapFinder.PostAt"/>
    public Vector3 PostAt(Vector2 screen) => _finder.PostAt(myCamera.ToWorld(screen));

    public void EventOnTap(Vector2 screen) => OnTap?.Invoke(screen);

    /// <summary>Does what the player's tap on the map does at that place of the screen.</summary>
    public void Tap(Vector2 screen)
    {
        // While the player is aiming, a tap only chooses the target, whatever is there.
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
