namespace Lampway;

// Opens the shop.
public static partial class SceneUtils
{
    /// <summary>Opens the shop at that shelf, or at the first one. Closing it brings the player back to where they were.</summary>
    public static void GoToShop(ShopPlace? place = null, Action? left = null)
    {
        SceneManager.Instance.BringToFront(SceneNameConstants.SHOP, place, onActive: _ => TimeManager.SetTimeCountCurrent(), onDeactive: _ => left?.Invoke());
        RestoreController.Instance.LookElsewhere();   // checks for progress from other machines before the player can pay, because this game may have been left open
    }
}
