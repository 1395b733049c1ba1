namespace Lampway;

// Loads the design tables: those of the skills of towers and soldiers.
public sealed partial class DataStorage
{
    /// <summary>Two skills for each specialised tower, in the order of the tower tables. Being stored here keeps their templates loaded.</summary>
    public List<BaseSkill> skillData = [];

    /// <summary>Gives every skill the values of its table, and its prices without discount.</summary>
    public partial void ReadSkillData()
    {
        foreach (var skill in skillData)
        {
            skill.ReadSkillData();
            skill.ReadPriceCached(skill.price);
        }
    }
}
