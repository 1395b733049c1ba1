namespace Lampway;

// The tables of three feasts, each under a name of its own. The game uses FeastKind.Data instead, which has every feast's tables.
[Kept]
public sealed partial class EventScriptableObject
{
    public int maxHalloweenEnergy => Halloween.maxEnergy;
    public IReadOnlyList<BaseItem> halloweenCampaignRewards => Halloween.CampaignRewards;
    public IReadOnlyList<ListShopItemData> halloweenTiers => Halloween.Tiers;
    public IReadOnlyList<ShopItemData> halloweenBundle => Halloween.Bundles;
    public IReadOnlyList<BattlePassItemData> halloweenBattlePassItems => Halloween.Pass.Steps;
    public ShopItemData halloweenBattlePassPremium => Halloween.Pass.Premium;

    public int maxChristmasEnergy => Christmas.maxEnergy;
    public IReadOnlyList<BaseItem> christmasCampaignRewards => Christmas.CampaignRewards;
    public IReadOnlyList<ListShopItemData> christmasTiers => Christmas.Tiers;
    public IReadOnlyList<ShopItemData> christmasBundle => Christmas.Bundles;
    public IReadOnlyList<BattlePassItemData> christmasBattlePassItems => Christmas.Pass.Steps;
    public ShopItemData christmasBattlePassPremium => Christmas.Pass.Premium;

    public int maxNewYearEnergy => NewYear.maxEnergy;
    public IReadOnlyList<BaseItem> newYearCampaignRewards => NewYear.CampaignRewards;
    public IReadOnlyList<ListShopItemData> newYearTiers => NewYear.Tiers;
    public IReadOnlyList<ShopItemData> newYearBundle => NewYear.Bundles;
    public IReadOnlyList<BattlePassItemData> newYearBattlePassItems => NewYear.Pass.Steps;
    public ShopItemData newYearBattlePassPremium => NewYear.Pass.Premium;

    static FeastData Halloween => FeastKind.Halloween.Data;
    static FeastData Christmas => FeastKind.Christmas.Data;
    static FeastData NewYear => FeastKind.NewYear.Data;
}
