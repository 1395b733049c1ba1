using Newtonsoft.Json;

namespace Lampway;

// The offers: which are open, and until when. Times are in seconds since 1970.
public partial class ShopData
{
    public const int MapUnlockSpecialBundle = 9;
    public const int MapUnlockSaleBundles = 4;

    const int ChallengerBundleId = 12;
    const int FirstPlainBundleId = 2;   // bundles with lower ids aren't offered until the champion's bundle is bought, or its time is over

    [JsonProperty("15")] public readonly PromotionBundleData Promotion1 = new();
    [JsonProperty("16")] public readonly PromotionBundleData Promotion2 = new();
    [JsonProperty("17")] public readonly StarterPackData StarterPackData = new();
    [JsonProperty("18")] public readonly FirstPurchaseData FirstPurchaseData = new();
    [JsonProperty("19")] public readonly SkinBundleData SkinBundleData = new();
    [JsonProperty("27")] public readonly SkinBundleData DragonSkinBundleData = new();
    [JsonProperty("31")] public readonly TowerBundleData TowerBundleData = new();
    [JsonProperty("24")] public long timeEndStarterPack;
    [JsonProperty("25")] public long timeEndExpertPack;

    [JsonProperty("28")] readonly Dictionary<int, PromotionFlashSaleBundleData> _flashSales = [];

    // The records of offers that have no entry of their own in the save format, by product id.
    [JsonProperty("32", NullValueHandling = NullValueHandling.Ignore)] Dictionary<string, PlainOfferData>? _plainOffers;

    readonly Dictionary<object, OfferData> _keptInThisRun = [];
    [JsonProperty("1")] int _championPurchases;

    [JsonProperty("5")] public int SalebundleChampionType { get; private set; }
    [JsonProperty("01")] public long TimeEndSpecialBundle { get; private set; }

    public bool IsSalebundleChampionPurchase => _championPurchases > 0;

    /// <summary>When bundles 0 and 1 come even if the player hasn't bought the champion's bundle, in seconds since 1970; 0 means never.</summary>
    [JsonProperty("2")] public long TimeRemainSalebundleChampion { get; private set; }

    static IEnumerable<SaleBundleItemData> SaleBundles => BaseData.Instance.RowsOf<SaleBundleItemData>(LocalDataType.ShopSaleBundle);
    static SaleBundleItemData? SpecialBundle => SaleBundles.ElementAtOrDefault(SaleBundleSpecialItemData.BundleId);

    public bool CheckOpenSalebundle(SaleBundleItemData? data) => data switch
    {
        null => false,
        { Id: SaleBundleSpecialItemData.BundleId } => CheckConditionSalebundleSpecial(),
        { Id: ChallengerBundleId } => CheckOpenSalebundleChallenger(data),
        _ when !User.InfoData.CheckUnlockMap(MapUnlockSaleBundles) || (!data.IsConsumable && CheckItemPurchased(data.productID)) => false,
        { Id: >= FirstPlainBundleId } => true,
        _ => !CheckOpenSalebundleChampion() && HoldsNoOwnedHero(data),
    };

    public bool CheckOpenSalebundleChallenger(SaleBundleItemData data) => HoldsNoOwnedHero(data);

    public bool CheckOpenSalebundleChampion() =>
        User.InfoData.CheckUnlockMap(MapUnlockSaleBundles) && !IsSalebundleChampionPurchase && (TimeRemainSalebundleChampion <= 0 || Now < TimeRemainSalebundleChampion);

    /// <summary>Notes the first purchase of the champion's bundle. Call it before <see cref="AddItemPurchase"/>, or it misses it.</summary>
    public void SetSalebundleChampionPurchase(string productId)
    {
        if (!CheckItemPurchased(productId) && SaleBundles.Any(bundle => bundle.isChampion && bundle.productID == productId))
            _championPurchases++;
    }

    public void SetTimeRemainSalebundleChampion(long time) => TimeRemainSalebundleChampion = time;

    /// <summary>True if the player may see the bundle with heroes to choose: they have bought something, come far and lack several heroes.</summary>
    public bool CheckConditionSalebundleSpecial() =>
        Items.Count > 0 && User.InfoData.CheckUnlockMap(MapUnlockSpecialBundle) && User.InfoData.GetListHeroNotUnlock().Count > 1;

    [Kept] public bool CheckCanBuySpecialBundle() => IsUnbought(SpecialBundle);

    [Kept] public bool CheckOpenSpecialBundleTime() => TimeManager.IsSyncedTimeWithServer && Now <= TimeEndSpecialBundle;

    [Kept]
    public bool CheckCanReOpenSpecialBundleTime() => CheckCanBuySpecialBundle() && NumberBuyIAP >= 1 && TimeManager.IsSyncedTimeWithServer
        && TimeEndSpecialBundle < Now - ConfigStatics.DAY_REOPEN_BUNDLE_SPECIAL * LockScene.Instance.TimeOfDaySeconds;

    /// <summary>Stores a time at which the special bundle could end, and saves the record. The game doesn't use it.</summary>
    [Kept]
    public void SetTimeEndSpecialBundle(long time)
    {
        TimeEndSpecialBundle = time;
        AddStackSaveData();
    }

    /// <summary>The record of an offer on the world map: when it ends, and whether the player has seen it.</summary>
    public OfferData GetOfferData(LocalDataType table, SaleBundleItemData offer) => (table, offer.Id) switch
    {
        (LocalDataType.BUNDLE_STARTER_PACK, _) => StarterPackData,
        (LocalDataType.BUNDLE_FIRST_PURCHASE, _) => FirstPurchaseData,
        (LocalDataType.ShopPromotion, 0) => Promotion1,
        (LocalDataType.ShopPromotion, 1) => Promotion2,
        (LocalDataType.ShopPromotionFlashSale, var sale) => GetOrCreatePromotionFlashSale(sale),
        (LocalDataType.SHOP_SKIN_BUNDLE, 0) => SkinBundleData,
        (LocalDataType.SHOP_SKIN_BUNDLE, 1) => DragonSkinBundleData,
        (LocalDataType.ShopTowerBundle, 0) => TowerBundleData,
        _ => Keep(_plainOffers ??= [], offer.productID),
    };

    PromotionFlashSaleBundleData GetOrCreatePromotionFlashSale(int promotionId)
    {
        var sale = Keep(_flashSales, promotionId);
        sale.PromotionId = promotionId;
        return sale;
    }

    /// <summary>The record with that key, created if missing. Reloading the profile doesn't make it forget that the offer was seen.</summary>
    TData Keep<TKey, TData>(Dictionary<TKey, TData> kept, TKey key) where TKey : notnull where TData : OfferData, new()
    {
        var data = kept[key] = kept.GetValueOrDefault(key) ?? new();
        if (_keptInThisRun.GetValueOrDefault(key) is { } earlier && earlier != data)
            data.FirstOpened = earlier.FirstOpened;
        _keptInThisRun[key] = data;
        data.SetDataSave(this);
        return data;
    }

    static bool HoldsNoOwnedHero(SaleBundleItemData bundle) => !bundle.GetHeros().Exists(hero => User.InfoData.CheckUnlockHero(hero.Id));

    bool IsUnbought(SaleBundleItemData? bundle) => bundle != null && !CheckItemPurchased(bundle.productID);
}
