using System.Reflection;

namespace Lampway;

/// <summary>How this build is set: test switches, limits, what a new player owns. Its values stand in <c>buildconfiguration.xml</c>.</summary>
public partial class LockScene : RootService<LockScene>
{
    public const string Title = "Lampway";

    const string VersionFile = "ScriptableObject/VersionCodeScriptableObject";

    [Authored] public bool IsTest, ShowFPS, ShowLog, IsShowAnalyticsPopup;

    /// <summary>Keeps analytics on in a test build.</summary>
    [Authored] public bool TestTracking;
    [Authored] public bool RunInBackground, OpenAchievements = true, OpenGiftCode = true;
    [Authored] public int VersionCode;

    [Authored] public LanguageType DefaultLanguage;

    /// <summary>Those that are offered, in this order.</summary>
    public List<LanguageType> languageOpen = [], languageOpenIOS = [];

    [Authored] public int InitialGem, InitialCrystal, InitialRuneKey, InitialInventory;
    [Authored] public int LimitNumberMap, LimitNumberHero, LimitMaxLevelHero, LimitMaxSkillHero;

    /// <summary>The top star counts from 0; the player sees one more.</summary>
    [Authored] public int LimitMaxStarRune, LimitMaxEnhanceRune, LimitMaxInventory;

    /// <summary>A day.</summary>
    [Authored] public int LimitBackUp, LimitRestore;

    public long timeOfDaySeconds;
    public string applicationId = "";
    [Kept] public string adKeyFree = "", adKeyPremium = "";

    static readonly PerWorld<bool> IsTestRun = new(() => false);

    string? _url;

    /// <summary>"1.2.3".</summary>
    public string version = typeof(LockScene).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()!.InformationalVersion;

    /// <summary>What follows the version in what players get: the day and the name of the commit, " 2026-12-30 d5017e79".</summary>
    public static string Commit { get; } = AppContext.GetData("Lampway.Commit") is string commit ? $" {commit}" : "";

    /// <summary>As players read it: "v1.2.3(1)".</summary>
    public string VersionLabel => $"v{version}({VersionCode})";

    [Kept] public string AdKey => IsPremium() ? adKeyPremium : adKeyFree;

    /// <summary>Testers shorten it. A length below a second would end every day at once, and counts as a real day.</summary>
    public long TimeOfDaySeconds => timeOfDaySeconds >= 1 ? timeOfDaySeconds : TimeManager.TIME_SECONDS_OF_DAY;

    [Kept] public float RatioTimePerDay => (float)TimeOfDaySeconds / TimeManager.TIME_SECONDS_OF_DAY;

    /// <summary>Called before the start, it makes this run that of a test build.</summary>
    public static void BeginTestRun() => IsTestRun.Value = true;

    public static bool IsPremium() => Instance.applicationId.Contains("premium");

    /// <summary>The game's languages by the names that a system has for them.</summary>
    public static Dictionary<string, LanguageType> GetListLanguageCodeInGame() => Enum.GetValues<LanguageType>().ToDictionary(it => it.ToString());

    public override void Created()
    {
        base.Created();
        if (IsTestRun.Value)
            IsTest = ShowFPS = ShowLog = IsShowAnalyticsPopup = true;
        VersionCode = LoadVersionCode();
        timeOfDaySeconds = World.Settings.Get(PlayerPrefsConstants.TIME_IN_DAY_SECONDS, timeOfDaySeconds);
    }

    /// <summary>The player has left for the app that was tried first, so its web page isn't needed.</summary>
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

    /// <summary>1.2.3 is 123; 0 if it is no number. A newer version may have the smaller one: 2.1.0 and 2.0.10.</summary>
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

    /// <summary>A limit of 0 would leave the game without maps, heroes or a bag.</summary>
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

/// <summary>The build's number, in a file of its own so that a release can write it.</summary>
public class VersionCodeScriptableObject
{
    public string version = "";
}
