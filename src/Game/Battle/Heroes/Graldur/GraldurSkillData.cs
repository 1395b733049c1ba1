namespace Lampway;

/// <summary>A stomp that stuns and hurts enemies. Each one that it hits raises every hero's damage until that hero dies.</summary>
public class GraldurSkillData0 : ShockSkillData
{
    public readonly PercentColumn armorPercent = new("armor_percent");   // share of the hero's armour, added to the damage
    public readonly NumberColumn damageBonus = new("damage_bonus");      // added to every hero's damage for each enemy that the stomp hits

    public override IReadOnlyList<SkillColumn> Shown => [damage, armorPercent, stunTime, damageBonus];
}

/// <summary>Shields Graldur and all allies near him, and keeps debuffs off them.</summary>
public class GraldurSkillData1 : CooldownSkillData
{
    public readonly NumberColumn region = new("region");       // radius round Graldur in which allies are protected
    public readonly NumberColumn duration = new("duration");   // seconds of the protection
    public readonly NumberColumn sheildPoint = new("sheild_point");
    public readonly PercentColumn armorPercent = new("armor_percent");   // share of the hero's armour, added to the shield

    public override IReadOnlyList<SkillColumn> Shown => [cooldown, duration, sheildPoint, armorPercent];
}

/// <summary>Graldur revives sooner the more full health he begins a battle with. Each revival raises his full health.</summary>
public class GraldurSkillData2 : UnitSkillData, IChangeStats
{
    public readonly NumberColumn healthTrigger = new("health_trigger");   // he revives `timeReviveReduce` sooner per this many points of full health
    public readonly NumberColumn timeReviveReduce = new("reduce_time");   // seconds by which he revives sooner for each `healthTrigger` of his health
    public readonly NumberColumn healthBonus = new("health_bonus");

    public override IReadOnlyList<SkillColumn> Shown => [healthTrigger, timeReviveReduce, healthBonus];

    public BaseHeroCacheData CalculateStatsChange(BaseHeroData hero, int level)
    {
        if (level <= 0)
            return new();

        var steps = (int)(hero.CalculateTotalStats().Health / healthTrigger[level - 1]);
        return new() { RespawnTime = -steps * timeReviveReduce[level - 1] };
    }
}

/// <summary>After some hits on Graldur, he strikes back at all enemies around him.</summary>
public class GraldurSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");   // hits on him until he strikes back
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn healthPercent = new("health_percent");   // share of the hero's full health, added to the damage
    public readonly PercentColumn stunChance = new("stun_chance");
    public readonly NumberColumn stunTime = new("stun_time");   // seconds for which an enemy is stunned (bosses: half)

    public override IReadOnlyList<SkillColumn> Shown => [stack, damage, healthPercent, stunChance];
}
