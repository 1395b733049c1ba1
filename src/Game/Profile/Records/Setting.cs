using Newtonsoft.Json;

namespace Lampway;

/// <summary>What the player chose for this device: sound, shaking, graphics and language. A switch is 1 or 0.</summary>
public class Setting() : IData(PlayerPrefsConstants.SETTING)
{
    const int BestQuality = 2;

    [JsonProperty("l")] public int language;
    [JsonProperty("m")] public int music = 1;
    [JsonProperty("s")] public int sound = 1;
    [JsonProperty("sh")] public int shake = 1;
    [JsonProperty("b")] public int batterySave;
    [JsonProperty("q")] public int qualityLevel = BestQuality;

    public int OnMusic { get => music; set => Change(ref music, value, ApplySound); }
    public int OnSound { get => sound; set => Change(ref sound, value, ApplySound); }
    public int OnShake { get => shake; set => Change(ref shake, value); }
    public int BatterySave { get => batterySave; set => Change(ref batterySave, value, ApplyBatterySave); }

    /// <summary>0 to 2. The screen that offers it applies it to the device.</summary>
    public int QualityLevel { get => qualityLevel; set => Change(ref qualityLevel, value); }

    [JsonProperty] public LanguageType GetLanguageType => Language;

    /// <summary>Setting it makes the whole game speak that language, from now on and at the next start.</summary>
    public LanguageType Language
    {
        get => KnownLanguage(language);
        set
        {
            language = (int)value;
            if (Language.ToString() != World.Current.Language)
                Speak(Language);
        }
    }

    public override void InitData()
    {
        (music, sound, shake, qualityLevel) = (1, 1, 1, BestQuality);
        language = (int)LockScene.Instance.DefaultLanguage;
        batterySave = DeviceUtils.IsLowEndDevice() ? 1 : 0;
        ApplyGraphics();
    }

    public override void InsertData(IChildrenData? data)
    {
        if (data is not Setting saved)
            return;

        (language, music, sound, shake) = (saved.language, saved.music, saved.sound, saved.shake);
        (batterySave, qualityLevel) = (saved.batterySave, saved.qualityLevel);
        ApplySound();
        ApplyGraphics();
    }

    /// <summary>Speaks the language that was last chosen on this device, whatever the record says.</summary>
    public void ApplyLanguage()
    {
        Language = KnownLanguage(World.Current.Settings.Get(PlayerPrefsConstants.LANGUAGE_LOCAL, (int)LockScene.Instance.DefaultLanguage));
        Log.Info($"Apply language: {Language}");
    }

    void Change(ref int choice, int value, Action? apply = null)
    {
        choice = value;
        apply?.Invoke();
        AddStackSaveData();
    }

    void ApplySound()
    {
        SoundManager.Instance.SetCanPlayMusic(music > 0);
        SoundManager.Instance.SetCanPlaySound(sound > 0);
    }

    void ApplyBatterySave() => DeviceUtils.SetUpBatterySave(batterySave == 1);

    void ApplyGraphics()
    {
        ApplyBatterySave();
        DeviceUtils.SetUpQualityLevel(qualityLevel);
    }

    // A newer version may have stored a language that this one doesn't speak.
    static LanguageType KnownLanguage(int number) => Enum.IsDefined((LanguageType)number) ? (LanguageType)number : LockScene.Instance.DefaultLanguage;

    static void Speak(LanguageType language)
    {
        var world = World.Current;
        Log.Info($"Set language: {language}");
        Languages.Use(world, language.ToString());
        world.Settings.Set(PlayerPrefsConstants.LANGUAGE_LOCAL, (int)language);
        world.Settings.Save();
        LocalizeUtils.RefreshLocalize();
        DescriptionUtils.Init();
        EventManager.LanguageChange();
    }
}
