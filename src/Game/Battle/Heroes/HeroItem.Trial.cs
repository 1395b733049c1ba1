namespace Lampway;

// Lets the player try a hero whom they don't have yet.
public partial class HeroItem
{
    const int TrialRow = 0;

    /// <summary>Starts a battle in which the player can try the hero, with the level and the skills that the table lends them.</summary>
    public void BeginTrial()
    {
        if (BaseData.Instance.GetLocalData<TrialHeroData>(LocalDataType.TrialHero, TrialRow) is not { } trial)
            return;

        StartGameData.SetData(GameMode.HERO_TRIAL, DifficultyType.NORMAL, trial.MapId);
        StartGameData.ChooseHeroes([Id]);
        GamePlayUtils.PlayGame(canShowLoading: true);
    }
}
