using static Lampway.AnyTutorialConstants;

namespace Lampway;

/// <summary>
/// Turns the battle at the Last Lamp into the story with which the game begins: heroes arrive one after another, and between the waves
/// the player learns to build, to call, to strike, and to open a power-up. It can't be lost.
/// </summary>
public class MapTutorial : SceneService<MapTutorial>
{
    /// <summary>Build spots of the map, counted from 0.</summary>
    public const int FirstSpot = 3, SecondSpot = 4;

    const int LydiasWave = 2, JarsWave = 3;
    const float FightSeconds = 10;   // until a wave is well on its way

    /// <summary>So many close together are worth a lesson, and so many must be left when Lydia has come. With each of those seconds one fewer will do.</summary>
    const float WorthStriking = 8, WorthMeeting = 4;
    const float SecondsForOneFewer = 2;
    const float SecondsBetweenLooks = .25f, CrowdReach = 1.3f;

    /// <summary>Until she has faded in and her wings of lamp fire are open: while she speaks, she stands still like everybody.</summary>
    const float EntranceSeconds = .8f;

    /// <summary>From the edge of the field, within which nobody is asked to aim.</summary>
    const float Margin = 1.5f;

    /// <summary>An enemy so near the gate wakes the guardians.</summary>
    const float AlarmReach = 4.2f;

    /// <summary>Until the field is quiet, and those who cheer have been seen.</summary>
    const float TriumphSeconds = 2.5f;

    /// <summary>The scenes of the story, in their order.</summary>
    public Node cutsceneStartGame = null!, cutsceneLydia = null!, cutsceneGale = null!, cutsceneEndGame = null!;

    /// <summary>Is heard when the guardians wake.</summary>
    public SoundClip wakes = null!;

    readonly List<BaseEnemy> _enemies = [];
    readonly List<BaseTower> _guardians = [];
    bool _areAwake;
    PrologueScene? _scene;
    int? _ownJars;

    public bool IsPlaying => _scene.Exists() && !_scene.IsOver;

    /// <summary>The last of the last wave has gone.</summary>
    public bool IsWon { get; private set; }

    /// <summary>None while she can't cast, or is on her way to: nobody is asked for what isn't possible, or is done.</summary>
    public static SkillButton? SkillOfLydia => HeroOf(HeroType.Lydia) is
    {
        isDead: false, isStun: false, isSilent: false,
        skillModule: { skillActiveReady: false, btnSkillUI: SkillButton { IsAvailable: true } skill },
    } ? skill : null;

    /// <summary>The Thunder Jar, or the bag that must be opened first.</summary>
    public static Node Jar => InventoryButton.Instance is { IsOpen: true } bag ? bag.GetPowerJupiter() : InventoryButton.Instance.face.Node;

    static UIManager Controls => UIManager.Instance;
    static PowerItem Jars => BaseUser.Instance.InfoData.GetItem((int)PowerType.Jupiter)!;
    static TutorialManager Guide => TutorialManager.Instance;

    public override void Started()
    {
        if (!StartGameData.IsStory)
            return;

        EventManager.FinishGameTutorial += NoteVictory;
        Run(Tell());
    }

    public override void Step()
    {
        if (_guardians.Count == 0)
            return;

        var isLampInDanger = GameData.Instance.CurrentHealth <= GameData.Instance.TotalHealth / 2 || IsAnybodyAtTheGate();
        if (isLampInDanger && !_areAwake)
            Wake();
        _areAwake = isLampInDanger;
        foreach (var guardian in _guardians)
            guardian.canAttack = isLampInDanger;
    }

    public override void Destroyed()
    {
        base.Destroyed();
        EventManager.FinishGameTutorial -= NoteVictory;
        RestoreJars();
    }

    public void Play(Node scene) => _scene = scene.Copy(Node).Get<PrologueScene>()!;

    /// <summary>There is one for the lesson, whatever the player has.</summary>
    public void LendJar() => (_ownJars, Jars.Quantity) = (Jars.Quantity, Math.Max(Jars.Quantity, 1));

    /// <summary>The lesson neither costs him one nor leaves him one, however often he plays it.</summary>
    public void RestoreJars()
    {
        if (_ownJars is not { } quantity)
            return;

        (_ownJars, Jars.Quantity) = (null, quantity);
        BaseUser.Instance.InfoData.AddStackSaveData();
    }

    /// <summary>The middle of the largest crowd; if there is nobody, that of the road.</summary>
    /// <param name="striker">Only those count whom his skill reaches from where he stands.</param>
    public Vector3 ThickestCrowd(HeroType? striker) => FindCrowd(striker).Place;

    IEnumerable<Wait> Tell()
    {
        // All stand by then, and the loading bar still hides them.
        yield return Wait.Until(() => CameraController.Instance.canMove);
        SetStage();
        yield return Wait.Until(() => GameController.IsReady);
        yield return Lesson(SHOW_ANIM_0);

        yield return Wait.For(Run(Fight(LydiasWave)));
        yield return Wait.For(Run(Gather(WorthStriking, striker: null)));
        Play(cutsceneLydia);
        yield return Wait.Until(() => !IsPlaying);
        Enter(HeroType.Lydia);
        yield return Wait.Seconds(EntranceSeconds);
        yield return Wait.For(Run(Gather(WorthMeeting, HeroType.Lydia)));
        if (!IsWon)
            yield return Lesson(DIALOG_LYDIA_0);

        yield return Wait.For(Run(Fight(JarsWave)));
        yield return Wait.For(Run(Gather(WorthStriking, striker: null)));
        if (!IsWon)
            yield return Lesson(DIALOG_DAENA_4);

        yield return Wait.Until(() => IsWon);
        Controls.CloseCurrentUI(isFree: true);
        GameController.Instance.LetWinnersCheer(isVictory: true);
        yield return Wait.Seconds(TriumphSeconds);
        yield return Lesson(DIALOG_BOSS_1);
        Play(cutsceneGale);
        yield return Wait.Until(() => !IsPlaying);
        yield return Lesson(DIALOG_GALE_0);
    }

