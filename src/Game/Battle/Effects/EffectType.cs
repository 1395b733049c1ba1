namespace Lampway;

/// <summary>The type of an effect on a unit. Many types are neither buff nor debuff.</summary>
public enum EFFECT_TYPE
{
    NONE, SLOW, DOT, BUFF, STUN, SILENT, BLEED, DEBUFF, PURIFY, IMMORTAL, UNDYING, ATTACK_DAMAGE, LIFE_STEAL, CRIT_RATE, CRIT_DAMAGE, MOVE_SPEED,
    EFFECT_BUFF, SIGNS_OF_EXPLOSION, POISON, REDUCE_DAMAGE, BUFF_HEALING, IGNITE, ATTACK_SPEED, REDUCE_ATTACK_SPEED, ARMOR, RESISTANCE, MARK,
    LAVA_IGNITE, TRUE_DAMAGE, COUNTER_ATTACK, CLEANSE, DAENA_SKILL, SOL_ATTACK_SPEED, SOL_DAMAGE, BURN, SOL_RANGE, IMMUNE, INCREASE_DAMAGE,
    REDUCE_RESISTANCE, REDUCE_TAKE_DAMAGE, ROOTING, TAUNT,
}

/// <summary>Where on its unit an effect is shown.</summary>
public enum EFFECT_POINT { CENTER, HEAD, BOT }

/// <summary>Refers to one use of a pooled effect. Keep this instead of the effect, which may soon be on another unit once it has ended.</summary>
public readonly record struct EffectHandle(DynamicEffect? Effect, int Use)
{
    public bool IsRunning => Effect is { IsRunning: true } && Effect.Uses == Use;

    public void End()
    {
        if (IsRunning)
            Effect!.OnGetRemove();
    }
}
