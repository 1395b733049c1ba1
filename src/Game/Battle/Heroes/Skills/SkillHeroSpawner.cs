namespace Lampway;

/// <summary>An object that a hero's skill puts into the battle for a while, such as Daena's great arrow.</summary>
public abstract class HeroSkillObject : PooledObject;

/// <summary>A battle's pool of <see cref="HeroSkillObject"/>s. Most shots and effects of heroes' skills are in other pools.</summary>
public class SkillHeroSpawner : Spawner<SkillHeroSpawner, HeroSkillObject>
{
    public void PushSkill(HeroSkillObject skill) => Push(skill);

    protected override string TemplateOf(int id) => PrefabPathUtils.SkillHero(id);
}
