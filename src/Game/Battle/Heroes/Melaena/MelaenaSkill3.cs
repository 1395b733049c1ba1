/*
 * Each damaging hit raises a count, shown on the gauge, until CheckCondition lets Ring reset it
 * and start the healing.
 */
namespace Lampway;

/// <summary>After some hits on Melaena, she heals and gets rid of all debuffs. A stun or a silence doesn't prevent this.</summary>
public class MelaenaSkill3 : BaseSkillHero<MelaenaSkillData3>
{
    const float HealSeconds = 1;

    public StackBar gauge = null!;

    int _hits;

    public override void Created()
    {
        base.Created();
        myHero.OnTakeDamage += Count;
    }

    public override void SetData(int level)
    {
        base.SetData(level);
        gauge.SetMaxStack(IsReady ? data.stack[Level] : 0);
    }

    public override bool CheckCondition() => IsReady && _hits >= data.stack[Level];

    /// <summary>
    /// Takes the higher armour value, so lost armour doesn't weaken the healing, but a temporary
    /// bonus strengthens it.
    /// </summary>
    public float GetHpHealing() => data.hpRegen[Level] + data.armorPercent[Level] * Math.Max(myHero.armor, myHero.maxArmor);

    void Count(CombatEvent hit)
    {
        if (hit.Damage <= 0 || myHero.isDead)
            return;

        _hits++;
        if (CheckCondition())
            Ring();
        // Comes after Ring, which may have reset the count: with a stack of 5, the gauge shows 4,
        // then 0 at the fifth hit.
        gauge.SetStack(_hits);
    }

    void Ring()
    {
        _hits = 0;
        myHero.RemoveAllEffectDebuff();
        var healing = EffectSpawner.Take<HealingEffect>(EffectIdConstants.HEALING_EFFECT);
        healing.SetHealingData(myHero, GetHpHealing(), HealSeconds);
        healing.Init();
        myHero.soundModule?.PlaySound(SoundType.SKILL3);
    }
}
