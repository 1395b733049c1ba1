namespace Lampway;

/// <summary>The battle screen: it starts the battle, and owns its speed and its pause.</summary>
public class GamePlayScene : SceneController
{
    const int UsualTopSpeed = 2, MembersTopSpeed = 3;

    static readonly PerWorld<GamePlayScene?> One = new(() => null);

    public GameController controler = null!;
    public BossStage bossStage = null!;

    bool _isPausing;

    public static GamePlayScene Instance => One.Value!;

    /// <summary>What the player chose: 1, 2 or 3. Testers have faster ones.</summary>
    public int currentSpeed { get; private set; } = 1;

    /// <summary>Whoever hears the prologue for the first time has nowhere else to go yet: he can only leave the game.</summary>
    static bool IsFirstTelling => StartGameData.IsStory && !BaseUser.Instance.TutorialData.IsCompletFirstTutorial();

    /// <summary>Nobody has to read while enemies walk.</summary>
    static bool IsTaught => GameController.IsRunning && SceneManager.Instance.IsTeaching && GameController.Instance.waveController.EnemiesLeft > 0;

    /// <summary>An answer is awaited, or a popup lies over it. Only behind its result the battle goes on, until the reward is counted.</summary>
    static bool IsHeld => IsTaught || GameController.IsRunning && SceneManager.Instance.IsAwaiting || GameController.IsReady && SceneManager.Instance.IsShieldActive(0) && !IsOnlyTold
        && SceneManager.Instance.GetController(SceneNameConstants.REWARD_POPUP) is not RewardPopupScene { IsCounting: true };

    /// <summary>A short message goes by itself, in the battle's time.</summary>
    static bool IsOnlyTold => !SceneManager.Instance.IsShieldActive(1)
        && SceneManager.Instance.GetCurrentScreen() is var front && (front == SceneNameConstants.NOTIFY_POPUP || SceneManager.Instance.GetController(front) is { LetsTimePass: true });

    /// <summary>Without a store nobody can become a member, so nobody has to.</summary>
    static int TopSpeed =>
        LockScene.Instance.IsTest || BaseUser.Instance.ShopData.MemebershipData.CheckMembershipOpen() || !Backend.Get<IStore>().IsOpen ? MembersTopSpeed : UsualTopSpeed;

    public override void Created()
    {
        One.Value = this;
        CanProcessBackKey = true;
    }

    public override void OnShow()
    {
        SceneManager.Instance.SetTagCameraMainTutorial(false);
        controler.PlayGame();
    }

    public override void OnHide() => SceneManager.Instance.SetTagCameraMainTutorial(true);

    /// <summary>The battle's time is set here alone, so popups may open and close over it in any order.</summary>
    public override void Step() => TimeManager.SetTimeScale(IsHeld ? 0 : currentSpeed);

    public override void Deactivated() => TimeManager.SetTimeScale(1);

    public override void Destroyed() => One.Value = null;

    public override void OnBackKeyPressed()
    {
        if (IsFirstTelling)
            SceneManager.Instance.PopUpOnce(SceneNameConstants.REQUIRE_QUIT_POPUP, RequirePopupData.Quit());
        else
            OnClickPause();
    }

    /// <summary>Who comes back to the window gets a moment to find his place.</summary>
    public override void Suspended(bool suspended)
    {
        Log.Info($"Pause game: {suspended}");
        if (!suspended && !IsHeld && !IsFirstTelling)
            OnClickPause();
    }

    public void OnClickPause()
    {
        if (_isPausing || !GameController.IsRunning)
            return;

        _isPausing = true;
        CameraController.Instance.cameraState = CameraController.CAMERA_STATE.LOCK;
        SceneManager.Instance.PopUp(SceneNameConstants.PAUSE_POPUP, onDeactive: _ => Resume());
    }

    public void OnClickBtnSpeed() => SetSpeed(!IsHeld && currentSpeed < TopSpeed ? currentSpeed + 1 : 1);

    public void SetSpeed(int speed)
    {
        currentSpeed = speed;
        Step();
        UIManager.Instance.UpdateUISpeedUp(currentSpeed);
    }

    void Resume()
    {
        _isPausing = false;
        if (GameController.IsRunning)
            CameraController.Instance.cameraState = CameraController.CAMERA_STATE.FREE;
    }
}
