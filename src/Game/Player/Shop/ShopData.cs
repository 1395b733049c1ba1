using Newtonsoft.Json;

namespace Lampway;

/// <summary>What the player has bought in the shop. Callers must save it after a change, unless the method says that it does so.</summary>
public partial class ShopData() : IData(PlayerPrefsConstants.SHOP_DATA)
{
    /// <summary>How often each product was bought, by product id.</summary>
    [JsonProperty("0")] public readonly Dictionary<string, int> Items = [];

    [JsonProperty("22")] public bool starterPackPurchased;
    [JsonProperty("23")] public bool expertPackPurchased;
    [JsonProperty("26")] public bool IsPremiumReceived;   // true if the gift of the premium edition was granted

    [JsonProperty("12")] public readonly InvestData InvestSmall = new();
    [JsonProperty("13")] public readonly InvestData InvestBig = new();
    [JsonProperty("14")] public readonly GrowthData GrowthData = new();
    [JsonProperty("20")] public readonly MemebershipData MemebershipData = new();

    // How often each purple tower was unlocked; 0 means that it is locked
    [JsonProperty("03")] int _unlockTowerPurpleArcher;
    [JsonProperty("04")] int _unlockTowerPurpleBarrack;
    [JsonProperty("05")] int _unlockTowerPurpleMage;
    [JsonProperty("06")] int _unlockTowerPurpleGolem;

    [JsonProperty("07")] public int NumberBuyIAP { get; private set; }
    [JsonProperty("21")] public float RevenueBuyIAP { get; private set; }
    [JsonProperty("4")] public int NumberInvestRemain { get; private set; }
    [JsonProperty("08")] public long TimeOpenFourTowerPurple { get; private set; }

    public bool UnlockTowerPurpleArcher => _unlockTowerPurpleArcher > 0;
    public bool UnlockTowerPurpleBarrack => _unlockTowerPurpleBarrack > 0;
    public bool UnlockTowerPurpleMage => _unlockTowerPurpleMage > 0;
    public bool UnlockTowerPurpleGolem => _unlockTowerPurpleGolem > 0;

    public override void RefreshData()
    {
        ClaimOpenRuneChestReward();
        NotePurchase(ref starterPackPurchased, LocalDataType.BUNDLE_STARTER_PACK);
        NotePurchase(ref expertPackPurchased, LocalDataType.BUNDLE_FIRST_PURCHASE);
    }

    /// <summary>Starts a new day for the plans, and shows packs again that the player had hidden for a day.</summary>
    public override void RefreshNewDay()
    {
        base.RefreshNewDay();
        FirstPurchaseData.ResetNotShowAgainToDay();
        StarterPackData.ResetNotShowAgainToDay();
        AddStackSaveData();
    }

    public void AddItemPurchase(string? productId)
    {
        if (!string.IsNullOrEmpty(productId))
            Items[productId] = Amounts.Add(Items.GetValueOrDefault(productId), 1);
    }

    public bool CheckItemPurchased(string? productId) => !string.IsNullOrEmpty(productId) && Items.GetValueOrDefault(productId) > 0;

    /// <summary>Counts purchases for money, and saves the record.</summary>
    public void AddNumberBuyIAP(int number, float revenue)
    {
        NumberBuyIAP = Amounts.Add(NumberBuyIAP, number);
        RevenueBuyIAP += revenue;
        AddStackSaveData();
        SocialManager.Instance.analytics.IapCount();
        SocialManager.Instance.analytics.IapRevenue();
    }

    public void SetNumberInvestRemain(int payouts) => NumberInvestRemain = payouts;

    [Kept] public bool CheckCanBuyInvest() => NumberInvestRemain < 1;

    /// <summary>True if the player can claim a payment of one of their plans.</summary>
    public bool HasDuePlan => BaseData.Instance.RowsOf<PlanItemData>(LocalDataType.ShopSubcription).Any(plan => plan.HasDue);

    [Kept] public bool CheckCanReceiveInvest() => User.Daily.IsCanReceiveInvest && NumberInvestRemain > 0;

    public void SetUnlockTowerPurple(UnlockTowerPurpleType kind) => _ = kind switch
    {
        UnlockTowerPurpleType.Archer => ++_unlockTowerPurpleArcher,
        UnlockTowerPurpleType.Barrack => ++_unlockTowerPurpleBarrack,
        UnlockTowerPurpleType.Mage => ++_unlockTowerPurpleMage,
        UnlockTowerPurpleType.Golem => ++_unlockTowerPurpleGolem,
        _ => 0,
    };

    public bool CheckUnlockTowerPurple(UnlockTowerPurpleType kind) => kind switch
    {
        UnlockTowerPurpleType.Archer => UnlockTowerPurpleArcher,
        UnlockTowerPurpleType.Barrack => UnlockTowerPurpleBarrack,
        UnlockTowerPurpleType.Mage => UnlockTowerPurpleMage,
        UnlockTowerPurpleType.Golem => UnlockTowerPurpleGolem,
        _ => false,
    };

    public bool CheckUnlockTowerPurple(int id) => CheckUnlockTowerPurple((UnlockTowerPurpleType)id);

    /// <summary>True if a purple tower is for sale that the player doesn't have and can pay for.</summary>
    public bool CheckCanUnlockNewTowerPurple() => BaseData.Instance.RowsOf<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockPurpleTower)
        .Any(offer => !CheckUnlockTowerPurple(offer.Id) && offer.CheckUnlockTowerPurple() && User.MoneyData.CheckCanBuyItem(offer.GetSpentItem()));

    /// <summary>The number on the shop's badge.</summary>
    public int GetCountNotifyBadge() => (CheckCanFreeOpenRune() ? 1 : 0) + (CheckCanUnlockNewTowerPurple() ? 1 : 0);

    /// <summary>Remembers that a pack was bought, even if a later version sells it under another product id.</summary>
    void NotePurchase(ref bool isPurchased, LocalDataType table)
    {
        if (isPurchased || !CheckItemPurchased(BaseData.Instance.RowsOf<ShopItemData>(table).FirstOrDefault()?.productID))
            return;

        isPurchased = true;
        AddStackSaveData();
    }
}
