using Newtonsoft.Json;

namespace Lampway;

// The end of a purchase: grants what the player has paid for.
public sealed partial class IAPManager
{
    const int GemsForMoney = 100;

    /// <summary>The name of a purchase that arrived when no screen was waiting for it. <see cref="ShowEarlier"/> tells the player about it.</summary>
    string? _earlier;
    bool _hasToldOfEarlier;

    static BaseUser User => BaseUser.Instance;
    static SettingsStore Settings => World.Current.Settings;

    public void ProcessPurchase(StorePurchase purchase)
    {
        var isAwaited = _asked.TryGetValue(purchase.ProductId, out var asked);
        if (Receipts.MustWait(isAwaited))
            return;   // the store keeps the purchase, and is asked for it again on the world map

        if (Products.GetValueOrDefault(purchase.ProductId) is not { } offer || OfferKind.Of(offer) == null)
        {
            Log.Once(Severity.Error, $"[IAP] {purchase.ProductId} was paid for, but is no longer sold; the store keeps the purchase");
            TakeRequest(purchase.ProductId)?.Invoke(false, []);
            return;
        }

        var goods = new List<BaseItem>();
        var isNew = !Receipts.Purchases.Holds(purchase.Id);
        var isFinished = false;
        Receipts.Purchases.Settle(purchase.Id, grant: () => goods = Grant(offer, purchase.Account, asked.Period), tell: () => World.Current.Guard(this, () =>
        {
            Store.Finish(purchase);   // if this fails, the store brings the purchase again, and is then told again
            isFinished = true;
        }));
        if (isFinished && !isNew && isAwaited)
        {
            AskStore(purchase.ProductId);   // this only finished an older purchase, and the player wants another one
            return;
        }

        User.AutoSaveToCloud($"[IAP] Auto save when buy {purchase.ProductId} transaction: {purchase.Id}");
        var request = TakeRequest(purchase.ProductId);
        if (request != null && isNew)   // even without goods, because a plan may only pay later
            World.Current.Guard(this, () => Report(purchase, offer, goods));
        else if (request == null && isNew)
            _earlier ??= TitleOf(offer, goods);
        request?.Invoke(true, goods);
    }

    /// <summary>Tells the player that an earlier purchase has arrived, but not repeatedly. False if it says nothing.</summary>
    public bool ShowEarlier()
    {
        if (_earlier == null || _hasToldOfEarlier)
            return false;

        _hasToldOfEarlier = true;
        PopUpUtils.ShowNotifyPopup(LocalizeUtils.Pair(LocalizeUtils.GetText(LocalizeKey.STORE_RESTORED), _earlier));
        return true;
    }

    /// <summary>Grants the contents of an offer, and counts it as bought.</summary>
    /// <param name="account">The buyer's account; empty if they had none.</param>
    /// <param name="period">The day, week or month in which the player ordered, if known. If it is over, the next one's limit isn't used up.</param>
    public static List<BaseItem> Grant(ShopItemData offer, string account = "", Period? period = null)
    {
        var kind = OfferKind.Of(offer)!;
        var shop = User.ShopData;
        TakePicks(offer, account);
        var goods = GoodsOf(offer, kind);
        shop.SetSalebundleChampionPurchase(offer.productID);
        shop.AddItemPurchase(offer.productID);
        if (period?.IsOver != true)
            kind.Begin?.Invoke(offer);
        RewardUtils.AddData(goods, isSaveData: true, kind.Source, $"{OfferKind.KeyOf(offer)}", isPurchase: true);
        if (PicksIn(offer).Any())
            shop.ClearItemsSelected(offer);   // not for a pass: its product id also names the choices for its later rewards, which must stay
        shop.AddNumberBuyIAP(1, offer.MoneyPrice);
        foreach (IData record in new IData[] { User.EventData, User.OfflineEventData, User.QuestData })   // one of these records may have counted the purchase
            record.AddStackSaveData();
        BaseData.Instance.UpdateCacheHero();   // a membership changes the heroes' stats
        return goods;
    }

    static List<BaseItem> GoodsOf(ShopItemData offer, OfferKind kind)
    {
        var goods = kind.Goods(offer).ConvertAll(gift => DataUtils.CheckCanBuyItem(gift, checkChoices: false, key: "") ? gift : InPlaceOf(gift));
        if (kind.IsOver && goods.RemoveAll(FeastKind.IsOnlyForOne) > 0)   // what was bought for a feast is worthless after it, so the player gets gems instead
            goods.Add(GemsFor(offer.MoneyPrice));
        return offer.vipPoint > 0 ? [.. goods, offer.GetVipPointItem()!] : goods;
    }

