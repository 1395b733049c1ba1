namespace Lampway;

/// <summary>What a call-wave button warns of, from the least to the worst.</summary>
public enum EnemyIconType { Normal, Fly, Boss }

/// <summary>Tells at the edge of the screen that a wave waits at its gate. The first press shows what is coming, the second calls it.</summary>
public class StartWaveButton : Component, UIGameplay
{
    static readonly PerWorld<Listeners> Told = new(() => new());

    public WaveButtonLook look = null!;

    /// <summary>It was opened; was pressed again; was closed without that.</summary>
    public static event Action<StartWaveButton> WhenStartButtonPressed { add => Told.Value.Pressed += value; remove => Told.Value.Pressed -= value; }
    public static event Action<StartWaveButton> WhenStartButtonConfirmed { add => Told.Value.Confirmed += value; remove => Told.Value.Confirmed -= value; }
    public static event Action<StartWaveButton> WhenStartButtonUnconfirmed { add => Told.Value.Unconfirmed += value; remove => Told.Value.Unconfirmed -= value; }

    /// <summary>Its own gate.</summary>
    public int id { get; private set; }

    /// <summary>Its own, and those that it took over for this wave.</summary>
    public List<int> Gates { get; } = [];

    /// <summary>Where its road begins.</summary>
    public Vector3 TargetPosition { get; private set; }

    /// <summary>The worst that comes through its gate.</summary>
    public EnemyIconType EnemyIcon { get; private set; }

    /// <summary>No longer once it fades.</summary>
    public bool IsShown { get; private set; }
    public bool isSelected { get; private set; }
    bool UIGameplay.IsOpen => isSelected;

    public Vector2 ScreenPosition => look.box.offset;

    public void Init(Vector3 pos, int id)
    {
        TargetPosition = pos;
        this.id = id;
        look.PinFor(pos);
    }

    /// <summary>Until its ring has filled in so many seconds; with 0, until it is pressed.</summary>
    public void Show(float duration)
    {
        Close();
        Gates.Clear();
        Gates.Add(id);
        IsShown = true;
        EnemyIcon = GameData.Instance.GetIconTypeEnemy(id);
        look.Appear(EnemyIcon);
        TellPace();
        if (duration > 0)
            look.nextWaveTimer.FillTo(1, duration).OnDone(Hide);
    }

    public void Hide()
    {
        if (!IsShown)
            return;

        Close();
        IsShown = false;
        look.Vanish();
    }

    public void MergeGates(StartWaveButton other)
    {
        Gates.AddRange(other.Gates);
        other.Hide();
        TellPace();
    }

    public void OnPressed()
    {
        if (!IsShown || LoadingBar.Instance.isLoading)
            return;

        if (isSelected)
            Confirm();
        else
            UIManager.Instance.TryOpenUI(this);
    }

    public void Open()
    {
        EventManager.OnDeselectUnit(UIManager.Instance.currentUnit);
        isSelected = true;
        look.ShowOpen(true);
        Told.Value.Pressed?.Invoke(this);
    }

    public void Close()
    {
        if (!isSelected)
            return;

        isSelected = false;
        look.ShowOpen(false);
        Told.Value.Unconfirmed?.Invoke(this);
    }

    public UI_STATE GetUIType() => UI_STATE.SOFT;

    /// <summary>Beside its icon, whoever else comes.</summary>
    void TellPace() => look.fast.Active = WaveInfoManager.GetEnemyQuanlities(Gates).Exists(kind => ConfigStatics.IsFast(kind.Id));

    /// <summary>All buttons go before anyone is told, so that no wave is called twice.</summary>
    void Confirm()
    {
        isSelected = false;
        StartButtonManager.Instance.HideAllBtn();
        CameraController.Instance.cameraState = CameraController.CAMERA_STATE.FREE;
        Told.Value.Confirmed?.Invoke(this);
    }

    sealed class Listeners
    {
        public Action<StartWaveButton>? Pressed, Confirmed, Unconfirmed;
    }
}
