using System.Reflection;

namespace Lampway;

/// <summary>The settings of this build: test switches, limits and what a new player owns. Most values are in <c>buildconfiguration.xml</c>.</summary>
public partial class LockScene : RootService<LockScene>
{
    public const string Title = "Lampway";

    const string VersionFile = "ScriptableObject/VersionCodeScriptableObject";

    [Authored] public bool IsTest, ShowFPS, ShowLog, IsShowAnalyticsPopup;

    /// <summary>True if analytics also count test builds and testers, who are otherwise left out.</summary>
    [Authored] public bool TestTracking;
    [Authored] public bool RunInBackground, OpenAchievements = true, OpenGiftCode = true;
    [Authored] public int VersionCode;

    [Authored] public LanguageType DefaultLanguage;

    /// <summary>The languages that players can choose, in this order.</summary>
    public List<LanguageType> languageOpen = [];

    /// <summary>Not used. <see cref="languageOpen"/> counts on all machines.</summary>
    public List<LanguageType> languageOpenIOS = [];

    [Authored] public int InitialGem, InitialCrystal, InitialRuneKey, InitialInventory;
    [Authored] public int LimitNumberMap, LimitNumberHero, LimitMaxLevelHero, LimitMaxSkillHero;

    /// <summary>The highest star number of a rune. It counts from 0, so players see one more.</summary>
    [Authored] public int LimitMaxStarRune;

    /// <summary>The highest level to which a rune can be enhanced.</summary>
    [Authored] public int LimitMaxEnhanceRune;

    /// <summary>How many places the player's rune bag has once it is fully enlarged.</summary>
    [Authored] public int LimitMaxInventory;

    /// <summary>How many backups the player can make by hand per day.</summary>
    [Authored] public int LimitBackUp;

    /// <summary>How many backups the player can restore by hand per day.</summary>
    [Authored] public int LimitRestore;

    public long timeOfDaySeconds;
    public string applicationId = "";
    [Kept] public string adKeyFree = "", adKeyPremium = "";

    static readonly PerWorld<bool> IsTestRun = new(() => false);

    string? _url;

    /// <summary>The game's own version, for example "1.2.3".</summary>
    public string version = typeof(LockScene).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion;

    /// <summary>The date and commit of a released build, for the log: " 2026-12-30 d5017e79", for example. Empty in other builds.</summary>
    public static string Commit { get; } = AppContext.GetData("Lampway.Commit") is string commit ? $" {commit}" : "";

    /// <summary>The version and, in brackets, the number of the build, as the main menu shows them: "v1.2.3(1)".</summary>
    public string VersionLabel => $"v{version}({VersionCode})";

    [Kept] public string AdKey => IsPremium() ? adKeyPremium : adKeyFree;

    /// <summary>How many seconds a game day lasts. Testers can change it. Below 1, a real day counts, because days would end all the time.</summary>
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

    /// <summary>If the player leaves the window, drops the web page that <see cref="DelayOpenURL"/> was to open later.</summary>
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

    /// <summary>The version without its dots: 123 for 1.2.3; 0 if that is no number. Don't trust comparisons: 2.1.0 gives less than 2.0.10.</summary>
    public int GetVersionToInt() => int.TryParse(version.Replace(".", ""), out var number) ? number : 0;

    public int LoadVersionCode() =>
        World.Content.Has<VersionCodeScriptableObject>(VersionFile)
        && int.TryParse(World.Content.Load<VersionCodeScriptableObject>(VersionFile)!.version, out var code) ? code : VersionCode;

    /// <summary>Opens a web page after that many seconds, unless the player switches to another window before.</summary>
    [Kept]
    public void DelayOpenURL(string url, float timeDelay)
    {
        _url = url;
        InvokeProxy.Iinvoke.Invoke(this, OpenWaitingAddress, timeDelay);
    }

    /// <summary>Reports limits that aren't set. With a limit of 0, the game would for example have no maps or no heroes.</summary>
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

/// <summary>The file with the build's number, which players see in brackets after the version.</summary>
public class VersionCodeScriptableObject
{
    public string version = "";
}
