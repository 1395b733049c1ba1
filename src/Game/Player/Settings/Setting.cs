using Newtonsoft.Json;

namespace Lampway;

/// <summary>What the player chose for this device: sound, shaking, graphics, language and teams. A switch is 1 or 0.</summary>
public class Setting() : IData(PlayerPrefsConstants.SETTING)
{
    const int BestQuality = 2;

    [JsonProperty("l")] public int language;
    [JsonProperty("m")] public int music = 1;
    [JsonProperty("s")] public int sound = 1;
    [JsonProperty("sh")] public int shake = 1;
    [JsonProperty("b")] public int batterySave;
    [JsonProperty("q")] public int qualityLevel = BestQuality;

    // Stored, but read by nobody: each mode has its own team.
    [JsonProperty("h0"), NotReadBack] public readonly int selectedHero_0 = SettingSelectHeroData.Nobody;
    [JsonProperty("h1"), NotReadBack] public readonly int selectedHero_1 = SettingSelectHeroData.Nobody;
    [JsonProperty("h2"), NotReadBack] public readonly int selectedHero_2 = SettingSelectHeroData.Nobody;

    [JsonProperty("00")] Dictionary<int, SettingSelectHeroData> _teams = [];   // by game mode

    /// <summary>Who went into the last battle, of whatever kind, and the tab that was shown last where they are chosen. Neither outlasts this run.</summary>
    public List<int> LastTeam { get; set; } = [];
    public int LastChoiceTab { get; set; }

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
        base.InitData();
        language = (int)LockScene.Instance.DefaultLanguage;
        batterySave = DeviceUtils.IsLowEndDevice() ? 1 : 0;
        ApplyGraphics();
    }

    public override void InsertData(IChildrenData? data)
    {
        base.InsertData(data);
        Apply();
    }

    /// <summary>What the next player on this device begins with: all but the teams.</summary>
    public Setting ForNext()
    {
        var next = new Setting();
        next.InsertData(this);
        next._teams = [];
        return next;
    }

    /// <summary>Makes the device sound and draw as the record says.</summary>
    public void Apply()
    {
        ApplySound();
        ApplyGraphics();
    }

    /// <summary>Speaks the language that was last chosen on this device, whatever the record says.</summary>
    public void ApplyLanguage()
    {
        Language = KnownLanguage(World.Current.Settings.Get(PlayerPrefsConstants.LANGUAGE_LOCAL, (int)LockScene.Instance.DefaultLanguage));
        Log.Info($"Apply language: {Language}");
    }

    /// <summary>The caller has the record saved.</summary>
    public void SetSlotHeroId(GameMode gameMode, SlotType slotType, int heroId) => TeamOf(gameMode).SetSlotHeroId(slotType, heroId);

    /// <summary>A hero whom the player doesn't own counts only where heroes are lent.</summary>
    public int GetSlotHeroId(GameMode gameMode, SlotType slotType)
    {
        var heroId = TeamOf(gameMode).GetSlotHeroId(slotType);
        var isLent = gameMode == GameMode.HERO_TRIAL || FeastKind.Of(gameMode) != null;
        return isLent || User.InfoData.CheckUnlockHero(heroId) ? heroId : SettingSelectHeroData.Nobody;
    }

    /// <summary>Who goes into such a battle if the player just begins it: whom he took last time. A feast's guest leads them.</summary>
    public List<int> GetTeam(GameMode gameMode)
    {
        var team = GetAllSlotHeroId(gameMode).FindAll(heroId => User.InfoData.CheckUnlockHero(heroId));
        if (FeastKind.Of(gameMode) is { } feast)
            team = [(int)feast.Guest, .. team.Where(heroId => heroId != (int)feast.Guest)];
        return [.. team.Take(Enum.GetValues<SlotType>().Length)];
    }

    /// <param name="heroes">By slot. One that is <see cref="SettingSelectHeroData.Nobody"/>, or isn't there, is left empty.</param>
    public void SetTeam(GameMode gameMode, IReadOnlyList<int> heroes)
    {
        foreach (var slot in Enum.GetValues<SlotType>())
            SetSlotHeroId(gameMode, slot, (int)slot < heroes.Count ? heroes[(int)slot] : SettingSelectHeroData.Nobody);
        AddStackSaveData();
    }

    /// <summary>Owned or not.</summary>
    public List<int> GetAllSlotHeroId(GameMode gameMode) => [.. Enum.GetValues<SlotType>().Select(TeamOf(gameMode).GetSlotHeroId).Where(heroId => heroId >= 0)];

    SettingSelectHeroData TeamOf(GameMode gameMode) => _teams[(int)gameMode] = _teams.GetValueOrDefault((int)gameMode) ?? new();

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

public enum SlotType { SLOT0, SLOT1, SLOT2 }

/// <summary>The heroes whom the player last took into one kind of battle.</summary>
public class SettingSelectHeroData : IChildrenData
{
    public const int Nobody = -1;

    [JsonProperty("00")] public int heroIdSlot0 = Nobody;
    [JsonProperty("01")] public int heroIdSlot1 = Nobody;
    [JsonProperty("02")] public int heroIdSlot2 = Nobody;

    /// <summary>He leaves the slot that he had.</summary>
    public void SetSlotHeroId(SlotType slotType, int heroId)
    {
        (heroIdSlot0, heroIdSlot1, heroIdSlot2) = (After(SlotType.SLOT0), After(SlotType.SLOT1), After(SlotType.SLOT2));

        int After(SlotType slot) => slot == slotType ? heroId : GetSlotHeroId(slot) == heroId ? Nobody : GetSlotHeroId(slot);
    }

    public int GetSlotHeroId(SlotType slotType) => slotType switch
    {
        SlotType.SLOT0 => heroIdSlot0,
        SlotType.SLOT1 => heroIdSlot1,
        SlotType.SLOT2 => heroIdSlot2,
        _ => Nobody,
    };
}
