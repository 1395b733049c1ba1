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
            WarningSeconds = Evening,
            NeedsServer = true,
            Posts = [EventID.OnReceiveDailyQuest, EventID.OnReloadQuestNormal],
            Video = AdsPlacementType.DAILY_QUEST,
            VideoSource = "daily_quest_ads",
        },
        new(QuestType.Weekly, "quest_weekly")
        {
            Table = () => Rows(LocalDataType.QUEST_WEEKLY),
            Number = config => config.MaxNumberWeeklyQuest,
            Record = user => user.WeeklyQuestUserData,
            NeedsServer = true,
            Posts = [EventID.OnReceiveWeeklyQuest, EventID.OnReloadQuestNormal],
            Video = AdsPlacementType.WEEKLY_QUEST,
            VideoSource = "weekly_quest_ads",
        },
        new(QuestType.Achievement, "quest_achievement")
        {
            Table = () => Rows(LocalDataType.QuestNormal),
            Number = config => config.MaxNumberQuest,
            Record = user => user.QuestData,
            MovesOnAtOnce = true,
            HidesMaps = true,
        },
        new(QuestType.GrowthPackage, "shop_invest_growth")
        {
            Table = () => BaseData.Instance.RowsOf<PlanItemData>(LocalDataType.ShopSubcription).OfType<GrowthItemData>().FirstOrDefault()?.QuestData ?? [],
            Number = config => config.MaxNumberGrowthQuest,
            Record = user => user.ShopData.GrowthData,
            IsOpen = () => BaseUser.Instance.ShopData.GrowthData.IsOpen,
            WasDoneBefore = quest => BaseUser.Instance.InfoData.GetMap(quest.Victim)?.Star > 0,
        },
        new(QuestType.NewYearDailyQuest, NewYear)
        {
            Table = () => Rows(LocalDataType.NewYearQuestDaily),
            Number = config => config.MaxNumberNewYearDailyQuest,
            Record = user => user.EventData.NewYearEventData.DailyQuestData,
            WarningSeconds = Evening,
            IsOpen = () => FeastKind.NewYear.IsOpen,
            Changed = EventID.OnReloadNewYearQuest,
            Posts = [EventID.OnReloadNewYearQuest, EventID.OnReceiveNewYearDailyQuest],
        },
        new(QuestType.NewYearAchievementQuest, NewYear)
        {
            Table = () => Rows(LocalDataType.NewYearAchievementQuest),
            Number = config => config.MaxNumberNewYearAchievementQuest,
            Record = user => user.EventData.NewYearEventData.AchievementQuestData,
            IsOpen = () => FeastKind.NewYear.IsOpen,
            Changed = EventID.OnReloadNewYearQuest,
            Posts = [EventID.OnReloadNewYearQuest],
            MovesOnAtOnce = true,
        },
    ];

    const string NewYear = "new_year_quest";

    const long Evening = 6 * 3600;

    public required Func<IEnumerable<QuestItemData>> Table { get; init; }

    /// <summary>The highest id of its quests, plus one.</summary>
    public required Func<ConfigQuest, int> Number { get; init; }

    /// <summary>Where the player's progress is kept.</summary>
    public required Func<BaseUser, IQuestRecord> Record { get; init; }

    /// <summary>Whether its quests begin, and call the player. Those that have begun go on counting, and pay.</summary>
    public Func<bool> IsOpen { get; init; } = () => true;

    /// <summary>Whether a quest in which nothing has counted yet was done before it began: that counts once.</summary>
    public Func<BaseQuest, bool> WasDoneBefore { get; init; } = _ => false;

    /// <summary>Who comes to the map after its period's end finds the quests begun anew, and what he hasn't claimed gone. So long before, each such reward says how long it still waits.</summary>
    public long WarningSeconds { get; init; } = TimeManager.TIME_SECONDS_OF_DAY;

    /// <summary>Without the server's time nobody can tell to which day its quests belong.</summary>
    public bool NeedsServer { get; init; }

    /// <summary>A claimed quest is at its next step at once. In the other lists that begins with the next deed for it, which doesn't count yet, or when they are read anew.</summary>
    public bool MovesOnAtOnce { get; init; }

    /// <summary>It doesn't show the quests for won maps, nor call for them.</summary>
    public bool HidesMaps { get; init; }

    /// <summary>Is posted whenever a reward has been earned.</summary>
    public EventID Changed { get; init; } = EventID.OnReloadQuestNormal;

    /// <summary>Are posted after each claim, in this order and with the quest's progress.</summary>
    public ImmutableArray<EventID> Posts { get; init; } = [EventID.OnReloadQuestNormal];

    /// <summary>A video that doubles what the quest pays which counts all others; null if there is none.</summary>
    public AdsPlacementType? Video { get; init; }

    public string VideoSource { get; init; } = "";

    static IEnumerable<QuestItemData> Rows(LocalDataType table) => BaseData.Instance.RowsOf<QuestItemData>(table);
}
