namespace Lampway;

/// <summary>Sets the frame rate, the resolution, and whether the game pauses in the background.</summary>
public static class DeviceUtils
{
    const int FullFrameRate = 60, SavingFrameRate = 30;
    const float ReducedRenderScale = .75f;
    const int LowEndBelowMegabytes = 750;
    const int BytesAMegabyte = 1 << 20;

    static IDevice Device => World.Current.Host.Device;

    // Fixed answers, the same on every machine: IsAndroid is true, IsIOS and IsEditor are false.
    [Kept] public static bool IsAndroid() => true;
    public static bool IsIOS() => false;
    [Kept] public static bool IsEditor() => false;
    [Kept] public static int GetDevicePlatform() => 0;

    /// <summary>Lets game time go on while the player is away from the window, if <see cref="LockScene.RunInBackground"/> is true.</summary>
    public static void AutoSetupDevice() => World.Current.RunsWhileSuspended = !LockScene.IsNull && LockScene.Instance.RunInBackground;

    public static void SetUpBatterySave(bool saveBattery)
    {
        Device.FrameRate = saveBattery ? SavingFrameRate : FullFrameRate;
        Log.Info($"Set target frame rate to {Device.FrameRate}");
    }

    /// <summary>Sets the resolution. Levels 0 and 1 draw fewer pixels than the window has, level 2 draws all. Others change nothing.</summary>
    public static void SetUpQualityLevel(int level) => Device.RenderScale = level switch
    {
        0 or 1 => ReducedRenderScale,
        2 => 1,
        _ => Device.RenderScale,
    };

    /// <summary>Frees unused memory. That takes a moment, so call it when the player has to wait anyway.</summary>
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
