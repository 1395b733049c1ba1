namespace Lampway;

/// <summary>Before every battle: where it is, how hard, and who comes along. It opens ready, so that a single press begins.</summary>
public partial class SelectHeroScene : AnswerPopup<PopupCallbackType>
{
    const float NarrowStage = 880, WideStage = 1132;

    public ShopTabbarWidget tabbarWidget = null!;
    public Image imgMap = null!;
    public Text lbTitle = null!, lbDetailsMap = null!;

    /// <summary>By difficulty, as the pictures of their stars.</summary>
    public List<ButtonSelectModeUI> listMode = [];
    public List<Picture> listSpriteStar = [];

    /// <summary>Holds the difficulties, and what lies beside them.</summary>
    public Node levels = null!;
    public Box stage = null!;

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

    bool HasLevels => IsCampaign || Feast != null;

    MapItem? Map => User.InfoData.GetMap(_idMap);

    FeastKind? Feast => FeastKind.Of(_playType);

    /// <summary>For openers who do nothing else with the answer.</summary>
    public static void BeginIfAsked(PopupCallbackType answer)
    {
        if (answer == PopupCallbackType.Play)
            GamePlayUtils.PlayGame(canShowLoading: true);
    }

    public override void Created() => btnComment.Active = SocialUtils.HasGroup;

    /// <summary>In another profile the stage may be locked, and the team may belong to nobody.</summary>
    public override void Activated() => EventManager.OnRestoreData += Close;

    public override void Deactivated()
    {
        EventManager.OnRestoreData -= Close;
        base.Deactivated();
    }

    /// <summary>The opener has written the stage to <see cref="StartGameData"/>, and hears whether to begin the battle.</summary>
    public override void OnSet(object? data)
    {
        Ask((data as RewardGamePlayData)?.callback, unanswered: PopupCallbackType.Exit);
        (_idMap, _playType) = (StartGameData.selectedMapId, StartGameData.selectedMode);
        Choose(IsOpen(StartGameData.selectedDifficulty) ? StartGameData.selectedDifficulty : HardestOpen);

        ShowStage();
        ShowRulesTab();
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
            ShowLevels();
            if (difficulty == DifficultyType.HELL)
                ShowRulesTab();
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
        StartGameData.ChooseHeroes(listChoiceGo.ConvertAll(slot => slot.btnHero?.id ?? SettingSelectHeroData.Nobody));
        User.SettingData.SetTeam(_playType, Team);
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
            : $"{LocalizeUtils.GetText(details)}\n{LocalizeUtils.GetFormattedText(LocalizeKey.AS_HARD_AS_MAP, Feast.Data.likeMap)}";
    }

    /// <summary>In the mine and the tournament it is settled how hard it gets, and the place has the room to itself.</summary>
    void ShowLevels()
    {
        levels.Active = HasLevels;
        stage.size = stage.size with { X = HasLevels ? NarrowStage : WideStage };
        foreach (var (index, level) in listMode.Index())
        {
            var difficulty = (DifficultyType)index;
            level.Lock(!IsOpen(difficulty), keepsStars: IsCampaign);
            level.ShowStars(Map?.StarsOf(difficulty) ?? 0);
            if (difficulty == _difficultyType)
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
        (balance.Active, tournamentBalance.Active) = (IsCampaign, _playType == GameMode.TOURNAMENT);
        tournamentEnergy.text = TournamentService.Instance.EnergyText;
        (paid.Active, free.Active) = (Feast == null, Feast != null);
        if (Feast != null)
            return;

        // The tournament's own energy is kept by the server: nobody here knows whether there is enough.
        var cost = new BaseItem(0, DataUtils.GetEnergyPlay(_playType, _difficultyType), PathUtils.GetEnergyItemType(_playType));
        price.enabled = _playType != GameMode.TOURNAMENT;
        if (price.enabled)
            price.Show(cost);
        else
            (price.icon.picture, price.amount.text) = (PathUtils.GetIcon(cost, isLarge: false), $"{cost.Quantity}");
    }
}
