namespace Lampway;

public static partial class DataUtils
{
    /// <summary>One number for how strong a hero is now, for the player to watch it rise. No battle reads it.</summary>
    /// <param name="runes">If he wore these; by default with those that he wears.</param>
    public static int GetCombatPowerHero(int heroId, IReadOnlyList<RuneItem>? runes = null)
    {
        var data = BaseData.Instance;
        if (data.GetLocalData<BaseHeroData>(LocalDataType.Hero, heroId) is not { } hero)
            return 0;

        var total = runes == null ? hero.Total : data.GetStatsIf(heroId, runes: runes)!;
        var attacksASecond = total.AttackSpeed == 0 ? 0 : 1 / total.AttackSpeed;
        var offence = total.MaxAttack * attacksASecond * (1 + total.LifeSteal) * (1 + total.CritChance * total.CritDamage);
        var secondsSooner = hero[CacheType.Base].RespawnTime - total.RespawnTime;
        return (int)(total.Armor * 30 + offence * 3 + total.Resistance * 30 + total.Health * 0.8f
            + total.MoveSpeed * 40 + total.CooldownReductionPercent * 300 + secondsSooner * 80);
    }
}
