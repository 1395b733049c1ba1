using static Lampway.AnyTutorialConstants;

namespace Lampway;

// The steps of the prologue. `MapTutorial` starts the first step of each chain when the battle has come far enough.

public sealed class TutorialStep0() : CutsceneType(SHOW_ANIM_0)
{
    public override void Execute()
    {
        base.Execute();
        SocialManager.Instance.analytics.TutorialStart();
    }

    protected override Node SceneOf(MapTutorial story) => story.cutsceneStartGame;
}

public sealed class TutorialStep1() : DialogType(DIALOG_BOSS_0);
public sealed class TutorialStep2() : DialogType(DIALOG_DAENA_0);
public sealed class TutorialStep3() : DialogType(DIALOG_DAENA_1);
public sealed class TutorialStep4() : SpotStep(FOCUS_BUILD_FIRST_TOWER, MapTutorial.FirstSpot);

public sealed class TutorialStep5() : RingStep(FOCUS_BARRACK_TOWER, MapTutorial.FirstSpot)
{
    protected override TowerButton Button => Ring.GetBarrackTowerOptionBtn();
}

public sealed class TutorialStep6() : SpotStep(FOCUS_BUILD_SECOND_TOWER, MapTutorial.SecondSpot);

public sealed class TutorialStep7() : RingStep(FOCUS_ARCHER_TOWER, MapTutorial.SecondSpot)
{
    protected override TowerButton Button => Ring.GetArcherTowerOptionBtn();
}

public sealed class TutorialStep8() : DialogType(DIALOG_DAENA_2);
public sealed class TutorialStep9() : SpotStep(FOCUS_BARRACK_BUILED_TOWER, MapTutorial.FirstSpot);

public sealed class TutorialStep10() : RingStep(FOCUS_UPGRADE_BARRACK_TOWER, MapTutorial.FirstSpot)
{
    protected override TowerButton Button => Ring.GetTowerUpgradeBtn();
    protected override bool IsDone => Tower is { level: > 0 };
}

public sealed class TutorialStep11() : DialogType(DIALOG_DAENA_3);

/// <summary>Points at the button that calls a wave. The first click shows the enemies, the second one calls them.</summary>
public sealed class TutorialStep12() : FocusType(FOCUS_SPAWN_WAVE)
{
    static StartWaveButton? Button => StartButtonManager.Instance.btnInUsed.FirstOrDefault(button => button.IsShown);

    public override bool EndsChain => true;
    protected override bool IsDone => GameData.Instance.CurrentWave > 0;
    protected override Node? Target => Button?.Node;
    protected override string Hint => Button?.isSelected == true ? "tower_confirm" : base.Hint;

    public override void Execute()
    {
        base.Execute();
        MapController.Instance.ShowStartWaveButton(0);
    }

    /// <summary>Shows the buttons of Lucius and Daena, because the player can now move them.</summary>
    public override void Complete()
    {
        base.Complete();
        UIManager.Instance.ShowBtnHero((int)HeroType.Lucius);
        UIManager.Instance.ShowBtnHero((int)HeroType.Daena);
    }
}

public sealed class TutorialStep13() : DialogType(DIALOG_LYDIA_0);

public sealed class TutorialStep14() : FocusType(FOCUS_SKILL_LYDIA)
{
    protected override bool IsDone => MapTutorial.SkillOfLydia is not { } skill || skill.CheckIsSelect();
    protected override Node? Target => MapTutorial.SkillOfLydia?.Node;
}

public sealed class TutorialStep15() : AimStep(FOCUS_TARGET_USE_SKILL)
{
    protected override Vector2 Mark => MapTutorial.Instance.CrowdNear(MapTutorial.Instance.pointUseSkillLydia);
    protected override bool IsDone => base.IsDone || MapTutorial.SkillOfLydia == null;
    protected override bool IsAiming => MapTutorial.SkillOfLydia?.CheckIsSelect() == true;
    protected override Node? Tool => MapTutorial.SkillOfLydia?.Node;
}

public sealed class TutorialStep16() : DialogType(DIALOG_DAENA_4)
{
    /// <summary>Shows the bag of power-ups, and makes sure that it contains the one that the next steps are about.</summary>
    public override void Complete()
    {
        MapTutorial.Instance.LendJar();
        UIManager.Introduce(UIManager.Instance.btnPowerUp);
        base.Complete();
    }
}

public sealed class TutorialStep17() : FocusType(FOCUS_POWER)
{
    protected override bool IsDone => InventoryButton.Instance.IsOpen;
    protected override Node? Target => InventoryButton.Instance.face.Node;
}

public sealed class TutorialStep18() : FocusType(FOCUS_ITEM_POWER)
{
    protected override bool IsDone => InventoryButton.Instance.IsArmed;
    protected override Node? Target => MapTutorial.Jar;
}

