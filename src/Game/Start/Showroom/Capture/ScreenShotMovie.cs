namespace Lampway;

/// <summary>A studio to record effects and to play the clips of heroes. Test builds open it from the cheats.</summary>
public class CaptureScene : SceneController
{
    public override void OnSet(object? data) => CanProcessBackKey = true;

    public override void OnBackKeyPressed() => OnClickLeave();

    public void OnClickLeave() => SceneManager.Instance.GoHome();
}

/// <summary>
/// Records the stage, frame by frame, as pictures without a background. Each frame is drawn on black and on white; the difference shows how
/// transparent it is.
/// </summary>
public class ScreenShotMovie : Component
{
    /// <summary>The name of the folder for the pictures, unless <see cref="isAutoFitFolderName"/> names it after the effect.</summary>
    public string folder = "ScreenshotFolder";
    public bool isAutoFitFolderName = true;
    public int frameRate = 25, framesToCapture = 50;

    /// <summary>The parent of the effect.</summary>
    public Node stage = null!;

    /// <summary>The studio's controls. Hidden while recording, otherwise they would be in the pictures.</summary>
    public Node controls = null!;
    public TextInput effectName = null!;

    Node? _battleEffect;
    string _realFolder = "";
    long _frameShown;

    /// <summary>How many pictures this recording has so far.</summary>
    public int frame { get; private set; }

    public bool isRunning { get; private set; }

    public override void Activated() => OnClickShow();

    public override void Step()
    {
        // Several ticks may run before the next frame is drawn.
        if (!isRunning || _frameShown == World.FramesDrawn)
            return;

        _frameShown = World.FramesDrawn;
        if (frame < framesToCapture)
            Capture();
        else
            StopCapture();
    }

    public override void Deactivated()
    {
        if (isRunning)
            StopCapture();
    }

    public void OnClickShow()
    {
        var typed = effectName.text.Trim();
        var name = World.Content.TemplateNames.FirstOrDefault(it => it == typed || Path.GetFileName(it) == typed);
        if (name == null || !World.Content.Has<BaseEffect>(name))
        {
            Say($"There is no effect \"{typed}\".");
            return;
        }

        _battleEffect?.Destroy();
        _battleEffect = World.Content.Template(name)!.Copy(stage);
        PlayBattleEffect();
    }

    /// <summary>Plays the effect from its start.</summary>
    public void PlayBattleEffect()
    {
        if (_battleEffect == null)
            return;

        _battleEffect.Active = false;
        _battleEffect.Active = true;

        // A dynamic effect can't be set up without a unit. It only shows what it can show alone.
        if (_battleEffect.Get<BaseEffect>() is not (null or DynamicEffect) and var effect)
        {
            effect.liveTime = BaseEffect.UNCONTROL_LIFETIME;
            World.Guard(this, effect.Init);
        }
    }

    /// <summary>Records the effect from its start.</summary>
    public void CaptureEveryThing()
    {
        PlayBattleEffect();
        StartCapture();
    }

    /// <summary>Starts saving frames as pictures, with the effect as it is now. <see cref="CaptureEveryThing"/> restarts it first.</summary>
    public void StartCapture()
    {
        if (isRunning || !CreateFolder(isAutoFitFolderName))
            return;

        isRunning = true;
        frame = 0;
        _frameShown = World.FramesDrawn;
        World.Host.Device.CaptureFrameRate = frameRate;
        ShowControls(false);
    }

    /// <summary>Creates a new folder for the pictures in the game's data folder. False if this run saves no files.</summary>
    bool CreateFolder(bool isAutoFitFolderName)
    {
        if (World.Host.DataFolder is not { } home)
        {
            Say("This run keeps no files. Come here from the world map's cheats.");
            return false;
        }

        var name = isAutoFitFolderName && _battleEffect != null ? _battleEffect.Name : folder;
        var path = Path.Combine(home, string.Concat(name.Select(letter => char.IsLetterOrDigit(letter) || letter is ' ' or '_' or '-' ? letter : '_')));
        Log.Info($"[Path] Path: {path}");
        _realFolder = Path.Exists(path) ? Disk.FreeName($"{path} (", ")") : path;
        GameUtils.CheckDirAndCreateWhenNeeded(_realFolder);
        return true;
    }

    void Capture()
    {
        World.Host.Device.SavePicture(Path.Combine(_realFolder, $"{World.FramesDrawn:D4} shot.png"), isCutOut: true);
        Log.Info($"Frame {frame++}");
    }

    void StopCapture()
    {
        isRunning = false;
        World.Host.Device.CaptureFrameRate = 0;
        ShowControls(true);
        Say($"{frame} pictures are in {_realFolder}");
    }

    void ShowControls(bool isShown)
    {
        var build = LockScene.Instance;
        var root = RootScene.Instance;
        controls.Active = isShown;
        root.fps.Active = isShown && build.ShowFPS;
        root.LogGo.Active = isShown && build.ShowLog;
    }

    static void Say(string what) => NativeHelper.Instance.ShowToast(what, isLong: true);
}
