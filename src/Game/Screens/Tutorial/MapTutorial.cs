using static Lampway.AnyTutorialConstants;

namespace Lampway;

/// <summary>
/// Tells the prologue in the battle at the Last Lamp, with which the game begins. Heroes arrive one after another, and between the waves the player learns to
/// build, to call waves, and to use skills and power-ups.
/// </summary>
public class MapTutorial : SceneService<MapTutorial>
{
    /// <summary>The indexes of two build spots on the map.</summary>
    public const int FirstSpot = 3, SecondSpot = 4;

    const int LydiasWave = 2, JarsWave = 3;
    const float FightSeconds = 10;

    /// <summary>Seconds until Lydia has faded in and her wings are open. She stands still while she speaks.</summary>
    const float EntranceSeconds = .8f;

    /// <summary>Seconds to watch the heroes cheer after the victory.</summary>
    const float TriumphSeconds = 2.5f;

    /// <summary>The scenes of the prologue, in their order.</summary>
    public Node cutsceneStartGame = null!, cutsceneLydia = null!, cutsceneGale = null!, cutsceneEndGame = null!;

    /// <summary>Where on the road the player should use Lydia's skill, and the power-up. The waves are timed so that many enemies are there.</summary>
    public Vector2 pointUseSkillLydia, pointUsePowerUp;

    PrologueScene? _scene;
    int? _ownJars;
    double _waveBegan;

    public bool IsPlaying => _scene.Exists() && !_scene.IsOver;

    /// <summary>True once the last wave is over.</summary>
    public bool IsWon { get; private set; }

    /// <summary>The button of Lydia's skill. Null if she can't use it now, or is about to.</summary>
    public static SkillButton? SkillOfLydia => HeroOf(HeroType.Lydia) is
    {
        isDead: false, isStun: false, isSilent: false,
        skillModule: { skillActiveReady: false, btnSkillUI: SkillButton { IsAvailable: true } skill },
    } ? skill : null;

    /// <summary>The button of the Thunder Jar, or the bag, which must be opened first.</summary>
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

    /// <summary>Makes sure that the player has a Thunder Jar for the lesson.</summary>
    public void LendJar()
    {
        _ownJars = Jars.Quantity;
        Jars.Quantity = Math.Max(Jars.Quantity, 1);
    }

    /// <summary>Restores the player's number of Thunder Jars. The lesson neither costs nor gives one, however often it is played.</summary>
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
        // By then all units are in place, and the loading bar still hides them.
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

    /// <summary>Waits until this wave has lasted for some seconds, or until the battle is won. After a defeat, never ends.</summary>
    IEnumerable<Wait> Fight(int wave)
    {
        yield return Wait.Until(() => IsWon || GameData.Instance.CurrentWave >= wave);
        var until = _waveBegan + FightSeconds;
        yield return Wait.Until(() => IsWon || (World.Clock.Now >= until && !GameController.isEndGame));
    }

    /// <summary>Plays this step, and those that follow by themselves. If the player skips them, the game goes to the world map and the story ends.</summary>
    static Wait Lesson(int firstStep)
    {
        // Anything that the player has open would be in the way, or take the first click.
        Controls.CloseCurrentUI(isFree: true);
        CameraController.Instance.SetToDefaultPosition();
        Guide.ExecuteStepTutorial(firstStep);
        return Wait.Until(() => !Guide.IsRunning && !SceneManager.Instance.IsBusy);
    }

    /// <summary>Hides Lydia and all buttons, because the lessons introduce them. Only the counters stay.</summary>
    static void SetStage()
    {
        Controls.SetHideBtnPause(false);
        Controls.SetHideBtnSpeedUp(false);
        Controls.SetHideBtnPowerUp(false);
        Controls.HideAllSkillHero();
        Controls.HideAllBtnHero();
        MapController.Instance.HideStartButton();
        HeroOf(HeroType.Lydia)?.Node.Active = false;

        // Selling the towers that are there from the start would bring more gold than the battle starts with.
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

/// <summary>A scene of the prologue. Skipping it changes nothing in the story.</summary>
public class PrologueScene : MapCutScene
{
    /// <summary>True once the scene has ended or was skipped, even if its objects are still there.</summary>
    public bool IsOver { get; protected set; }

    public override void Started()
    {
        cues.Ended += SkipCutScene;
        base.Started();
    }

    public override void SkipCutScene() => Node.Destroy();
}
