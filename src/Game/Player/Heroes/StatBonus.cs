namespace Lampway;

/// <summary>A bonus to one of a hero's stats. Depending on the stat, its value is in points or seconds, or a fraction.</summary>
public readonly record struct StatBonus(StatType Type, float Value)
{
    /// <summary>The bonus as the player sees it: "6", "5%" or "−1". Respawn time and cooldowns have a minus, because they get shorter.</summary>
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
