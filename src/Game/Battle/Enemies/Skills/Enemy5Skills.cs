using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Tally Crossbow: a glowing bolt that hurts more than his others.</summary>
public class EradelArbalistSkill0() : ClipSkillEnemy<Enemy5SkillData0>(SKILL_NAME, sound: 0)
{
    protected override void Strike() => ((EradelArbalist)enemy).SkillAttack(data.damage[Level]);
}

public class Enemy5SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
}
