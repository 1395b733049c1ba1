using static Lampway.AnyTutorialConstants;

namespace Lampway;

/// <summary>
/// Tells the prologue during the game's first battle, at the Last Lamp. Heroes arrive one after another, and the player learns to build, to call
/// waves, and to use skills and power-ups.
/// </summary>
public class MapTutorial : SceneService<MapTutorial>
{
    /// <summary>The indexes of the build spots where the player learns to build: barracks on `FirstSpot`, then archers on `SecondSpot`.</summary>
    public const int FirstSpot = 3, SecondSpot = 4;

    const int LydiasWave = 2, JarsWave = 3;
    const float FightSeconds = 10;

    /// <summary>
    /// For how many seconds the player must have pressed nothing, with no control open, before the story interrupts the battle. Otherwise, they would
    /// lose what they are choosing, and their next click would dismiss a speech.
    /// </summary>
    const float RestSeconds = .7f;

    /// <summary>The longest that the story waits for that, in seconds. It is enough to read what each tower does, and to build one.</summary>
    public const float PatienceSeconds = 12;

    /// <summary>How near to each other enemies count as a crowd, and how far a crowd may have walked past its mark, in world units.</summary>
    const float CrowdRadius = 1.3f, CrowdWalk = 3;

    /// <summary>Seconds until Lydia has fully appeared. She speaks only then, because a speech may stop the battle.</summary>
    const float EntranceSeconds = .8f;

    /// <summary>Seconds to watch the heroes cheer after the victory.</summary>
    const float TriumphSeconds = 2.5f;

    /// <summary>The scene with which the prologue begins.</summary>
    public Node cutsceneStartGame = null!;

    /// <summary>The scene in which this hero arrives during the prologue.</summary>
    public Node cutsceneLydia = null!, cutsceneGale = null!;

    /// <summary>The scene with which the prologue ends.</summary>
    public Node cutsceneEndGame = null!;

    /// <summary>Where the player should use Lydia's skill and, later, a power-up. The waves are timed so that many enemies are there.</summary>
    public Vector2 pointUseSkillLydia, pointUsePowerUp;

    readonly List<BaseEnemy> _enemies = [];

    PrologueScene? _scene;
    int? _ownJars;
    double _waveBegan, _lastBusy;

    public bool IsPlaying => _scene.Exists() && !_scene.IsOver;

    /// <summary>True once the player has won the prologue's battle.</summary>
    public bool IsWon { get; private set; }

    /// <summary>The button of Lydia's skill. Null if she can't use it now, or has just been told to.</summary>
    public static SkillButton? SkillOfLydia => HeroOf(HeroType.Lydia) is
    {
        isDead: false, isStun: false, isSilent: false,
        skillModule: { skillActiveReady: false, btnSkillUI: SkillButton { IsAvailable: true } skill },
    } ? skill : null;

    /// <summary>The button of the Thunder Jar, a power-up. While the bag of power-ups is closed, the button that opens it.</summary>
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

    public override void Step()
    {
        if (StartGameData.IsStory && (World.Input.Primary.IsDown || Controls.IsAiming || Controls.currentUI is { IsOpen: true }))
            _lastBusy = World.Clock.RealNow;
    }

    public override void Destroyed()
    {
        base.Destroyed();
        EventManager.FinishGameTutorial -= NoteVictory;
        EventManager.NewWaveStarted -= NoteWave;
        RestoreJars();
    }

    public void Play(Node scene) => _scene = scene.Copy(Node).Get<PrologueScene>()!;

    /// <summary>Returns where to strike the crowd that was to be at this mark. If the lesson came late, it has walked on.</summary>
    public Vector2 CrowdNear(Vector2 mark)
    {
        EnemySpawner.Instance.Node.GetAll(_enemies);
        var (crowd, most) = (mark, 2 * CountAt(mark));   // another place may be out of Lydia's reach, so it must be much better
        foreach (var enemy in _enemies)
        {
            var place = enemy.Position.AsVector2();
            if (Vector2.Distance(place, mark) < CrowdWalk && CountAt(place) is var count && count > most)
                (crowd, most) = (place, count);
        }
        return crowd;
    }

    /// <summary>Lends the player a Thunder Jar for the lesson if they have none.</summary>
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

    /// <summary>
    /// Waits until this wave, counted from 1, has lasted for some seconds and the player's hand rests, or until the battle is won. After a defeat,
    /// never ends.
    /// </summary>
    IEnumerable<Wait> Fight(int wave)
    {
        yield return Wait.Until(() => IsWon || GameData.Instance.CurrentWave >= wave);
        var until = _waveBegan + FightSeconds;
        yield return Wait.Until(() => IsWon || (World.Clock.Now >= until && !GameController.isEndGame
            && (World.Clock.RealNow - _lastBusy > RestSeconds || World.Clock.Now >= until + PatienceSeconds)));
    }

    /// <summary>Plays this step, and those that follow by themselves. If the player skips the prologue meanwhile, the world map opens.</summary>
    static Wait Lesson(int firstStep)
    {
        // Anything that the player has open would be in the way, or take the first click.
        Controls.CloseCurrentUI(isFree: true);
        CameraController.Instance.SetToDefaultPosition();
        Guide.ExecuteStepTutorial(firstStep);
        return Wait.Until(() => !Guide.IsRunning && !SceneManager.Instance.IsBusy);
    }

    /// <summary>Prepares the prologue's battle: hides Lydia and all buttons. Those for pause and speed stay hidden, others return later.</summary>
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

    int CountAt(Vector2 place)
    {
        var count = 0;
        foreach (var enemy in _enemies)
        {
            if (!enemy.isDead && Vector2.Distance(enemy.Position.AsVector2(), place) < CrowdRadius)
                count++;
        }
        return count;
    }

    void NoteVictory(bool isVictory) => IsWon |= isVictory;
    void NoteWave(int wave) => _waveBegan = World.Clock.Now;
}

/// <summary>A scene of the prologue. The story goes on in the same way if the player skips it.</summary>
public class PrologueScene : MapCutScene
{
    /// <summary>True if the scene is over, but stays visible. Most scenes are destroyed at their end instead.</summary>
    public bool IsOver { get; protected set; }

    public override void Started()
    {
        cues.Ended += SkipCutScene;
        base.Started();
    }

    public override void SkipCutScene() => Node.Destroy();
}
