using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Spark Notary: a beam, followed by further ones at units near its victim. He can't use it while he is blocked.</summary>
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
    public readonly CountColumn jumps = new("stack");     // how many further beams follow at most
    public readonly PercentColumn ratio = new("ratio");   // the n-th further beam deals n times this share of the original's damage
    public readonly NumberColumn range = new("range");    // how near to the first victim the further ones must be
}
