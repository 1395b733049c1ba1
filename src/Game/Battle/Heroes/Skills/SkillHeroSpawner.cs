namespace Lampway;

/// <summary>An object that a hero's skill puts into the battle for a while.</summary>
public abstract class HeroSkillObject : PooledObject;

/// <summary>The pool of the objects that heroes' skills put into a battle.</summary>
public class SkillHeroSpawner : Spawner<SkillHeroSpawner, HeroSkillObject>
{
    public void PushSkill(HeroSkillObject skill) => Push(skill);

    protected override string TemplateOf(int id) => PrefabPathUtils.SkillHero(id);
}
