namespace Lampway;

/// <summary>One column of a skill's table: a value for each level. Levels count from 0; one that there isn't has 0.</summary>
public abstract class SkillColumn(string name)
{
    public string Name => name;

    /// <summary>As the table has them, from the first level on.</summary>
    public IReadOnlyList<float> Written { get; protected set; } = [];

    public void Read(Table table) => Written = [.. table.Select(Parse)];

    public float WrittenAt(int level) => (uint)level < Written.Count ? Written[level] : 0;

    /// <summary>"10/20/30", or the one value that all levels share.</summary>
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

/// <summary>Written and shown as 25, given as 0.25.</summary>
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

/// <summary>Stands in no table: a number that a description needs, and that no level changes.</summary>
public sealed class FixedNumber : SkillColumn
{
    public FixedNumber(float value) : base("") => Written = [value];
}
