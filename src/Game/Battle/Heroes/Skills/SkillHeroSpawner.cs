namespace Lampway;

/// <summary>Something that a hero's skill sends into the battle for a while.</summary>
public abstract class HeroSkillObject : PooledObject;

/// <summary>The pool of those.</summary>
public class SkillHeroSpawner : Spawner<SkillHeroSpawner, HeroSkillObject>
{
    public void PushSkill(HeroSkillObject skill) => Push(skill);

    protected override string TemplateOf(int id) => PrefabPathUtils.SkillHero(id);
}
