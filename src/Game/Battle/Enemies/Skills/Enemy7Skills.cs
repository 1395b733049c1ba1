using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Spark Notary: a beam that jumps on, and grows with every jump. Whoever blocks him keeps him from it.</summary>
public class EnemyWinzardSkill0() : ClipSkillEnemy<Enemy7SkillData0>(SKILL_NAME, sound: 0)
{
    EnemyWinzard Notary => (EnemyWinzard)enemy;

    public override bool CheckCondition() => base.CheckCondition() && Notary.rangeTarget != null;

    protected override void Strike() =>
        Notary.SkillAttack(data.damage[Level], new(data.jumps[Level], data.ratio[Level], data.range[Level]));
}

public class Enemy7SkillData0 : CooldownAllLevelData
{
    public readonly NumberColumn damage = new("value");
    public readonly CountColumn jumps = new("stack");     // at most
    public readonly PercentColumn ratio = new("ratio");   // of the damage, for the first jump; twice that for the second
    public readonly NumberColumn range = new("range");    // of a jump
}
