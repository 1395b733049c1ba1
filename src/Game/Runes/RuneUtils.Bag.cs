/*
 * Shows a popup about room in the rune bag, its text chosen by isRequire, and hands it the
 * callback.
 */
namespace Lampway;

public static partial class RuneUtils
{
    public static void ExpandRuneBag(Action<bool>? callback, bool isRequire, int requireNumber) =>
        PopUpUtils.ShowNotifyButtonPopup(LocalizeUtils.GetText(isRequire ? LocalizeKey.REQUIRE_EXPAND_BAG_FULL : LocalizeKey.NOTIFY_BAG_TOO_SMALL), $"{requireNumber}", null, callback);
}
