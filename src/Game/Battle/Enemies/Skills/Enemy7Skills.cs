using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Spark Notary: a beam that jumps to further victims and gets stronger with each. He can't use it while he is blocked.</summary>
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
    public readonly CountColumn jumps = new("stack");     // most jumps of one beam
    public readonly PercentColumn ratio = new("ratio");   // damage of the first jump, as a share of the beam's; the second deals twice that, and so on
    public readonly NumberColumn range = new("range");    // how far a jump can go
}
