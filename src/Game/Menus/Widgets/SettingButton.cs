namespace Lampway;

/// <summary>What a button of the settings switches, chooses or opens.</summary>
public enum TypeBtnSetting
{
    Sound, Music, Home, Shake, Backup, Achievement, Language, Community, Credit, MoreGame, CheckIn, GiftCode, Feedback, BatterySaver,
    RestorePurchase, Rate, NewsFeed, Quality_Low, Quality_Medium, Quality_High, None,
}

/// <summary>One button of the settings: a switch that shows its state, a choice of graphics, or a door.</summary>
public class SettingButton : BaseButtonUI
{
    const float JoltReach = 9, JoltSeconds = .35f;

    public TypeBtnSetting type = TypeBtnSetting.None;

    /// <summary>Two of each, or none; the second icon may be left out. Those of sound and music begin with "off", all others with "on".</summary>
    public List<Picture> bgs = [], icons = [];
    public Image? image;
    [Authored] public Image? IconImg;

    /// <summary>Says "on" or "off".</summary>
    [Authored] public Text? LbState;

    static Setting Setting => BaseUser.Instance.SettingData;

    /// <summary>Null for a door.</summary>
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

    /// <summary>Of the three, the chosen one is lit, and can't be chosen again.</summary>
    public static void ShowQuality(params ReadOnlySpan<SettingButton> levels)
    {
        for (var level = 0; level < levels.Length; level++)
        {
            var isChosen = level == Setting.qualityLevel;
            levels[level].SetQualityBtn(isChosen);
            levels[level].btn.interactable = !isChosen;
        }
    }

    /// <summary>The list of languages. A new one is reported before the game speaks it.</summary>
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
                SoundManager.Instance.PlayUISound(TypeSound);   // the click itself was still mute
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
                Setting.QualityLevel = type - TypeBtnSetting.Quality_Low;   // the screen applies it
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

    /// <summary>A gift is noted down for an account, so that comes first; testers do without.</summary>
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

    /// <summary>As it will be in battle.</summary>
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
