namespace Lampway;

/// <summary>The battle screen. Starts the battle, and controls its speed and its pauses.</summary>
public class GamePlayScene : SceneController
{
    const int UsualTopSpeed = 2, MembersTopSpeed = 3;

    static readonly PerWorld<GamePlayScene?> One = new(() => null);

    public GameController controler = null!;
    public BossStage bossStage = null!;

    bool _isPausing;

    public static GamePlayScene Instance => One.Value!;

    /// <summary>The speed that the player has chosen: 1, 2 or 3. Testers can go faster.</summary>
    public int currentSpeed { get; private set; } = 1;

    /// <summary>True while a new player sees the prologue. There is no menu to return to yet, so Escape offers to quit the game.</summary>
    static bool IsFirstTelling => StartGameData.IsStory && !BaseUser.Instance.TutorialData.IsCompletFirstTutorial();

    /// <summary>True while a tutorial shows something and enemies are on the map. The battle waits, so that nobody has to read in a hurry.</summary>
    static bool IsTaught => GameController.IsRunning && SceneManager.Instance.IsTeaching && GameController.Instance.waveController.EnemiesLeft > 0;

    /// <summary>True while a tutorial, popup or loading overlay stops the battle. The usual result does so once its reward is counted up.</summary>
    static bool IsHeld => IsTaught || GameController.IsRunning && SceneManager.Instance.IsAwaiting || GameController.IsReady && SceneManager.Instance.IsShieldActive(0) && !IsOnlyTold
        && SceneManager.Instance.GetController(SceneNameConstants.REWARD_POPUP) is not RewardPopupScene { IsCounting: true };

    /// <summary>True if the only popup is one during which the battle goes on: a short message, or a lesson that lets time pass.</summary>
    static bool IsOnlyTold => !SceneManager.Instance.IsShieldActive(1)
        && SceneManager.Instance.GetCurrentScreen() is var front && (front == SceneNameConstants.NOTIFY_POPUP || SceneManager.Instance.GetController(front) is { LetsTimePass: true });

    /// <summary>The highest speed to choose from: 3 with a membership, for testers, or if nothing is sold for money; otherwise 2.</summary>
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
        PreloadInterAds();
    }

    public override void OnHide() => SceneManager.Instance.SetTagCameraMainTutorial(true);

    /// <summary>Sets the speed of time anew in each step, so that popups can open and close in any order.</summary>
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

    /// <summary>Pauses the battle when the player returns to the window, to give them time to look around. Not in a new player's prologue.</summary>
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

    static void PreloadInterAds() => AdsManager.Instance.LoadInterstitial();

    void Resume()
    {
        _isPausing = false;
        if (GameController.IsRunning)
            CameraController.Instance.cameraState = CameraController.CAMERA_STATE.FREE;
    }
}
