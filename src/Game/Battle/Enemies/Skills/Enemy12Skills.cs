using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Tally Drummer: a beat that cleanses the enemies around him and hastens their attacks, his own too.</summary>
public class Enemy12Skill0() : PulseSkillEnemy<Enemy12SkillData0>(EffectIdConstants.DRUM_WAVE, SKILL_ACTIVE_NAME)
{
    protected override float Region => data.region[Level];

    protected override void Reach(BaseUnit friend)
    {
        friend.RemoveAllEffectDebuff();

        // A Twinblade quickens by himself. What he gained that way must not count twice.
        var interval = friend is Enemy28 ? friend.attackSpeed : friend.maxAttackSpeed;
        EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.OVERTIME)
            .SetAffectData(StatsUtils.GetAttackSpeedIncrease(data.ratio[Level], interval), isPercent: false, enemy, friend,
                EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_SPEED, isIncrease: true, data.timeIncreaseAsp[Level])
            .Init();
        EffectSpawner.Take<BaseEffect>(EffectIdConstants.ENEMY_12_BUFF_ARMOR).Init(friend.Position);
    }
}

public class Enemy12SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn ratio = new("ratio");           // faster
    public readonly NumberColumn timeIncreaseAsp = new("time");   // seconds
    public readonly NumberColumn region = new("region");          // radius
}
