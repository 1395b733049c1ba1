namespace Lampway;

/// <summary>What frames a battle from the outside.</summary>
public static class GamePlayUtils
{
    /// <summary>Opens the battle that <see cref="StartGameData"/> describes.</summary>
    public static void PlayGame(bool canShowLoading)
    {
        if (StartGameData.IsFirstTutorial())
            StartGameData.selectedHeroes = [(int)HeroType.Lucius, (int)HeroType.Daena, (int)HeroType.Lydia];
        if (canShowLoading)
            LoadingBar.Instance.ShowLoadingGamePlay(time: 3, timeOut: 10);
        SceneManager.Instance.Screen(SceneNameConstants.GAME_PLAY);
        World.Current.Settings.Set(PlayerPrefsConstants.LASTEST_MAP_STARTED, StartGameData.selectedMapId);
    }
}
