namespace Lampway;

/// <summary>The player's profile: one saved record for each of its sections.</summary>
public class BaseUser() : IData(key: "")
{
    static readonly PerWorld<BaseUser> Current = new(() => new BaseUser());

    readonly HashSet<IData> _loaded = [];

    public static BaseUser Instance => Current.Value;

    public bool IsDataLoaded { get; private set; }

    // A section is made when it is first asked for, and stays the same object through every load.
    public Accessory Accessories => field ??= new();
    public AnalyticsData AnalyticData => field ??= new();
    public Daily Daily => field ??= new();
    public DataVersion DataVersion => field ??= new();
    public EnergyUserData EnergyUserData => field ??= new();
    public Info InfoData => field ??= new();
    public Money MoneyData => field ??= new();
    public Setting SettingData => field ??= new();
    public ShopData ShopData => field ??= new();
    public TutorialData TutorialData => field ??= new();
    public UserInfo UserInfoData => field ??= new();

    // A section may rely on those before it.
    IData[] LoadOrder => [AnalyticData, Daily, InfoData, MoneyData, SettingData, UserInfoData, ShopData, TutorialData, Accessories, EnergyUserData];
    IData[] RefreshOrder => [MoneyData, AnalyticData, InfoData, Daily, ShopData, UserInfoData, Accessories, TutorialData];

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

    public override void RefreshData()
    {
        Log.Info("[Data] BaseUser Refresh Data****************");
        foreach (var section in RefreshOrder)
            section.RefreshData();

        SoundManager.Instance.UpdateData();
        BaseData.Instance.UpdateCacheHero(-1);
        SceneUtils.PostNotificationUpdateData(PushKeyConstants.UPDATE_RESOURCE);
    }

    /// <summary>Whether the record knows what was stored for it, and may therefore replace that.</summary>
    public bool HasLoaded(IData record) => IsDataLoaded || _loaded.Contains(record);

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
}