    /// <summary>Until that wave is on its way. Whoever wins sooner isn't kept waiting; after a defeat nothing follows.</summary>
    IEnumerable<Wait> Fight(int wave)
    {
        yield return Wait.Until(() => IsWon || GameData.Instance.CurrentWave >= wave);
        var until = World.Clock.Now + FightSeconds;
        yield return Wait.Until(() => IsWon || (World.Clock.Now >= until && !GameController.isEndGame));
    }

    /// <summary>Until so many enemies stand close together, or nearly. Whoever is just choosing a tower, or a place to go or to strike, isn't interrupted.</summary>
    IEnumerable<Wait> Gather(float wanted, HeroType? striker)
    {
        for (; !IsWon && (GameController.isEndGame || IsChoosing() || FindCrowd(striker).Size < Math.Max(wanted, 1)); wanted -= SecondsBetweenLooks / SecondsForOneFewer)
            yield return Wait.Seconds(SecondsBetweenLooks);

        bool IsChoosing() => wanted > 1 && (TowerOption.Instance.IsOpen || Controls.myUIState is UI_STATE.TARGET or UI_STATE.RALLY);
    }

    /// <summary>That step, and those that follow by themselves. Whoever skips them is on his way to the world map, and the story waits.</summary>
    static Wait Lesson(int firstStep)
    {
        // Whatever the player has open would lie in the way, or take the first tap.
        Controls.CloseCurrentUI(isFree: true);
        CameraController.Instance.SetToDefaultPosition();
        Guide.ExecuteStepTutorial(firstStep);
        return Wait.Until(() => !Guide.IsRunning && !SceneManager.Instance.IsBusy);
    }

    /// <summary>What the player doesn't know yet isn't there, nor is Lydia. The lessons introduce it. Whoever hears the story once more can leave it.</summary>
    void SetStage()
    {
        foreach (var control in new[] { Controls.lives, Controls.gold, Controls.wave })
            control?.Active = false;
        Controls.SetHideBtnPause(BaseUser.Instance.TutorialData.IsCompletFirstTutorial());
        Controls.SetHideBtnSpeedUp(false);
        Controls.SetHideBtnPowerUp(false);
        Controls.HideAllSkillHero();
        Controls.HideAllBtnHero();
        MapController.Instance.HideStartButton();
        HeroOf(HeroType.Lydia)?.Node.Active = false;

        _guardians.AddRange(MapController.Instance.Spots.Select(spot => spot.myTower).OfType<BaseTower>());
        _guardians.ForEach(guardian => guardian.unsellable = true);
    }

    void Wake()
    {
        SoundManager.Instance.PlaySound(wakes);
        foreach (var guardian in _guardians)
        {
            guardian.myLook!.Node.Punch(.15f, .6f);
            EffectSpawner.Take<BaseEffect>(EffectIdConstants.BUILD_TOWER).Init(guardian.Position);
        }
    }

    static void Enter(HeroType hero)
    {
        Controls.ShowBtnHero((int)hero);
        HeroOf(hero)?.Node.Active = true;
        HeroOf(hero)?.InitHero(isFirst: false);
        Controls.ShowBtnSkill((int)hero);
    }

    bool IsAnybodyAtTheGate()
    {
        var gate = MapController.Instance.GetPaths()[0].wayPoint[0].points[^1];
        EnemySpawner.Instance.Node.GetAll(_enemies);
        foreach (var enemy in _enemies)
        {
            if (!enemy.isDead && Vector3.Distance(enemy.Position, gate) < AlarmReach)
                return true;
        }
        return false;
    }

    (int Size, Vector3 Place) FindCrowd(HeroType? striker)
    {
        var field = CameraController.Instance.Field;
        var reachable = new Rect(field.Min + new Vector2(Margin), field.Max - new Vector2(Margin));
        EnemySpawner.Instance.Node.GetAll(_enemies);
        var hero = striker is { } type ? HeroOf(type) : null;
        _enemies.RemoveAll(enemy => enemy.isDead || !reachable.Contains(enemy.Position.AsVector2())
            || hero?.skillModule.CheckUseSkillInRange(enemy.Position) == false);

        var crowd = (Size: 0, Place: MapController.Instance.GetPositionByPercent(pathID: 0, laneID: 0, percent: .5f));
        foreach (var enemy in _enemies)
        {
            var (size, sum) = (0, Vector3.Zero);
            foreach (var other in _enemies)
            {
                if (Vector3.Distance(enemy.Position, other.Position) < CrowdReach)
                    (size, sum) = (size + 1, sum + other.Position);
            }
            if (size > crowd.Size)
                crowd = (size, sum / size);
        }
        return crowd;
    }

    static BaseHero? HeroOf(HeroType type)
    {
        foreach (var hero in GameController.Instance.Heroes)
        {
            if (hero.id == (int)type)
                return hero;
        }
        return null;
    }

    void NoteVictory(bool isVictory) => IsWon = true;
}

/// <summary>A scene of that story. Whoever skips it misses nothing but the sight.</summary>
public class PrologueScene : MapCutScene
{
    /// <summary>It has been seen or skipped, though it may still be there.</summary>
    public bool IsOver { get; protected set; }

    public override void Started()
    {
        cues.Ended += SkipCutScene;
        base.Started();
    }

    public override void SkipCutScene() => Node.Destroy();
}
