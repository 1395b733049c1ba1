using static Lampway.AnyTutorialConstants;

namespace Lampway;

/// <summary>
/// Turns the battle at the Last Lamp into the story with which the game begins: heroes arrive one after another, and between the waves
/// the player learns to build, to call, to strike, and to open a power-up.
/// </summary>
public class MapTutorial : SceneService<MapTutorial>
{
    /// <summary>Build spots of the map, counted from 0.</summary>
    public const int FirstSpot = 3, SecondSpot = 4;

    const int LydiasWave = 2, JarsWave = 3;
    const float FightSeconds = 10;

    /// <summary>Until she has faded in and her wings of lamp fire are open: while she speaks, she stands still like everybody.</summary>
    const float EntranceSeconds = .8f;

    /// <summary>Until the field is quiet, and those who cheer have been seen.</summary>
    const float TriumphSeconds = 2.5f;

    /// <summary>The scenes of the story, in their order.</summary>
    public Node cutsceneStartGame = null!, cutsceneLydia = null!, cutsceneGale = null!, cutsceneEndGame = null!;

    /// <summary>Places of the road where Lydia's skill is to strike, and the power-up. The waves are thick there when it is time.</summary>
    public Vector2 pointUseSkillLydia, pointUsePowerUp;

    PrologueScene? _scene;
    int? _ownJars;
    double _waveBegan;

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
        EventManager.NewWaveStarted += NoteWave;
        Run(Tell());
    }

    public override void Destroyed()
    {
        base.Destroyed();
        EventManager.FinishGameTutorial -= NoteVictory;
        EventManager.NewWaveStarted -= NoteWave;
        RestoreJars();
    }

    public void Play(Node scene) => _scene = scene.Copy(Node).Get<PrologueScene>()!;

    /// <summary>There is one for the lesson, whatever the player has.</summary>
    public void LendJar()
    {
        _ownJars = Jars.Quantity;
        Jars.Quantity = Math.Max(Jars.Quantity, 1);
    }

    /// <summary>The lesson neither costs him one nor leaves him one, however often he plays it.</summary>
    public void RestoreJars()
    {
        if (_ownJars is not { } quantity)
            return;

        _ownJars = null;
        Jars.Quantity = quantity;
        BaseUser.Instance.InfoData.AddStackSaveData();
    }

    IEnumerable<Wait> Tell()
    {
        // All stand by then, and the loading bar still hides them.
        yield return Wait.Until(() => CameraController.Instance.canMove);
        SetStage();
        yield return Wait.Until(() => GameController.IsReady);
        yield return Lesson(SHOW_ANIM_0);

        yield return Wait.For(Run(Fight(LydiasWave)));
        Play(cutsceneLydia);
        yield return Wait.Until(() => !IsPlaying);
        Enter(HeroType.Lydia);
        yield return Wait.Seconds(EntranceSeconds);
        if (!IsWon)
            yield return Lesson(DIALOG_LYDIA_0);

        yield return Wait.For(Run(Fight(JarsWave)));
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

    /// <summary>Until that wave is well on its way. Whoever wins sooner isn't kept waiting; after a defeat nothing follows.</summary>
    IEnumerable<Wait> Fight(int wave)
    {
        yield return Wait.Until(() => IsWon || GameData.Instance.CurrentWave >= wave);
        var until = _waveBegan + FightSeconds;
        yield return Wait.Until(() => IsWon || (World.Clock.Now >= until && !GameController.isEndGame));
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

    /// <summary>Only the counters are there, and neither a button nor Lydia: the lessons introduce them.</summary>
    static void SetStage()
    {
        Controls.SetHideBtnPause(false);
        Controls.SetHideBtnSpeedUp(false);
        Controls.SetHideBtnPowerUp(false);
        Controls.HideAllSkillHero();
        Controls.HideAllBtnHero();
        MapController.Instance.HideStartButton();
        HeroOf(HeroType.Lydia)?.Node.Active = false;

        // The guardians would bring more gold than the battle begins with.
        foreach (var spot in MapController.Instance.Spots)
            spot.myTower?.unsellable = true;
    }

    static void Enter(HeroType hero)
    {
        Controls.ShowBtnHero((int)hero);
        HeroOf(hero)?.Node.Active = true;
        HeroOf(hero)?.InitHero(isFirst: false);
        Controls.ShowBtnSkill((int)hero);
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

    void NoteVictory(bool isVictory) => IsWon |= isVictory;
    void NoteWave(int wave) => _waveBegan = World.Clock.Now;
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
