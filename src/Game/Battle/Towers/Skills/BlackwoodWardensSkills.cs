namespace Lampway;

/// <summary>A skill of the Thorn Rangers, which has to cool down once before its first use.</summary>
public abstract class BlackwoodWardensSkill<T> : ArcherSkill<T> where T : CooldownSkill
{
    protected const float FLY_TIME = 0.5f;

    public override void OnUpgrade()
    {
        if (IsUnlockUpgrade())
            StartCooldown();
    }
}

/// <summary>Arrows rain down and leave thorns, which root and hurt enemies that touch them, more if they have lost more health.</summary>
public class BlackwoodWardensSkill0 : BlackwoodWardensSkill<BlackwoodWardenSkill0Data>
{
    public override float GetDurationSkill() => 1.34f;

    protected override void Shoot(BaseUnit enemy) => BulletSpawner.Take<BlackwoodWardensBulletSkill0>(BulletIdConstants.BLACKWOOD_WARDENS_BULLET_SKILL_0, ShootPoint)
        .InitBulletSkill(data.duration[Level], data.damage[Level], data.hpConvert[Level], data.timeRooting[Level], FLY_TIME, Tower, enemy);
}

/// <summary>An arrow that hurts more if its victim deals more damage itself, and leaves a bleeding wound that lowers that damage.</summary>
public class BlackwoodWardensSkill1 : BlackwoodWardensSkill<BlackwoodWardenSkill1Data>
{
    public override float GetDurationSkill() => 0.84f;

    protected override void Shoot(BaseUnit enemy)
    {
        var damage = data.damage[Level] + data.maxAtkConvert[Level] * Math.Max(enemy.maxDamageInit, enemy.maxRangedDamageInit);
        var arrow = BulletSpawner.Take<BarbedArrow>(BulletIdConstants.BLACKWOOD_WARDENS_BULLET_SKILL_1, ShootPoint);
        arrow.ReduceAttackPercent = data.reduceAtkPer[Level];
        arrow.Init(damage, FLY_TIME, Tower, enemy, data.timeBleed[Level], data.hpBleed[Level]);
    }
}
