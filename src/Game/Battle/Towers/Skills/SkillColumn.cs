namespace Lampway;

/// <summary>One column of a tower skill's table: a value for each level.</summary>
public abstract class SkillColumn(string name)
{
    List<float> _written = [];

    public string Name => name;

    public void Read(Table table) => _written = [.. table.Select(Parse)];

    /// <summary>As the table has it. A skill that isn't bought yet answers for its first level.</summary>
    public float WrittenAt(int level) => _written[Math.Max(level, 0)];

    /// <summary>"10/20/30", or the one value that all levels share.</summary>
    public string AllLevels() => string.Join('/', (_written.Distinct().Count() == 1 ? _written.Take(1) : _written).Select(Rounded));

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
