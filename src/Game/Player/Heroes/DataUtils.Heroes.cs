namespace Lampway;

public static partial class DataUtils
{
    /// <summary>A hero's strength as a single number, which the player can watch rise. Battles don't use it.</summary>
    public static int GetCombatPowerHero(int heroId) =>
        BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, heroId) is { } hero ? CombatPowerOf(hero, hero.Total) : 0;

    /// <summary>The combat power that the hero would have with exactly those runes.</summary>
    public static int GetCombatPowerHero(int heroId, IReadOnlyList<RuneItem> runes) =>
        BaseData.Instance.GetLocalData<BaseHeroData>(LocalDataType.Hero, heroId) is { } hero && BaseData.Instance.GetStatsIf(heroId, runes: runes) is { } total
            ? CombatPowerOf(hero, total) : 0;

    static int CombatPowerOf(BaseHeroData hero, BaseHeroCacheData total)
    {
        var attacksASecond = total.AttackSpeed == 0 ? 0 : 1 / total.AttackSpeed;
        var offence = total.MaxAttack * attacksASecond * (1 + total.LifeSteal) * (1 + total.CritChance * total.CritDamage);
        var secondsSooner = hero[CacheType.Base].RespawnTime - total.RespawnTime;
        return (int)(total.Armor * 30 + offence * 3 + total.Resistance * 30 + total.Health * 0.8f
            + total.MoveSpeed * 40 + total.CooldownReductionPercent * 300 + secondsSooner * 80);
    }
}
