namespace Lampway;

/// <summary>What a platform does for the game beside its screens.</summary>
public interface INativeHelper
{
    void ShowToast(string text, bool isLong);

    /// <summary>Whether a social link should try the network's own app before its web page.</summary>
    [Kept] bool CheckFacebookIsPresent();
}

/// <summary>Passes short messages and questions to the bridge of the platform that the game runs on.</summary>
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

/// <summary>The bridge of the platform that has toasts; the game draws them itself.</summary>
public sealed class AndroidHelper(Toast toast) : INativeHelper
{
    const float ShortSeconds = 2, LongSeconds = 3.5f;

    public void ShowToast(string text, bool isLong) => toast.Show(text, isLong ? LongSeconds : ShortSeconds);

    // Trying does no harm: if no app takes the link, the web page opens a moment later.
    public bool CheckFacebookIsPresent() => true;
}

/// <summary>The bridge of the platform that has no toasts.</summary>
public sealed class iOSHelper : INativeHelper
{
    public void ShowToast(string text, bool isLong) { }

    public bool CheckFacebookIsPresent() => true;
}
