using static Lampway.AnyTutorialConstants;
using static Lampway.FindingObjects;

namespace Lampway;

// The steps between the prologue and map 1: in the hero room, where the player buys Daena, gives her a rune and fuses three, and on the world map.

public sealed class TutorialStep24() : DialogType(DIALOG_DAENA_6)
{
    public override void Execute()
    {
        base.Execute();
        Manager.AddRune();
    }
}

public sealed class TutorialStep25() : DialogType(DIALOG_DAENA_7);
public sealed class TutorialStep26() : DialogType(DIALOG_LUCIUS_0);
public sealed class TutorialStep27() : DialogType(DIALOG_DAENA_8);

public sealed class TutorialStep28() : FocusType(FOCUS_BUTTON_HERO)
{
    protected override bool IsDone => HeroRoom != null;
    protected override Node? Target => WorldMap?.Doors.heroes.Node;
}

/// <summary>Points at Daena in the list of heroes. Hides her lock until she is chosen, so that the player isn't told to click a lock.</summary>
public sealed class TutorialStep29() : HeroRoomStep(FOCUS_HERO_TAB)
{
    protected override bool IsDone => Chosen == Daena;
    protected override Node? TargetIn(HeroScene room) => room.heroList.ItemOf(Daena.Id)?.Node;

    public override void Watch()
    {
        if (!IsDone)
            HeroRoom?.heroList.ItemOf(Daena.Id)?.imgLock.Node.Active = false;
        base.Watch();
    }
}

/// <summary>Asks the player to buy Daena, and points at her price. If they can't pay it yet, the tutorial goes on without her.</summary>
public sealed class TutorialStep30() : HeroRoomStep(FOCUS_BUTTON_UNLOCK)
{
    protected override bool IsDone => Daena is not { IsUnlock: false, MapToWinFirst: null, JoiningPrice: { } price } || !BaseUser.Instance.MoneyData.CheckCanBuyItem(price);
    protected override string Hint => Question == null ? base.Hint : "tower_confirm";

    /// <summary>The button with Daena's price, and then the yes button of the popup that asks whether to buy her.</summary>
    protected override Node? TargetIn(HeroScene room) => Question?.yes ?? room.heroDetails.unlock.buy.Node;
}

public sealed class TutorialStep31() : RuneStep(FOCUS_BUTTON_RUNE)
{
    /// <summary>How many seconds the step waits while a hero who has just joined cheers. 0 if none has.</summary>
    protected override float SecondsToLook => HeroRoom?.heroDetails.welcome.Active == true ? 2.5f : 0;
    protected override bool IsDone => IsAtRunes;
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

/// <summary>Points at the rune that the hero now wears. Waits a second first, so that the player sees the hero's stats change.</summary>
public sealed class TutorialStep34() : RuneStep(FOCUS_SLOT_RUNE)
{
    protected override float SecondsToLook => 1;
    protected override bool IsDone => Chosen is { IsUnlock: true } && (WornRune is not { } worn || Tab?.composeController.Rune == worn);
    protected override Node? TargetIn(RuneSceneContent runes) => PlaceOfWorn;
}

public sealed class TutorialStep35() : FusionStep(FOCUS_BUTTON_COMPOSE)
{
    protected override bool IsDone => !CanFuse || IsFusing;
}

public sealed class TutorialStep36() : FusionStep(FOCUS_BUTTON_HAND_COMPOSE)
{
    int? _stars;

    protected override bool IsDone => !CanFuse || WornRune?.Star != _stars;

    public override void Execute()
    {
        _stars = WornRune?.Star;
        base.Execute();
    }
}

/// <summary>Daena speaks about the fused rune. If one was just fused, the player first gets a moment to look at it.</summary>
public sealed class TutorialStep37() : DialogType(DIALOG_DAENA_9)
{
    protected override float SecondsToLook => FusionStep.IsFusing ? 3 : 0;
}

public sealed class TutorialStep38() : DialogType(DIALOG_LUCIUS_1);

public sealed class TutorialStep39() : FocusType(FOCUS_BUTTON_CLOSE)
{
    public override bool ClosesGroup => true;
    protected override bool IsDone => WorldMap != null;
    protected override Node? Target => HeroRoom?.close;
}

/// <summary>Points at the flag of map 1 on the world map.</summary>
public sealed class TutorialStep40() : FirstMapStep(FOCUS_STAGE_0)
{
    protected override bool IsDone => HeroChoice != null;

    public override void Execute()
    {
        base.Execute();
        BaseUser.Instance.SettingData.SetSlotHeroId(GameMode.CAMPAIGN, SlotType.SLOT0, (int)HeroType.Lucius);
        WorldMap?.ScrollToMapId(Map);
        Hold(true);
    }

    public override void Leave()
    {
        base.Leave();
        Hold(false);
    }

