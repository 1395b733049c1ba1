using Newtonsoft.Json;

namespace Lampway;

/// <summary>The names by which the rest of the game knows one feast's things.</summary>
/// <param name="Notification">Is posted when its currency changes.</param>
public record FeastKind(EventType Event, ItemType Currency, ItemType PremiumPass, EnergyType Energy, AdsPlacementType Video, string Notification);

/// <summary>The player's side of a feast: its currency, what he has taken of its offers, and its pass.</summary>
public abstract class SeasonalEventData(FeastKind kind) : BaseEventItemData
{
    public readonly FeastKind Kind = kind;

    [JsonProperty("01")] public int Energy;   // only carried along: what battles cost is kept with the other energies
    [JsonProperty("02")] public readonly MapBundleData MapExchangeData = new();
    [JsonProperty("03")] public readonly MapBundleData MapBundleData = new();          // by the bundle's id
    [JsonProperty("04")] public readonly MapBundleData MapBattlePassFree = new();      // by the step's place
    [JsonProperty("05")] public readonly MapBundleData MapBattlePassPremium = new();
    [JsonProperty("06")] public bool IsBattlePassPremium;
    [JsonProperty("07")] public long NextTimeInDay;                                    // of the next refill
    [JsonProperty("08")] public DifficultyType DifficultyTypeNext;

    [JsonProperty("00")] int _currency;

    public int Currency
    {
        get => _currency;
        set
        {
            _currency = value;
            SceneUtils.PostNotificationUpdateData(Kind.Notification);
        }
    }

    protected abstract FeastData Feast { get; }

    public override void ResetEvent(EventOnlineData data)
    {
        InitData();
        base.ResetEvent(data);
        Currency = 0;
    }

    /// <summary>Once a day the feast's energy is filled up, and its daily bundles can be taken again.</summary>
    public void CalculateData()
    {
        if (!BeginsPeriod(ref NextTimeInDay, TimeManager.EndTimeOfDaySeconds))
            return;

        foreach (var bundle in Feast.Bundles.Where(bundle => bundle.IsLimitNumberInDay))
            MapBundleData.ResetBundle(bundle.Id);

        var energy = User.EnergyUserData;
        energy.AddEnergy(Kind.Energy, Math.Max(Amounts.Add(Feast.maxEnergy, -(long)energy.GetEnergy(Kind.Energy)), 0));
        energy.AddStackSaveData();
    }

    /// <summary>What the steps of the pass are measured by.</summary>
    public abstract int GetLevelPassPoint();

    /// <summary>Lights the dot on its button beside the world map.</summary>
    public virtual bool HasGift => CanReveiveMap() || HasOffer;

    protected bool HasOffer => CanReceiveBundle() || CanReceiveLevelPass() || CanExchange();

    public bool CanReveiveMap() => User.EnergyUserData.GetEnergy(Kind.Energy) > 0;

    public bool CanReceiveBundle() => Feast.Bundles.LastOrDefault(bundle => bundle.CanBuyFree()) is { } free
        && AdsManager.Instance.CanShowRewardAds(Kind.Video) && MapBundleData.GetNumberPuchased(free.Id) < free.LimitNumberInDay;

    public bool CanExchange() => Feast.Tiers is [{ items: [var first, ..] }, ..] && Currency >= first.GetSpentItem().Quantity;

    public bool CanReceiveLevelPass() => Feast.pass.Steps.Index().Any(step => step.Item.wave <= GetLevelPassPoint()
        && (MapBattlePassFree.GetNumberPuchased(step.Index) == 0 || (IsBattlePassPremium && MapBattlePassPremium.GetNumberPuchased(step.Index) == 0)));
}

/// <summary>Its pass follows the level of its own hero.</summary>
public class HalloweenEventData() : SeasonalEventData(new(
    EventType.ZizezHalloween, ItemType.HalloweenCandy, ItemType.HalloweenBattlePassPremium, EnergyType.HALLOWEEN, AdsPlacementType.HALLOWEEN, PushKeyConstants.UPDATE_RESOURCE_HALLOWEEN))
{
    public int Candy { get => Currency; set => Currency = value; }

    protected override FeastData Feast => BaseData.Instance.EventData.halloween;

    public override int GetLevelPassPoint() => User.InfoData.CheckUnlockHero(HeroType.Zizez) ? User.InfoData.GetLevelHero(HeroType.Zizez) : -1;
}

/// <summary>Its pass follows the level of the best hero.</summary>
public class ChristmasEventData() : SeasonalEventData(new(
    EventType.MerryChristmas, ItemType.ChristmasCurrency, ItemType.ChristmasBattlePassPremium, EnergyType.CHRISTMAS, AdsPlacementType.CHRISTMAS, PushKeyConstants.UPDATE_RESOURCE_CHRISTMAS))
{
    protected override FeastData Feast => BaseData.Instance.EventData.christmas;

    public override int GetLevelPassPoint() => User.InfoData.GetMaxLevelHero();
}

/// <summary>Its pass follows the silver stars, and it has quests of its own.</summary>
public class NewYearEventData() : SeasonalEventData(new(
    EventType.NewYear, ItemType.NewYearCurrency, ItemType.NewYearBattlePassPremium, EnergyType.NEWYEAR, AdsPlacementType.NewYear, PushKeyConstants.UPDATE_RESOURCE_NEWYEAR))
{
    [JsonProperty("09")] public readonly NewYearDailyQuestUserData DailyQuestData = new();
    [JsonProperty("010")] public readonly NewYearAchievementQuestUserData AchievementQuestData = new();

    protected override FeastData Feast => BaseData.Instance.EventData.newYear;

    public override int GetLevelPassPoint() => User.InfoData.GetNormalStar();

    public override bool HasGift => CanReveiveQuest() || HasOffer;

    public bool CanReveiveQuest() => DailyQuestData.QuestMap.CanReceive() || AchievementQuestData.QuestMap.CanReceive();
}
