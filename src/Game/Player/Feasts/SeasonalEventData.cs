using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's side of a feast: its currency, what he has taken of its offers, and its pass.</summary>
public class SeasonalEventData(FeastKind kind) : SeasonRecord, IPass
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

    /// <summary>One that only holds what was stored: see <see cref="FeastRecords"/>.</summary>
    public SeasonalEventData() : this(null!) { }

    public int Currency
    {
        get => _currency;
        set
        {
            _currency = value;
            SceneUtils.PostNotificationUpdateData(Kind.Notification);
        }
    }

    public PassData Pass => Feast.pass;

    public int Points => GetLevelPassPoint();

    public bool IsPremium => IsBattlePassPremium;

    public bool FadesRewards => Kind.FadesRewards;

    FeastData Feast => Kind.Data;

    public override void ResetEvent(EventOnlineData data)
    {
        base.ResetEvent(data);
        SceneUtils.PostNotificationUpdateData(Kind.Notification);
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

    /// <summary>What the steps of the pass are measured by: the level of the best hero, if the feast has no measure of its own.</summary>
    public virtual int GetLevelPassPoint() => User.InfoData.GetMaxLevelHero();

    /// <summary>Lights the dot on its button on the world map.</summary>
    public virtual bool HasGift => CanReveiveMap() || HasOffer;

    protected bool HasOffer => CanReceiveBundle() || CanReceiveLevelPass() || CanExchange();

    public bool CanReveiveMap() => User.EnergyUserData.GetEnergy(Kind.Energy) > 0;

    public bool CanReceiveBundle() => Feast.Gift is { } gift && FreeOffer.IsDue(gift);

    /// <summary>A floor of the exchange opens with the first trade on the one below it.</summary>
    public bool IsFloorOpen(int floor) => floor == 0 || Feast.Tiers[floor - 1].items.Exists(item => MapExchangeData.GetNumberPuchased(item.Id) > 0);

    public bool IsFloorOpen(ShopItemData item) => IsFloorOpen(Feast.Tiers.TakeWhile(floor => !floor.items.Contains(item)).Count());

    /// <summary>His money is enough for what lies first on the open shelf.</summary>
    public bool CanExchange() => Feast.Tiers is [{ items: [var first, ..] }, ..] && Currency >= first.itemBuyQuantity;

    public bool CanReceiveLevelPass() => this.HasDue();

    public bool IsClaimed(int step, PassTrack track) => ClaimsOn(track).GetNumberPuchased(step) > 0;

    public bool IsNext(int step, PassTrack track) => true;

    public void Note(int step, PassTrack track)
    {
        ClaimsOn(track).AddNumberPuchased(step);
        AddStackSaveData();
    }

    public string SourceOf(PassTrack track) => track == PassTrack.Free ? $"{Kind.PassSource}_free" : $"{Kind.PassSource}_premium";

    MapBundleData ClaimsOn(PassTrack track) => track == PassTrack.Free ? MapBattlePassFree : MapBattlePassPremium;
}

/// <summary>Its pass follows the level of its own hero.</summary>
public class HalloweenEventData() : SeasonalEventData(FeastKind.Halloween)
{
    [Kept] public int Candy { get => Currency; set => Currency = value; }

    public override int GetLevelPassPoint() => User.InfoData.CheckUnlockHero(HeroType.Zizez) ? User.InfoData.GetLevelHero(HeroType.Zizez) : -1;
}

public class ChristmasEventData() : SeasonalEventData(FeastKind.Christmas);

/// <summary>Its pass follows the silver stars, and it has quests of its own.</summary>
public class NewYearEventData() : SeasonalEventData(FeastKind.NewYear)
{
    [JsonProperty("09")] public readonly NewYearDailyQuestUserData DailyQuestData = new();
    [JsonProperty("010")] public readonly NewYearAchievementQuestUserData AchievementQuestData = new();

    /// <summary>Quests of another season pay no more.</summary>
    public override void ResetEvent(EventOnlineData data)
    {
        base.ResetEvent(data);
        QuestManager.Instance.GetQuest(QuestType.NewYearDailyQuest).Read();
        QuestManager.Instance.GetQuest(QuestType.NewYearAchievementQuest).Read();
    }

    public override int GetLevelPassPoint() => User.InfoData.GetNormalStar();

    public override bool HasGift => CanReveiveQuest() || HasOffer;

    public bool CanReveiveQuest() => DailyQuestData.QuestMap.CanReceive() || AchievementQuestData.QuestMap.CanReceive();
}

/// <summary>The records of all feasts that <see cref="EventData"/> has no member for, each under its feast's name.</summary>
public class FeastRecords(IEnumerable<FeastKind> feasts) : IChildrenData
{
    readonly Dictionary<string, SeasonalEventData> _byName = feasts.ToDictionary(feast => feast.Name, feast => new SeasonalEventData(feast));

    public IEnumerable<SeasonalEventData> All => _byName.Values;

    protected override IEnumerable<IChildrenData> Parts => All;

    /// <summary>What was stored is read into records that know no feast, so these here take it over.</summary>
    [JsonProperty("0", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    Dictionary<string, SeasonalEventData> Saved
    {
        get => _byName;
        set
        {
            foreach (var (name, record) in _byName)
                record.InsertData(value.GetValueOrDefault(name));
        }
    }

    public override void InitData()
    {
        foreach (var record in All)
            record.InitData();
    }

    public override void InsertData(IChildrenData? data)
    {
        if (data is FeastRecords { Saved: var saved })
            Saved = saved;
    }
}
