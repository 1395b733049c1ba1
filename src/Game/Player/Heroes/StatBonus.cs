namespace Lampway;

/// <summary>What something adds to one of a hero's stats: points, seconds, or a fraction of what the stat counts in.</summary>
public readonly record struct StatBonus(StatType Type, float Value)
{
    /// <summary>As "6", "5%" or "−1": of the two waiting times less is better.</summary>
    public override string ToString() => Type switch
    {
        StatType.TIME_RESPAWN => "−" + Number(Value),
        StatType.SKILL_COOLDOWN => "−" + LocalizeUtils.Percent(Number(Value * 100)),
        StatType.MOVE_SPEED or StatType.ATTACK_SPEED or StatType.CRIT_RATE or StatType.CRIT_DAMAGE or StatType.LIFE_STEAL or StatType.ATTACK_RANGE
            => LocalizeUtils.Percent(Number(Value * 100)),
        _ => Number(Value),
    };

    static string Number(float value) => DescriptionUtils.Number(value);
}
