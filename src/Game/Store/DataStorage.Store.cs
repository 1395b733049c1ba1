using static Lampway.LocalDataType;

namespace Lampway;

// The store's catalogue.
public sealed partial class DataStorage
{
    /// <summary>Makes the catalogue anew from the tables as they are loaded now.</summary>
    public void ReadIAPData()
    {
        var (store, events) = (IAPManager.Instance, Data.EventData);
        store.ClearProducts();
        store.AddProducts(OffersIn(ShopGem, ShopCrystal, ShopStamina, ShopMileage, ShopSubcription, ShopHero, ShopPromotion));
        store.AddProducts(OffersIn(BUNDLE_FIRST_PURCHASE, BUNDLE_STARTER_PACK, ShopSaleBundle, SHOP_SKIN_BUNDLE, UNLOCK_HERO_SKIN));
        store.AddProducts(OffersIn(MEMEBERSHIP_BUNDLE, ShopUnlockHero));
        store.AddProducts([events.premiumBundle, .. events.GetBundleDaily(), .. events.GetBundleWeekly(), .. events.GetBundleMonthly()]);
        store.AddProducts(OffersIn(ShopPromotionFlashSale));
        store.AddProducts(events.Feasts.SelectMany(feast => feast.Bundles.Append(feast.pass.Premium)));
        store.AddProducts(events.blackFridayBundle);
        store.AddProducts(OffersIn(ShopUnlockPurpleTower, ShopTowerBundle));
    }

    /// <summary>Swaps in the variants that the remote settings choose. The catalogue follows, or a purchase would grant what is no longer shown.</summary>
    public void ReadABTestShop()
    {
        GetDataLoader<ShopDataLoader>()?.ReadABTestShop();
        ReadIAPData();
    }

    static IEnumerable<ShopItemData> OffersIn(params LocalDataType[] tables) => tables.SelectMany(Data.RowsOf<ShopItemData>);
}
