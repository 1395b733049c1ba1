/*
 * Listens for the hits Gale deals and picks one outcome by the victim's share of health: a kill, a
 * slow or nothing.
 */
namespace Lampway;

/// <summary>No Stragglers: Gale's melee hits slow badly hurt enemies. Those that are nearly dead die at once, except for bosses.</summary>
public class GaleSkill1 : BaseSkillHero<GaleSkillData1>
{
    public BaseEffect knockOut = null!;

    public override void Created()
    {
        base.Created();
        myHero.OnDealDamage += HandleOnDealDamage;
    }

    void HandleOnDealDamage(CombatEvent hit)
    {
        var enemy = hit.Target;
        if (hit is not { Damage: > 0, AttackType: AttackType.MELEE or AttackType.AOE } || enemy.isDead || !CheckCondition())
            return;

        // With limits of 0.1 and 0.3, an enemy at 0.05 is killed, but a boss at 0.05 falls through
        // to the slow. At exactly 0.3 nothing happens.
        if (enemy.HealthPercent < data.healthKoPercent[Level] && !enemy.IsBoss)
            KnockOut(enemy);
        else if (enemy.HealthPercent < data.healthPercent[Level])
            Slow(enemy);
    }

    void KnockOut(BaseUnit enemy)
    {
        EffectSpawner.Show(knockOut, enemy.EffectHeadPoint);
        // As AttackType.OTHER, this blow can't pass the filter in HandleOnDealDamage and set off
        // the skill again.
        enemy.EventGetAttacked(Constants.DAMAGE_KILL_KO, DamageType.KO, AttackType.OTHER, myHero, enemy);
    }

    void Slow(BaseUnit enemy)
    {
        SlowEffect.Put(enemy, data.slowPercent[Level], data.slowTime[Level]);
        myHero.soundModule?.PlaySound(SoundType.SKILL1);
    }
}
