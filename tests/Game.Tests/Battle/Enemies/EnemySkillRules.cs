/*
 * Goes through all enemy ids and asks EnemyDataLoader for the skill in each slot, until a slot has
 * none. Each skill found must have a table, whose columns CheckSkill holds against Limits and
 * whose numbers must get harder from row to row. Tables in the slots after the last skill are
 * reported as unread, and the texts of an enemy are compared with all his tables together. The
 * attributes give mistakes with the message that each must cause.
 */
namespace Lampway.Tests;

/// <summary>Checks that every enemy has a table for each skill, with numbers that make sense in battle.</summary>
[FindsWrongCell("design/enemies/skills/enemy0_skill0", 2, "cooldown", "10")]
[FindsWrongCell("design/enemies/skills/enemy30_skill0", 2, "value", "30")]
[FindsWrongCell("design/enemies/skills/enemy5_skill0", 1, "value", "1")]
[FindsWrongTable("design/environment/poison", "reduce_movespeed_percent,reduce_attackspeed_percent\n25,15", "the text 'tips/tip_description_14' says 20")]
[FindsWrongTable("design/enemies/skills/enemy10_skill0", "cooldown\n9\n9\n9", "Enemies/enemy_10 has no skill 0 to read it")]
[FindsWrongTable("design/enemies/skills/enemy5_skill0", "cooldown,value,time\n9,1,1\n9,1,1\n9,1,1", "time: nothing reads this column")]
[FindsWrongTable("design/enemies/skills/enemy5_skill0", "cooldown\n9\n9\n9", "no column 'value'")]
[FindsWrongTable("design/enemies/skills/enemy5_skill0", "cooldown,value\n9,1\n9,1", "it has 2 rows")]
[FindsWrongTable("design/enemies/skills/enemy5_skill0", "cooldown,value\n10,30\n9,40\n7,50", "the text 'enemy/enemy_skill_5' says 8")]
public class EnemySkillRules : DesignRules
{
    const string Folder = "design/enemies/skills";
    /// <summary>
    /// A table has one row per difficulty, for normal, hard and challenge. The tournament has no
    /// row of its own, as it uses the skills of challenge.
    /// </summary>
    const int Difficulties = 3, TipOnPoison = 14;

    public override void Check()
    {
        for (var id = 0; id < Data.configGuide.MaxNumberEnemy; id++)
        {
            List<Table> ofKind = [];
            // The first empty slot ends the search, so the skills of an enemy must fill the slots
            // from 0 without a gap. The length of ofKind is then also the first free slot.
            for (var slot = 0; EnemyDataLoader.GetSkillEnemy(id, slot) is { } skill; slot++)
            {
                ofKind.Add(Table($"{Folder}/enemy{id}_skill{slot}"));
                CheckSkill(ofKind[^1], skill);
            }
            // With two skills this looks at slot 2 and up, below MAX_NUMBER_ENEMY_SKILL.
            foreach (var slot in Enumerable.Range(ofKind.Count, Constants.MAX_NUMBER_ENEMY_SKILL - ofKind.Count))
            {
                if (TablesRead.Find(table => table.Path == $"{Folder}/enemy{id}_skill{slot}.csv") is { } idle)
                    Need(false, idle, $"{PrefabPathUtils.Enemy(id)} has no skill {slot} to read it");
            }
            // An enemy without skills has no numbers to compare, so his texts are passed over. The
            // bleed table goes along with the skill tables of the others.
            foreach (var text in ofKind is [] ? [] : (string[])[LocalizeKey.ENEMY_SKILL, LocalizeKey.ENEMY_NEW_DETAILS])
                SaysWhatStandsIn(text + id, [.. ofKind, Table("design/environment/bleed")]);
        }
        SaysWhatStandsIn($"{LocalizeKey.ENCYCLOPEDIA_GAMEPLAY_DESCRIPTION}{TipOnPoison}", Table("design/environment/poison"));
    }

    void CheckSkill(Table table, SkillAllLevelData skill)
    {
        RowCount(table, Difficulties);
        skill.Read(table);
        // The loop follows the columns that the skill reads, not those that the file happens to
        // have.
        foreach (var column in skill.Columns.Keys)
        {
            var (least, most, lessIsHarder) = Limits(skill, column);
            Range(table, column, least, most);
            // Where less is harder, the rows are turned round first: cooldowns of 10, 9, 7 are
            // checked as 7, 9, 10 and pass.
            Rises(lessIsHarder ? table.Reverse() : table, column);
        }
    }

    /// <summary>
    /// The first arm that fits wins, so an exception must stand above the general rule for its
    /// column. The ratio of Enemy23SkillData0 may be 0 only because its arm comes before the one
    /// that asks for at least 1. A column without an arm throws, so a new one can't slip by
    /// unchecked.
    /// </summary>
    static (float Least, float Most, bool LessIsHarder) Limits(SkillAllLevelData skill, string column) => (skill, column) switch
    {
        // These skills must never be ready, because their owner would waste an attack on each.
        (Enemy0SkillData0 or Enemy2SkillData0 or Enemy16SkillData2 or Enemy28SkillData0, "cooldown") => (3600, float.MaxValue, true),
        (_, "cooldown") => (5, 60, true),
        (Enemy11SkillData0, "time") or (Enemy27SkillData2, "time1") or (_, "time_per_time") => (0.1f, 2, true),   // time between two ticks

        (Enemy23SkillData0, "ratio") => (0, 60, false),       // 0 on normal, where it doesn't slow
        (_, "time" or "time1") => (0.5f, 15, false),
        (Enemy19SkillData0, "value") => (3, 3, true),         // the number that his texts say
        (Enemy30SkillData0, "value") => (0, 0.9f, false),     // a fraction
        (_, "value" or "value_per_time") => (1, 2000, false),
        (Enemy18SkillData0 or Enemy19SkillData0 or Enemy21SkillData0, "ratio") or (Enemy24SkillData0, "ratio1") => (10, 500, false),   // percent of a plain blow
        (_, "ratio" or "ratio1" or "ratio2") => (1, 100, false),
        (_, "range" or "region") => (0.5f, 4, false),
        (_, "stack" or "max_value") => (1, 10, false),
        _ => throw new ArgumentException($"{skill.GetType().Name} has a new column, and here is no limit for it: {column}"),
    };
}
