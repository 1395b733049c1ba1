namespace Lampway;

/// <summary>A column of a skill's table: a value for each level or, for an enemy, each difficulty. Both count from 0; missing ones have 0.</summary>
public abstract class SkillColumn(string name)
{
    public string Name => name;

    /// <summary>All values, by level or difficulty. Percentages are as in the table: 25 for 25 %.</summary>
    public IReadOnlyList<float> Written { get; protected set; } = [];

    public void Read(Table table) => Written = [.. table.Select(Parse)];

    public float WrittenAt(int level) => (uint)level < Written.Count ? Written[level] : 0;

    /// <summary>All values, like "10/20/30", or a single one if all levels have the same.</summary>
    public string AllLevels()
    {
        var values = Written.Distinct().Count() == 1 ? Written.Take(1) : Written;
        return string.Join('/', values.Select(value => Rounded(value).ToString(Languages.Numbers)));
    }

    protected virtual float Parse(Row row) => row.Float(name);

    protected virtual float Rounded(float written) => written;
}

public sealed class NumberColumn(string name) : SkillColumn(name)
{
    public float this[int level] => WrittenAt(level);
}

/// <summary>A column of percentages. For 25 in the table, the indexer returns 0.25.</summary>
public sealed class PercentColumn(string name) : SkillColumn(name)
{
    public float this[int level] => WrittenAt(level) / 100;

    protected override float Rounded(float written) => MathF.Round(written);
}

public sealed class CountColumn(string name) : SkillColumn(name)
{
    public int this[int level] => (int)WrittenAt(level);

    protected override float Parse(Row row) => row.Int(Name);
}

public sealed class DamageTypeColumn(string name) : SkillColumn(name)
{
    public DamageType this[int level] => (DamageType)WrittenAt(level);

    protected override float Parse(Row row) => (int)row.Enum<DamageType>(Name);
}

/// <summary>A number in the description of a hero's skill. It is in no table, and the same at all levels.</summary>
public sealed class FixedNumber : SkillColumn
{
    public FixedNumber(float value) : base("") => Written = [value];
}
