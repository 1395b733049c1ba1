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

    const float CrowdReach = 1.2f;

    /// <summary>The scenes of the story, in their order.</summary>
    public Node cutsceneStartGame = null!, cutsceneLydia = null!, cutsceneGale = null!, cutsceneEndGame = null!;

    Node? _scene;
    bool _isWon;

    public bool IsPlaying => _scene.Exists();

    public static SkillButton? SkillOfLydia => UIManager.Instance.GetButtonSkill((int)HeroType.Lydia);

    static UIManager Controls => UIManager.Instance;

    public override void Started()
    {
        if (!StartGameData.IsStory)
            return;

        EventManager.FinishGameTutorial += NoteVictory;
        Run(Tell());
    }

    public override void Destroyed() => EventManager.FinishGameTutorial -= NoteVictory;

    public void Play(Node scene) => _scene = scene.Copy(Node);

    /// <summary>At least one, for the lesson in which it is opened.</summary>
    public static void GiveJar()
    {
        var jar = BaseUser.Instance.InfoData.GetItem((int)PowerType.Jupiter)!;
        jar.Quantity++;
        BaseUser.Instance.InfoData.AddStackSaveData();
    }

    /// <summary>The enemy with the most others round him; if there is none, the middle of the road.</summary>
    public static Vector3 ThickestCrowd()
    {
        List<BaseEnemy> enemies = [];
        EnemySpawner.Instance.Node.GetAll(enemies);
        enemies.RemoveAll(enemy => enemy.isDead);
        return enemies.MaxBy(enemy => enemies.Count(other => Vector3.Distance(enemy.Position, other.Position) < CrowdReach))?.Position
            ?? MapController.Instance.GetPositionByPercent(pathID: 0, laneID: 0, percent: .5f);
    }

    IEnumerable<Wait> Tell()
    {
        yield return Wait.Until(() => GameController.IsReady);
        SetStage();
        yield return Lesson(SHOW_ANIM_0);

        yield return Wait.For(Run(Fight(LydiasWave)));
        Play(cutsceneLydia);
        yield return Wait.Until(() => !IsPlaying);
        Enter(HeroType.Lydia);
        if (!_isWon)
            yield return Lesson(DIALOG_LYDIA_0);

        yield return Wait.For(Run(Fight(JarsWave)));
        if (!_isWon)
            yield return Lesson(DIALOG_DAENA_4);

        yield return Wait.Until(() => _isWon);
        yield return Lesson(DIALOG_BOSS_1);
        Play(cutsceneGale);
        yield return Wait.Until(() => !IsPlaying);
        yield return Lesson(DIALOG_GALE_0);
    }

    /// <summary>Until that wave is on its way. Whoever wins sooner isn't kept waiting.</summary>
    IEnumerable<Wait> Fight(int wave)
    {
        yield return Wait.Until(() => _isWon || GameData.Instance.CurrentWave >= wave);
        var until = World.Clock.Now + FightSeconds;
        yield return Wait.Until(() => _isWon || World.Clock.Now >= until);
    }

    /// <summary>That step, and those that follow by themselves.</summary>
    static Wait Lesson(int firstStep)
    {
        TutorialManager.Instance.ExecuteStepTutorial(firstStep);
        return Wait.Until(() => !TutorialManager.Instance.IsRunning);
    }

    /// <summary>What the player doesn't know yet isn't there, nor is Lydia.</summary>
    static void SetStage()
    {
        Controls.SetHideBtnPause(false);
        Controls.SetHideBtnSpeedUp(false);
        MapController.Instance.HideStartButton();
        HeroOf(HeroType.Lydia)?.Node.Active = false;
        Controls.HideAllBtnHero();
        Controls.ShowBtnHero((int)HeroType.Lucius);
        Controls.ShowBtnHero((int)HeroType.Daena);
    }

    static void Enter(HeroType hero)
    {
        HeroOf(hero)?.Node.Active = true;
        HeroOf(hero)?.InitHero(isFirst: false);
        Controls.ShowBtnHero((int)hero);
    }

    static BaseHero? HeroOf(HeroType type) => GameController.Instance.Heroes.FirstOrDefault(hero => hero.id == (int)type);

    void NoteVictory(bool isVictory) => _isWon = true;
}

/// <summary>A scene of that story. Whoever skips it misses nothing but the sight.</summary>
public class PrologueScene : MapCutScene
{
    public override void Started()
    {
        cues.Ended += SkipCutScene;
        base.Started();
    }

    public override void SkipCutScene() => Node.Destroy();
}
