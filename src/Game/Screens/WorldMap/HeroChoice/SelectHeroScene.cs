namespace Lampway;

/// <summary>Opens before most battles. Shows the map, and lets the player choose the heroes and, in most modes, the difficulty.</summary>
public partial class SelectHeroScene : AnswerPopup<PopupCallbackType>
{
    public ShopTabbarWidget tabbarWidget = null!;
    public Image imgMap = null!;
    public Text lbTitle = null!, lbDetailsMap = null!;

    /// <summary>The buttons of the difficulties.</summary>
    public List<ButtonSelectModeUI> listMode = [];

    /// <summary>The picture of a star, for each difficulty.</summary>
    public List<Picture> listSpriteStar = [];

    /// <summary>The player's energy for the campaign.</summary>
    public Node balance = null!;

    /// <summary>The player's energy for the tournament, which is stored on the server.</summary>
    public Node tournamentBalance = null!;
    public Text tournamentEnergy = null!;

    public Button startButton = null!;

    /// <summary>The labels of the start button: `paid` if the battle's cost is shown there, otherwise `free`.</summary>
    public Node paid = null!, free = null!;
    public PriceTag price = null!;

    /// <summary>The button to the game's community on a social network. Hidden if this build has no address for it.</summary>
    public Node btnComment = null!;

    public SelectHeroEvent hint = null!;

    int _idMap;
    GameMode _playType;
    DifficultyType _difficultyType;

    public override object? Sample
    {
        get
        {
            StartGameData.SetData(GameMode.CAMPAIGN, DifficultyType.NORMAL, mapId: 4);
            return new RewardGamePlayData { callback = BeginIfAsked };
        }
    }

    static BaseUser User => BaseUser.Instance;

    bool IsCampaign => GameStatic.IsCampaignMode(_playType);

    /// <summary>True if the player can choose a difficulty. In the Topaz Mine and in the tournament it is fixed.</summary>
    bool HasLevels => IsCampaign || Feast != null;

    MapItem? Map => User.InfoData.GetMap(_idMap);

    FeastKind? Feast => FeastKind.Of(_playType);

    /// <summary>Starts the battle if the player has pressed the start button. A callback for openers of this popup that need nothing else.</summary>
    public static void BeginIfAsked(PopupCallbackType answer)
    {
        if (answer == PopupCallbackType.Play)
            GamePlayUtils.PlayGame(canShowLoading: true);
    }

    public override void Created()
    {
        btnComment.Active = SocialUtils.HasGroup;
        tabbarWidget.onTabbarChanged += index => User.SettingData.LastChoiceTab = index;
        EventManager.OnRestoreData += Close;   // in another profile the map may be locked, and the heroes may be missing
    }

    public override void Destroyed() => EventManager.OnRestoreData -= Close;

    /// <summary>Shows the map chosen in <see cref="StartGameData"/>. When the popup closes, its opener learns whether to start the battle.</summary>
    public override void OnSet(object? data)
    {
        Ask((data as RewardGamePlayData)?.callback, unanswered: PopupCallbackType.Exit);
        _idMap = StartGameData.selectedMapId;
        _playType = StartGameData.selectedMode;
        Choose(IsOpen(StartGameData.selectedDifficulty) ? StartGameData.selectedDifficulty : HardestOpen);

        ShowStage();
        ShowTabs();
        ShowTeam();
        ShowLevels();
    }

    public override void OnShow() => hint.Begin();

    /// <summary>Called for a click on a difficulty. Chooses it or, if it is locked, says what opens it.</summary>
    public void ClickBtnSelectMode(int index)
    {
        var difficulty = (DifficultyType)index;
        if (IsOpen(difficulty))
        {
            Choose(difficulty);
            ShowStage();
            ShowLevels();
        }
        else
        {
            PopUpUtils.ShowNotifyPopup(LocalizeUtils.GetText(!IsCampaign ? LocalizeKey.notify_dailydungeon
                : difficulty == DifficultyType.HELL ? LocalizeKey.POPUP_NOTIFY_CHALLENGE_STAR_REQUIRE : LocalizeKey.POPUP_NOTIFY_REQUIRE_STAR));
        }
    }

    public void OnClickBtnComment() => SocialUtils.OpenFacebookGroup();

