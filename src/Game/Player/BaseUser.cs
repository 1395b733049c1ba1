using System.Reflection;
using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's profile: one saved record for each of its sections.</summary>
public partial class BaseUser() : IData(key: "")
{
    /// <summary>The properties that hold sections, in the order in which they are declared.</summary>
    static readonly ImmutableArray<PropertyInfo> Lines = [.. typeof(BaseUser).GetProperties(BindingFlags.Instance | BindingFlags.Public)
        .Where(line => line.PropertyType.IsSubclassOf(typeof(IData))).OrderBy(line => line.MetadataToken)];

    static readonly PerWorld<BaseUser> Current = new(() => new BaseUser());

    readonly HashSet<IData> _loaded = [];

    public static BaseUser Instance => Current.Value;

    [JsonProperty] public bool IsDataLoaded { get; private set; }

    // A section of the profile, created on first use. It stays the same object through every load. Sections are loaded from top to bottom, so
    // one may use those above it. The JSON name is the section's name in backups. A section without one belongs to the device and isn't backed up.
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

    /// <summary>All sections except <see cref="DataVersion"/>, which is loaded separately.</summary>
    IData[] LoadOrder => [.. Sections.Where(section => section != DataVersion)];

    /// <summary>The sections that must catch up with the clock and with each other after loading, in this order.</summary>
    IData[] RefreshOrder =>
    [
        MoneyData, AnalyticData, InfoData, Daily, GuideData, ShopData, UserInfoData, Accessories, TutorialData,
        EventData, OfflineEventData, TournamentUserData, DailyQuestUserData, WeeklyQuestUserData,
    ];

    /// <summary>Drops the profile from memory, with all unsaved changes. <see cref="Instance"/> is then a new one that isn't loaded yet.</summary>
    public static void ResetData()
    {
        AutoSaveData.Instance?.ClearStack();
        Instance.Retire();
        Current.Value = new BaseUser();
    }

    public override void InitData() => Array.ForEach(Sections, section => section.InitData());

    /// <summary>Makes another profile the current one, instead of copying its values into this one.</summary>
    public override void InsertData(IChildrenData? data)
    {
        if (data is BaseUser other)
            Current.Value = other;
    }

    // Loads only the section in the method's name, which needs no design tables.
    public void LoadVersionData() => Load(DataVersion);
    public void LoadUserInfoData() => Load(UserInfoData);
    public void LoadSettingData() => Load(SettingData);

    /// <summary>Loads all sections except <see cref="DataVersion"/>. Returns null, because the profile as a whole has no stored text.</summary>
    public override string? LoadData()
    {
        World.Current.Guard(this, LoadOtherSections);
        Load(LoadOrder);
        IsDataLoaded = true;
        return null;
    }

    /// <summary>Lets the sections catch up with the clock and with each other. If one fails, the others still do.</summary>
    public override void RefreshData() => Refresh(World.Current.Guard);

    /// <summary>True if the stored text of the record has been read, so that saving the record loses nothing.</summary>
    public bool HasLoaded(IData record) => IsDataLoaded || _loaded.Contains(record);

    internal override void Retire() => Array.ForEach(Sections, section => section.Retire());

    IData SectionOf(PropertyInfo line) => (IData)line.GetValue(this)!;

    void Load(params ReadOnlySpan<IData> sections)
    {
        // A section can be loaded again, for example when the language changes. Its unsaved changes must be stored first, or they would be lost.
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
