using static Lampway.LocalDataType;

namespace Lampway;

// The shop's catalogue.
public sealed partial class DataStorage
{
    /// <summary>Makes the catalogue anew from the tables as they are loaded now.</summary>
    public void ReadIAPData()
    {
        var shop = IAPManager.Instance;
        var events = Data.EventData;
        shop.ClearProducts();
        shop.AddProducts(OffersIn(ShopGem, ShopCrystal, ShopStamina, ShopMileage, ShopSubcription, ShopHero, ShopPromotion));
        shop.AddProducts(OffersIn(BUNDLE_FIRST_PURCHASE, BUNDLE_STARTER_PACK, ShopSaleBundle, SHOP_SKIN_BUNDLE, UNLOCK_HERO_SKIN));
        shop.AddProducts(OffersIn(MEMEBERSHIP_BUNDLE, ShopUnlockHero));
        shop.AddProducts([events.premiumBundle, .. events.GetBundleDaily(), .. events.GetBundleWeekly(), .. events.GetBundleMonthly()]);
        shop.AddProducts(OffersIn(ShopPromotionFlashSale));
        shop.AddProducts(events.Feasts.SelectMany(feast => feast.Bundles.Append(feast.pass.Premium)));
        shop.AddProducts(events.blackFridayBundle);
        shop.AddProducts(OffersIn(ShopUnlockPurpleTower, ShopTowerBundle));
    }

    /// <summary>Swaps in the variants that the remote settings choose. The catalogue follows, or a purchase would grant what is no longer shown.</summary>
    public void ReadABTestShop()
    {
        GetDataLoader<ShopDataLoader>()?.ReadABTestShop();
        ReadIAPData();
    }

    static IEnumerable<ShopItemData> OffersIn(params LocalDataType[] tables) => tables.SelectMany(Data.RowsOf<ShopItemData>);
}