public sealed class TutorialStep19() : AimStep(FOCUS_TARGET_USE_POWER)
{
    protected override Vector2 Mark => MapTutorial.Instance.CrowdNear(MapTutorial.Instance.pointUsePowerUp);
    protected override bool IsAiming => InventoryButton.Instance.IsArmed;
    protected override Node? Tool => MapTutorial.Jar;

    /// <summary>Restores the player's number of Thunder Jars from before the lesson. Shows the skill buttons of Daena and Lucius.</summary>
    public override void Complete()
    {
        base.Complete();
        MapTutorial.Instance.RestoreJars();
        UIManager.Instance.ShowBtnSkill((int)HeroType.Daena);
        UIManager.Instance.ShowBtnSkill((int)HeroType.Lucius);
    }
}

public sealed class TutorialStep20() : DialogType(DIALOG_BOSS_1)
{
    public override bool EndsChain => true;
}

public sealed class TutorialStep21() : DialogType(DIALOG_GALE_0);
public sealed class TutorialStep22() : DialogType(DIALOG_DAENA_5);

/// <summary>The last scene of the prologue, which leads to the world map. If a new player quits during it, the whole prologue starts again.</summary>
public sealed class TutorialStep23() : CutsceneType(SHOW_ANIM_1)
{
    public override bool EndsChain => true;
    public override bool ClosesGroup => true;

    public override void Complete()
    {
        base.Complete();
        SceneManager.Instance.GoHome();
    }

    protected override Node SceneOf(MapTutorial story) => story.cutsceneEndGame;
}

/// <summary>Asks the player to click a build spot, empty or with a tower, which opens the ring of buttons around it.</summary>
public abstract class SpotStep(int tutorialId, int spot) : FocusType(tutorialId)
{
    static readonly Rect EmptySpot = new(-.65f, -.4f, .65f, .4f), WithTower = new(-.75f, -.4f, .75f, 1.3f);

    protected static TowerOption Ring => TowerOption.Instance;
    protected TowerPointController Spot => MapController.Instance.Spots[spot];

    /// <summary>The tower on the spot. Null if there is none, or only a preview.</summary>
    protected BaseTower? Tower => Spot.myTower == Ring.Ghost ? null : Spot.myTower;

    protected bool IsRingOpen => Ring.IsOpen && Ring.tpc == Spot;
    protected override bool IsDone => IsRingOpen;
    protected override Rect? Area => FindingObjects.AreaOf(Spot.Position, Tower == null ? EmptySpot : WithTower);
}

/// <summary>Asks the player to click one of the buttons around a build spot twice or, while these are hidden, the spot itself.</summary>
public abstract class RingStep(int tutorialId, int spot) : SpotStep(tutorialId, spot)
{
    protected abstract TowerButton Button { get; }

    protected override bool IsDone => Tower != null;
    protected override Node? Target => IsRingOpen ? Button.Node : null;

    /// <summary>Where to click, in screen units: the button with its price or, while the ring of buttons is closed, the build spot.</summary>
    protected override Rect? Area => IsRingOpen ? Ring.AreaOf(Button) : base.Area;
    protected override string Hint => Button.isConfirm ? "tower_confirm" : IsRingOpen ? base.Hint : HintOfSpot;

    /// <summary>The text key for a closed ring of buttons: that of the step before, which asks the player to click the build spot.</summary>
    string HintOfSpot => BaseData.Instance.GetStepTutorialData(this.tutorialId - 1)!.dialog;
}

/// <summary>Asks the player to use a skill or a power-up at a mark on the road.</summary>
public abstract class AimStep(int tutorialId) : FocusType(tutorialId)
{
    static readonly Rect RoundMark = new(-.75f, -.55f, .75f, .55f);

    bool _isGiven;

    protected abstract Vector2 Mark { get; }

    /// <summary>True while the player chooses a place for the skill or the power-up.</summary>
    protected abstract bool IsAiming { get; }

    /// <summary>The button that the player must click before they can aim. May be null while it can't be used.</summary>
    protected abstract Node? Tool { get; }

    public override bool EndsChain => true;
    protected override bool IsDone => _isGiven;
    protected sealed override Node? Target => IsAiming ? null : Tool;
    protected override Rect? Area => IsAiming ? FindingObjects.AreaOf(MapController.OnMap(Mark), RoundMark) : base.Area;

    public override void Execute()
    {
        base.Execute();
        _isGiven = false;
        EventManager.TargetDone += NotePoint;
    }

    public override void Leave()
    {
        EventManager.TargetDone -= NotePoint;
        base.Leave();
    }

    void NotePoint(Vector3 point, bool isAccepted) => _isGiven |= isAccepted;
}
