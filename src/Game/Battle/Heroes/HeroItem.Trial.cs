namespace Lampway;

// A battle with a hero whom the player hasn't got yet.
public partial class HeroItem
{
    const int TrialRow = 0;

    /// <summary>Lends him to the player for a battle, as he will be halfway down the road.</summary>
    public void BeginTrial()
    {
        if (BaseData.Instance.GetLocalData<TrialHeroData>(LocalDataType.TrialHero, TrialRow) is not { } trial)
            return;

        StartGameData.SetData(GameMode.HERO_TRIAL, DifficultyType.NORMAL, trial.MapId);
        StartGameData.ChooseHeroes([Id]);
        GamePlayUtils.PlayGame(canShowLoading: true);
    }
}
