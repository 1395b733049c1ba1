namespace Lampway;

/// <summary>A stomp that stuns, and gives all heroes attack for each enemy hit.</summary>
public class GraldurSkillData0 : ShockSkillData
{
    public readonly PercentColumn armorPercent = new("armor_percent");   // of his armour
    public readonly NumberColumn damageBonus = new("damage_bonus");      // for each enemy hit, until the hero falls

    public override IReadOnlyList<SkillColumn> Shown => [damage, armorPercent, stunTime, damageBonus];
}

/// <summary>Shields him and all allies near him, who are also free of ailments.</summary>
public class GraldurSkillData1 : CooldownSkillData
{
    public readonly NumberColumn region = new("region");       // radius
    public readonly NumberColumn duration = new("duration");   // seconds
    public readonly NumberColumn sheildPoint = new("sheild_point");
    public readonly PercentColumn armorPercent = new("armor_percent");   // of his armour, added to that

    public override IReadOnlyList<SkillColumn> Shown => [cooldown, duration, sheildPoint, armorPercent];
}

/// <summary>He returns sooner for every full step of his health, and each time with more of it.</summary>
public class GraldurSkillData2 : UnitSkillData, IChangeStats
{
    public readonly NumberColumn healthTrigger = new("health_trigger");   // points to a step
    public readonly NumberColumn timeReviveReduce = new("reduce_time");   // seconds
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

/// <summary>After so many hits taken he strikes back at all around him.</summary>
public class GraldurSkillData3 : UnitSkillData
{
    public readonly CountColumn stack = new("stack");   // hits
    public readonly NumberColumn damage = new("damage");
    public readonly PercentColumn healthPercent = new("health_percent");   // of his full health
    public readonly PercentColumn stunChance = new("stun_chance");
    public readonly NumberColumn stunTime = new("stun_time");   // seconds

    public override IReadOnlyList<SkillColumn> Shown => [stack, damage, healthPercent, stunChance];
}
