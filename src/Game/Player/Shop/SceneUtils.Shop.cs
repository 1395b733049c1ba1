namespace Lampway;

// The shop: opens it, at any of its shelves.
public static partial class SceneUtils
{
    /// <summary>Opens the shop at that shelf, or at the first one. If the shop is already open, closes whatever covers it.</summary>
    /// <param name="left">Called when the shop closes.</param>
    public static void GoToShop(ShopPlace? place = null, Action? left = null)
    {
        SceneManager.Instance.BringToFront(SceneNameConstants.SHOP, place, onActive: _ => TimeManager.SetTimeCountCurrent(), onDeactive: _ => left?.Invoke());
        RestoreController.Instance.LookElsewhere();   // looks for progress from other machines, because this game may have been left open
    }
}
