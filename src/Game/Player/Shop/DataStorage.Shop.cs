using static Lampway.LocalDataType;

namespace Lampway;

// The catalogue of everything that is sold for money.
public sealed partial class DataStorage
{
    /// <summary>Creates the catalogue again from the loaded tables.</summary>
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

    /// <summary>Loads the tables that the remote settings choose. The catalogue must follow, or purchases would grant what is no longer shown.</summary>
    public void ReadABTestShop()
    {
        GetDataLoader<ShopDataLoader>()?.ReadABTestShop();
        ReadIAPData();
    }

    static IEnumerable<ShopItemData> OffersIn(params LocalDataType[] tables) => tables.SelectMany(Data.RowsOf<ShopItemData>);
}
