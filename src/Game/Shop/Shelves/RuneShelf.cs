namespace Lampway;

/// <summary>Keeps the rune chest's place.</summary>
public class RuneShelf : ContentShopTab
{
    public override void SetData(IReadOnlyList<ShopItemData> offers) { }

    public override void ReloadData() { }
}
