namespace Lampway;

/// <summary>
/// The table of an enemy's skill, one row a difficulty. Each has a class of its own, which names the columns and is called after the
/// table: <c>Enemy12SkillData0</c> reads <c>enemy12_skill0</c>.
/// </summary>
public class SkillAllLevelData
{
    int _levels;

    /// <summary>By their names in the table.</summary>
    public IReadOnlyDictionary<string, SkillColumn> Columns { get; private set; } = new Dictionary<string, SkillColumn>();

    /// <summary>A column from top to bottom, as it is written; empty if the table lacks it.</summary>
    [Kept] public IReadOnlyList<float> this[string column] => Columns.GetValueOrDefault(column)?.Written ?? [];

    public void Read(Table table)
    {
        Columns = SkillRecord.Read(this, table);
        _levels = table.Count;
    }

    /// <summary>Counted from 0; beyond the column's ends it is 0.</summary>
    public float At(string column, int index) => Columns.GetValueOrDefault(column)?.WrittenAt(index) ?? 0;

    /// <summary>Counted from 0. At a level that the table or the build doesn't have, all its numbers are 0.</summary>
    public SkillData GetSkillData(int index) => new(this, index < Math.Min(_levels, LockScene.Instance.LimitMaxSkillHero) ? index : -1);

    /// <summary>What stands for {index} in the skill's description, with that level marked, counted from 1.</summary>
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

/// <summary>The table of a skill that takes its time to come back.</summary>
public abstract class CooldownAllLevelData : SkillAllLevelData
{
    public readonly NumberColumn cooldown = new("cooldown");   // seconds
}
