using static Lampway.LocalDataType;

namespace Lampway;

// The offers that the world map shows. Some are open for a time that begins when they are first asked for: never ask just to look.
public partial class ShopData
{
    /// <summary>Remote settings that choose among the rows of a pack.</summary>
    const string StarterPackIndex = "shop_home_starter_pack_index", ExpertPackIndex = "shop_home_expert_pack_index";

    /// <summary>The place of the flash sale that opened by itself last in this run.</summary>
    public int FlashSaleIndex { get; set; } = -1;

    public static SaleBundleItemData? StarterPack => PackOf(BUNDLE_STARTER_PACK, StarterPackIndex);
    public static SaleBundleItemData? ExpertPack => PackOf(BUNDLE_FIRST_PURCHASE, ExpertPackIndex);
    public static SaleBundleItemData? TowerBundle => BaseData.Instance.RowsOf<SaleBundleItemData>(ShopTowerBundle).FirstOrDefault();

    public bool CanBuyStarterPack() => CanBuyPack(StarterPack, starterPackPurchased, ref timeEndStarterPack);

    public bool CanBuyExpertPack() => CanBuyPack(ExpertPack, expertPackPurchased, ref timeEndExpertPack);

    /// <summary>All purple towers at once, for whoever has none yet.</summary>
    public bool CanBuyTowerBundle()
    {
        if (TowerBundle is not { } bundle || !IsOnOffer(bundle) || Enum.GetValues<UnlockTowerPurpleType>().Any(CheckUnlockTowerPurple))
            return false;

        return bundle.TimeResetNextBuy < 1 || IsWithin(ref TowerBundleData.timeOpenPackage, bundle.TimeResetNextBuy);
    }

    /// <param name="place">0 is the first bundle of outfits, 1 the dragon's.</param>
    public bool CanBuySkinBundle(int place) =>
        BaseData.Instance.RowsOf<SaleBundleItemData>(SHOP_SKIN_BUNDLE).ElementAtOrDefault(place) is { } bundle && IsOnOffer(bundle) && !CheckOwnedSkin(bundle);

    /// <summary>It is sold, and the player has come far enough for it and hasn't bought it.</summary>
    public bool IsOnOffer(SaleBundleItemData bundle) => ShopService.Instance.IsForSale(bundle) && !CheckItemPurchased(bundle.productID) && bundle.IsPassCondition();

    /// <summary>Whether the player has any of its outfits.</summary>
    public static bool CheckOwnedSkin(SaleBundleItemData offer) => offer.GetGifts().Exists(gift => User.Accessories.CheckSkinOwner(gift.ItemType));

    static SaleBundleItemData? PackOf(LocalDataType table, string indexKey) =>
        BaseData.Instance.RowsOf<SaleBundleItemData>(table).ElementAtOrDefault(GameRemoteConfig.IsNull ? 0 : GameRemoteConfig.Instance.GetValue(indexKey, 0));

    bool CanBuyPack(SaleBundleItemData? pack, bool isPurchased, ref long endSeconds)
    {
        if (pack == null || isPurchased || !IsOnOffer(pack) || !DataUtils.CanBuyBundle(pack, checkChoices: false))
            return false;

        return pack.TimeResetNextBuy < 1
            || (TimeManager.IsSyncedTimeWithServer && IsWithin(ref endSeconds, pack.TimeResetNextBuy * LockScene.Instance.TimeOfDaySeconds));
    }

    /// <summary>Begins the offer's time if it hasn't begun.</summary>
    bool IsWithin(ref long endSeconds, long duration)
    {
        if (endSeconds == 0)
        {
            endSeconds = Now + duration;
            AddStackSaveData();
        }
        PullBack(ref endSeconds, Now + duration);
        return Now < endSeconds;
    }
}
