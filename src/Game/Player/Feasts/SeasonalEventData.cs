using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's record of a feast: money, purchases, and progress on its pass.</summary>
public class SeasonalEventData(FeastKind kind) : SeasonRecord, IPass
{
    public readonly FeastKind Kind = kind;

    [JsonProperty("01")] public int Energy;   // only saved, not used: the feast's energy is kept in EnergyUserData
    [JsonProperty("02")] public readonly MapBundleData MapExchangeData = new();
    [JsonProperty("03")] public readonly MapBundleData MapBundleData = new();          // how often each bundle was taken (if daily: today), by its id
    [JsonProperty("04")] public readonly MapBundleData MapBattlePassFree = new();      // how often each step's free reward was claimed, by its index
    [JsonProperty("05")] public readonly MapBundleData MapBattlePassPremium = new();
    [JsonProperty("06")] public bool IsBattlePassPremium;
    [JsonProperty("07")] public long NextTimeInDay;                                    // when energy and daily bundles are next renewed, in seconds since 1970
    [JsonProperty("08")] public DifficultyType DifficultyTypeNext;

    [JsonProperty("00")] int _currency;

    /// <summary>Creates a record that belongs to no feast and only holds stored values: see <see cref="FeastRecords"/>.</summary>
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

    public PassData Pass => Feast.Pass;

    public int Points => GetLevelPassPoint();

    public bool IsPremium => IsBattlePassPremium;

    public bool FadesRewards => Kind.FadesRewards;

    FeastData Feast => Kind.Data;

    public override void ResetEvent(EventOnlineData data)
    {
        base.ResetEvent(data);
        SceneUtils.PostNotificationUpdateData(Kind.Notification);
    }

    /// <summary>Once a day, refills the feast's energy and makes its daily bundles available again.</summary>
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

    /// <summary>The player's progress on the pass: the level of their best hero, unless the feast counts something else.</summary>
    public virtual int GetLevelPassPoint() => User.InfoData.GetMaxLevelHero();

    /// <summary>True if something waits for the player at the feast, such as a battle or a reward.</summary>
    public virtual bool HasGift => CanReveiveMap() || HasOffer;

    protected bool HasOffer => CanReceiveBundle() || CanReceiveLevelPass() || CanExchange();

    public bool CanReveiveMap() => User.EnergyUserData.GetEnergy(Kind.Energy) > 0;

    public bool CanReceiveBundle() => Feast.Gift is { } gift && FreeOffer.IsDue(gift);

    /// <summary>True if this floor of the exchange, the feast's shop, is open. Each one opens with the first trade on the floor below it.</summary>
    public bool IsFloorOpen(int floor) => floor == 0 || Feast.Tiers[floor - 1].items.Exists(item => MapExchangeData.GetNumberPuchased(item.Id) > 0);

    public bool IsFloorOpen(ShopItemData item) => IsFloorOpen(Feast.Tiers.TakeWhile(floor => !floor.items.Contains(item)).Count());

    /// <summary>True if the player can pay for the first item on the lowest floor of the exchange.</summary>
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

/// <summary>The record of Lantern Night. Its pass follows the level of the hero Zizez.</summary>
public class HalloweenEventData() : SeasonalEventData(FeastKind.Halloween)
{
    [Kept] public int Candy { get => Currency; set => Currency = value; }

    public override int GetLevelPassPoint() => User.InfoData.CheckUnlockHero(HeroType.Zizez) ? User.InfoData.GetLevelHero(HeroType.Zizez) : -1;
}

public class ChristmasEventData() : SeasonalEventData(FeastKind.Christmas);

/// <summary>The record of New Year. Its pass follows the player's stars on normal difficulty. The feast has quests of its own.</summary>
public class NewYearEventData() : SeasonalEventData(FeastKind.NewYear)
{
    [JsonProperty("09")] public readonly NewYearDailyQuestUserData DailyQuestData = new();
    [JsonProperty("010")] public readonly NewYearAchievementQuestUserData AchievementQuestData = new();

    /// <summary>Resets the record, and reads the feast's quests again, so that those of the last season can't be claimed any more.</summary>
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

/// <summary>The records of all feasts for which <see cref="EventData"/> has no member, each under the feast's name.</summary>
public class FeastRecords(IEnumerable<FeastKind> feasts) : IChildrenData
{
    readonly Dictionary<string, SeasonalEventData> _byName = feasts.ToDictionary(feast => feast.Name, feast => new SeasonalEventData(feast));

    KeyValuePair<string, SeasonalEventData>[] _unknown = [];   // records of feasts that only a newer version of the game has

    public IEnumerable<SeasonalEventData> All => _byName.Values;

    protected override IEnumerable<IChildrenData> Parts => All;

    /// <summary>
    /// The records as they are saved. Loading creates records that belong to no feast, so their values are copied into the existing ones.
    /// </summary>
    [JsonProperty("0", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    Dictionary<string, SeasonalEventData> Saved
    {
        get => new(_byName.Concat(_unknown));
        set
        {
            foreach (var (name, record) in _byName)
                record.InsertData(value.GetValueOrDefault(name));
            _unknown = [.. value.ExceptBy(_byName.Keys, it => it.Key)];
        }
    }

    public override void InitData()
    {
        foreach (var record in All)
            record.InitData();
        _unknown = [];
    }

    public override void InsertData(IChildrenData? data)
    {
        if (data is not FeastRecords { Saved: var saved })
            return;

        RecordJson.CopyUnknown(data, this);
        Saved = saved;
    }
}
