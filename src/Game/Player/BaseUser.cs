using System.Reflection;
using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's profile: one saved record for each of its sections.</summary>
public partial class BaseUser() : IData(key: "")
{
    /// <summary>The sections, as they are written below.</summary>
    static readonly ImmutableArray<PropertyInfo> Lines = [.. typeof(BaseUser).GetProperties(BindingFlags.Instance | BindingFlags.Public)
        .Where(line => line.PropertyType.IsSubclassOf(typeof(IData))).OrderBy(line => line.MetadataToken)];

    static readonly PerWorld<BaseUser> Current = new(() => new BaseUser());

    readonly HashSet<IData> _loaded = [];

    public static BaseUser Instance => Current.Value;

    [JsonProperty] public bool IsDataLoaded { get; private set; }

    // One line for each section. It is made when it is first asked for, and stays the same object through every load. They are
    // loaded from top to bottom, so one may rely on those above it. Its JSON name is that in a backup; without one it belongs to the device.
    public AnalyticsData AnalyticData => field ??= new();
    [JsonProperty("so")] public SocialData SocialData => field ??= new();
    [JsonProperty("da")] public Daily Daily => field ??= new();
    [JsonProperty("i", Required = Required.Always)] public Info InfoData => field ??= new();
    [JsonProperty("1")] public Guide GuideData => field ??= new();
    [JsonProperty("cm")] public MineData CrystalMine => field ??= new();
    [JsonProperty("qe")] public Quest QuestData => field ??= new();
    [JsonProperty("mo", Required = Required.Always)] public Money MoneyData => field ??= new();
    public Setting SettingData => field ??= new();
    [JsonProperty("ui")] public UserInfo UserInfoData => field ??= new();
    [JsonProperty("sh")] public ShopData ShopData => field ??= new();
    [JsonProperty("09")] public TutorialData TutorialData => field ??= new();
    [JsonProperty("0")] public Accessory Accessories => field ??= new();
    [JsonProperty("2")] public EventData EventData => field ??= new();
    [JsonProperty("03")] public OfflineEventData OfflineEventData => field ??= new();
    [JsonProperty("04")] public TournamentUserData TournamentUserData => field ??= new();
    [JsonProperty("05")] public DailyQuestUserData DailyQuestUserData => field ??= new();
    [JsonProperty("06")] public WeeklyQuestUserData WeeklyQuestUserData => field ??= new();
    [JsonProperty("07")] public AdsData AdsData => field ??= new();
    [JsonProperty("08")] public EnergyUserData EnergyUserData => field ??= new();
    public DataVersion DataVersion => field ??= new();

    public IData[] Sections => [.. Lines.Select(SectionOf)];

    /// <summary>The versions aren't among them: they are wanted before all else, and only then.</summary>
    IData[] LoadOrder => [.. Sections.Where(section => section != DataVersion)];

    /// <summary>Those that catch up with the clock and with each other.</summary>
    IData[] RefreshOrder =>
    [
        MoneyData, AnalyticData, InfoData, Daily, GuideData, ShopData, UserInfoData, Accessories, TutorialData,
        EventData, OfflineEventData, TournamentUserData, DailyQuestUserData, WeeklyQuestUserData,
    ];

    /// <summary>Forgets the profile, with all that waits to be saved. The next <see cref="Instance"/> is one that isn't loaded.</summary>
    public static void ResetData()
    {
        AutoSaveData.Instance?.ClearStack();
        Instance.Retire();
        Current.Value = new BaseUser();
    }

    public override void InitData() => Array.ForEach(Sections, section => section.InitData());

    /// <summary>Another root takes the place of this one.</summary>
    public override void InsertData(IChildrenData? data)
    {
        if (data is BaseUser other)
            Current.Value = other;
    }

    // These three need no design data, and are read ahead of the rest.
    public void LoadVersionData() => Load(DataVersion);
    public void LoadUserInfoData() => Load(UserInfoData);
    public void LoadSettingData() => Load(SettingData);

    /// <summary>Loads the whole profile. Its sections have texts, the root has none.</summary>
    public override string? LoadData()
    {
        Load(LoadOrder);
        IsDataLoaded = true;
        return null;
    }

    /// <summary>A section that fails in this keeps neither the others from it nor the game from starting.</summary>
    public override void RefreshData() => Refresh(World.Current.Guard);

    /// <summary>Whether the record knows what was stored for it, and may therefore replace that.</summary>
    public bool HasLoaded(IData record) => IsDataLoaded || _loaded.Contains(record);

    internal override void Retire() => Array.ForEach(Sections, section => section.Retire());

    IData SectionOf(PropertyInfo line) => (IData)line.GetValue(this)!;

    void Load(params ReadOnlySpan<IData> sections)
    {
        // A section can be loaded again, as after a change of language, and must then find its latest changes.
        AutoSaveData.Instance?.CheckAndSaveData();
        foreach (var section in sections)
        {
            section.LoadAndInsertData();
            _loaded.Add(section);
        }
    }

    void Refresh(Action<object, Action> run)
    {
        Log.Info("[Data] BaseUser Refresh Data****************");
        foreach (var section in RefreshOrder)
            run(section, section.RefreshData);

        SoundManager.Instance.UpdateData();
        run(this, () => BaseData.Instance.UpdateCacheHero());
        SceneUtils.PostNotificationUpdateData(PushKeyConstants.UPDATE_RESOURCE);
    }
}