    /// <summary>Called when the player presses the start button. Stores the choice and tells the opener. The tournament needs a connection.</summary>
    public void PlayGame()
    {
        if (_playType == GameMode.TOURNAMENT && !GlobalFunction.IsConnect(showNotify: true))
        {
            if (GamePlayUtils.IsOn)
                Close();   // so the battle that the player wanted to restart goes on
            else
                SceneManager.Instance.GoHome();
            return;
        }

        StartGameData.SetData(_playType, _difficultyType, _idMap);
        User.SettingData.LastTeam = Team;
        var slots = listChoiceGo.ConvertAll(slot => slot.btnHero?.id ?? SettingSelectHeroData.Nobody);
        StartGameData.ChooseHeroes(slots);
        User.SettingData.SetTeam(_playType, slots);
        Answer(PopupCallbackType.Play);
    }

    DifficultyType HardestOpen => Enum.GetValues<DifficultyType>().Where(IsOpen).DefaultIfEmpty(DifficultyType.NORMAL).Max();

    bool IsOpen(DifficultyType difficulty) => difficulty != DifficultyType.None
        && (IsCampaign ? Map?.CheckUnlockDifficulty(difficulty) == true : Feast == null || Feast.Record.DifficultyTypeNext >= difficulty);

    /// <summary>Chooses a difficulty. In the campaign, the highest one is a mode of its own, for which another team is remembered.</summary>
    void Choose(DifficultyType difficulty)
    {
        _difficultyType = difficulty;
        if (IsCampaign)
            _playType = new MapPlayData(_idMap, difficulty).GameMode;
    }

    void ShowStage()
    {
        var name = LocalizeUtils.GetText(new Battleground(_playType, _idMap).NameKey);
        lbTitle.text = IsCampaign ? $"{_idMap}. {name}" : name;
        var (picture, details) = _playType switch
        {
            GameMode.DAILY_DUNGEON_TOPAZ => (PathUtils.DailyDungeonTopazIcon(_idMap), LocalizeKey.topaz_map_details + _idMap),
            GameMode.TOURNAMENT => (PathUtils.TournamentMapIcon(_idMap), LocalizeKey.TOURNAMENT_MAP_DETAILS + _idMap),
            _ when Feast is { } feast => (feast.MapIcon(_idMap), feast.MapDetailsKey(_idMap)),
            _ => (PathUtils.MapIcon(_idMap), LocalizeKey.MAP_DETAILS + _idMap),
        };
        imgMap.picture = BaseData.Instance.GetImageFromResources(picture);
        lbDetailsMap.text = Feast == null ? LocalizeUtils.GetText(details)
            : $"{LocalizeUtils.GetText(details)}\n{LocalizeUtils.GetFormattedText(LocalizeKey.AS_HARD_AS_MAP, Feast.Data.likeMaps[(int)_difficultyType])}";
    }

    /// <summary>Shows the difficulties with their stars, and what depends on the chosen one. Feasts count no stars, so they light all.</summary>
    void ShowLevels()
    {
        foreach (var (index, level) in listMode.Index())
        {
            var difficulty = (DifficultyType)index;
            level.Lock(!HasLevels || !IsOpen(difficulty), explains: HasLevels);
            level.ShowStars(Feast != null ? ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR : Map?.StarsOf(difficulty) ?? 0);
            if (HasLevels && difficulty == _difficultyType)
                level.Select(true);
        }
        ShowRules();
        ShowGift();
        ShowEnemies();
        ShowEnergy();
    }

    /// <summary>Shows the battle's cost, except at feasts, and how much energy the player has for the campaign or the tournament.</summary>
    void ShowEnergy()
    {
        balance.Active = IsCampaign;
        tournamentBalance.Active = _playType == GameMode.TOURNAMENT;
        tournamentEnergy.text = TournamentService.Instance.EnergyText;
        var cost = new BaseItem(0, DataUtils.GetEnergyPlay(_playType, _difficultyType), PathUtils.GetEnergyItemType(_playType));
        paid.Active = Feast == null && cost.Quantity > 0;
        free.Active = !paid.Active;
        if (!paid.Active)
            return;

        // The price tag would be red: it only knows the balances in the profile, but the server keeps the tournament's energy.
        price.enabled = _playType != GameMode.TOURNAMENT;
        if (price.enabled)
        {
            price.Show(cost);
        }
        else
        {
            price.icon.picture = PathUtils.GetIcon(cost, isLarge: false);
            price.amount.text = $"{price.sign}{cost.Quantity}";
        }
    }
}
