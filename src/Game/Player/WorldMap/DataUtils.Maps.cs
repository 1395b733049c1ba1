namespace Lampway;

// Helpers for battles: what they cost, and how their results are counted.
public static partial class DataUtils
{
    /// <summary>The best result of a map on that difficulty: 3 on normal, 6 on nightmare, 9 on hell.</summary>
    public static int GetMaxStar(DifficultyType difficulty) => ((int)difficulty + 1) * ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR;

    /// <summary>How much energy a battle costs, of the kind that its game mode uses. In modes without energy, the number means nothing.</summary>
    public static int GetEnergyPlay(GameMode mode, DifficultyType difficulty) => mode switch
    {
        GameMode.CAMPAIGN or GameMode.CHALLENGE => EnergyOf(LocalDataType.CONFIG_CAMPAIGN_ENERGY, difficulty),
        GameMode.DAILY_DUNGEON_TOPAZ => EnergyOf(LocalDataType.CONFIG_DAILY_DUNGEON_TOPAZ_ENERGY, difficulty),
        GameMode.TOURNAMENT => TournamentService.Instance.Config.energy.usage_per_play,
        _ => 1,
    };

    public static BaseItem? GetEnergyPlayItem(GameMode mode, DifficultyType difficulty)
    {
        if (PathUtils.GetEnergyItemType(mode) is not ItemType.None and var energy)
            return new BaseItem(0, GetEnergyPlay(mode, difficulty), energy);

        Log.Error($"[GamePlay] Not implement: {mode}");
        return null;
    }

    /// <summary>How a battle ended, as a number for analytics: 0 for won, 1 for lost, 2 for left.</summary>
    public static int GetStateAnalytics(bool victory, bool finished) => !finished ? 2 : victory ? 0 : 1;

    static int EnergyOf(LocalDataType table, DifficultyType difficulty) => (BaseData.Instance.GetLocalData<EnergyCampaignLocalData>(table, 0), difficulty) switch
    {
        ({ } rules, DifficultyType.NORMAL) => rules.EnergyPlayNormal,
        ({ } rules, DifficultyType.NIGHTMARE) => rules.EnergyPlayNightmare,
        ({ } rules, DifficultyType.HELL) => rules.EnergyPlayChallenge,
        _ => 0,
    };
}
