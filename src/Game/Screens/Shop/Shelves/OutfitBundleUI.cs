namespace Lampway;

/// <summary>A bundle of outfits. Whoever has one of them can't have it any more, and reads here why.</summary>
public class OutfitBundleUI : ShopItemUI
{
    public void InfoClick() => PopUpUtils.ShowDetailItemShopPopup(LocalizeUtils.GetText(LocalizeKey.NOTE_SKIN_BUNDLE));
}
