using static Lampway.AnyTutorialConstants;
using static Lampway.FindingObjects;

namespace Lampway;

// The hero room, where Daena joins; the way to map 1; after it her runes, of which one is put on; and much later what to do with doubles.

public sealed class TutorialStep24() : DialogType(DIALOG_DAENA_6);
public sealed class TutorialStep25() : DialogType(DIALOG_DAENA_7);
public sealed class TutorialStep26() : DialogType(DIALOG_LUCIUS_0);

public sealed class TutorialStep27() : DialogType(DIALOG_DAENA_8)
{
    public override void Complete()
    {
        Manager.AddRune();
        base.Complete();
    }
}

public sealed class TutorialStep28() : FocusType(FOCUS_BUTTON_HERO)
{
    protected override bool IsDone => HeroRoom != null;
    protected override Node? Target => WorldMap?.Doors.heroes.Node;
}

public sealed class TutorialStep29() : HeroRoomStep(FOCUS_HERO_TAB)
{
    protected override bool IsDone => Chosen == Daena;
    protected override Node? TargetIn(HeroScene room) => room.heroList.ItemOf(Daena.Id)?.Node;
}

/// <summary>Who can't have her yet goes on without her.</summary>
public sealed class TutorialStep30() : HeroRoomStep(FOCUS_BUTTON_UNLOCK)
{
    protected override bool IsDone => Daena is not { IsUnlock: false, MapToWinFirst: null, JoiningPrice: { } price } || !BaseUser.Instance.MoneyData.CheckCanBuyItem(price);

    /// <summary>Her price, and then the yes to it.</summary>
    protected override Node? TargetIn(HeroScene room) => Question?.yes ?? room.heroDetails.unlock.buy.Node;
}

public sealed class TutorialStep31() : RuneStep(FOCUS_BUTTON_RUNE)
{
    protected override bool IsDone => IsAtRunes;

    /// <summary>From the map, where new doors have just opened. After his next battle he is led here again.</summary>
    public override bool LetStray()
    {
        if (HeroRoom != null)
            return false;

        Manager.LeaveOff();
        return true;
    }
}

public sealed class TutorialStep32() : RuneStep(FOCUS_ITEM_RUNE)
{
    protected override bool IsDone => HasNothingToWear || IsLookingAtRune;
    protected override Node? TargetIn(RuneSceneContent runes) => runes.runeContent.FirstItem;
}

public sealed class TutorialStep33() : RuneStep(FOCUS_BUTTON_EQUIP)
{
    protected override bool IsDone => HasNothingToWear;
    protected override Node? TargetIn(RuneSceneContent runes) => IsLookingAtRune ? runes.composeController.menu.equip : runes.runeContent.FirstItem;
}

/// <summary>What a rune has changed still rises before its wearer. Then he finds it again in its place.</summary>
public sealed class TutorialStep34() : RuneStep(FOCUS_SLOT_RUNE)
{
    public override bool EndsChain => true;
    public override bool ClosesGroup => true;
    protected override float SecondsToLook => 1;
    protected override bool IsDone => Chosen is { IsUnlock: true } && (WornRune is not { } worn || Tab?.composeController.Rune == worn);
    protected override Node? TargetIn(RuneSceneContent runes) => HeroRoom?.heroDetails.heroContent.slots.Find(slot => slot.rune.Data == WornRune)?.Node;
}

public sealed class TutorialStep35() : FusionStep(FOCUS_BUTTON_COMPOSE)
{
    protected override bool IsDone => Runes.Doubles == null || IsFusing;

    /// <summary>For the hero room, whenever a tab opens: at the runes the player learns what to do with doubles, once he has some.</summary>
    public static void BeginAtRunes()
    {
        if (!Manager.IsRunning && !Progress.CheckCompleteGroupTutorial(GROUP_6) && IsAtRunes && Runes.Doubles != null)
            Manager.ExecuteStepTutorial(FOCUS_BUTTON_COMPOSE);
    }

