using static Lampway.LocalDataType;

namespace Lampway;

/// <summary>Reads most of what the shop sells, and the conditions for buying bundles.</summary>
public sealed class ShopDataLoader : DataLoader
{
    public TextFile gemShop = null!, staminaShop = null!, crystalShop = null!, powerUpShop = null!, unlockPurpleTowerDataText = null!;
    public TextFile salePromotion = null!, salePromotionCondition = null!;
    public TextFile flashSalePromotion = null!, flashSalePromotionCondition = null!;
    public TextFile saleStarterPack = null!, saleFirstPurchase = null!, saleFirstPurchaseCondition = null!;
    public TextFile skinBundle = null!, skinBundleCondition = null!;
    public TextFile towerBundle = null!, towerBundleCondition = null!;
    public TextFile ancientShop = null!, ancientShopCondition = null!;

    // What loyalty stamps buy. The remote settings can choose abMileageShop instead of mileageShop.
    public TextFile mileageShop = null!, abMileageShop = null!;

    // The hero bundles. The remote settings can choose abSaleBundleHero instead of saleBundleHero. The conditions apply to both.
    public TextFile saleBundleHero = null!, abSaleBundleHero = null!, saleBundleCondition = null!;

    // The sale bundles. The remote settings can choose abSaleBundle instead of saleBundle.
    public TextFile saleBundle = null!, abSaleBundle = null!;

    public override void LoadData()
    {
        Log.Info("Read Shop Local Data");
        Stamp(ItemType.Ruby, Register(ShopGem, gemShop, row => new ShopItemData(row)));
        Stamp(ItemType.CampaignEnergy, Register(ShopStamina, staminaShop, row => new ShopItemData(row)));
        Stamp(ItemType.Topaz, Register(ShopCrystal, crystalShop, row => new ShopItemData(row)));
        Stamp(ItemType.Power, Register(ShopItem, powerUpShop, row => new ShopItemData(row)));
        Stamp(ItemType.UnlockTowerPurple, Register(ShopUnlockPurpleTower, unlockPurpleTowerDataText, row => new ShopUnlockHeroItemData(row)));

        AddConditions(ReadBundles(ShopPromotion, ItemType.SalePromotion, salePromotion), salePromotionCondition);
        AddConditions(ReadBundles(ShopPromotionFlashSale, ItemType.SalePromotion, flashSalePromotion), flashSalePromotionCondition);
        ReadWelcomePacks();
        ReadSkinBundles();
        ReadTowerBundle();
        AddConditions(ReadBundles(ShopAncient, ItemType.SaleBundle, ancientShop), ancientShopCondition);

        // After a change of language, everything is loaded again. The player must keep the same variants.
        ReadABTestShop();
    }

    /// <summary>Reads tables that have two variants: the second if the remote settings have arrived and choose it, otherwise the first.</summary>
    public void ReadABTestShop()
    {
        ReadMileageData(GameRemoteConfig.IsOn(GameRemoteConfig.MileageShop) ? abMileageShop : mileageShop);
        ReadHeroBundle(GameRemoteConfig.IsOn(GameRemoteConfig.HeroBundleShop) ? abSaleBundleHero : saleBundleHero);
        ReadSaleBundle(GameRemoteConfig.IsOn(GameRemoteConfig.SaleBundleShop) ? abSaleBundle : saleBundle);
    }

    public void ReadMileageData(TextFile table)
    {
        foreach (var (index, offer) in Register(ShopMileage, table, row => new ShopItemData(row)).Index())
            offer.MyName = LocalizeUtils.GetText(LocalizeKey.SHOP_ITEM_MILEAGE_NAME + index);
    }

    public void ReadHeroBundle(TextFile table) =>
        AddConditions(Stamp(ItemType.SaleBundleHero, Register(ShopHero, CSVReader.ReadSalebundleHeroLocalData(table))), saleBundleCondition);

    public void ReadSaleBundle(TextFile table) => ReadBundles(ShopSaleBundle, ItemType.SaleBundle, table);

    public void ReadTowerBundle() => AddConditions(ReadBundles(ShopTowerBundle, ItemType.SaleBundle, towerBundle), towerBundleCondition);

    /// <summary>Reads the tables of starter packs, expert packs and conditions: the first for starter packs, all others for expert packs.</summary>
    void ReadWelcomePacks()
    {
        var starters = ReadBundles(BUNDLE_STARTER_PACK, ItemType.StarterPack, saleStarterPack);
        var experts = ReadBundles(BUNDLE_FIRST_PURCHASE, ItemType.ExpertPack, saleFirstPurchase);
        foreach (var (index, row) in CSVReader.Read(saleFirstPurchaseCondition).Index())
        {
            var condition = new SaleBundleConditionData(row);
            (index == 0 ? starters : experts).ForEach(pack => pack.AddCondition(condition));
        }
    }

    /// <summary>Reads the bundles of outfits. Their conditions are in the same order, one for each.</summary>
    void ReadSkinBundles()
    {
        Stamp(ItemType.SaleBundle, Register(SHOP_SKIN_BUNDLE, CSVReader.ReadSalebundleLocalData(ShopSaleBundle, skinBundle)));
        foreach (var (index, row) in CSVReader.Read(skinBundleCondition).Index())
            Data.GetLocalData<SaleBundleItemData>(SHOP_SKIN_BUNDLE, index)?.AddCondition(new SaleBundleConditionData(row));
    }

    static List<SaleBundleItemData> ReadBundles(LocalDataType type, ItemType kind, TextFile table) =>
        Stamp(kind, Register(type, CSVReader.ReadSalebundleLocalData(type, table)));

    static void AddConditions(IReadOnlyList<BundleItemData> bundles, TextFile table)
    {
        foreach (var row in CSVReader.Read(table))
            bundles.ElementAtOrDefault(row.Int(CSVReader.GroupColumn))?.AddCondition(new SaleBundleConditionData(row));
    }
}
