namespace Lampway;

/// <summary>Whatever shakes the whole view in a battle or a scene goes through here, for he may have turned that off.</summary>
public static class ScreenShake
{
    static bool IsOn => BaseUser.Instance.SettingData.shake == 1;

    public static void Jolt(Camera view, Vector2 reach, float seconds)
    {
        if (IsOn)
            view.Node.Shake(reach, seconds);
    }

    /// <summary>For whoever holds the game in his hands.</summary>
    public static void Vibrate()
    {
        if (IsOn)
            World.Current.Host.Device.Vibrate();
    }
}
