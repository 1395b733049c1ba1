namespace Lampway;

// Battles: which are begun, how they end, and which are fought again.
public partial class GameAnalytics
{
    const int ReportedHeroes = 3;

    /// <summary>The campaign tells its stage and heroes; the other modes only that they are played.</summary>
    public void StageStart(GameMode gameMode, DifficultyType difficulty, int id, int world, List<int> heroesId)
    {
        if (!GameStatic.IsCampaignMode(gameMode))
        {
            LogEvent(gameMode == GameMode.TOURNAMENT ? "tournament_play" : LowerCase(gameMode));
            return;
        }

        List<AnalyticsParameter> parameters = [new("stage", GamePlayUtils.GetStageId(world, id, difficulty))];
        foreach (var (slot, hero) in heroesId.Take(ReportedHeroes).Index().Where(it => it.Item >= 0))
            parameters.AddRange(new($"hero_{slot + 1}", hero), new($"level_hero_{slot + 1}", BaseUser.Instance.InfoData.GetLevelHero(hero)));

        LogEvent($"map_{id}_{(int)difficulty}");
        Send(service => service.LogEvent("stage_start", parameters));
        LogEvent($"start_{LowerCase(difficulty)}_{id}");
    }

    public void StageReplay(GameMode gameMode, DifficultyType difficulty, int id) => StageStart(gameMode, difficulty, id, StartGameData.World, StartGameData.selectedHeroes);

    /// <summary>The result, and with what towers and heroes it came about.</summary>
    public void StageEnd(RewardGamePlayData result, DifficultyType difficulty, int world)
    {
        AnalyticsParameter[] stage = [new("stage", GamePlayUtils.GetStageId(world, result.MapId, difficulty)), new("win", result.IsVictory ? 1 : 0)];
        Send(service => service.LogEvent("stage_end",
        [
            .. stage, new("last_wave", result.LastWave), new("life_point", result.LifePoint), new("star", result.Star),
            new("remaining_gold", result.RemainingGold), new("stage_duration", result.StageDuration), new("power_up_used", result.PowerUpUsed),
        ]));
        LogEvent($"map_{result.MapId}_{difficulty}_{(result.IsVictory ? result.Star : 0)}");

        var battle = CheckConditionService.Instance;
        LogEach("stage_tower", stage, battle.GetTowersAnalytics().Select(ParametersOf));
        LogEach("stage_tower_sell", stage, battle.GetTowersSellAnalytics().Select(ParametersOf));
        LogEach("stage_hero", stage, battle.GetHeroesAnalytics().Select(ParametersOf));
    }

    /// <summary>How far the player has come is told when a map is first won, and when its stars fill another difficulty.</summary>
    public void CheckAndSendStageUnlock(int numberStarOld, int numberStarCurrent)
    {
        const int Full = ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR;
        if (numberStarOld == 0 || numberStarCurrent / Full > numberStarOld / Full)
            LogProperty(AnalyticsConstants.max_normal_stage, BaseUser.Instance.InfoData.GetMapIdCurrent());
    }

    // A replay's state is how the battle before it ended: see DataUtils.GetStateAnalytics.
    public void ReplayCampaign(GameMode gameMode, DifficultyType difficulty, int mapId, int state) =>
        Send(service => service.LogEvent("replay_campaign", [new("id", mapId), new("game_mode", $"{gameMode}"), new("dificulty", $"{difficulty}"), new("state", state)]));

    public void ReplayTrialHero(int mapId, int heroId, int state) =>
        Send(service => service.LogEvent("replay_trial", [new("id", mapId), new("hero_id", heroId), new("state", state)]));

    public void ReplayDailyDungeonTopaz(DifficultyType difficulty) =>
        Send(service => service.LogEvent("replay_daily_dungeon_topaz", [new("dificulty", $"{difficulty}")]));

    /// <summary>All go into one event, where the names repeat for each.</summary>
    void LogEach(string name, AnalyticsParameter[] stage, IEnumerable<AnalyticsParameter[]> records) =>
        Send(service => service.LogEvent(name, [.. records.SelectMany(record => stage.Concat(record))]));

    static AnalyticsParameter[] ParametersOf(TowerAnalytics tower) =>
        [new("tower_id", tower.tower_id), new("tower_level", tower.tower_level), new("skill_1", tower.skill_1), new("skill_2", tower.skill_2)];

    static AnalyticsParameter[] ParametersOf(HeroAnalytics hero) =>
        [new("hero_id", hero.hero_id), new("level_hero", hero.level_hero), new("skills", hero.skills), new("revive", hero.revive)];

    static string LowerCase(Enum value) => value.ToString().ToLowerInvariant();
}
