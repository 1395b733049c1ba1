/*
 * Grants what a shop purchase gives, and answers whether the player already has it. Packs give the
 * single item of GetOnceGiftBonus, other offers the list of GetGifts, and invest plans their first
 * gift. These ways all end in GrantPurchase, which hands the items to AddData and returns the same
 * list. The checks ask the player's data for unlocked heroes, unlocked towers or purchased
 * products.
 */
namespace Lampway;

// What a purchase in the shop grants. Each answers the items, for the popup that shows them; without an offer there are none.
public static partial class RewardUtils
{
    /// <summary>
    /// Places in the plans' table, looked up by BeginInvest. A plan that moves in the data is no
    /// longer found here, or another is taken for it.
    /// </summary>
    const int SmallInvestRow = 0, BigInvestRow = 1;

    public static List<BaseItem> AddGoldDataPurchase(ShopGoldItemData? data) => GrantPack(data, "shop_gold");
    public static List<BaseItem> AddGemDataPurchase(ShopGemItemData? data, string source) => GrantPack(data, source);
    public static List<BaseItem> AddTopazDataPurchase(ShopItemData? data, string source) => GrantPack(data, source);
    public static List<BaseItem> AddStaminaDataPurchase(ShopItemData? data, string source) => GrantPack(data, source);
    public static List<BaseItem> AddMileageDataPurchase(ShopItemData? data, string source) => GrantPack(data, source);

    /// <summary>
    /// Only here can the caller say that it is no purchase; the flag reaches AddData unchanged.
    /// </summary>
    public static List<BaseItem> AddUnlockTowerPurpleData(ShopUnlockHeroItemData? data, bool isPurchase) => GrantGifts(data, "shop_unlock_tower", isPurchase);

    public static List<BaseItem> AddUnlockHeroDataPurchase(ShopUnlockHeroItemData? data, string source)
    {
        var heroes = GrantGifts(data, source);
        // Each gift's id is taken for a hero's, whatever its type.
        heroes.ForEach(hero => BaseData.Instance.UpdateCacheHero(hero.Id));
        return heroes;
    }

    public static List<BaseItem> AddSaleHeroBundleDataPurchase(ShopHeroItemData? data, string source) => GrantGifts(data, source);

    public static List<BaseItem> AddSaleBundleDataPurchase(SaleBundleItemData? data, string source)
    {
        // The purchase is recorded before the gifts are read and granted.
        if (data != null)
        {
            User.ShopData.SetSalebundleChampionPurchase(data.productID);
            User.ShopData.AddStackSaveData();
        }
        return GrantGifts(data, source);
    }

    // Null if the table has no such plan.
    public static List<BaseItem>? AddInvestSmallDataPurchase(string source) => BeginInvest(User.ShopData.InvestSmall, SmallInvestRow, source);
    public static List<BaseItem>? AddInvestBigDataPurchase(string source) => BeginInvest(User.ShopData.InvestBig, BigInvestRow, source);

    // Whether the player has what an offer would give; an offer that doesn't exist has nothing to give.
    public static bool CheckReceivedSaleBundle(SaleBundleItemData? data) => HasBundle(data);
    public static bool CheckReceivedSaleBundleHero(ShopHeroItemData? data) => HasBundle(data);
    /// <summary>
    /// The offer's own id serves as the hero's id.
    /// </summary>
    public static bool CheckReceivedUnlockHero(ShopUnlockHeroItemData? data) => data == null || CheckUnlockHero(data.Id);
    public static bool CheckReceivedUnlockTowerPurple(ShopUnlockHeroItemData? data) => data == null || CheckUnlockTower(data.Id);

    public static bool CheckUnlockHero(int id) => User.InfoData.CheckUnlockHero(id);
    public static bool CheckUnlockTower(int id) => User.ShopData.CheckUnlockTowerPurple(id);

    static List<BaseItem> GrantPack(ShopItemData? pack, string source) => pack == null ? [] : GrantPurchase([pack.GetOnceGiftBonus()], source, pack.Id);

    /// <summary>
    /// GetGifts is asked just once, and the list that is granted is also the one returned. Asked
    /// again after the grant it could differ: a special bundle leaves out heroes who are unlocked
    /// by then and puts gems in their place.
    /// </summary>
    static List<BaseItem> GrantGifts(ShopItemData? offer, string source, bool isPurchase = true) =>
        offer == null ? [] : GrantPurchase(offer.GetGifts(), source, offer.Id, isPurchase);

    static List<BaseItem> GrantPurchase(List<BaseItem> items, string source, int sourceId, bool isPurchase = true)
    {
        AddData(items, isSaveData: true, source, $"{sourceId}", isPurchase);
        User.QuestData.AddStackSaveData();
        return items;
    }

    static List<BaseItem>? BeginInvest(InvestData plan, int row, string source)
    {
        if (BaseData.Instance.RowsOf<ShopItemData>(LocalDataType.ShopSubcription).ElementAtOrDefault(row) is not InvestItemData offer)
            return null;

        // Begins only after the row has proved to be an invest plan, so a missing one leaves the
        // player's plan as it was.
        plan.Begin();
        var gift = offer.GetGiftPurchase();
        // The source id is the gift's here, not the offer's as in the other grants.
        return GrantPurchase([gift], source, gift.Id);
    }

    /// <summary>One with heroes is had when all of them are, however they came.</summary>
    static bool HasBundle(BundleItemData? bundle) => bundle == null
        || (bundle.GetHeros() is { Count: > 0 } heroes ? heroes.TrueForAll(hero => CheckUnlockHero(hero.Id)) : User.ShopData.CheckItemPurchased(bundle.productID));
}
