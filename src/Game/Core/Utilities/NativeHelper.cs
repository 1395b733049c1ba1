namespace Lampway;

/// <summary>Shows short messages (toasts) to the player.</summary>
public interface INativeHelper
{
    void ShowToast(string text, bool isLong);

    /// <summary>Meant to tell whether a social network's links should first be tried in its app. Always true, and not used.</summary>
    [Kept] bool CheckFacebookIsPresent();
}

/// <summary>Passes calls to a platform's helper: always to <see cref="AndroidHelper"/>, whatever machine the game runs on.</summary>
public class NativeHelper : RootService<NativeHelper>
{
    public Toast toast = null!;

    INativeHelper _bridge = null!;

    public override void Created()
    {
        base.Created();
        _bridge = DeviceUtils.IsIOS() ? new iOSHelper() : new AndroidHelper(toast);
    }

    public void ShowToast(string text, bool isLong) => _bridge.ShowToast(text, isLong);

    [Kept] public bool CheckFacebookIsPresent() => _bridge.CheckFacebookIsPresent();
}

/// <summary>Shows toasts, which are short messages that the game draws itself. Used on every platform, despite its name.</summary>
public sealed class AndroidHelper(Toast toast) : INativeHelper
{
    const float ShortSeconds = 2, LongSeconds = 3.5f;

    public void ShowToast(string text, bool isLong) => toast.Show(text, isLong ? LongSeconds : ShortSeconds);

    public bool CheckFacebookIsPresent() => true;
}

/// <summary>For the platform that has no toasts. Not used, see <see cref="DeviceUtils.IsIOS"/>.</summary>
public sealed class iOSHelper : INativeHelper
{
    public void ShowToast(string text, bool isLong) { }

    public bool CheckFacebookIsPresent() => true;
}
