namespace Lampway;

/// <summary>Functions that differ from platform to platform.</summary>
public interface INativeHelper
{
    void ShowToast(string text, bool isLong);

    /// <summary>True if a social network's link should first open in its app, and only then as a web page.</summary>
    [Kept] bool CheckFacebookIsPresent();
}

/// <summary>Passes calls to the helper for the platform on which the game runs.</summary>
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

/// <summary>For the platform that has toasts. The game draws them itself.</summary>
public sealed class AndroidHelper(Toast toast) : INativeHelper
{
    const float ShortSeconds = 2, LongSeconds = 3.5f;

    public void ShowToast(string text, bool isLong) => toast.Show(text, isLong ? LongSeconds : ShortSeconds);

    // Trying is harmless: if no app opens the link, the web page opens a moment later.
    public bool CheckFacebookIsPresent() => true;
}

/// <summary>For the platform that has no toasts.</summary>
public sealed class iOSHelper : INativeHelper
{
    public void ShowToast(string text, bool isLong) { }

    public bool CheckFacebookIsPresent() => true;
}
