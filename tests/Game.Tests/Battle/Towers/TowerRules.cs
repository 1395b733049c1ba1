/*
 * Compares the design tables of towers, skills and power-ups with each other, with the game's
 * loaded data and with its texts. Check starts everything: each family's table goes through
 * Family, which hands its rows to Soldier or Shooter, and both of those end in Attack. Skills and
 * PowerUps instead walk lists that the game has loaded and pair them by position with generated
 * ids or with the items, so the order in those lists matters. Need, Range, HasText and the like
 * come from the base class; only a wrong count of skills or power-ups throws directly.
 */
namespace Lampway.Tests;

/// <summary>Checks the tables of the towers' levels and skills, of the hired archer and of the power-ups.</summary>
[FindsWrongCell("design/towers/archer", 4, "sell_cost", "1")]
[FindsWrongCell("design/towers/mage", 1, "min_ranged_damage", "9999")]
[FindsWrongCell("design/towers/barrack", 5, "soldier_id", "0")]
[FindsWrongCell("design/towers/skills/last_rites", 2, "rate", "120")]
[FindsWrongCell("design/towers/skills/bark_blessing", 1, "range", "99")]
[FindsWrongCell("design/towers/skills/canopy", 2, "cooldown", "20")]
[FindsWrongCell("design/powerups/glacia", 0, "duration_stun", "99")]
[FindsMissingRow("design/towers/golem", 5)]
[FindsMissingRow("design/towers/skills/tremor", 1)]
public class TowerRules : DesignRules
{
    /// <summary>
    /// A table has Stages rows: the common levels come first, and the rows from FirstSpecialisation
    /// on are alternatives to each other, not further steps.
    /// </summary>
    const int Stages = 6, FirstSpecialisation = Constants.TOWER_LEVEL_3, SkillsOfTower = 2, SoldierKinds = 8;

    /// <summary>
    /// Indexed by the number of the TowerType, so the order here must follow the enum's values.
    /// Another order would check a family against the table of another one.
    /// </summary>
    static readonly string[] Families = ["archer", "barrack", "mage", "golem"];

    // Columns in percent that make no sense above 100
    static readonly string[] Shares =
    [
        "rate", "active_rate", "trigger_rate", "crit_rate", "poison_rate", "slow_percent", "reduce_atk_percent", "reduced_damage", "health_condition",
        "kill_percent", "stun_ratio",
    ];

    /// <summary>
    /// The game's data must be loaded before this runs, because the skills and the power-ups are
    /// taken from DataStorage.
    /// </summary>
    public override void Check()
    {
        // GetValues gives the values in ascending order, so Take keeps the lowest four and drops
        // whatever the enum defines beyond the families that have a table.
        foreach (var family in Enum.GetValues<TowerType>().Take(Families.Length))
            Family(family, Table($"design/towers/{Families[(int)family]}"));

        var support = Table("design/towers/support_archer");
        RowCount(support, 1);
        Columns(support, "crit_chance crit_damage");
        Shooter(support.FirstRow);

        Skills(DataStorage.Instance.skillData);
        PowerUps(DataStorage.Instance.GetDataLoader<PowerUpDataLoader>()!.powerUpItem);
    }

    void Family(TowerType family, Table table)
    {
        RowCount(table, Stages);
        Columns(table, "crit_chance crit_damage");
        Range(table, "cost", 1);
        Range(table, "health", 1);
        Range(table, "crit_chance", 0, 100);
        Need(TextOf(LocalizeKey.TOWER_TAG + (int)family) != null, table, "the family has no tag");
        HasText(table[^1], "cost", LocalizeKey.GetFormat(LocalizeKey.TOWER_SKILL_UNLOCK_DETAILS, (int)family, ConfigStatics.TOWER_PURPLE_NAME_INDEX));

        foreach (var (place, row) in table.Index())
        {
            // What a player has paid is the common levels below this row plus the row itself. With
            // FirstSpecialisation at 3 and costs of 70, 100, 150, 300, 320 and 340, row 5 sums up
            // to 70 + 100 + 150 + 340 = 660, without its neighbours 3 and 4.
            var paid = table.Take(Math.Min(place, FirstSpecialisation)).Sum(stage => stage.Int("cost")) + row.Int("cost");
            // MathF.Round takes a half to the even neighbour, so 62.5 gives 62 and 63.5 gives 64.
            // A table that was filled in by rounding halves up can be off by one.
            var due = (int)MathF.Round(paid * ConfigStatics.RATIO_SELL_COST);
            Need(row.Int("sell_cost") == due, row, "sell_cost", $"{due} is due for the {paid} gold that were paid");
            // Rows up to and including FirstSpecialisation need branch 0, and an absent value
            // counts as 0. Only the rows behind them may name another branch.
            Need(place > FirstSpecialisation || row.Int("branch", or: 0) == 0, row, "branch", "the tower would read another row");
            HasText(row, "cost", $"{LocalizeKey.TOWER_NAME}{(int)family}_{place}");
            HasText(row, "cost", $"{LocalizeKey.TOWER_DESCRIPTION}{(int)family}_{place}");

            // A barrack's row describes the soldiers it sends, so it has melee columns that the
            // other families are not asked for.
            if (family == TowerType.Barrack)
                Soldier(row);
            else
                Shooter(row);
        }
        if (family == TowerType.Barrack)
        {
            // No two stages may share a soldier. Soldier limits the ids to 0 up to 7, so the six
            // stages use six of the eight kinds.
            Unique(table, "soldier_id");
            Columns(table, "armor resistance regen_rate max_ranged_damage");
        }
        if (family is TowerType.Mage or TowerType.Golem)
            Columns(table, "damage_type ranged_damage_type");
        if (family == TowerType.Golem)
            Range(table, "damage_range", 0.1f);
    }

