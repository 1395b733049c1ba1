namespace Lampway;

// The reports on battles: how they begin and end.
public partial class GameAnalytics
{
    const int ReportedHeroes = 3;

    /// <summary>Reports a battle's start: in the campaign with map, difficulty and heroes, in other modes only the mode.</summary>
    public void StageStart(GameMode gameMode, DifficultyType difficulty, int id, int world, List<int> heroesId)
    {
        if (!GameStatic.IsCampaignMode(gameMode))
        {
            WhileOpen?.Send(gameMode == GameMode.TOURNAMENT ? "tournament_play" : Lower(gameMode));
            return;
        }

        WhileOpen?.Send($"map_{id}_{(int)difficulty}");
        WhileOpen?.Send("stage_start", [new("stage", GamePlayUtils.GetStageId(world, id, difficulty)), .. heroesId.Take(ReportedHeroes).SelectMany(ParametersOf)]);
        WhileOpen?.Send($"start_{Lower(difficulty)}_{id}");

        static AnalyticsParameter[] ParametersOf(int hero, int slot) =>
            hero < 0 ? [] : [new($"hero_{slot + 1}", hero), new($"level_hero_{slot + 1}", User.InfoData.GetLevelHero(hero))];
    }

    /// <summary>Reports a campaign battle's result, towers and heroes. One event lists all standing towers, another all heroes.</summary>
    public void StageEnd(RewardGamePlayData result, DifficultyType difficulty, int world)
    {
        if (!IsOpen)
            return;

        var battle = CheckConditionService.Instance;
        AnalyticsParameter stage = new("stage", GamePlayUtils.GetStageId(world, result.MapId, difficulty)), win = new("win", result.IsVictory ? 1 : 0);
        Send("stage_end", stage, win, new("last_wave", result.LastWave), new("life_point", result.LifePoint), new("star", result.Star),
            new("remaining_gold", result.RemainingGold), new("stage_duration", result.StageDuration), new("power_up_used", result.PowerUpUsed));
        Send($"map_{result.MapId}_{difficulty}_{(result.IsVictory ? result.Star : 0)}");
        Send("stage_tower", [.. battle.GetTowersAnalytics().SelectMany(ParametersOfTower)]);
        Send("stage_tower_sell", [.. battle.GetTowersSellAnalytics().SelectMany(ParametersOfTower)]);
        Send("stage_hero", [.. battle.GetHeroesAnalytics().SelectMany(ParametersOfHero)]);

        AnalyticsParameter[] ParametersOfTower(TowerAnalytics it) =>
            [stage, win, new("tower_id", it.tower_id), new("tower_level", it.tower_level), new("skill_1", it.skill_1), new("skill_2", it.skill_2)];

        AnalyticsParameter[] ParametersOfHero(HeroAnalytics it) =>
            [stage, win, new("hero_id", it.hero_id), new("level_hero", it.level_hero), new("skills", it.skills), new("revive", it.revive)];
    }
}
