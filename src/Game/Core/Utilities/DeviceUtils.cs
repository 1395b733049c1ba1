namespace Lampway;

/// <summary>Fits the game to the player's machine: how often and how finely it is drawn, and whether it waits for him.</summary>
public static class DeviceUtils
{
    const int FullFrameRate = 60, SavingFrameRate = 30;
    const float ReducedRenderScale = .75f;
    const int LowEndBelowMegabytes = 750;
    const int BytesAMegabyte = 1 << 20;

    static IDevice Device => World.Current.Host.Device;

    // Sign-in, backup and store each have a path for two platforms; the local backend serves the first, on every machine.
    [Kept] public static bool IsAndroid() => true;
    public static bool IsIOS() => false;
    [Kept] public static bool IsEditor() => false;
    [Kept] public static int GetDevicePlatform() => 0;

    /// <summary>Unless this build runs in the background, game time stands still while the player is away from the window.</summary>
    public static void AutoSetupDevice() => World.Current.RunsWhileSuspended = !LockScene.IsNull && LockScene.Instance.RunInBackground;

    public static void SetUpBatterySave(bool saveBattery)
    {
        Device.FrameRate = saveBattery ? SavingFrameRate : FullFrameRate;
        Log.Info($"Set target frame rate to {Device.FrameRate}");
    }

    /// <summary>Levels 0 and 1 draw fewer pixels than the window has, 2 draws all; any other changes nothing.</summary>
    public static void SetUpQualityLevel(int level) => Device.RenderScale = level switch
    {
        0 or 1 => ReducedRenderScale,
        2 => 1,
        _ => Device.RenderScale,
    };

    /// <summary>Takes a moment: for times when the player waits anyway.</summary>
    [Kept]
    public static void ClearGarbage()
    {
        World.Current.Content.Forget();
        GC.Collect();
        Log.Info("Manual run GC");
    }

    public static bool IsLowEndDevice()
    {
        Log.Info($"RAM: {GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / BytesAMegabyte}");
        Log.Info($"GPU: {Device.GraphicsMegabytes}");
        return Device.GraphicsMegabytes < LowEndBelowMegabytes;
    }
}
