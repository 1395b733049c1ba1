namespace Lampway;

/// <summary>A bundle of hero skins. It can't be bought by players who own one of them, which its info button explains.</summary>
public class OutfitBundleUI : ShopItemUI
{
    public void InfoClick() => PopUpUtils.ShowDetailItemShopPopup(LocalizeUtils.GetText(LocalizeKey.NOTE_SKIN_BUNDLE));
}
