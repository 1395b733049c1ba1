namespace Lampway;

/// <summary>Shakes the view or the device, unless the player has turned that off. All shaking in the game must use this class.</summary>
public static class ScreenShake
{
    static bool IsOn => BaseUser.Instance.SettingData.shake == 1;

    public static void Jolt(Camera view, Vector2 reach, float seconds)
    {
        if (IsOn)
            view.Node.Shake(reach, seconds);
    }

    /// <summary>Makes a handheld device vibrate.</summary>
    public static void Vibrate()
    {
        if (IsOn)
            World.Current.Host.Device.Vibrate();
    }
}