    void Shooter(Row row)
    {
        Attack(row, "min_ranged_damage", "max_ranged_damage");
        Range(row, "attack_range", 1);
    }

    void Soldier(Row row)
    {
        Attack(row, "min_damage", "max_damage");
        // Ranged columns count for a barrack only where its soldiers shoot. A missing or zero
        // max_ranged_damage means that they don't, and then attack_range isn't checked.
        if (row.Float("max_ranged_damage", or: 0) > 0)
            Shooter(row);

        Range(row, "move_speed", 0.1f);
        Range(row, "soldier_id", 0, SoldierKinds - 1);
        HasText(row, "soldier_id", LocalizeKey.SOLDIER_TAG + row.Int("soldier_id"));
    }

    void Attack(Row row, string least, string most)
    {
        // The upper bound is the row's own maximum, so this one check finds a minimum below 1, a
        // minimum above the maximum and, as no value fits then, a maximum below 1.
        Range(row, least, 1, row.Float(most));
        // Despite its name, MAX_ATTACK_SPEED is passed as the lower bound and MAX_ATTACK_SPEED1 as
        // the upper one.
        Range(row, "attack_speed", StatsUtils.MAX_ATTACK_SPEED, StatsUtils.MAX_ATTACK_SPEED1);
    }

    void Skills(List<BaseSkill> skills)
    {
        // Lists the ids in the order that skillData must have: by family, then by row, then by
        // slot. With FirstSpecialisation at 3, a family takes six places, so index 7 is family 1,
        // row 3, slot 1, or "1_3_1".
        var ids = (from family in Enumerable.Range(0, Families.Length)
                   from place in Enumerable.Range(FirstSpecialisation, Stages - FirstSpecialisation)
                   from slot in Enumerable.Range(0, SkillsOfTower)
                   select $"{family}_{place}_{slot}").ToList();
        // Zip stops silently at the end of the shorter list, so without this check a missing or
        // surplus skill would go unnoticed.
        if (skills.Count != ids.Count)
            throw new ContentException("screens/Core/parts/datastorage.xml", 1, $"skillData: it has {skills.Count} skills, not {ids.Count}");

        foreach (var (skill, id) in skills.Zip(ids))
        {
            var table = Table(skill.skillData);
            RowCount(table, skill.MaxLevel);
            Amounts(table);
            Rises(table, "price");
            HasText(table.FirstRow, "price", LocalizeKey.TOWER_SKILL_NAME + id);
            Describes(table, LocalizeKey.TOWER_SKILL_DETAILS + id, skill.Shown.Count);
            SaysWhatStandsIn(LocalizeKey.TOWER_SKILL_DETAILS + id, table);
            // Numbers that are written out in the text, as opposed to its placeholders. A missing
            // text counts as one without numbers here, and Describes has already demanded that it
            // exists.
            var said = TextSweep.NumbersIn(TextOf(LocalizeKey.TOWER_SKILL_DETAILS + id) ?? "").ToList();
            foreach (var row in table)
            {
                // Passes for a skill without a cooldown, for one that shows the cooldown column
                // among its values, and for a text that contains the row's number itself. As it
                // runs for every row, a fixed text must contain the cooldown of all levels.
                Need(skill is not CooldownSkill cooling || skill.Shown.Contains(cooling.cooldown) || said.Contains(row.Float("cooldown")),
                    row, "cooldown", "the skill's text doesn't say how often");
                Peculiarities(skill, row);
            }
        }
    }

