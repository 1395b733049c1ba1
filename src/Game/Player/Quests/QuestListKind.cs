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

/// <summary>What distinguishes one list of quests from the others, such as when it is open and how its rewards are announced.</summary>
/// <param name="Source">The source that analytics reports for the list's rewards, unless a video has doubled them.</param>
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

    /// <summary>How many entries the list has in the profile: one for each quest.</summary>
    public required Func<ConfigQuest, int> Number { get; init; }

    /// <summary>The record with the player's progress.</summary>
    public required Func<BaseUser, IQuestRecord> Record { get; init; }

    /// <summary>If false, the list isn't renewed, and its rewards light no badge. Quests that have begun go on counting all the same.</summary>
    public Func<bool> IsOpen { get; init; } = () => true;

    /// <summary>If true, a count of 0 becomes 1, because the player has already done what the quest asks for.</summary>
    public Func<BaseQuest, bool> WasDoneBefore { get; init; } = _ => false;

    /// <summary>How many seconds before the list's period ends the time that is left appears beside rewards that can be claimed.</summary>
    public long WarningSeconds { get; init; } = TimeManager.TIME_SECONDS_OF_DAY;

    /// <summary>If true, screens don't show the list until the server's time is known, because its period may have ended.</summary>
    public bool NeedsServer { get; init; }

    /// <summary>If true, a claimed quest begins its next step at once, not only when the player makes progress or the list is read again.</summary>
    public bool MovesOnAtOnce { get; init; }

    /// <summary>If true, quests for all stars on a certain map aren't shown and don't light the badge.</summary>
    public bool HidesMaps { get; init; }

    /// <summary>Posted whenever a step is complete, so that its reward can be claimed.</summary>
    public EventID Changed { get; init; } = EventID.OnReloadQuestNormal;

    /// <summary>Posted after each claim, in this order, with the quest's <see cref="QuestItem"/>.</summary>
    public ImmutableArray<EventID> Posts { get; init; } = [EventID.OnReloadQuestNormal];

    /// <summary>The video that can double the reward of the quest that counts all others; null if there is none.</summary>
    public AdsPlacementType? Video { get; init; }

    public string VideoSource { get; init; } = "";

    static IEnumerable<QuestItemData> Rows(LocalDataType table) => BaseData.Instance.RowsOf<QuestItemData>(table);
}
