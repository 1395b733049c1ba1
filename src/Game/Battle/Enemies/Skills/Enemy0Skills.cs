namespace Lampway;

/// <summary>Goblin Slinger: a stone that hits can poison its victim.</summary>
public class GoblinArcherSkill0 : ReactiveSkillEnemy<Enemy0SkillData0>
{
    public override void Created() => enemy.OnDealDamage += HandleOnDealDamage;

    void HandleOnDealDamage(CombatEvent hit)
    {
        if (hit is not { Damage: > 0, AttackType: AttackType.RANGED } || !RandomUtils.GetBool(data.ratio[Level]))
            return;

        PoisonEffect.Put(hit.Target, attacker: null, data.poisonValuePerTime[Level], data.poisonTime[Level]);
        enemy.PlaySkillSound(0);
    }
}

public class Enemy0SkillData0 : CooldownAllLevelData
{
    public readonly PercentColumn ratio = new("ratio");               // chance of each stone that hits to poison its victim
    public readonly NumberColumn poisonValuePerTime = new("value");   // damage per second
    public readonly NumberColumn poisonTime = new("time");            // seconds
}
