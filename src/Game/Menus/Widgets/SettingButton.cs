namespace Lampway;

/// <summary>What a <see cref="SettingButton"/> switches, chooses or opens.</summary>
public enum TypeBtnSetting
{
    Sound, Music, Home, Shake, Backup, Achievement, Language, Community, Credit, MoreGame, CheckIn, GiftCode, Feedback, BatterySaver,
    RestorePurchase, Rate, NewsFeed, Quality_Low, Quality_Medium, Quality_High, None,
}

/// <summary>A button that switches a setting on or off, chooses a graphics quality, or opens something.</summary>
public class SettingButton : BaseButtonUI
{
    const float JoltReach = 9, JoltSeconds = .35f;

    public TypeBtnSetting type = TypeBtnSetting.None;

    /// <summary>Two pictures for <see cref="image"/>: on and off or, for sound and music, off and on. If empty, no picture changes.</summary>
    public List<Picture> bgs = [];

    /// <summary>Two pictures for <see cref="IconImg"/>: on and off or, for sound and music, off and on. A missing one shows no icon.</summary>
    public List<Picture> icons = [];
    public Image? image;
    [Authored] public Image? IconImg;

    /// <summary>Shows "on" or "off".</summary>
    [Authored] public Text? LbState;

    static Setting Setting => BaseUser.Instance.SettingData;

    /// <summary>True if the setting is on or, for a graphics quality, chosen. Null for buttons that open something.</summary>
    bool? IsOn => type switch
    {
        TypeBtnSetting.Sound => Setting.sound > 0,
        TypeBtnSetting.Music => Setting.music > 0,
        TypeBtnSetting.Shake => Setting.shake == 1,
        TypeBtnSetting.BatterySaver => Setting.batterySave == 1,
        TypeBtnSetting.Quality_Low => Setting.qualityLevel == 0,
        TypeBtnSetting.Quality_Medium => Setting.qualityLevel == 1,
        TypeBtnSetting.Quality_High => Setting.qualityLevel == 2,
        _ => null,
    };

    public override void Activated() => Refresh();

    public override void OnClickBtn()
    {
        base.OnClickBtn();
        Act();
        Refresh();
    }

    public void Refresh()
    {
        var isOffFirst = type is TypeBtnSetting.Sound or TypeBtnSetting.Music;
        Show(IsOn is not { } isOn || isOn != isOffFirst ? 0 : 1);
        if (IsOn != null)
            LbState?.key = IsOn == true ? LocalizeKey.SETTING_ON : LocalizeKey.SETTING_OFF;
    }

    public void SetQualityBtn(bool isOn) => Show(isOn ? 0 : 1);

    /// <summary>Highlights the chosen graphics quality of the three, and disables its button.</summary>
    public static void ShowQuality(params ReadOnlySpan<SettingButton> levels)
    {
        for (var level = 0; level < levels.Length; level++)
        {
            var isChosen = level == Setting.qualityLevel;
            levels[level].SetQualityBtn(isChosen);
            levels[level].btn.interactable = !isChosen;
        }
    }

    /// <summary>Opens the list of languages. Tells analytics of a new choice before the game changes its language.</summary>
    public static void OpenSceneSelectLanguage() => Open(SceneNameConstants.SELECT_LANGUAGE, SelectLanguageData.Languages(code =>
    {
        if (code == Setting.Language.ToString())
            return;

        SocialManager.Instance.analytics.LanguageButton(code);
        PlayerService.Instance.UpdateUserInfoFromLanguage(code);
    }));

    void Act()
    {
        switch (type)
        {
            case TypeBtnSetting.Sound:
                Setting.OnSound = Turned(Setting.sound);
                SoundManager.Instance.PlayUISound(TypeSound);   // if sounds were off, the click itself wasn't heard
                break;
            case TypeBtnSetting.Music:
                Setting.OnMusic = Turned(Setting.music);
                break;
            case TypeBtnSetting.Shake:
                Setting.OnShake = Turned(Setting.shake);
                if (Setting.shake == 1)
                    ShowShaking();
                break;
            case TypeBtnSetting.BatterySaver:
                Setting.BatterySave = Turned(Setting.batterySave);
                break;
            case TypeBtnSetting.Quality_Low or TypeBtnSetting.Quality_Medium or TypeBtnSetting.Quality_High:
                Setting.QualityLevel = type - TypeBtnSetting.Quality_Low;   // only stored here; the screen around the button applies it
                break;
            case TypeBtnSetting.Home:
                SceneManager.Instance.Screen(SceneNameConstants.MAIN_MENU);
                break;
            case TypeBtnSetting.Language:
                OpenSceneSelectLanguage();
                break;
            case TypeBtnSetting.Backup:
                Open(SceneNameConstants.BACKUP_RESTORE_POPUP);
                break;
            case TypeBtnSetting.Credit:
                Open(SceneNameConstants.CREDIT_POPUP);
                break;
            case TypeBtnSetting.NewsFeed:
                Open(SceneNameConstants.NEWS_FEED_POPUP);
                break;
            case TypeBtnSetting.CheckIn:
                Open(SceneNameConstants.ROLLUP_POPUP);
                break;
            case TypeBtnSetting.Rate:
                Open(SceneNameConstants.RATING_SCENE);
                break;
            case TypeBtnSetting.GiftCode:
                OpenGiftCode();
                break;
            case TypeBtnSetting.Achievement:
                SocialUtils.OpenAchievements();
                break;
            case TypeBtnSetting.Community:
                SocialUtils.OpenFacebookGroup();
                break;
            case TypeBtnSetting.Feedback:
                SocialUtils.OpenFacebookFanpage();
                break;
        }
    }

    /// <summary>
    /// Opens the popup for gift codes. Used codes are stored with the account, so a player who isn't signed in is only asked to sign in. Test
    /// builds open the popup anyway.
    /// </summary>
    static void OpenGiftCode()
    {
        var build = LockScene.Instance;
        if (!Auth.IsUserLoggedIn && !build.IsTest)
            PlayerService.Instance.CheckShowPopupLogin(callback: null, showPopupError: true);
        else if (!Auth.IsUserLoggedIn || build.OpenGiftCode)
            Open(SceneNameConstants.GIFTCODE);
    }

    static void Open(string scene, object? data = null) => SceneManager.Instance.PopUpOnce(scene, data);

    static int Turned(int choice) => choice == 0 ? 1 : 0;

    /// <summary>Shakes the screen for a moment, to show what the player has switched on for battles.</summary>
    void ShowShaking()
    {
        World.Host.Device.Vibrate();
        Node.GetAbove<SceneController>()?.Node.Shake(JoltReach, JoltSeconds).RealTime();
    }

    void Show(int look)
    {
        if (bgs.Count == 0)
            return;

        image?.picture = bgs[look];
        IconImg?.picture = icons.ElementAtOrDefault(look);
    }
}