    /// <summary>They may lie far down in the bag.</summary>
    public override void Watch()
    {
        if (IsAtRunes && Runes.Doubles is { } rune && Tab!.composeController.Rune != rune)
            Tab.Show(rune);
        base.Watch();
    }
}

/// <summary>It is over when the player has seen what became of the three.</summary>
public sealed class TutorialStep36() : FusionStep(FOCUS_BUTTON_HAND_COMPOSE)
{
    RuneItem? _rune;
    int _stars;

    protected override bool IsDone => (_rune == null || _rune.Star > _stars) && !SceneManager.Instance.IsAwaiting;

    public override void Execute()
    {
        _rune = Tab?.composeController.Rune;
        _stars = _rune?.Star ?? 0;
        base.Execute();
    }
}

public sealed class TutorialStep37() : DialogType(DIALOG_DAENA_9)
{
    public override bool EndsChain => true;
    public override bool ClosesGroup => true;
}

/// <summary>He welcomes her, if she has joined, once she has cheered.</summary>
public sealed class TutorialStep38() : DialogType(DIALOG_LUCIUS_1)
{
    public override bool IsKnown => base.IsKnown || !BaseUser.Instance.InfoData.CheckUnlockHero((int)HeroType.Daena);
    protected override float SecondsToLook => HeroRoom?.heroDetails.welcome.Active == true ? 1.6f : 0;
}

/// <summary>He has said that they go: the room closes by itself.</summary>
public sealed class TutorialStep39() : FocusType(FOCUS_BUTTON_CLOSE)
{
    public override bool ClosesGroup => true;
    protected override bool IsDone => WorldMap != null;

    public override void Execute()
    {
        base.Execute();
        HeroRoom?.Close();
    }
}

/// <summary>Meanwhile the country can't be dragged away from under the hand.</summary>
public sealed class TutorialStep40() : FirstMapStep(FOCUS_STAGE_0)
{
    protected override bool IsDone => HeroChoice != null;

    public override void Execute()
    {
        base.Execute();
        WorldMap?.ScrollToMapId(Map);
        Hold(true);
    }

    public override void Leave()
    {
        base.Leave();
        Hold(false);
    }

    static void Hold(bool isHeld) => WorldMap?.scroll.draggable = !isHeld;
}

/// <summary>She goes along by herself, unless he had chosen before she joined.</summary>
public sealed class TutorialStep41() : FirstMapStep(FOCUS_HERO_DAENA)
{
    const int Her = (int)HeroType.Daena;

    protected override bool IsDone => !BaseUser.Instance.InfoData.CheckUnlockHero(Her) || HeroChoice is { } choice && (choice.IsFull || choice.IsInTeam(Her));
    protected override Node? TargetIn(SelectHeroScene choice) => choice.ButtonOf(Her);
}

/// <summary>Who lacks the energy knows the way by now.</summary>
public sealed class TutorialStep42() : FirstMapStep(FOCUS_BUTTON_START)
{
    public override bool EndsChain => true;
    public override bool ClosesGroup => true;

    protected override bool IsDone => LoadingBar.Instance.isLoading || SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY)
        || GamePlayUtils.PriceToBegin is { } price && !BaseUser.Instance.MoneyData.CheckCanBuyItem(price);

    protected override Node? TargetIn(SelectHeroScene choice) => choice.startButton.Node;

    public override void Complete()
    {
        base.Complete();
        SocialManager.Instance.analytics.TutorialEnd();
    }
}

/// <summary>For whoever comes to the upgrades without any: the first has been given to him, and the next he chooses himself.</summary>
public sealed class TutorialStep46() : DialogType(DIALOG_LUCIUS_2)
{
    public override bool EndsChain => true;
    public override bool ClosesGroup => true;
    protected override float SecondsToLook => 1;   // the room opens, and he looks round