    /// <summary>
    /// Rules that hold for single skills, called once per row. A skill without a case here has
    /// none.
    /// </summary>
    void Peculiarities(BaseSkill skill, Row row)
    {
        switch (skill)
        {
            case ArcaneDruidTowerSkill0Data:
                AsInFirstRow("hp_regen_range");
                break;
            case ArcaneDruidTowerSkill1Data:
                AsInFirstRow("range");
                AsInFirstRow("effect_duration");
                break;
            case MysticSkill1Data:
                Need(row.Float("effect_duration") == row.Float("auto_debuff_time"), row, "effect_duration", "the bonus lasts as long as auto_debuff_time");
                break;
            case SilverKnightSkill0Data:
                Need(row.Int("stack_count") == 3, row, "stack_count", "the mark's pictures and the description count three");
                break;
        }

        // Compares with the first row, so the first row itself passes and a later level that
        // differs is reported at its own cell.
        void AsInFirstRow(string column) => Need(row.Float(column) == row.Table.FirstRow.Float(column), row, column, "only the first level's counts");
    }

    void PowerUps(List<TextFile> files)
    {
        // None is used as the number of kinds, which holds only while it stands right behind the
        // last real one in the enum.
        if (files.Count != (int)PowerType.None)
            throw new ContentException("screens/Core/parts/datastorage.xml", 1, $"powerUpItem: it has {files.Count} tables, not {(int)PowerType.None}");

        foreach (var (file, powerUp) in files.Zip(Data.GetAllLocalData<PowerUpItemData>(LocalDataType.Item)!))
        {
            var table = Table(file);
            RowCount(table, 1);
            Amounts(table);
            // Stricter than Amounts, which would let a cooldown of 0.1 pass.
            Range(table, "cooldown", 1);
            HasText(table.FirstRow, "cooldown", LocalizeKey.SHOP_ITEM_NAME + powerUp.Id);
            Describes(table, LocalizeKey.SHOP_ITEM_DETAILS + powerUp.Id, powerUp.GetDetails().Count);
            SaysWhatStandsIn(LocalizeKey.SHOP_ITEM_DETAILS + powerUp.Id, table);
            SaysWhatStandsIn($"{LocalizeKey.ITEM_DESCRIPTION_}{(int)ItemType.Power}_{powerUp.Id}", table);
            SaysWhatStandsIn($"gameplay/powerup_{powerUp.Id}", table);
            if (powerUp is AsuraItemData)
                Columns(table, "stun_ratio time_stun reduce_time life_steal");
            // The two times come from the item as the game reads it and not from the table, while
            // a failure is reported at the table's cell.
            if (powerUp is GlaciaItemData frost)
                Need(frost.SlowTimeStun < frost.SlowTime, table.FirstRow, "duration_stun", "the frost is gone before anybody freezes");
            // Equal bounds allow just one value, 3.
            if (powerUp is NixItemData)
                Range(table, "delay_time", 3, 3);
        }
    }

    /// <summary>
    /// Cuts off the extension, because tables are named without one: "design/towers/golem.csv"
    /// becomes "design/towers/golem".
    /// </summary>
    Table Table(TextFile file) => Table(Path.ChangeExtension(file.Path, null));

    void Amounts(Table table)
    {
        // damage_type holds a word and no amount. The unread columns are copied before the loop,
        // so that reading cells in Range can't change which columns are checked.
        foreach (var column in table.Columns.Where(column => column != "damage_type").Except(table.UnreadColumns.ToList()))
        {
            // Shares may be 0 and end at 100. Other amounts must be at least 0.1, so an empty
            // effect written as 0 is refused.
            var (least, most) = Shares.Contains(column) ? (0, 100) : (0.1f, float.MaxValue);
            Range(table, column, least, most);
        }
    }

    /// <summary>
    /// Compares sets, so a text may repeat a value or change the order, but may neither leave one
    /// out nor ask for more. For three values, the placeholders must be exactly 0, 1 and 2; for
    /// none, the text must have no placeholder.
    /// </summary>
    void Describes(Table table, string key, int values) => Need(
        TextOf(key) is { } text && PlaceholdersIn(text).ToHashSet().SetEquals(Enumerable.Range(0, values)),
        table, $"there must be a text '{key}' that shows each of its {values} values and no other");
}
