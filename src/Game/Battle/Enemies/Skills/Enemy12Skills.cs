using static Lampway.AnimationConstants;

namespace Lampway;

/// <summary>Tally Drummer: a beat that removes debuffs from the enemies around him and makes them attack faster. It works on himself, too.</summary>
public class Enemy12Skill0() : PulseSkillEnemy<Enemy12SkillData0>(EffectIdConstants.DRUM_WAVE, SKILL_ACTIVE_NAME)
{
    protected override float Region => data.region[Level];

    protected override void Reach(BaseUnit friend)
    {
        friend.RemoveAllEffectDebuff();
        EffectSpawner.Take<BaseEffect>(EffectIdConstants.ENEMY_12_BUFF_ARMOR).Init(friend.Position);

        // The beat replaces the last one and any frenzy. Only a Twinblade keeps his frenzy.
        // For him the bonus is a share of his current attack speed. As a share of his usual one, it would be larger than the table says.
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
    public readonly PercentColumn ratio = new("ratio");           // how much faster the enemies around the drummer attack
    public readonly NumberColumn timeIncreaseAsp = new("time");   // seconds that enemies attack faster
    public readonly NumberColumn region = new("region");          // radius in which the drum beat reaches enemies
}
