using System.Reflection;

namespace Lampway;

/// <summary>The settings of this build: test switches, limits and what a new player owns. The values are in <c>buildconfiguration.xml</c>.</summary>
public partial class LockScene : RootService<LockScene>
{
    public const string Title = "Lampway";

    const string VersionFile = "ScriptableObject/VersionCodeScriptableObject";

    [Authored] public bool IsTest, ShowFPS, ShowLog, IsShowAnalyticsPopup;

    /// <summary>If true, analytics are on even in a test build.</summary>
    [Authored] public bool TestTracking;
    [Authored] public bool RunInBackground, OpenAchievements = true, OpenGiftCode = true;
    [Authored] public int VersionCode;

    [Authored] public LanguageType DefaultLanguage;

    /// <summary>The languages that players can choose, in this order.</summary>
    public List<LanguageType> languageOpen = [], languageOpenIOS = [];

    [Authored] public int InitialGem, InitialCrystal, InitialRuneKey, InitialInventory;
    [Authored] public int LimitNumberMap, LimitNumberHero, LimitMaxLevelHero, LimitMaxSkillHero;

    /// <summary>Limits for runes and their bag. The number of stars counts from 0, so players see one more.</summary>
    [Authored] public int LimitMaxStarRune, LimitMaxEnhanceRune, LimitMaxInventory;

    /// <summary>How many backups and restores are allowed per day.</summary>
    [Authored] public int LimitBackUp, LimitRestore;

    public long timeOfDaySeconds;
    public string applicationId = "";
    [Kept] public string adKeyFree = "", adKeyPremium = "";

    static readonly PerWorld<bool> IsTestRun = new(() => false);

    string? _url;

    /// <summary>For example "1.2.3".</summary>
    public string version = typeof(LockScene).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion;

    /// <summary>The date and commit of a released build, for example " 2026-12-30 d5017e79". Empty in other builds.</summary>
    public static string Commit { get; } = AppContext.GetData("Lampway.Commit") is string commit ? $" {commit}" : "";

    /// <summary>The version as players see it, for example "v1.2.3(1)".</summary>
    public string VersionLabel => $"v{version}({VersionCode})";

    [Kept] public string AdKey => IsPremium() ? adKeyPremium : adKeyFree;

    /// <summary>How long a game day lasts. Testers can shorten it. Below a second, a real day counts, because days would end all the time.</summary>
    public long TimeOfDaySeconds => timeOfDaySeconds >= 1 ? timeOfDaySeconds : TimeManager.TIME_SECONDS_OF_DAY;

    [Kept] public float RatioTimePerDay => (float)TimeOfDaySeconds / TimeManager.TIME_SECONDS_OF_DAY;

    /// <summary>Makes this run a test build. Call it before the game starts.</summary>
    public static void BeginTestRun() => IsTestRun.Value = true;

    public static bool IsPremium() => Instance.applicationId.Contains("premium");

    /// <summary>The game's languages, by the codes that systems use for them.</summary>
    public static Dictionary<string, LanguageType> GetListLanguageCodeInGame() => Enum.GetValues<LanguageType>().ToDictionary(it => it.ToString());

    public override void Created()
    {
        base.Created();
        if (IsTestRun.Value)
            IsTest = ShowFPS = ShowLog = IsShowAnalyticsPopup = true;
        VersionCode = LoadVersionCode();
        timeOfDaySeconds = World.Settings.Get(PlayerPrefsConstants.TIME_IN_DAY_SECONDS, timeOfDaySeconds);
    }

    /// <summary>Drops a web page that waits to open: the player has left for the matching app, which was tried first.</summary>
    public override void Suspended(bool suspended)
    {
        if (suspended)
            _url = null;
    }

    public void SetTimeOfDay(long seconds) => timeOfDaySeconds = seconds;

    public void SetLog(bool isLog) => ShowLog = isLog;

    [Kept] public void SetDefaultLanguage(LanguageType languageType) => DefaultLanguage = languageType;

    public void SetDefaultLanguageFromDevice()
    {
        if (GetListLanguageCodeInGame().TryGetValue(World.Host.Device.Language.Split('-')[0], out var language))
            DefaultLanguage = language;
    }

    public List<string> GetLanguageList() => languageOpen.ConvertAll(language => language.ToString());

    /// <summary>The version as a number without dots: 123 for 1.2.3, or 0 if it isn't one. Don't compare them: 2.1.0 gives less than 2.0.10.</summary>
    public int GetVersionToInt() => int.TryParse(version.Replace(".", ""), out var number) ? number : 0;

    public int LoadVersionCode() =>
        World.Content.Has<VersionCodeScriptableObject>(VersionFile)
        && int.TryParse(World.Content.Load<VersionCodeScriptableObject>(VersionFile)!.version, out var code) ? code : VersionCode;

    /// <summary>Opens a web page later, unless the player has left the window by then.</summary>
    [Kept]
    public void DelayOpenURL(string url, float timeDelay)
    {
        _url = url;
        InvokeProxy.Iinvoke.Invoke(this, OpenWaitingAddress, timeDelay);
    }

    /// <summary>Reports limits that aren't set. With 0, the game would have no maps, no heroes or no bag.</summary>
    protected override IEnumerable<string> Mistakes() =>
        from field in typeof(LockScene).GetFields()
        where (field.Name.StartsWith("Limit") || field.Name == nameof(InitialInventory)) && (int)field.GetValue(this)! <= 0
        select $"{field.Name} is not set";

    void OpenWaitingAddress()
    {
        if (!string.IsNullOrEmpty(_url))
            World.Host.Device.OpenAddress(_url);
        _url = null;
    }
}

/// <summary>The number of the build. It has a file of its own, so that a release can write it.</summary>
public class VersionCodeScriptableObject
{
    public string version = "";
}
