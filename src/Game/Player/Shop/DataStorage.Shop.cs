using static Lampway.LocalDataType;

namespace Lampway;

// The shop's side of the design tables: makes the catalogue of everything that is sold for real money.
public sealed partial class DataStorage
{
    /// <summary>Creates the catalogue of everything that is sold for real money from the loaded tables, instead of any earlier one.</summary>
    public void ReadIAPData()
    {
        var shop = IAPManager.Instance;
        var events = Data.EventData;
        shop.ClearProducts();
        shop.AddProducts(OffersIn(ShopGem, ShopCrystal, ShopStamina, ShopMileage, ShopSubcription, ShopInvest, ShopHero, ShopPromotion));
        shop.AddProducts(OffersIn(BUNDLE_FIRST_PURCHASE, BUNDLE_STARTER_PACK, ShopSaleBundle, SHOP_SKIN_BUNDLE, UNLOCK_HERO_SKIN));
        shop.AddProducts(OffersIn(MEMEBERSHIP_BUNDLE, ShopUnlockHero));
        shop.AddProducts([events.premiumBundle, .. events.GetBundleDaily(), .. events.GetBundleWeekly(), .. events.GetBundleMonthly()]);
        shop.AddProducts(OffersIn(ShopPromotionFlashSale));
        shop.AddProducts(events.Feasts.SelectMany(feast => feast.Bundles.Append(feast.Pass.Premium)));
        shop.AddProducts(events.blackFridayBundle);
        shop.AddProducts(OffersIn(ShopUnlockPurpleTower, ShopTowerBundle));
    }

    /// <summary>Loads the shop tables that the remote settings choose, and renews the catalogue of what is sold for real money.</summary>
    public void ReadABTestShop()
    {
        GetDataLoader<ShopDataLoader>()?.ReadABTestShop();
        ReadIAPData();
    }

    static IEnumerable<ShopItemData> OffersIn(params LocalDataType[] tables) => tables.SelectMany(Data.RowsOf<ShopItemData>);
}
