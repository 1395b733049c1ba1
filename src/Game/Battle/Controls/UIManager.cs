namespace Lampway;

/// <summary>What the player's next tap on the battle means.</summary>
public enum UI_STATE { FREE, SOFT, NORMAL, HARD, RALLY, SELECT, TARGET, RALLY2 }

/// <summary>The battle's screen. Here: the one control that is open, and what becomes of a tap on the map.</summary>
public partial class UIManager : SceneService<UIManager>
{
    /// <summary>Long enough that the tap which gave a point selects nothing there.</summary>
    const float LockSeconds = .03f;

    public WaveInfoManager? wavepreview;

    /// <summary>The canvas of the counters, portraits and buttons.</summary>
    public Canvas? mainGraphicRaycaster;

    /// <summary>No unit can be selected, no control opened.</summary>
    public bool isLock;

    UI_STATE _state;
    (Vector3 Centre, float Radius) _rallyArea;

    /// <summary>Every write is told, also one that changes nothing.</summary>
    public UI_STATE myUIState
    {
        get => _state;
        set
        {
            _state = value;
            EventManager.OnUIStateChanged();
        }
    }

    /// <summary>The one that was opened last; a tap or a pan may have closed it since.</summary>
    public UIGameplay? currentUI { get; private set; }

    /// <summary>The next tap on the map is the point of a skill, a power-up or a flag.</summary>
    public bool IsAiming => _state is UI_STATE.RALLY or UI_STATE.RALLY2 || (_state == UI_STATE.TARGET && currentUI is not { IsOpen: true });

    public override void Started()
    {
        if (CameraController.IsNull)
            return;

        // The camera goes with this screen, and takes its listeners along.
        var camera = CameraController.Instance;
        camera.OnTap += screen => TapAt(IsAiming ? camera.GroundAt(screen) : camera.PostAt(screen));
        camera.OnCameraMove += CloseSoftUI;
        camera.OnCameraZoom += CloseSoftUI;
    }

    public void TryOpenUI(UIGameplay ui)
    {
        if (isLock)
            return;

        currentUI?.Close();
        currentUI = ui;
        myUIState = ui.GetUIType();
        ui.Open();
        if (!SoundManager.IsNull)
            SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.CLICK);
    }

    public void CloseCurrentUI(bool isFree)
    {
        currentUI?.Close();
        if (isFree)
            myUIState = UI_STATE.FREE;
        currentUI = null;
    }

    public void Unlock() => isLock = false;

    /// <summary>The circle in which a tap in the state RALLY or RALLY2 is accepted.</summary>
    public void SetRallyArea(Vector3 centre, float radius) => _rallyArea = (centre, radius);

    /// <summary>Whoever waits for a point hears of it first, and of the end of the waiting afterwards.</summary>
    public void TapAt(Vector3 point)
    {
        switch (_state)
        {
            case UI_STATE.SOFT or UI_STATE.NORMAL: currentUI?.Close(); break;
            case UI_STATE.SELECT: EventManager.OnDeselectUnit(currentUnit); break;
            case UI_STATE.TARGET: GivePoint(EventManager.OnTargetDone, point, currentUnit is not BaseHero { TakesOrders: false }); break;
            case UI_STATE.RALLY: GivePoint(EventManager.OnRallyDone, point, IsInRallyArea(point)); break;
            case UI_STATE.RALLY2: GivePoint(EventManager.OnRally2Done, point, IsInRallyArea(point), EffectIdConstants.FLAG_ID_2); break;
        }
        myUIState = UI_STATE.FREE;
    }

    public void SetEffectOnMap(Vector3 position, int id) => EffectSpawner.Instance.GetEffect(id)?.Init(GamePlayUtils.UpdatePosition(position));

    /// <summary>Tells what the next wave sends through those gates, beside that place on the screen.</summary>
    public void ShowWaveInfo(Vector2 position, List<int> gates) => wavepreview?.ShowWaveInfo(position, gates);

    public void HideWaveInfo() => wavepreview?.Hide();

    void CloseSoftUI()
    {
        if (_state == UI_STATE.SOFT)
            currentUI?.Close();
    }

    void GivePoint(Action<Vector3, bool> tell, Vector3 point, bool isAllowed, int mark = EffectIdConstants.VALID_ID)
    {
        var isAccepted = isAllowed && TapFinder.IsGround(point);
        SetEffectOnMap(point, isAccepted ? mark : EffectIdConstants.INVALID_ID);
        tell(point, isAccepted);
        Lock();
    }

    void Lock()
    {
        isLock = true;
        Run(UnlockSoon());
    }

    /// <summary>In real time: with that very tap a lesson may begin, for which the battle stands still.</summary>
    IEnumerable<Wait> UnlockSoon()
    {
        yield return Wait.RealSeconds(LockSeconds);
        Unlock();
    }

    bool IsInRallyArea(Vector3 point) => (point - _rallyArea.Centre).AsVector2().Length() <= _rallyArea.Radius;
}
