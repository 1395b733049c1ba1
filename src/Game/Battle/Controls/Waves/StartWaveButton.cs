namespace Lampway;

/// <summary>What a call-wave button warns of: ordinary enemies, flying ones or a boss.</summary>
public enum EnemyIconType { Normal, Fly, Boss }

/// <summary>A button at the screen's edge for a gate of the next wave. The first press shows the enemies there, the second calls the wave.</summary>
public class StartWaveButton : Component, UIGameplay
{
    static readonly PerWorld<Listeners> Told = new(() => new());

    public WaveButtonLook look = null!;

    /// <summary>Called when a button is opened by its first press.</summary>
    public static event Action<StartWaveButton> WhenStartButtonPressed { add => Told.Value.Pressed += value; remove => Told.Value.Pressed -= value; }

    /// <summary>Called when an open button is pressed again, which calls the wave.</summary>
    public static event Action<StartWaveButton> WhenStartButtonConfirmed { add => Told.Value.Confirmed += value; remove => Told.Value.Confirmed -= value; }

    /// <summary>Called when an open button closes without a second press.</summary>
    public static event Action<StartWaveButton> WhenStartButtonUnconfirmed { add => Told.Value.Unconfirmed += value; remove => Told.Value.Unconfirmed -= value; }

    /// <summary>The number of the button's own gate.</summary>
    public int id { get; private set; }

    /// <summary>The button's own gate, and those of the buttons that it replaces for this wave.</summary>
    public List<int> Gates { get; } = [];

    /// <summary>Where the road of the button's gate begins.</summary>
    public Vector3 TargetPosition { get; private set; }

    /// <summary>The most dangerous kind of enemy that the next wave sends through the button's own gate.</summary>
    public EnemyIconType EnemyIcon { get; private set; }

    /// <summary>True while the button can be used. False as soon as it starts to fade.</summary>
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

    /// <summary>Shows the button for that many seconds, while its edge fills. With 0, shows it until the wave is called.</summary>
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

    /// <summary>Shows a sign if fast enemies will come, in addition to the icon.</summary>
    void TellPace() => look.fast.Active = WaveInfoManager.GetEnemyQuanlities(Gates).Exists(kind => ConfigStatics.IsFast(kind.Id));

    /// <summary>Calls the wave. All buttons are hidden before anyone is told.</summary>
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