    /// <summary>Stops the player from dragging the world map, and with it the flag, or lets them do so again.</summary>
    static void Hold(bool isHeld)
    {
        if (WorldMap?.scroll is { } scroll)
            scroll.draggable = !isHeld && scroll.HasMore;
    }
}

/// <summary>Points at Daena, so that she joins the team. Lucius is already in it.</summary>
public sealed class TutorialStep41() : FirstMapStep(FOCUS_HERO_DAENA)
{
    const int Her = (int)HeroType.Daena;

    protected override bool IsDone => !BaseUser.Instance.InfoData.CheckUnlockHero(Her) || HeroChoice is { } choice && (choice.IsFull || choice.IsInTeam(Her));
    protected override Node? TargetIn(SelectHeroScene choice) => choice.ButtonOf(Her);
}

/// <summary>Points at the start button. If the player lacks the energy, the step counts as done.</summary>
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

/// <summary>A step on the way to map 1. If the player closes the choice of heroes, points at the map's flag again.</summary>
public abstract class FirstMapStep(int tutorialId) : FocusType(tutorialId)
{
    protected const int Map = 1;

    protected sealed override Node? Target => HeroChoice is { } choice ? TargetIn(choice) : WorldMap?.listBtnMap[Map].Node;

    protected virtual Node? TargetIn(SelectHeroScene choice) => null;
}

/// <summary>A step in the hero room. If the player leaves the room, points at the button that leads back.</summary>
public abstract class HeroRoomStep(int tutorialId) : FocusType(tutorialId)
{
    protected static HeroItem Daena => BaseUser.Instance.InfoData.GetHeroItem((int)HeroType.Daena)!;
    protected static HeroItem? Chosen => HeroRoom is { } room ? BaseUser.Instance.InfoData.GetHeroItem(room.heroList.HeroId) : null;

    protected sealed override Node? Target => HeroRoom is { } room ? TargetIn(room) : WorldMap?.Doors.heroes.Node;
    protected override string Hint => HeroRoom == null ? "worldmap_select_heroroom" : base.Hint;

    protected abstract Node? TargetIn(HeroScene room);
}

/// <summary>A step about runes, which only a hero who has joined can wear. If the chosen hero hasn't, points at Lucius first.</summary>
public abstract class RuneStep(int tutorialId) : HeroRoomStep(tutorialId)
{
    protected static RuneData Runes => BaseUser.Instance.Accessories.RuneData;
    protected static RuneSceneContent? Tab => HeroRoom?.contents[Constants.HERO_INFO_RUNE_TAB] as RuneSceneContent;
    protected static bool IsAtRunes => HasWearer && Tab?.Node.ActiveInTree == true;
    protected static bool IsLookingAtRune => Tab?.composeController.menu.Node.ActiveInTree == true;
    protected static RuneItem? WornRune => Chosen is { } hero ? Runes.GetHeroRunes(hero.Id).FirstOrDefault() : null;
    protected static Node? PlaceOfWorn => HeroRoom?.heroDetails.heroContent.slots.Find(slot => slot.rune.Data == WornRune)?.Node;

    /// <summary>True if the hero already wears a rune, or if the player has none to put on.</summary>
    protected static bool HasNothingToWear => WornRune != null || Runes.GetRunes().Count == 0;

    protected sealed override string Hint => HeroRoom == null || HasWearer ? base.Hint : "hroom_select_lucius";

    static bool HasWearer => Chosen is { IsUnlock: true };

    protected sealed override Node? TargetIn(HeroScene room) =>
        !HasWearer ? room.heroList.ItemOf((int)HeroType.Lucius)?.Node
        : IsAtRunes && Tab is { } runes ? TargetIn(runes)
        : room.tabbar.Tabs[Constants.HERO_INFO_RUNE_TAB].Node;

    protected virtual Node? TargetIn(RuneSceneContent runes) => null;
}

/// <summary>A step towards fusing three equal runes. If the player doesn't click the button, it is clicked automatically after a while.</summary>
public abstract class FusionStep(int tutorialId) : RuneStep(tutorialId)
{
    const float SecondsToPress = 3;

    double _shownAt;

    internal static bool IsFusing => Tab?.composeController.compose.Node.ActiveInTree == true;

    /// <summary>True if the player can pay, and has two unworn runes like the one that the hero wears.</summary>
    protected static bool CanFuse => WornRune is { } rune && Runes.GetListCompose(rune).Count == ConfigStatics.RUNE_MAX_NUMBER_COMPOSE
        && RuneData.GetComposePrice(rune) is { } price && BaseUser.Instance.MoneyData.CheckCanBuyItem(price);

    public override void Watch()
    {
        if (Ui?.FocusUi.IsShowing != true || SceneManager.Instance.GetCurrentScreen() != SceneNameConstants.HERO_ROOM)
            _shownAt = Now;
        else if (Now - _shownAt > SecondsToPress)
            Target?.Get<Button>()?.Click();
        base.Watch();
    }

    protected sealed override Node? TargetIn(RuneSceneContent runes) =>
        IsFusing ? runes.composeController.compose.button.Node : IsLookingAtRune ? runes.composeController.menu.compose : PlaceOfWorn;
}
