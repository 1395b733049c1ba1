namespace Lampway;

/// <summary>A skill that Asura uses by himself, in place of an attack. At an event in its clip, a wave hits each enemy around him once.</summary>
public abstract class AsuraShockwave(string clip, SoundType sound, string damageColumn) : BaseSkillHero
{
    const float WaveSeconds = .1f;

    public BaseEffect wave = null!;

    public override float region => NumberOf("region");

    Action<BaseUnit> OnCaught => field ??= DealDamage;

    public override void PlaySkill()
    {
        base.PlaySkill();
        PerformInPassing(clip, sound);
        StartCooldown(cooldown);
    }

    protected override void HandleTriggerEvent(string eventName)
    {
        if (eventName != clip)
            return;

        var place = myHero.Position;
        EffectSpawner.Show(wave, place);
        FindAround(place, region, OnCaught, seconds: WaveSeconds);
    }

    protected virtual void DealDamage(BaseUnit enemy) =>
        Hurt(enemy, NumberOf(damageColumn), DamageType.MAGIC, AttackType.AOE);

    protected float NumberOf(string column) => skillData!.GetParam(column, Level, isPercent: false);
}

/// <summary>Temple Gong: Asura claps, and a wave of sound hurts the enemies around him.</summary>
public class AsuraSkill0() : AsuraShockwave(AnimationConstants.SKILL1_NAME, SoundType.SKILL0, damageColumn: "value");

/// <summary>Bronze Footfall: Asura stamps, which hurts the enemies around him and stuns them for a moment.</summary>
public class AsuraSkill1() : AsuraShockwave(AnimationConstants.SKILL2_NAME, SoundType.SKILL1, damageColumn: "damage")
{
    protected override void DealDamage(BaseUnit enemy)
    {
        base.DealDamage(enemy);
        StunEffect.Put(enemy, NumberOf("time"));
    }
}
