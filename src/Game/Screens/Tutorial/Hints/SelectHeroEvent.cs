namespace Lampway;

/// <summary>Tells the player once to choose a hero, if none is chosen for the battle.</summary>
public class SelectHeroEvent : Component
{
    public TutorialOverlay selectHeroTutorial = null!;
    public SelectHeroScene selectHeroScene = null!;

    /// <summary>Shows the hint if it is due. Called when the choice of heroes has opened.</summary>
    public void Begin()
    {
        if (BaseUser.Instance.InfoData.GetListHero() is not [{ IsUnlock: true }, ..] || selectHeroScene.CheckSelectedHero()
            || TutorialManager.Instance.IsRunning || World.Settings.Get(PlayerPrefsConstants.TUTORIAL_HERO_SELECT, 0) != 0)
            return;

        selectHeroTutorial.TurnOn(() => selectHeroScene.CheckSelectedHero() ? null : selectHeroScene.FirstButton,
            LocalizeUtils.GetText(LocalizeKey.HSELECT_SELECT), TutorialComponent.DIRECTION.DOWN);
        World.Settings.Set(PlayerPrefsConstants.TUTORIAL_HERO_SELECT, 1);
    }
}
