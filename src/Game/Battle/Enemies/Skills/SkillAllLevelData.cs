namespace Lampway;

/// <summary>
/// The table of an enemy's skill, with a row for each difficulty.
/// Subclasses name the columns of one skill: <c>Enemy12SkillData0</c> reads <c>enemy12_skill0</c>.
/// </summary>
public class SkillAllLevelData
{
    int _levels;

    /// <summary>The columns that were read from the table, by name.</summary>
    public IReadOnlyDictionary<string, SkillColumn> Columns { get; private set; } = new Dictionary<string, SkillColumn>();

    /// <summary>All values of a column, as they are in the table. Empty if there is no such column.</summary>
    [Kept] public IReadOnlyList<float> this[string column] => Columns.GetValueOrDefault(column)?.Written ?? [];

    public void Read(Table table)
    {
        Columns = SkillRecord.Read(this, table);
        _levels = table.Count;
    }

    /// <summary>Returns a value as it is in the table. The index counts from 0; beyond the last row, the value is 0.</summary>
    public float At(string column, int index) => Columns.GetValueOrDefault(column)?.WrittenAt(index) ?? 0;

    /// <summary>Returns the skill's numbers at that level, counted from 0. All are 0 if the table or this build has no such level.</summary>
    public SkillData GetSkillData(int index) => new(this, index < Math.Min(_levels, LockScene.Instance.LimitMaxSkillHero) ? index : -1);

    /// <summary>Returns the text for the placeholder {index} in the skill's description. The level counts from 1.</summary>
    [Kept]
    public string GetDetailsFrom(int index, int level)
    {
        return index switch
        {
            0 => ByLevel("value"),
            1 => ByLevel("ratio"),
            2 => ByLevel("time1"),
            3 => ByLevel("time"),
            4 => DescriptionUtils.GetSkillDPSDesc(level, this["time"], this["value_per_time"], this["time_per_time"]),
            5 => ByLevel("ratio1"),
            6 => ByLevel("max_value"),
            7 => ByLevel("time_per_time"),
            8 => ByLevel("value1"),
            9 => ByLevel("stack"),
            10 => DescriptionUtils.Number(At("time1", level - 1) - At("time", level - 1)),
            _ => "",
        };

        string ByLevel(string column) => DescriptionUtils.GetSkillValueDesc(level, this[column], isPercent: false);
    }
}

/// <summary>What the tables of all enemies' skills with a cooldown have in common: the column for it.</summary>
public abstract class CooldownAllLevelData : SkillAllLevelData
{
    public readonly NumberColumn cooldown = new("cooldown");   // seconds
}
