namespace Lampway;

/// <summary>What the player's next tap on the map means.</summary>
public enum UI_STATE { FREE, SOFT, NORMAL, HARD, RALLY, SELECT, TARGET, RALLY2 }

/// <summary>The controls of the battle. Knows which one is open, and what the player's next tap on the map means.</summary>
public partial class UIManager : SceneService<UIManager>
{
    /// <summary>For how many seconds a tap that chose a point on the map prevents selecting. Otherwise, it would also select what is there.</summary>
    const float LockSeconds = .03f;

    public WaveInfoManager? wavepreview;

    /// <summary>The canvas of the counters, portraits and buttons.</summary>
    public Canvas? mainGraphicRaycaster;

    /// <summary>If true, no unit can be selected and no control opened.</summary>
    public bool isLock;

    UI_STATE _state;
    (Vector3 Centre, float Radius) _rallyArea;

    /// <summary>What the next tap on the map means. Listeners are told of every assignment, even if the value stays the same.</summary>
    public UI_STATE myUIState
    {
        get => _state;
        set
        {
            _state = value;
            EventManager.OnUIStateChanged();
        }
    }

    /// <summary>The control that is open. After it has closed, null or still that control.</summary>
    public UIGameplay? currentUI { get; private set; }

    /// <summary>True if the next tap on the map chooses the place for a skill, a power-up or a tower's soldiers.</summary>
    public bool IsAiming => _state is UI_STATE.RALLY or UI_STATE.RALLY2 || (_state == UI_STATE.TARGET && currentUI is not { IsOpen: true });

    public override void Started()
    {
        if (CameraController.IsNull)
            return;

        // These listeners needn't be removed, because the camera is destroyed together with this screen.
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

    /// <summary>Sets the circle in which the player can place soldiers, for the states RALLY and RALLY2.</summary>
    public void SetRallyArea(Vector3 centre, float radius) => _rallyArea = (centre, radius);

    /// <summary>Handles a tap on the map. If something waits for a point, it is told the point first, and only then that the state has changed.</summary>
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

    /// <summary>Shows which enemies the next wave sends through those gates, beside that place on the screen (in screen units).</summary>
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

    /// <summary>Lets units be selected again soon, even if the same tap has started a tutorial for which the battle stands still.</summary>
    IEnumerable<Wait> UnlockSoon()
    {
        yield return Wait.RealSeconds(LockSeconds);
        Unlock();
    }

    bool IsInRallyArea(Vector3 point) => (point - _rallyArea.Centre).AsVector2().Length() <= _rallyArea.Radius;
}
