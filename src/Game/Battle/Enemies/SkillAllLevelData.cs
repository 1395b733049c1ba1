namespace Lampway;

/// <summary>A skill's table, one row a level. It may have any of the columns of <see cref="SkillData"/>.</summary>
public class SkillAllLevelData
{
    readonly Table _table;
    readonly Dictionary<string, List<float>> _columns = [];
    readonly SkillData[] _levels;

    public SkillAllLevelData(Table table)
    {
        _table = table;
        _levels = [.. table.Select((_, index) => new SkillData(this, index))];
    }

    /// <summary>A column from top to bottom, as it is written; empty if the table lacks it.</summary>
    public IReadOnlyList<float> this[string column] => _columns.GetValueOrDefault(column) ?? (_columns[column] = Read(column));

    /// <summary>Counted from 0; beyond the column's ends it is 0.</summary>
    public float At(string column, int index) => this[column].ElementAtOrDefault(index);

    /// <summary>Counted from 0. A level that the table or the build doesn't have is all zeros.</summary>
    public SkillData GetSkillData(int index) =>
        index >= 0 && index < Math.Min(_levels.Length, LockScene.Instance.LimitMaxSkillHero) ? _levels[index] : new SkillData(this, -1);

    /// <summary>What stands for {index} in the skill's description, with that level marked, counted from 1.</summary>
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
            10 => (At("time1", level - 1) - At("time", level - 1)).ToString("G6"),
            _ => "",
        };

        string ByLevel(string column) => DescriptionUtils.GetSkillValueDesc(level, this[column], isPercent: false);
    }

    List<float> Read(string column) => column switch
    {
        NameConstants.ACTIVE => [.. _table.Where(row => row.Has(column)).Select(row => row.Int(column))],
        NameConstants.DAMAGE_TYPE => [.. _table.Where(row => row.Has(column)).Select(row => (int)row.Enum<DamageType>(column))],
        _ => _table.Has(column) ? _table.Floats(column) : [],
    };
}
