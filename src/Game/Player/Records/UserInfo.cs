using Newtonsoft.Json;

namespace Lampway;

/// <summary>Who the player is: their account, country and language. Also remembers some facts for the start of the game.</summary>
public class UserInfo() : IData(PlayerPrefsConstants.USER_INFO)
{
    const int CodeLength = ConfigStatics.COUNTRY_CODE_LENGTH;
    const string NoLanguage = "iv";   // reported by devices without a language setting

    [JsonProperty("i")] public string token_id = "";   // the player's database id; empty if signed out
    [JsonProperty("n")] public string name = "";
    [JsonProperty("g")] public string google_name = "";
    [JsonProperty("c")] public string? country;
    [JsonProperty("l")] public string? language;
    [JsonProperty("a")] public int auth_provider;
    [JsonProperty("0")] public string? Gmail;
    [JsonProperty("1")] public string? GmailOld;
    [JsonProperty("2")] public int isChin;
    [JsonProperty("3")] public int userIgnoreFirstLogin;
    [JsonProperty("4")] public bool firstOpen;
    [JsonProperty("5")] public bool ignoreTracking;

    /// <summary>True if the game was once started in China on a device set to Chinese. It isn't offered there, so it no longer starts.</summary>
    [JsonProperty] public bool IsChin => isChin > 0;

    /// <summary>True once the game has started without the player signing in. Later starts then skip that step.</summary>
    [JsonProperty] public bool UserIgnoreFirstLogin => userIgnoreFirstLogin > 0;

    /// <summary>True if the first start of the game needn't be reported to analytics any more.</summary>
    [JsonProperty] public bool FirstOpen => firstOpen;
    [JsonProperty] public bool IgnoreTracking { get => ignoreTracking; set => ignoreTracking = value; }
    [JsonProperty] public bool CheckShowOldEmail => GmailOld != null && CheckAccountOldName(GmailOld);
    [Kept] public bool UserLoginOtherAccount { get; private set; }

    public override void RefreshData() => AutoSetData();

    /// <summary>A copy without the player's account, name, country and language, for whoever plays next on this device.</summary>
    public UserInfo ForNext() => new()
    {
        isChin = isChin,
        userIgnoreFirstLogin = userIgnoreFirstLogin,
        firstOpen = firstOpen,
        ignoreTracking = ignoreTracking,
    };

    /// <summary>Replaces a missing or invalid country by the server's, or by "us", and such a language by the game's current one.</summary>
    public void AutoSetData()
    {
        if (CheckNeedSetCountry())
        {
            country = SocialManager.Instance.countryCode;
            Log.Info($"Init country: {country}");
        }
        if (CheckNeedSetLanguage())
        {
            language = User.SettingData.Language.ToString();
            Log.Info($"Init language: {language}");
        }
    }

    public bool CheckNeedSetCountry() => country?.Length != CodeLength;

    public bool CheckNeedSetLanguage() => language?.Length != CodeLength || language == NoLanguage;

    /// <summary>True if this e-mail address isn't the one stored in <see cref="Gmail"/>. False if either is missing.</summary>
    public bool CheckAccountOldName(string? gmail) => !string.IsNullOrEmpty(gmail) && !string.IsNullOrEmpty(Gmail) && gmail != Gmail;

    [Kept] public void SetAccountName(string? gmail) => Gmail = gmail;
    [Kept] public void SetAccountOldName(string? gmail) => GmailOld = gmail;
    public void SetChin(bool isBlocked) => isChin = isBlocked ? 1 : 0;
    public void SetUserIgnoreFirstLogin(bool ignores) => userIgnoreFirstLogin = ignores ? 1 : 0;
    [Kept] public void SetUserLoginOtherAccount(bool isOther) => UserLoginOtherAccount = isOther;

    public void SetFirstOpen()
    {
        firstOpen = true;
        AddStackSaveData();
    }
}
