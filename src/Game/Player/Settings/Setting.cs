using Newtonsoft.Json;

namespace Lampway;

/// <summary>The player's settings for this device: sound, shaking, graphics, language and teams. Switches are 1 or 0.</summary>
public class Setting() : IData(PlayerPrefsConstants.SETTING)
{
    const int BestQuality = 2;

    [JsonProperty("l")] public int language;
    [JsonProperty("m")] public int music = 1;
    [JsonProperty("s")] public int sound = 1;
    [JsonProperty("sh")] public int shake = 1;
    [JsonProperty("b")] public int batterySave;
    [JsonProperty("q")] public int qualityLevel = BestQuality;

    // Saved, but never read: each game mode now has its own team.
    [JsonProperty("h0"), NotReadBack] public readonly int selectedHero_0 = SettingSelectHeroData.Nobody;
    [JsonProperty("h1"), NotReadBack] public readonly int selectedHero_1 = SettingSelectHeroData.Nobody;
    [JsonProperty("h2"), NotReadBack] public readonly int selectedHero_2 = SettingSelectHeroData.Nobody;

    [JsonProperty("00")] Dictionary<int, SettingSelectHeroData> _teams = [];   // by game mode

    /// <summary>The heroes whom the player last chose for a battle, whatever its mode. Not saved.</summary>
    public List<int> LastTeam { get; set; } = [];

    /// <summary>The last open tab on the screen where heroes are chosen. Not saved.</summary>
    public int LastChoiceTab { get; set; }

    public int OnMusic { get => music; set => Change(ref music, value, ApplySound); }
    public int OnSound { get => sound; set => Change(ref sound, value, ApplySound); }
    public int OnShake { get => shake; set => Change(ref shake, value); }
    public int BatterySave { get => batterySave; set => Change(ref batterySave, value, ApplyBatterySave); }

    /// <summary>The graphics quality, from 0 to 2 (best). Setting it only stores it; the caller must also apply it to the device.</summary>
    public int QualityLevel { get => qualityLevel; set => Change(ref qualityLevel, value); }

    [JsonProperty] public LanguageType GetLanguageType => Language;

    /// <summary>The game's language. Setting it changes all labels at once, and is remembered for the next start.</summary>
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

    /// <summary>The settings with which the next player on this device begins. They are the same, but without the teams.</summary>
    public Setting ForNext()
    {
        var next = new Setting();
        next.InsertData(this);
        next._teams = [];
        return next;
    }

    /// <summary>Applies the sound and graphics settings to the device.</summary>
    public void Apply()
    {
        ApplySound();
        ApplyGraphics();
    }

    /// <summary>Uses the language that was last chosen on this device, whatever this record contains.</summary>
    public void ApplyLanguage()
    {
        Language = KnownLanguage(World.Current.Settings.Get(PlayerPrefsConstants.LANGUAGE_LOCAL, (int)LockScene.Instance.DefaultLanguage));
        Log.Info($"Apply language: {Language}");
    }

    /// <summary>Puts a hero into the team for that mode. The caller must save the record.</summary>
    public void SetSlotHeroId(GameMode gameMode, SlotType slotType, int heroId) => TeamOf(gameMode).SetSlotHeroId(slotType, heroId);

    /// <summary>The hero in a slot of the team; -1 if it is empty or if the player doesn't own the hero. Modes that lend heroes allow any.</summary>
    public int GetSlotHeroId(GameMode gameMode, SlotType slotType)
    {
        var heroId = TeamOf(gameMode).GetSlotHeroId(slotType);
        var isLent = gameMode == GameMode.HERO_TRIAL || FeastKind.Of(gameMode) != null;
        return isLent || User.InfoData.CheckUnlockHero(heroId) ? heroId : SettingSelectHeroData.Nobody;
    }

    /// <summary>The team that is proposed for the next battle of that mode: the last one. At a feast, the hero whom it lends comes first.</summary>
    public List<int> GetTeam(GameMode gameMode)
    {
        var team = GetAllSlotHeroId(gameMode).FindAll(heroId => User.InfoData.CheckUnlockHero(heroId));
        if (FeastKind.Of(gameMode) is { } feast)
            team = [(int)feast.Guest, .. team.Where(heroId => heroId != (int)feast.Guest)];
        return [.. team.Take(Enum.GetValues<SlotType>().Length)];
    }

    /// <summary>Stores the team for that mode, and saves the record.</summary>
    /// <param name="heroes">The heroes by slot. A slot without a hero is <see cref="SettingSelectHeroData.Nobody"/>, or is left out at the end.</param>
    public void SetTeam(GameMode gameMode, IReadOnlyList<int> heroes)
    {
        foreach (var slot in Enum.GetValues<SlotType>())
            SetSlotHeroId(gameMode, slot, (int)slot < heroes.Count ? heroes[(int)slot] : SettingSelectHeroData.Nobody);
        AddStackSaveData();
    }

    /// <summary>The heroes in the team for that mode, whether the player owns them or not. Empty slots are left out.</summary>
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

    /// <summary>The language with this number; the default if this version doesn't have it, because a newer one saved it.</summary>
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

/// <summary>The team of heroes that is remembered for one game mode.</summary>
public class SettingSelectHeroData : IChildrenData
{
    public const int Nobody = -1;

    [JsonProperty("00")] public int heroIdSlot0 = Nobody;
    [JsonProperty("01")] public int heroIdSlot1 = Nobody;
    [JsonProperty("02")] public int heroIdSlot2 = Nobody;

    /// <summary>Puts a hero into a slot, and takes them out of the slot where they were before.</summary>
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
