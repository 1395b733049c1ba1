namespace Lampway;

// Starts a hero's trial: a battle in which the player can try a hero, even one whom they don't have yet.
public partial class HeroItem
{
    const int TrialRow = 0;

    /// <summary>Starts a battle in which the player can try this hero. Hero and skills have levels from a table, not from the profile.</summary>
    public void BeginTrial()
    {
        if (BaseData.Instance.GetLocalData<TrialHeroData>(LocalDataType.TrialHero, TrialRow) is not { } trial)
            return;

        StartGameData.SetData(GameMode.HERO_TRIAL, DifficultyType.NORMAL, trial.MapId);
        StartGameData.ChooseHeroes([Id]);
        GamePlayUtils.PlayGame(canShowLoading: true);
    }
}
