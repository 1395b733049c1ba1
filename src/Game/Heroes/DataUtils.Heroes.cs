namespace Lampway;

public static partial class DataUtils
{
    /// <summary>One number for how strong a hero is now, for the player to watch it rise. No battle reads it.</summary>
    public static int GetCombatPowerHero(int heroId)
    {
        if (BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, heroId) is not { } hero)
            return 0;

        var total = hero.Total;
        var attacksASecond = total.AttackSpeed == 0 ? 0 : 1 / total.AttackSpeed;
        var offence = total.MaxAttack * attacksASecond * (1 + total.LifeSteal) * (1 + total.CritChance * total.CritDamage);
        var secondsSooner = hero[CacheType.Base].RespawnTime - total.RespawnTime;
        return (int)(total.Armor * 30 + offence * 3 + total.Resistance * 30 + total.Health * 0.8f
            + total.MoveSpeed * 40 + total.CooldownReductionPercent * 300 + secondsSooner * 80);
    }
}
