using static Lampway.AnyTutorialConstants;
using static Lampway.FindingObjects;

namespace Lampway;

// The hero room: Daena joins, wears a rune and has three fused. Then the way to map 1.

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

/// <summary>Who can't pay for her learns the rest with Lucius.</summary>
public sealed class TutorialStep30() : HeroRoomStep(FOCUS_BUTTON_UNLOCK)
{
    protected override bool IsDone => Daena.IsUnlock || Daena.JoiningPrice is not { } price || !BaseUser.Instance.MoneyData.CheckCanBuyItem(price);
    protected override Node? TargetIn(HeroScene room) => Purchase?.yes ?? room.heroDetails.unlock.buy.Node;
}

public sealed class TutorialStep31() : RuneStep(FOCUS_BUTTON_RUNE)
{
    protected override bool IsDone => Runes is { ActiveInTree: true };
    protected override Node? TargetIn(HeroScene room) => room.tabbar.Tabs[Constants.HERO_INFO_RUNE_TAB].Node;
}

public sealed class TutorialStep32() : RuneStep(FOCUS_ITEM_RUNE)
{
    protected override bool IsDone => WornRune != null || IsLookingAtRune;
    protected override Node? TargetIn(HeroScene room) => Tab?.runeContent.FirstItem;
}

public sealed class TutorialStep33() : RuneStep(FOCUS_BUTTON_EQUIP)
{
    protected override bool IsDone => WornRune != null;
    protected override Node? TargetIn(HeroScene room) => IsLookingAtRune ? Tab?.composeController.menu.equip : Tab?.runeContent.FirstItem;
}

public sealed class TutorialStep34() : RuneStep(FOCUS_SLOT_RUNE)
{
    protected override bool IsDone => !CanFuse || IsLookingAtRune;
    protected override Node? TargetIn(HeroScene room) => room.heroDetails.heroContent.slots[0].Node;
}

public sealed class TutorialStep35() : RuneStep(FOCUS_BUTTON_COMPOSE)
{
    protected override bool IsDone => !CanFuse || Tab?.composeController.compose.Node.Active == true;
    protected override Node? TargetIn(HeroScene room) => IsLookingAtRune ? Tab?.composeController.menu.compose : room.heroDetails.heroContent.slots[0].Node;
}

/// <summary>It is over when the player has seen what became of the three.</summary>
public sealed class TutorialStep36() : RuneStep(FOCUS_BUTTON_HAND_COMPOSE)
{
    protected override bool IsDone => !CanFuse && Tab?.composeController.compose.moment.Active != true;
    protected override Node? TargetIn(HeroScene room) => CanFuse ? Tab?.composeController.compose.button.Node : null;
}

public sealed class TutorialStep37() : DialogType(DIALOG_DAENA_9);
public sealed class TutorialStep38() : DialogType(DIALOG_LUCIUS_1);

public sealed class TutorialStep39() : FocusType(FOCUS_BUTTON_CLOSE)
{
    public override bool ClosesGroup => true;
    protected override bool IsDone => WorldMap != null;
    protected override Node? Target => HeroRoom?.close;
}

/// <summary>Lucius goes, whoever comes along.</summary>
public sealed class TutorialStep40() : FocusType(FOCUS_STAGE_0)
{
    const int Map = 1;

    protected override bool IsDone => HeroChoice != null;
    protected override Node? Target => WorldMap?.listBtnMap[Map].Node;

    public override void Execute()
    {
        base.Execute();
        WorldMap?.ScrollToMapId(Map);
        var teams = BaseUser.Instance.SettingData;
        if (teams.GetAllSlotHeroId(GameMode.CAMPAIGN).Count > 0)
            return;

        teams.SetSlotHeroId(GameMode.CAMPAIGN, SlotType.SLOT0, (int)HeroType.Lucius);
        teams.AddStackSaveData();
    }
}

public sealed class TutorialStep41() : FocusType(FOCUS_HERO_DAENA)
{
    const int Her = (int)HeroType.Daena;

    protected override bool IsDone => !BaseUser.Instance.InfoData.CheckUnlockHero(Her) || HeroChoice?.IsInTeam(Her) == true;
    protected override Node? Target => HeroChoice?.ButtonOf(Her) ?? WorldMap?.listBtnMap[1].Node;
}

public sealed class TutorialStep42() : FocusType(FOCUS_BUTTON_START)
{
    public override bool EndsChain => true;
    public override bool ClosesGroup => true;
    protected override bool IsDone => LoadingBar.Instance.isLoading || SceneManager.Instance.IsSceneInAnyStack(SceneNameConstants.GAME_PLAY);
    protected override Node? Target => HeroChoice?.startButton.Node ?? WorldMap?.listBtnMap[1].Node;

    public override void Complete()
    {
        base.Complete();
        SocialManager.Instance.analytics.TutorialEnd();
    }
}

/// <summary>A step in the hero room. Whoever has left it is led back.</summary>
public abstract class HeroRoomStep(int tutorialId) : FocusType(tutorialId)
{
    protected static HeroItem Daena => BaseUser.Instance.InfoData.GetHeroItem((int)HeroType.Daena)!;
    protected static HeroItem? Chosen => HeroRoom is { } room ? BaseUser.Instance.InfoData.GetHeroItem(room.heroList.HeroId) : null;

    protected sealed override Node? Target => HeroRoom is { } room ? TargetIn(room) : WorldMap?.Doors.heroes.Node;

    protected abstract Node? TargetIn(HeroScene room);
}

/// <summary>A step with runes, which only heroes of the player wear.</summary>
public abstract class RuneStep(int tutorialId) : HeroRoomStep(tutorialId)
{
    protected static RuneSceneContent? Tab => HeroRoom?.contents[Constants.HERO_INFO_RUNE_TAB] as RuneSceneContent;
    protected static Node? Runes => Tab?.Node;
    protected static bool IsLookingAtRune => Tab?.composeController.menu.Node.ActiveInTree == true;

    protected static RuneItem? WornRune => Chosen is { } hero ? BaseUser.Instance.Accessories.RuneData.GetHeroRunes(hero.Id).FirstOrDefault() : null;

    /// <summary>The worn one finds two like it, and the crystals are there.</summary>
    protected static bool CanFuse => WornRune is { } rune
        && BaseUser.Instance.Accessories.RuneData.GetListCompose(rune).Count == ConfigStatics.RUNE_MAX_NUMBER_COMPOSE
        && RuneData.GetComposePrice(rune) is { } price && BaseUser.Instance.MoneyData.CheckCanBuyItem(price);
}
