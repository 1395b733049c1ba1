namespace Lampway;

// The way to the shop.
public static partial class SceneUtils
{
    /// <summary>Shows that shelf, or the first. Whoever closes the shop is back where he came from.</summary>
    public static void GoToShop(ShopPlace? place = null, Action? left = null)
    {
        SceneManager.Instance.BringToFront(SceneNameConstants.SHOP, place, onActive: _ => TimeManager.SetTimeCountCurrent(), onDeactive: _ => left?.Invoke());
        RestoreController.Instance.LookElsewhere();   // before he pays: the game may have been left open here while he played there
    }
}
