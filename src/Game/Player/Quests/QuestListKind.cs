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

/// <summary>What differs between the lists of quests.</summary>
/// <param name="Source">The source that analytics reports for the list's rewards.</param>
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

    /// <summary>The highest id of the list's quests plus one.</summary>
    public required Func<ConfigQuest, int> Number { get; init; }

    /// <summary>The record with the player's progress.</summary>
    public required Func<BaseUser, IQuestRecord> Record { get; init; }

    /// <summary>True if the list can be renewed and shows the badge. Quests that have already begun go on counting, and their rewards can be claimed.</summary>
    public Func<bool> IsOpen { get; init; } = () => true;

    /// <summary>True if a quest was done before it began, although nothing has been counted in it yet. It then begins with a count of 1.</summary>
    public Func<BaseQuest, bool> WasDoneBefore { get; init; } = _ => false;

    /// <summary>How many seconds before the end of the list's period its unclaimed rewards show the time that is left. After that, they are lost.</summary>
    public long WarningSeconds { get; init; } = TimeManager.TIME_SECONDS_OF_DAY;

    /// <summary>True if the list needs the server's time, which tells to which day its quests belong.</summary>
    public bool NeedsServer { get; init; }

    /// <summary>
    /// If true, a claimed quest goes to its next step at once. Otherwise it does so when the player next makes progress, which isn't counted yet, or
    /// when the list is read again.
    /// </summary>
    public bool MovesOnAtOnce { get; init; }

    /// <summary>If true, quests for won maps aren't shown and don't light the badge.</summary>
    public bool HidesMaps { get; init; }

    /// <summary>Posted whenever a reward has been earned.</summary>
    public EventID Changed { get; init; } = EventID.OnReloadQuestNormal;

    /// <summary>Posted after each claim, in this order, with the quest's progress.</summary>
    public ImmutableArray<EventID> Posts { get; init; } = [EventID.OnReloadQuestNormal];

    /// <summary>Where a video can double the reward of the quest that counts all others; null if it can't.</summary>
    public AdsPlacementType? Video { get; init; }

    public string VideoSource { get; init; } = "";

    static IEnumerable<QuestItemData> Rows(LocalDataType table) => BaseData.Instance.RowsOf<QuestItemData>(table);
}