    static BaseItem GemsFor(float money) => new(0, (int)MathF.Round(money * GemsForMoney), ItemType.Ruby);

    /// <summary>The value of a hero, tower or outfit in gems or crystals. The player gets this if they already have the thing itself.</summary>
    static BaseItem InPlaceOf(BaseItem gift)
    {
        var data = BaseData.Instance;
        ShopItemData? alone = gift.ItemType switch
        {
            ItemType.Hero => data.GetLocalData<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockHero, gift.Id),
            ItemType.UnlockTowerPurple => data.GetLocalData<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockPurpleTower, gift.Id),
            var outfit => data.RowsOf<UnlockHeroSkinItemData>(LocalDataType.UNLOCK_HERO_SKIN).FirstOrDefault(offer => offer.ItemSkinType == outfit),
        };
        return alone switch
        {
            UnlockHeroSkinItemData { TopazPrice: > 0 } outfit => outfit.CrystalPrice,
            { ItemBuyType: ItemType.Ruby, itemBuyQuantity: > 0 } => alone.GetSpentItem(),
            _ => GemsFor(alone?.MoneyPrice ?? 0),
        };
    }

    /// <summary>Stores the player's choices for the offer until the payment arrives, outside the profile, so that later choices don't change them.</summary>
    static void KeepPicks(ShopItemData offer)
    {
        if (User.ShopData.GetPicks(offer) is not { } picks)
            return;

        Settings.Set(PicksKey(offer, Account), RecordJson.Write(picks));
        Settings.Save();   // before the player is asked for money
    }

    static void TakePicks(ShopItemData offer, string account)
    {
        var key = PicksKey(offer, account);
        try
        {
            if (RecordJson.Read(Settings.Get(key, ""), typeof(ShopData.Picks)) is ShopData.Picks { Items: not null, Runes: not null, Heroes: not null } picks)
                User.ShopData.SetPicks(offer, picks);
        }
        catch (JsonException error)
        {
            Log.Warning($"[IAP] The player's choices for {offer.productID} can't be read ({error.Message}); those in the profile are used");
        }
        Settings.Delete(key);
        PickByChance(offer);
    }

    static string PicksKey(ShopItemData offer, string account) => PlayerPrefsConstants.PAID_PICKS + account + offer.productID;

    /// <summary>Makes missing choices at random, so that the player gets everything they paid for.</summary>
    static void PickByChance(ShopItemData offer)
    {
        foreach (var (place, gift) in PicksIn(offer))
        {
            var shop = User.ShopData;
            var key = DataUtils.GetKeySelected(offer, place);
            if (RewardUtils.IsCustomSelected(gift) && shop.GetItemSelected(key) == null)
                shop.SetItemSelected(key, RewardUtils.PickByChance(gift));
            else if (gift.ItemType == ItemType.HeroSelectedSpecial && shop.HeroSelectedSpecial.Count < gift.Quantity)
                shop.SetHeroIdSelectedSpecialbundle([.. RandomUtils.GetRandomList(User.InfoData.GetListHeroNotUnlock()).Take(gift.Quantity).Select(hero => hero.Id)]);
        }
    }

    static IEnumerable<(int Place, BaseItem Gift)> PicksIn(ShopItemData offer) => (offer is BundleItemData bundle ? bundle.GetRawGiftsItemsData() : offer.gifts)
        .Index().Where(gift => RewardUtils.IsCustomSelected(gift.Item) || gift.Item.ItemType == ItemType.HeroSelectedSpecial);

    void Report(StorePurchase purchase, ShopItemData offer, List<BaseItem> goods)
    {
        var record = User.AnalyticData;
        if (!record.CheckFirstOpenIAP())
        {
            record.SetFirstOpenIAP();
            record.AddStackSaveData();
        }
        var product = _inStore.GetValueOrDefault(offer.productID) ?? new(NamesOf(goods), offer.GetPrice(), (decimal)offer.MoneyPrice, Currency: "USD");
        SocialManager.Instance.analytics.LogIapPurchaseSuccess(offer.productID, product, User.InfoData.GetMapIdCurrent());
        FirebaseRDB.Instance.LogIAPTransaction(purchase, offer, product);
    }

    /// <summary>The offer's name on the world map or in the shop. If it has none, the name of the first thing in it.</summary>
    static string TitleOf(ShopItemData offer, List<BaseItem> goods) =>
        (offer is SaleBundleItemData bundle ? MapOffers.With(bundle)?.NameOf(bundle) : null) ?? offer.NameInShop() ?? LocalizeUtils.GetItemName(goods[0], isShowQuantity: false);

    static string NamesOf(List<BaseItem> goods) => string.Join(", ", goods.Select(item => LocalizeUtils.GetItemName(item, isShowQuantity: true)));
}
