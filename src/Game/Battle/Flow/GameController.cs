namespace Lampway;

/// <summary>Runs a battle from its first frame until the player leaves it: sets it up, updates all units, and cleans up.</summary>
public partial class GameController : RootService<GameController>
{
    const float LoadingBarSeconds = 1;

    static readonly PerWorld<bool> HasEnded = new(() => false);

    /// <summary>How far from the middle of the map heroes follow enemies, to the sides and up and down, in world units. 0 for no limit.</summary>
    public float limitWidth, limitHeight;

    public WaveController waveController = null!;

    readonly List<BaseHero> _heroes = [];
    readonly DefeatAdvice _advice = new();
    bool _isSetUp, _isReady;

    /// <summary>True once the battle has ended. False if there is none, and after the victory in the prologue, whose story goes on.</summary>
    public static bool isEndGame { get => HasEnded.Value; set => HasEnded.Value = value; }

    /// <summary>True if the battle is set up, no loading bar hides it, and the player can begin.</summary>
    public static bool IsReady => !IsNull && Instance._isReady && !LoadingBar.Instance.isLoading;

    /// <summary>True while the battle can be played. The victory in the prologue doesn't change that, because its story goes on.</summary>
    public static bool IsRunning => IsReady && !isEndGame;

    /// <summary>The towers that an empty build spot offers: the first one of each family.</summary>
    public BaseTower[] basicTower => field ??=
        [.. Enumerable.Range(0, 4).Select(family => World.Content.Load<BaseTower>(PrefabPathUtils.Tower(family, 0, 0))).OfType<BaseTower>()];

    /// <summary>The heroes of this battle, in the order of their slots. Those who are only summoned for a while are missing.</summary>
    public IReadOnlyList<BaseHero> Heroes => _heroes;

    /// <summary>Counts the score of a tournament battle. Null in other modes.</summary>
    public TournamentModeController? tournamentModeController { get; private set; }

    /// <summary>Seconds of game time since the battle began to load.</summary>
    public float Time { get; private set; }

    static GameData Battle => GameData.Instance;

    public void PlayGame()
    {
        CheckConditionService.Instance.Init();
        AnalyticsGamePlay.Instance.StartStage();
        Run(Begin());
    }

    public override void Step()
    {
        UpdateManager.Instance.Update();
        ElbowRoom.Instance.MakeRoom();
        Time += World.Clock.Delta;
        _advice.Watch(Battle.Gold, World.Clock.Delta);
    }

    /// <summary>Cleans up after this battle, before the next one is created.</summary>
    public override void Destroyed()
    {
        base.Destroyed();
        StopListening();
        tournamentModeController?.Clear();
        QuestManager.Instance.Save();
        EventManager.ResetDelegate();
        UpdateManager.Reset();
        ElbowRoom.Reset();
        GameData.Forget();
        isEndGame = false;
    }

    /// <summary>Sets up the battle and takes its price. The player pays nothing before the battle can be played.</summary>
    IEnumerable<Wait> Begin()
    {
        yield return Wait.For(Run(SetUp()));
        if (!_isSetUp)
        {
            GamePlayUtils.GiveUp();
            yield break;
        }

        HandOver();
        yield return Wait.Until(() => !LoadingBar.Instance.isLoading);
        bool? isPaid = null;
        GamePlayUtils.Pay(it => isPaid = it);
        if (isPaid == null)
            yield return Wait.Until(() => isPaid != null);
        if (isPaid == false)
        {
            GamePlayUtils.GiveUp(LocalizeKey.TOURNAMENT_NOT_BEGUN);
            yield break;
        }

        _isReady = true;
        MapController.Instance.Node.Get<MapEvent>()?.Init();
        if (StartGameData.selectedMode == GameMode.HERO_TRIAL && _heroes is [var tried, ..])
            NativeHelper.Instance.ShowToast(LocalizeUtils.GetFormattedText("gameplay/trial_begins", tried.level), isLong: true);
        else if (FeastKind.Of(StartGameData.selectedMode) != null)
            NativeHelper.Instance.ShowToast(LocalizeUtils.GetText("gameplay/feast_begins"), isLong: true);
    }

    /// <summary>Sets up the battle with one large piece of work per frame, so that the loading bar keeps moving.</summary>
    IEnumerable<Wait> SetUp()
    {
        EventManager.OnStartGame();
        if (StartGameData.selectedMode == GameMode.TOURNAMENT)
            tournamentModeController = new();
        LockCamera();
        Listen();
        yield return Wait.NextTick;

        if (!TryLayOutMap())
            yield break;
        yield return Wait.NextTick;

        EnemySpawner.Instance.SetEnemyType();
        foreach (var id in Battle.GetListEnemyMap())
        {
            EnemySpawner.Instance.PreLoadEnemy(id);
            yield return Wait.NextTick;
        }
        foreach (var id in StartGameData.selectedHeroes)
        {
            PlaceHero(id);
            yield return Wait.NextTick;
        }
        foreach (var spare in UIManager.Instance.listBtnHero.Where(button => button.myHero == null))
            spare.Node.Active = spare.mySkill.Node.Active = false;
        EventManager.OnFinishLoadHeroData();
        _isSetUp = true;
    }

    /// <summary>Reads the level, then creates the map, which needs the gates of the first wave. False if that fails.</summary>
    bool TryLayOutMap()
    {
        var ground = new Battleground(StartGameData.selectedMode, StartGameData.selectedMapId);
        if (!ground.TryReadLevel(Battle) || World.Content.Template(ground.Map) is not { } map)
            return false;

        Battle.Init();
        Battle.CreateWaveStatistic(0);
        map.Copy(Node);
        EffectSpawner.Take<SelectUnitEffect>(EffectIdConstants.SELECT_HERO).Init();
        EventManager.OnReadMapDataDone();
        return true;
    }

    /// <summary>Places a hero on the map. If the map has too few places for heroes, those left over stand on the first.</summary>
    void PlaceHero(int id)
    {
        if (HeroSpawner.Instance.GetHero(id) is not { } hero)
            return;

        List<Node> places = [];
        World.Tagged(TagConstants.HERO_POINT, places);
        if ((places.ElementAtOrDefault(_heroes.Count) ?? places.FirstOrDefault()) is { } place)
            hero.Node.WorldPosition = GamePlayUtils.UpdatePosition(place.WorldPosition);

        _heroes.Add(hero);
        EventManager.OnNewHeroSpawned(hero);
        hero.Node.Active = true;
        hero.InitHero(true);
    }

    void HandOver()
    {
        var camera = CameraController.Instance;
        camera.cameraState = CameraController.CAMERA_STATE.FREE;
        camera.canMove = true;
        camera.canZoom = !StartGameData.IsFirstTutorial();
        if (LoadingBar.Instance.isLoading)
        {
            LoadingBar.Instance.UpdateProgress(100);
            LoadingBar.Instance.UpdateTimeRemain(LoadingBarSeconds);
        }
    }

    static void LockCamera()
    {
        var camera = CameraController.Instance;
        camera.cameraState = CameraController.CAMERA_STATE.LOCK;
        camera.canMove = false;
        camera.canZoom = false;
    }
}
