/*
 * Pairs each stat with its text file and its table, and turns the files into rows that are looked
 * up by position. LoadData walks the Buffs list to register the buff tables, then registers the
 * prices and gifts one by one. TournamentStatLocalDataService searches the same list by stat to
 * find which table to read. The file fields must be set before LoadData runs.
 */
using static Lampway.LocalDataType;

namespace Lampway;

/// <summary>Reads the buffs for heroes in the tournament, their prices, and gifts for reaching a league. Players get none of them.</summary>
public sealed class TournamentDataLoader : DataLoader
{
    public TextFile hpBuffStat = null!, moveSpeedBuffStat = null!, attackSpeedBuffStat = null!, armorBuffStat = null!, resistanceBuffStat = null!;
    public TextFile damageBuffStat = null!, critRateBuffStat = null!, critDamageBuffStat = null!, lifeStealBuffStat = null!;
    public TextFile attackRangeBuffStat = null!, hpRegenBuffStat = null!, timeRespawnBuffStat = null!, skillCooldownBuffStat = null!;
    public TextFile rollHeroCost = null!, rollStatCost = null!, upgradeStatCost = null!, tournamentGift = null!;

    /// <summary>The table of each stat's buff. Its rows are the levels.</summary>
    public IReadOnlyList<(StatType Stat, TextFile File, LocalDataType Table)> Buffs =>
    [
        (StatType.HEALTH, hpBuffStat, TOURNAMENT_HP_BUFF_STAT),
        (StatType.MOVE_SPEED, moveSpeedBuffStat, TOURNAMENT_MOVESPEED_BUFF_STAT),
        (StatType.ATTACK_SPEED, attackSpeedBuffStat, TOURNAMENT_ATTACKSPEED_BUFF_STAT),
        (StatType.ARMOR, armorBuffStat, TOURNAMENT_ARMOR_BUFF_STAT),
        (StatType.RESISTANCE, resistanceBuffStat, TOURNAMENT_RESISTANCE_BUFF_STAT),
        (StatType.DAMAGE, damageBuffStat, TOURNAMENT_DAMAGE_BUFF_STAT),
        (StatType.CRIT_RATE, critRateBuffStat, TOURNAMENT_CRITRATE_BUFF_STAT),
        (StatType.CRIT_DAMAGE, critDamageBuffStat, TOURNAMENT_CRITDAMAGE_BUFF_STAT),
        (StatType.LIFE_STEAL, lifeStealBuffStat, TOURNAMENT_LIFESTEAL_BUFF_STAT),
        (StatType.ATTACK_RANGE, attackRangeBuffStat, TOURNAMENT_ATTACK_RANGE_BUFF_STAT),
        (StatType.HP_REGEN, hpRegenBuffStat, TOURNAMENT_HP_REGEN_BUFF_STAT),
        (StatType.TIME_RESPAWN, timeRespawnBuffStat, TOURNAMENT_TIME_SPAWN_BUFF_STAT),
        (StatType.SKILL_COOLDOWN, skillCooldownBuffStat, TOURNAMENT_SKILL_COOLDOWN_BUFF_STAT),
    ];

    public override void LoadData()
    {
        // A row's position is the buff's level, so reordering rows changes levels. A stat missing
        // from Buffs is neither loaded here nor found later, and its bonus becomes 0.
        foreach (var buff in Buffs)
            Register(buff.Table, buff.File, row => new StatItemLocalData(row));

        // GetRollHeroPair takes its price from the first row, at index 0.
        Register(TOURNAMENT_ROLL_HERO_COST, rollHeroCost, row => new BaseItemData(row));
        Register(TOURNAMENT_ROLL_STAT_COST, rollStatCost, row => new BaseItemData(row));
        // The position is the level being bought: going from level 1 to 2 reads index 2, the third
        // row.
        Register(TOURNAMENT_UPGRADE_STAT_COST, upgradeStatCost, row => new BaseItemData(row));
        Register(TOURNAMENT_GIFT_NEW_MECHANIC, CSVReader.ReadItemLocalData(tournamentGift, row => new GiftItemLocalData(row)));
    }
}
