namespace Lampway;

/// <summary>Before every battle: where it is, how hard, and who comes along. Whoever went last time stands ready, so that a single press begins.</summary>
public partial class SelectHeroScene : AnswerPopup<PopupCallbackType>
{
    public ShopTabbarWidget tabbarWidget = null!;
    public Image imgMap = null!;
    public Text lbTitle = null!, lbDetailsMap = null!;

    /// <summary>By difficulty, as the pictures of their stars.</summary>
    public List<ButtonSelectModeUI> listMode = [];
    public List<Picture> listSpriteStar = [];

    /// <summary>The player's energy for the campaign.</summary>
    public Node balance = null!;

    /// <summary>His energy for the tournament, which the server keeps.</summary>
    public Node tournamentBalance = null!;
    public Text tournamentEnergy = null!;

    public Button startButton = null!;

    /// <summary>The captions of that button: with what the battle costs, and without.</summary>
    public Node paid = null!, free = null!;
    public PriceTag price = null!;

    /// <summary>To the players' group, if there is one.</summary>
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

    /// <summary>In the mine and the tournament it is settled how hard it gets.</summary>
    bool HasLevels => IsCampaign || Feast != null;

    MapItem? Map => User.InfoData.GetMap(_idMap);

    FeastKind? Feast => FeastKind.Of(_playType);

    /// <summary>For openers who do nothing else with the answer.</summary>
    public static void BeginIfAsked(PopupCallbackType answer)
    {
        if (answer == PopupCallbackType.Play)
            GamePlayUtils.PlayGame(canShowLoading: true);
    }

    public override void Created()
    {
        btnComment.Active = SocialUtils.HasGroup;
        tabbarWidget.onTabbarChanged += index => User.SettingData.LastChoiceTab = index;
        EventManager.OnRestoreData += Close;   // in another profile the stage may be locked, and the team may belong to nobody
    }

    public override void Destroyed() => EventManager.OnRestoreData -= Close;

    /// <summary>The opener has written the stage to <see cref="StartGameData"/>, and hears whether to begin the battle.</summary>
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

    /// <summary>A locked one says what opens it.</summary>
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

    /// <summary>Keeps the choice for next time, and lets the opener begin. What the battle costs is his to take.</summary>
    public void PlayGame()
    {
        if (_playType == GameMode.TOURNAMENT && !GlobalFunction.IsConnect(showNotify: true))
        {
            if (GamePlayUtils.IsOn)
                Close();   // the night that he wanted to begin anew goes on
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

    /// <summary>Hell is played as a challenge, and has teams of its own.</summary>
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

    /// <summary>A feast counts no stars: there all are lit.</summary>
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

    /// <summary>A feast tells its price where it is entered.</summary>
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

        // The tournament's own energy is kept by the server: nobody here knows whether there is enough.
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
