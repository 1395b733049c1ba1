using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Tally Drummer: a beat that cleanses the enemies around him and hastens their attacks, his own too. On the harder difficulties they also march faster.</summary>
public class Enemy12Skill0() : PulseSkillEnemy<Enemy12SkillData0>(EffectIdConstants.DRUM_WAVE, SKILL_ACTIVE_NAME)
{
    protected override float Region => data.region[Level];

    protected override void Reach(BaseUnit friend)
    {
        friend.RemoveAllEffectDebuff();
        friend.RemoveEffect(EffectIdConstants.OVERTIME);   // a new beat takes the place of the last
        EffectSpawner.Take<BaseEffect>(EffectIdConstants.ENEMY_12_BUFF_ARMOR).Init(friend.Position);

        // A Twinblade quickens by himself. What he gained that way must not count twice. Any other frenzy is as fast as one gets.
        if (friend is Enemy28)
            Hasten(friend, friend.attackSpeed);
        else if (!friend.HasEffect<FrenzyEffect>())
            Hasten(friend, friend.maxAttackSpeed);
        if (data.marchPercent[Level] > 0)
            AffectStatEffect.Unseen().SetAffectData(data.marchPercent[Level], isPercent: true, enemy, friend,
                EFFECT_TYPE.MOVE_SPEED, StatType.MOVE_SPEED, isIncrease: true, data.timeIncreaseAsp[Level]).Init();
    }

    void Hasten(BaseUnit friend, float interval) => EffectSpawner.Take<AffectStatEffect>(EffectIdConstants.OVERTIME)
        .SetAffectData(StatsUtils.GetAttackSpeedIncrease(data.ratio[Level], interval), isPercent: false, enemy, friend,
            EFFECT_TYPE.ATTACK_SPEED, StatType.ATTACK_SPEED, isIncrease: true, data.timeIncreaseAsp[Level])
        .Init();
}

public class Enemy12SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn ratio = new("ratio");           // faster
    public readonly PercentColumn marchPercent = new("ratio1");   // faster on their way
    public readonly NumberColumn timeIncreaseAsp = new("time");   // seconds
    public readonly NumberColumn region = new("region");          // radius
}
