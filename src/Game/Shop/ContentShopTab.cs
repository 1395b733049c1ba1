namespace Lampway;

/// <summary>What a sub-tab of the shop shows.</summary>
public abstract class ContentShopTab : Component
{
    /// <summary>Comes each time the sub-tab is chosen, with the rows of its table.</summary>
    public abstract void SetData(IReadOnlyList<ShopItemData> offers);

    /// <summary>Shows anew what the profile has changed.</summary>
    public abstract void ReloadData();
}
