using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Tally Drummer: a beat that cleanses the enemies around him and hastens their attacks, his own too.</summary>
public class Enemy12Skill0() : PulseSkillEnemy<Enemy12SkillData0>(EffectIdConstants.DRUM_WAVE, SKILL_ACTIVE_NAME)
{
    protected override float Region => data.region[Level];

    protected override void Reach(BaseUnit friend)
    {
        friend.RemoveAllEffectDebuff();
        EffectSpawner.Take<BaseEffect>(EffectIdConstants.ENEMY_12_BUFF_ARMOR).Init(friend.Position);

        // The beat takes the place of the last one, and of any frenzy. Only a Twinblade's own rhythm goes on beside it, and what he gained that way must not count twice.
        friend.RemoveEffect(EffectIdConstants.OVERTIME);
        if (friend is not Enemy28)
            friend.RemoveEffect(EffectIdConstants.FRENZY);
        EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.OVERTIME)
            .SetAffectData(StatsUtils.GetAttackSpeedIncrease(data.ratio[Level], friend is Enemy28 ? friend.attackSpeed : friend.maxAttackSpeed), isPercent: false, enemy, friend,
                EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_SPEED, isIncrease: true, data.timeIncreaseAsp[Level])
            .Init();
    }
}

public class Enemy12SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn ratio = new("ratio");           // faster
    public readonly NumberColumn timeIncreaseAsp = new("time");   // seconds
    public readonly NumberColumn region = new("region");          // radius
}
