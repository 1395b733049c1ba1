namespace Lampway;

/// <summary>The lists of quests.</summary>
public enum QuestType
{
    Daily = 0,
    Weekly = 1,
    Achievement = 2,
    GrowthPackage = 3,
    NewYearDailyQuest = 4,
    NewYearAchievementQuest = 5,
}

/// <summary>One of the player's lists of quests. They count as long as the game runs, and their progress is kept in the profile.</summary>
public sealed class QuestList(QuestListKind kind, QuestEvents events)
{
    readonly List<BaseQuest> _quests = [];

    public QuestListKind Kind => kind;

    /// <summary>In the order of their table.</summary>
    public IReadOnlyList<BaseQuest> Quests => _quests;

    public IQuestRecord Record => kind.Record(BaseUser.Instance);

    /// <summary>Begins a new period if one is due, and the quests that the list lacks.</summary>
    public void CalculateQuest()
    {
        var record = Record;
        if (record.BeginsPeriod())
            record.QuestMap.Clear();
        if (record.QuestMap.AddMissing(kind.Number(BaseData.Instance.configQuest)))
            Read();
    }

    /// <summary>Takes up the quests as the profile has them now.</summary>
    public void Read()
    {
        _quests.ForEach(events.Remove);
        _quests.Clear();
        var progress = Record.QuestMap;
        var open = kind.Table().Where(design => progress.ContainsKey(design.Id) && QuestKind.Of(design)?.IsOpen == true).ToList();
        _quests.AddRange(open.Select(design => new BaseQuest(design, progress[design.Id], others: open.Count - 1)));
        foreach (var quest in _quests)
        {
            quest.data.SetBaseQuestLocalData(quest);
            quest.OnIncrement += _ => Save();
            events.Add(quest);
            World.Current.Guard(quest, quest.Begin);
        }
    }

    /// <summary>
    /// Gives the player what that quest pays, and at once, so that neither midnight nor the end of the game can come between. For the last one of
    /// the list he may then watch a video to get it again.
    /// </summary>
    /// <param name="whenGiven">Hears, once, what he got, and whether he got it twice.</param>
    public void Claim(BaseQuest quest, Action<IReadOnlyList<BaseItem>, bool> whenGiven) => RewardUtils.CheckGifts([.. quest.Gifts], (isChosen, gifts) =>
    {
        if (!isChosen || !quest.Claim())
            return;

        var (id, hasVideo) = ($"{quest.id}", kind.Video != null && quest.CountsAllOthers);
        RewardUtils.AddData(gifts, isSaveData: true, kind.Source, id);
        quest.MoveOn();

        // While he was choosing, its list may have begun anew. Then it counts for none of the new ones.
        if (_quests.Contains(quest))
            Tell(quest);
        if (hasVideo)
            DoubledReward.Offer(kind.Video!.Value, gifts, kind.VideoSource, id, isWatched => whenGiven(gifts, isWatched));
        else
            whenGiven(gifts, false);
    }, key: "");

    /// <summary>A battle saves them when it ends or is left: until then no frame pays for it.</summary>
    void Save()
    {
        if (GameController.IsNull || GameController.isEndGame)
            Record.AddStackSaveData();
    }

    void Tell(BaseQuest quest)
    {
        if (kind.Claimed is { } claimed)
            EventDispatcher.Instance.PostEvent(claimed, quest.data);
        EventDispatcher.Instance.PostEvent(kind.Changed);
    }
}

/// <summary>How the lists differ.</summary>
/// <param name="Source">For analytics: where their rewards come from.</param>
public sealed record QuestListKind(QuestType Type, string Source)
{
    public static readonly ImmutableArray<QuestListKind> All =
    [
        new(QuestType.Daily, "quest_daily")
        {
            Table = () => Rows(LocalDataType.QUEST_DAILY),
            Number = config => config.MaxNumberDailyQuest,
            Record = user => user.DailyQuestUserData,
            NeedsServer = true,
            Claimed = EventID.OnReceiveDailyQuest,
            Video = AdsPlacementType.DAILY_QUEST,
            VideoSource = "daily_quest_ads",
        },
        new(QuestType.Weekly, "quest_weekly")
        {
            Table = () => Rows(LocalDataType.QUEST_WEEKLY),
            Number = config => config.MaxNumberWeeklyQuest,
            Record = user => user.WeeklyQuestUserData,
            NeedsServer = true,
            Claimed = EventID.OnReceiveWeeklyQuest,
            Video = AdsPlacementType.WEEKLY_QUEST,
            VideoSource = "weekly_quest_ads",
        },
        new(QuestType.Achievement, "quest_achievement")
        {
            Table = () => Rows(LocalDataType.QuestNormal),
            Number = config => config.MaxNumberQuest,
            Record = user => user.QuestData,
        },
        new(QuestType.GrowthPackage, "shop_invest_growth")
        {
            Table = () => BaseData.Instance.RowsOf<PlanItemData>(LocalDataType.ShopSubcription).OfType<GrowthItemData>().FirstOrDefault()?.QuestData ?? [],
            Number = config => config.MaxNumberGrowthQuest,
            Record = user => user.ShopData.GrowthData,
            IsOpen = () => BaseUser.Instance.ShopData.GrowthData.IsOpen,
        },
        new(QuestType.NewYearDailyQuest, NewYear)
        {
            Table = () => Rows(LocalDataType.NewYearQuestDaily),
            Number = config => config.MaxNumberNewYearDailyQuest,
            Record = user => user.EventData.NewYearEventData.DailyQuestData,
            IsOpen = IsNewYear,
            Changed = EventID.OnReloadNewYearQuest,
            Claimed = EventID.OnReceiveNewYearDailyQuest,
        },
        new(QuestType.NewYearAchievementQuest, NewYear)
        {
            Table = () => Rows(LocalDataType.NewYearAchievementQuest),
            Number = config => config.MaxNumberNewYearAchievementQuest,
            Record = user => user.EventData.NewYearEventData.AchievementQuestData,
            IsOpen = IsNewYear,
            Changed = EventID.OnReloadNewYearQuest,
        },
    ];

    const string NewYear = "new_year_quest";

    public required Func<IEnumerable<QuestItemData>> Table { get; init; }

    /// <summary>The highest id of its quests, plus one.</summary>
    public required Func<ConfigQuest, int> Number { get; init; }

    /// <summary>Where the player's progress is kept.</summary>
    public required Func<BaseUser, IQuestRecord> Record { get; init; }

    /// <summary>Whether quests begin at all. Those that have begun go on.</summary>
    public Func<bool> IsOpen { get; init; } = () => true;

    /// <summary>Without the server's time nobody can tell to which day its quests belong.</summary>
    public bool NeedsServer { get; init; }

    /// <summary>Is posted after each claim, with the quest's progress.</summary>
    public EventID? Claimed { get; init; }

    /// <summary>Is posted after that.</summary>
    public EventID Changed { get; init; } = EventID.OnReloadQuestNormal;

    /// <summary>A video that doubles what the quest pays which counts all others; null if there is none.</summary>
    public AdsPlacementType? Video { get; init; }

    public string VideoSource { get; init; } = "";

    static IEnumerable<QuestItemData> Rows(LocalDataType table) => BaseData.Instance.RowsOf<QuestItemData>(table);

    static bool IsNewYear() => EventService.Instance.CheckEventOnlineOpen(EventType.NewYear, canOpenNotInternet: false);
}
