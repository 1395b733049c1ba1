using static Lampway.AnyTutorialConstants;
using static Lampway.FindingObjects;

namespace Lampway;

// The hero room, where Daena joins; the way to map 1; and after it her runes, of which one is worn and three are fused.

public sealed class TutorialStep24() : DialogType(DIALOG_DAENA_6);
public sealed class TutorialStep25() : DialogType(DIALOG_DAENA_7);
public sealed class TutorialStep26() : DialogType(DIALOG_LUCIUS_0);

public sealed class TutorialStep27() : DialogType(DIALOG_DAENA_8)
{
    public override void Complete()
    {
        Manager.AddRune(tutorialId);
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
    protected override Node? TargetIn(HeroScene room) => Purchase?.yes ?? room.heroDetails.unlock.buy.Node;
    protected override string Hint => Purchase == null ? base.Hint : "hroom_join";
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

/// <summary>What the rune has changed still rises before its wearer.</summary>
public sealed class TutorialStep34() : FusionStep(FOCUS_SLOT_RUNE)
{
    protected override float SecondsToLook => 1;
    protected override bool IsDone => !CanFuse || IsWornShown;
}

public sealed class TutorialStep35() : FusionStep(FOCUS_BUTTON_COMPOSE)
{
    protected override bool IsDone => !CanFuse || IsFusing;
}

/// <summary>It is over when the player has seen what became of the three.</summary>
public sealed class TutorialStep36() : FusionStep(FOCUS_BUTTON_HAND_COMPOSE)
{
    protected override bool IsDone => !CanFuse && Tab?.composeController.compose.moment.Active != true;
}

/// <summary>She speaks of what has been fused, if anything has. What she brings comes either way, and the player stays where he can put it on.</summary>
public sealed class TutorialStep37() : DialogType(DIALOG_DAENA_9)
{
    public override bool EndsChain => true;
    public override bool ClosesGroup => true;

    public override void Execute()
    {
        if (BaseUser.Instance.Accessories.RuneData.Runes.Exists(rune => rune.Star > 0))
            base.Execute();
        else
            Manager.CompleteCurrentTutorial();
    }

    public override void Complete()
    {
        Manager.AddRune(tutorialId);
        base.Complete();
    }
}

/// <summary>He welcomes her, if she has joined, once she has cheered.</summary>
public sealed class TutorialStep38() : DialogType(DIALOG_LUCIUS_1)
{
    public override bool IsKnown => base.IsKnown || !BaseUser.Instance.InfoData.CheckUnlockHero((int)HeroType.Daena);
    protected override float SecondsToLook => HeroRoom?.heroDetails.welcome.Active == true ? 1.6f : 0;
}

public sealed class TutorialStep39() : FocusType(FOCUS_BUTTON_CLOSE)
{
    public override bool ClosesGroup => true;
    protected override bool IsDone => WorldMap != null;
    protected override Node? Target => HeroRoom?.close;
}

/// <summary>Lucius goes, whoever comes along. Meanwhile the country can't be dragged away from under the hand.</summary>
public sealed class TutorialStep40() : FirstMapStep(FOCUS_STAGE_0)
{
    protected override bool IsDone => HeroChoice != null;

    public override void Execute()
    {
        base.Execute();
        WorldMap?.ScrollToMapId(Map);
        Hold(true);
        var teams = BaseUser.Instance.SettingData;
        if (teams.GetAllSlotHeroId(GameMode.CAMPAIGN).Count > 0)
            return;

        teams.SetSlotHeroId(GameMode.CAMPAIGN, SlotType.SLOT0, (int)HeroType.Lucius);
        teams.AddStackSaveData();
    }

    public override void Leave()
    {
        base.Leave();
        Hold(false);
    }

    static void Hold(bool isHeld) => WorldMap?.scroll.draggable = !isHeld;
}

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

    protected sealed override string Hint => HeroRoom == null ? "worldmap_select_heroroom" : HasWearer ? base.Hint : "hroom_select_lucius";

    static bool HasWearer => Chosen is { IsUnlock: true };

    protected sealed override Node? TargetIn(HeroScene room) =>
        !HasWearer ? room.heroList.ItemOf((int)HeroType.Lucius)?.Node
        : IsAtRunes && Tab is { } runes ? TargetIn(runes)
        : room.tabbar.Tabs[Constants.HERO_INFO_RUNE_TAB].Node;

    protected virtual Node? TargetIn(RuneSceneContent runes) => null;
}

/// <summary>A step from the worn rune to a better one. Whoever has turned to a rune in the bag, which finds only one like it, is led back.</summary>
public abstract class FusionStep(int tutorialId) : RuneStep(tutorialId)
{
    /// <summary>The worn one finds two like it, and the crystals are there.</summary>
    protected static bool CanFuse => WornRune is { } rune
        && Runes.GetListCompose(rune).Count == ConfigStatics.RUNE_MAX_NUMBER_COMPOSE
        && RuneData.GetComposePrice(rune) is { } price && BaseUser.Instance.MoneyData.CheckCanBuyItem(price);

    protected static bool IsWornShown => Tab?.composeController.Rune is { } rune && rune == WornRune;
    protected static bool IsFusing => IsWornShown && Tab?.composeController.compose.Node.ActiveInTree == true;

    protected sealed override Node? TargetIn(RuneSceneContent runes)
    {
        var sheets = runes.composeController;
        return !CanFuse ? null
            : IsFusing ? sheets.compose.button.Node
            : IsWornShown && IsLookingAtRune ? sheets.menu.compose
            : HeroRoom?.heroDetails.heroContent.slots.Find(slot => slot.rune.Data == WornRune)?.Node;
    }
}
