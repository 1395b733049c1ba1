namespace Lampway;

// The skills of towers and soldiers.
public sealed partial class DataStorage
{
    /// <summary>Two skills for each specialisation, in the order of the tower tables. Because they are stored here, their templates stay loaded.</summary>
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
