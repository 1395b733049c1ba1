namespace Lampway;

/// <summary>A skill whose numbers the battle asks for by the names of their columns.</summary>
public class UnitSkillData : ISkillData
{
    const char PercentMark = '%';

    readonly Dictionary<string, (List<float> Cells, bool IsPercent)> _columns = [];
    readonly string[] _shown;

    /// <summary>Takes whatever columns the table has, and describes none.</summary>
    public UnitSkillData(Table table) : this(table, shown: "", also: string.Join(' ', table.Columns)) { }

    /// <summary>Every row must have every column that is named here. A name that ends in % holds whole percents.</summary>
    /// <param name="shown">What fills the placeholders {0}, {1} … of the description: a column, or a number that stands for itself.</param>
    /// <param name="also">The columns that only the battle reads.</param>
    public UnitSkillData(Table table, string shown, string also = "")
    {
        _shown = Array.ConvertAll(Words(shown), word => word.TrimEnd(PercentMark));
        foreach (var word in Words($"{shown} {also}").Where(word => !IsNumber(word)))
        {
            var column = word.TrimEnd(PercentMark);
            _columns[column] = (table.Floats(column), IsPercent: word != column);
        }
    }

    public override string GetDetails(int type, int level)
    {
        if (type < 0 || type >= _shown.Length)
            return "";

        var word = _shown[type];
        return IsNumber(word) ? word : DescriptionUtils.GetSkillValueDesc(level, Shown(word), isPercent: false);
    }

    public override float GetParam(string name, int level, bool isPercent)
    {
        if (_columns.TryGetValue(name, out var column))
            return isPercent ? column.Cells[level] / 100 : column.Cells[level];

        Log.Error($"[Skill] Get param null or empty: {name} level: {level}");
        return 0;
    }

    /// <summary>As a fraction if the column holds percents, else as it is written.</summary>
    public float GetParam(string name, int level) => GetParam(name, level, IsPercent(name));

    public override bool IsExistParam(string name) => _columns.ContainsKey(name);

    public bool IsPercent(string name) => _columns.GetValueOrDefault(name).IsPercent;

    /// <summary>A column as the player reads it, percents as whole numbers.</summary>
    protected virtual IReadOnlyList<float> Shown(string column) => _columns[column].Cells;

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    static bool IsNumber(string word) => char.IsAsciiDigit(word[0]);
}
