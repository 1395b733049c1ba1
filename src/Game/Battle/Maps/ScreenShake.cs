namespace Lampway;

/// <summary>Shakes a battle's view or the device, unless the player has turned shaking off. Battles must use this class for both.</summary>
public static class ScreenShake
{
    static bool IsOn => BaseUser.Instance.SettingData.shake == 1;

    public static void Jolt(Camera view, Vector2 reach, float seconds)
    {
        if (IsOn)
            view.Node.Shake(reach, seconds);
    }

    /// <summary>Makes a handheld device vibrate, unless the player has turned shaking off.</summary>
    public static void Vibrate()
    {
        if (IsOn)
            World.Current.Host.Device.Vibrate();
    }
}
