namespace Lampway;

/// <summary>
/// The table of a hero's skill. Each has a class of its own, called after the hero and the slot, which names the columns. A plain
/// one takes whatever columns there are, and describes none.
/// </summary>
public class UnitSkillData : ISkillData
{
    /// <summary>By their names in the table.</summary>
    public IReadOnlyDictionary<string, SkillColumn> Columns { get; private set; } = new Dictionary<string, SkillColumn>();

    /// <summary>What fills the placeholders {0}, {1} … of its description.</summary>
    public virtual IReadOnlyList<SkillColumn> Shown => [];

    public virtual void Read(Table table) => Columns = SkillRecord.Read(this, table);

    public override string GetDetails(int type, int level) =>
        Shown.ElementAtOrDefault(type) is { } column ? DescriptionUtils.GetSkillValueDesc(level, ValuesOf(column), isPercent: false) : "";

    public override string GetDetailsOf(int type, int level) =>
        Shown.ElementAtOrDefault(type) is { } column ? DescriptionUtils.GetSkillLevelDesc(level, ValuesOf(column)) : "";

    public override float GetParam(string name, int level, bool isPercent)
    {
        if (Columns.TryGetValue(name, out var column))
            return isPercent ? column.WrittenAt(level) / 100 : column.WrittenAt(level);

        Log.Error($"[Skill] Get param null or empty: {name} level: {level}");
        return 0;
    }

    public override bool IsExistParam(string name) => Columns.ContainsKey(name);

    /// <summary>As the player reads them, percents as whole numbers.</summary>
    protected virtual IReadOnlyList<float> ValuesOf(SkillColumn column) => column.Written;
}
