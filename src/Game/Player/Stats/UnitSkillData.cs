namespace Lampway;

/// <summary>
/// The numbers of a hero's skill, from its table. A subclass, named after the hero and the slot, declares the columns. Without one, all columns are
/// read, but the skill's description shows none of them.
/// </summary>
public class UnitSkillData : ISkillData
{
    /// <summary>The columns by their names in the table.</summary>
    public IReadOnlyDictionary<string, SkillColumn> Columns { get; private set; } = new Dictionary<string, SkillColumn>();

    /// <summary>The columns for the placeholders {0}, {1} … in the skill's description.</summary>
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

    /// <summary>The column's values at all levels, as the player sees them: 25 for 25 %.</summary>
    protected virtual IReadOnlyList<float> ValuesOf(SkillColumn column) => column.Written;
}
