using Newtonsoft.Json;

namespace Lampway;

/// <summary>What the player has bought in the shop. Some methods save it after a change; after others, the caller must.</summary>
public partial class ShopData() : IData(PlayerPrefsConstants.SHOP_DATA)
{
    /// <summary>How often each product was bought for real money, by product id.</summary>
    [JsonProperty("0")] public readonly Dictionary<string, int> Items = [];

    [JsonProperty("22")] public bool starterPackPurchased;
    [JsonProperty("23")] public bool expertPackPurchased;
    [JsonProperty("26")] public bool IsPremiumReceived;   // true if the gift of the premium edition was granted

    [JsonProperty("12")] public readonly InvestData InvestSmall = new();
    [JsonProperty("13")] public readonly InvestData InvestBig = new();
    [JsonProperty("14")] public readonly GrowthData GrowthData = new();
    [JsonProperty("20")] public readonly MemebershipData MemebershipData = new();

    // How often the archer tower's third specialisation was unlocked; 0 if it is locked. The next fields are for the other families.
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

    /// <summary>Adds a day to plans that pay daily. Lets starter and expert pack open by themselves again if the player had put that off.</summary>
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

    /// <summary>Counts purchases for real money, adds their price in dollars to the player's total, and saves the record.</summary>
    public void AddNumberBuyIAP(int number, float revenue)
    {
        NumberBuyIAP = Amounts.Add(NumberBuyIAP, number);
        RevenueBuyIAP += revenue;
        AddStackSaveData();
        SocialManager.Instance.analytics.IapCount();
        SocialManager.Instance.analytics.IapRevenue();
    }

    public void SetNumberInvestRemain(int payouts) => NumberInvestRemain = payouts;

    public bool CheckCanBuyInvest() => NumberInvestRemain < 1;

    /// <summary>The current day of the Treasure Month, from 0. Also 0 if it isn't running or has more than 30 days left.</summary>
    public int InvestDay => NumberInvestRemain is > 0 and <= ConfigStatics.INVEST_MAX_NUMBER_DAY ? ConfigStatics.INVEST_MAX_NUMBER_DAY - NumberInvestRemain : 0;

    /// <summary>True if the player can claim a payment of one of their plans.</summary>
    public bool HasDuePlan => BaseData.Instance.RowsOf<PlanItemData>(LocalDataType.ShopSubcription).Any(plan => plan.HasDue);

    public bool CheckCanReceiveInvest() => User.Daily.IsCanReceiveInvest && NumberInvestRemain > 0;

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

    /// <summary>True if the player has enough stars to unlock another tower family's third specialisation.</summary>
    public bool CheckCanUnlockNewTowerPurple() => BaseData.Instance.RowsOf<ShopUnlockHeroItemData>(LocalDataType.ShopUnlockPurpleTower)
        .Any(offer => !CheckUnlockTowerPurple(offer.Id) && offer.CheckUnlockTowerPurple() && User.MoneyData.CheckCanBuyItem(offer.GetSpentItem()));

    /// <summary>The number on the shop's badge: 1 for a free rune chest, and 1 if stars can unlock a tower's third specialisation.</summary>
    public int GetCountNotifyBadge() => (CheckCanFreeOpenRune() ? 1 : 0) + (CheckCanUnlockNewTowerPurple() ? 1 : 0);

    /// <summary>Sets <paramref name="isPurchased"/> if the table's pack was bought. That stays known even if its product id changes later.</summary>
    void NotePurchase(ref bool isPurchased, LocalDataType table)
    {
        if (isPurchased || !CheckItemPurchased(BaseData.Instance.RowsOf<ShopItemData>(table).FirstOrDefault()?.productID))
            return;

        isPurchased = true;
        AddStackSaveData();
    }
}
