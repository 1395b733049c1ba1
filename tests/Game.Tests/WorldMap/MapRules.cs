namespace Lampway.Tests;

/// <summary>Checks the tables of battles' prices and rewards, of the rules on the hardest difficulty, of lent heroes and of the crystal mine.</summary>
[FindsWrongCell("design/maps/challenge_rules", 0, "condition_value", "15")]
[FindsWrongCell("design/maps/energy_topaz", 0, "max_energy", "2")]
[FindsWrongCell("design/maps/topaz_rewards", 1, "type", "Enemy")]
[FindsWrongCell("design/maps/topaz_rewards", 2, "quantity", "900")]
[FindsWrongCell("design/crystal_mine", 4, "storage", "1")]
[MayBeEmpty("design/maps/trial_heroes", "health map_id start_gold")]
public class MapRules : DesignRules
{
    const int HeroSlots = 3;

    public override void Load() => _ = Data.GamePlayData.dailyDungeonTopazRewards;

    public override void Check()
    {
        Energy(Table("design/maps/energy_campaign"));
        var visits = Table("design/maps/energy_topaz");
        Energy(visits);
        Need(visits.FirstRow.Int("max_energy") == 1, visits.FirstRow, "max_energy", "the text 'map/topaz_rule' says one try a day");

        var rewards = Table("design/maps/topaz_rewards");
        RowCount(rewards, Data.daily_dungeon_toppaz_data.Count);
        Rises(rewards, "quantity");
        foreach (var row in rewards)
            Reward(row);
        var click = Table("design/crystal_mine").Max(level => level.Int("storage"));
        Need(rewards[^1].Int("quantity") > click, rewards[^1], "quantity", $"the deepest battle should pay more than the {click} crystals that one click brings");
        if (Data.GamePlayData.numberMultiplierReward.DefaultIfEmpty().Min() < 1)
            throw new ContentException("data/ScriptableObject/GamePlay.xml", 1, "numberMultiplierReward: it needs factors of at least 1");

        var challenges = Table("design/maps/challenge_rules");
        var maps = Groups(challenges, "map_id");
        Need(maps.Count == Build.LimitNumberMap, challenges, $"map_id: {maps.Count} maps have rules, not {Build.LimitNumberMap}");
        maps.ForEach(Challenge);

        LentHeroes(Table("design/maps/trial_heroes"));
        Mine(Table("design/crystal_mine"));
    }

    void Energy(Table table)
    {
        RowCount(table, 1);
        Range(table, "time_increase", 1);
        Range(table, "energy_increase", 1);
        foreach (var column in new[] { "energy_init", "energy_play_normal", "energy_play_nightmare", "energy_play_challenge" })
            Range(table, column, 1, table.FirstRow.Int("max_energy"));
    }

    void Challenge(List<Row> rules)
    {
        Need(rules.Count == ConfigStatics.CAMPAIGN_MAX_NUMBER_STAR, rules[0], "map_id", "a map has one rule for each star");
        foreach (var row in rules)
        {
            var kind = new ChallengeCondition(row).ConditionType;
            var (least, most) = kind switch
            {
                ChallengeConditionType.POWER_UP => (0, 20),
                ChallengeConditionType.HERO_USE => (1, HeroSlots - 1),
                ChallengeConditionType.HEART => (1, 1),   // only checks that the battle was won, not how many flames are left
                _ => (0, 0),                              // their texts contain no number
            };
            Range(row, "condition_value", least, most);
            HasText(row, "condition_type", LocalizeKey.CHALLENGE_CONDITION + (int)kind, values: most > least ? 1 : 0);
        }
    }

    void LentHeroes(Table table)
    {
        RowCount(table, 2);
        Range(table, "hero_level", 1, Build.LimitMaxLevelHero);
        Range(table, "skill_level", 1, Build.LimitMaxSkillHero);
        Range(table.FirstRow, "health", 1);
        Range(table.FirstRow, "start_gold", 1);
    }

    void Mine(Table levels)
    {
        Numbered(levels, "level", first: 1);
        Range(levels, "storage", 1);
        Range(levels, "production_rate", 1, 4000);   // crystals an hour: far more than any mine should make
        foreach (var column in new[] { "storage", "production_rate", "gem_cost", "time" })
            Rises(levels, column);
    }
}
