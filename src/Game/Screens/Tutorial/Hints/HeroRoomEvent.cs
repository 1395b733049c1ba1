using static Lampway.TutorialComponent;

namespace Lampway;

/// <summary>Four hints for players who have played on without Daena: how to spend Lucius's skill point, and then how to buy Daena.</summary>
public class HeroRoomEvent : Component
{
    const int FirstPassive = 1, SkillsTab = 1, LevelOfFirstPoint = 2, Next = (int)HeroType.Daena;

    public HeroScene room = null!;
    public TutorialOverlay selectSkill = null!, upgradeSkill = null!, selectHero = null!, unlockHero = null!;

    static HeroItem? First => BaseUser.Instance.InfoData.GetListHero() is [var hero, ..] ? hero : null;

    static bool IsDue => BaseUser.Instance.TutorialData.IsCompletFirstTutorial() && !TutorialManager.Instance.IsRunning
        && First is { Level: >= LevelOfFirstPoint } first && first.GetSkill(FirstPassive).level == 0 && first.UpdatePointSkill() > 0
        && BaseUser.Instance.InfoData.GetHeroItem(Next) is { IsUnlock: false };

    ContentSkillHero Skills => (ContentSkillHero)room.contents[SkillsTab];

    /// <summary>True if Lucius is selected in the hero room. The first two hints are about him, and aren't shown for other heroes.</summary>
    bool IsFirstChosen => room.heroList.HeroId == First?.Id;

    /// <summary>Starts the hints if they are due. Called when the hero room has opened.</summary>
    public void Begin()
    {
        if (IsDue && IsFirstChosen)
            selectSkill.TurnOn(() => IsFirstChosen ? room.overview.skills.skill[FirstPassive].Node : null, Text(LocalizeKey.HROOM_SELECT_SKILL), DIRECTION.RIGHT);
        World.Settings.Set(PlayerPrefsConstants.TUTORIAL_HERO_ROOM, 1);
    }

    /// <summary>Goes on to the second hint once the skills tab is open, however the player has opened it.</summary>
    public override void Step()
    {
        if (selectSkill.IsShown && Skills.Node.Active)
            selectSkill.TurnOff();
    }

    public void OnCloseSelectSkillTutorial()
    {
        if (!Skills.Node.Active)
            room.OpenTab(SkillsTab);
        Skills.OnClickSkill(Skills.listSkill[FirstPassive]);
        upgradeSkill.TurnOn(() => IsFirstChosen ? Skills.btnTrain.Node : null, Text(LocalizeKey.HROOM_LEVEL_SKILL), DIRECTION.DOWN);
    }

    public void OnCloseUpgradeSkillTutorial() =>
        selectHero.TurnOn(() => room.heroList.ItemOf(Next)?.Node, Text(LocalizeKey.HROOM_SELECT_HERO), DIRECTION.DOWN);

    public void OnCloseSelectHeroTutorial()
    {
        if (room.heroList.HeroId != Next)
            room.Select(Next);
        unlockHero.TurnOn(() => room.heroDetails.unlock.buy.Node, Text(LocalizeKey.HROOM_UNLOCK_HERO), DIRECTION.LEFT);
    }

    static string Text(string key) => LocalizeUtils.GetText(key);
}
