namespace Lampway;

/// <summary>The studio in which effects are recorded and heroes play their clips. Test builds lead there.</summary>
public class CaptureScene : SceneController
{
    public override void OnSet(object? data) => CanProcessBackKey = true;

    public override void OnBackKeyPressed() => OnClickLeave();

    public void OnClickLeave() => SceneManager.Instance.GoHome();
}

/// <summary>
/// Records what is on the stage, frame by frame, as pictures without a background. The cameras show it twice, on black and on white:
/// from the difference follows how much is seen through it.
/// </summary>
public class ScreenShotMovie : Component
{
    /// <summary>Where the pictures go if the effect's own name isn't taken.</summary>
    public string folder = "ScreenshotFolder";
    public bool isAutoFitFolderName = true;
    public int frameRate = 25, framesToCapture = 50;

    /// <summary>Holds the effect.</summary>
    public Node stage = null!;

    /// <summary>Would else be in the pictures.</summary>
    public Node controls = null!;
    public TextInput effectName = null!;

    Node? _battleEffect;
    string _realFolder = "";
    long _frameShown;

    /// <summary>Pictures of this recording so far.</summary>
    public int frame { get; private set; }

    public bool isRunning { get; private set; }

    public override void Activated() => OnClickShow();

    public override void Step()
    {
        // A frame may hold several ticks.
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

    /// <summary>From its beginning.</summary>
    public void PlayBattleEffect()
    {
        if (_battleEffect == null)
            return;

        _battleEffect.Active = false;
        _battleEffect.Active = true;

        // One that clings to a unit begins by itself as far as it can without.
        if (_battleEffect.Get<BaseEffect>() is not (null or DynamicEffect) and var effect)
        {
            effect.liveTime = BaseEffect.UNCONTROL_LIFETIME;
            World.Guard(this, effect.Init);
        }
    }

    /// <summary>The effect from its beginning.</summary>
    public void CaptureEveryThing()
    {
        PlayBattleEffect();
        StartCapture();
    }

    /// <summary>Whatever is on the stage, as it goes on from here.</summary>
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

    /// <summary>In the player's own folder, and never one that is there already.</summary>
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