    public static void BeginAtUpgrades()
    {
        if (Manager.IsRunning || Progress.CheckStepComplete(DIALOG_LUCIUS_2))
            return;

        if (BaseUser.Instance.InfoData.GetUpgrades(StarType.NORMAL).Exists(tree => tree.Level > 0))
        {
            Progress.AddCompletedGroupId(DIALOG_LUCIUS_2);   // also for when he has reset them
            Progress.AddStackSaveData();
        }
        else if (new UpgradeNode(StarType.NORMAL, (int)UpgradeType.Archer, Place: 0).TryBuy())
            Manager.ExecuteStepTutorial(DIALOG_LUCIUS_2);
    }
}

/// <summary>A step on the way to the first map. Whoever has closed the choice of heroes is led back to the flag.</summary>
public abstract class FirstMapStep(int tutorialId) : FocusType(tutorialId)
{
    protected const int Map = 1;

    protected sealed override Node? Target => HeroChoice is { } choice ? TargetIn(choice) : WorldMap?.listBtnMap[Map].Node;

    protected virtual Node? TargetIn(SelectHeroScene choice) => null;
}

/// <summary>A step in the hero room. Whoever has left it is led back.</summary>
public abstract class HeroRoomStep(int tutorialId) : FocusType(tutorialId)
{
    protected static HeroItem Daena => BaseUser.Instance.InfoData.GetHeroItem((int)HeroType.Daena)!;
    protected static HeroItem? Chosen => HeroRoom is { } room ? BaseUser.Instance.InfoData.GetHeroItem(room.heroList.HeroId) : null;

    protected sealed override Node? Target => HeroRoom is { } room ? TargetIn(room) : WorldMap?.Doors.heroes.Node;

    protected abstract Node? TargetIn(HeroScene room);
}

/// <summary>A step with runes, which only heroes of the player wear: without Daena, Lucius does.</summary>
public abstract class RuneStep(int tutorialId) : HeroRoomStep(tutorialId)
{
    protected static RuneData Runes => BaseUser.Instance.Accessories.RuneData;
    protected static RuneSceneContent? Tab => HeroRoom?.contents[Constants.HERO_INFO_RUNE_TAB] as RuneSceneContent;
    protected static bool IsAtRunes => HasWearer && Tab?.Node.ActiveInTree == true;
    protected static bool IsLookingAtRune => Tab?.composeController.menu.Node.ActiveInTree == true;
    protected static RuneItem? WornRune => Chosen is { } hero ? Runes.GetHeroRunes(hero.Id).FirstOrDefault() : null;

    /// <summary>He wears one already, or there is none.</summary>
    protected static bool HasNothingToWear => WornRune != null || Runes.GetRunes().Count == 0;

    protected sealed override string Hint => HeroRoom == null ? "worldmap_runes" : HasWearer ? base.Hint : "hroom_select_lucius";

    static bool HasWearer => Chosen is { IsUnlock: true };

    protected sealed override Node? TargetIn(HeroScene room) =>
        !HasWearer ? room.heroList.ItemOf((int)HeroType.Lucius)?.Node
        : IsAtRunes && Tab is { } runes ? TargetIn(runes)
        : room.tabbar.Tabs[Constants.HERO_INFO_RUNE_TAB].Node;

    protected virtual Node? TargetIn(RuneSceneContent runes) => null;
}

/// <summary>A step from three alike, which nobody has a place for, to a better one.</summary>
public abstract class FusionStep(int tutorialId) : RuneStep(tutorialId)
{
    protected static bool IsFusing => Tab?.composeController.compose.Node.ActiveInTree == true;

    /// <summary>He has come for something else, and has seen where it is.</summary>
    public override bool LetStray()
    {
        Manager.ExecuteSkipTutorial();
        return true;
    }

    protected sealed override Node? TargetIn(RuneSceneContent runes) =>
        IsFusing ? runes.composeController.compose.button.Node : IsLookingAtRune ? runes.composeController.menu.compose : null;
}
