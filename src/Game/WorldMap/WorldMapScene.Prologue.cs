namespace Lampway;

// The prologue: it is begun again until it was won or left, and then Daena joins for good.
public partial class WorldMapScene
{
    const string PrologueSource = "prologue";

    static bool HasDaena => User.InfoData.CheckUnlockHero((int)HeroType.Daena);

    /// <summary>The first start led into it, and the game ended before it did.</summary>
    bool MustBeginAgain => World.Settings.Get(PlayerPrefsConstants.PLAY_FIRST_TUT, 0) != 0
        && !User.TutorialData.IsCompletFirstTutorial() && !User.InfoData.CheckUnlockMap(1) && !HasDaena;

    /// <summary>Heroes are chosen only once a battle has begun, so the player comes from it.</summary>
    static bool ComesFromPrologue => StartGameData.IsFirstTutorial() && StartGameData.selectedHeroes.Count > 0;

    static void PlayPrologue()
    {
        StartGameData.Reset();
        GamePlayUtils.PlayGame(canShowLoading: true);
    }

    void LeavePrologueBehind()
    {
        if (ComesFromPrologue && !User.TutorialData.IsCompletFirstTutorial())
        {
            User.TutorialData.AddFullGroupGamePlayTutorial();
            User.TutorialData.AddStackSaveData();
        }
        if (User.TutorialData.IsCompletFirstTutorial() && !HasDaena)
            WelcomeDaena();
    }

    void WelcomeDaena()
    {
        RewardUtils.AddData(Daena, isSaveData: true, PrologueSource);
        _news = () => PopUpUtils.ShowGiftPopup(new RewardGiftPopupData([Daena], LocalizeUtils.GetText(LocalizeKey.WORLDMAP_DAENA_JOINS)));

        var teams = User.SettingData;
        if (teams.GetAllSlotHeroId(GameMode.CAMPAIGN).Count > 0)
            return;

        teams.SetSlotHeroId(GameMode.CAMPAIGN, SlotType.SLOT0, (int)HeroType.Lucius);
        teams.SetSlotHeroId(GameMode.CAMPAIGN, SlotType.SLOT1, (int)HeroType.Daena);
        teams.AddStackSaveData();
    }

    static BaseItem Daena => new((int)HeroType.Daena, 1, ItemType.Hero);
}
