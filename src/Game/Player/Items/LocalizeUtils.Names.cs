namespace Lampway;

// The names of heroes, towers, enemies, power-ups, runes, stats and difficulties.
public static partial class LocalizeUtils
{
    /// <summary>The text "Level 3" for the number 3, in the current language.</summary>
    public static string GetLevelText(int level) => GetFormattedText(LocalizeKey.GAMEPLAY_LEVEL_NUMBER, level);

    /// <summary>The text "Level 3/10" for the numbers 3 and 10, in the current language.</summary>
    public static string GetLevelText(int level, int highest) => GetFormattedText(LocalizeKey.GAMEPLAY_LEVEL_NUMBER, $"{level}/{highest}");

    public static string GetHeroName(int index) => GetText(LocalizeKey.HERO_NAME + index);
    public static string GetHeroSkinName(int heroId, int skinId) => GetText($"{LocalizeKey.HERO_SKIN_}{heroId}_{skinId}");
    public static string GetEnemyName(int index) => GetText(LocalizeKey.ENEMY_NAME + index);
    public static string GetPowerUpName(int index) => GetText(LocalizeKey.SHOP_ITEM_NAME + index);
    public static string GetRuneName(int index) => GetText(LocalizeKey.RUNE_ITEM_NAME + index);
    public static string GetTowerName(int id, int index) => GetTowerName($"{id}_", index);

    /// <param name="id">The number of the tower's family with an underscore: "2_" for mage towers.</param>
    /// <param name="index">The tower's row in its family's table, from 0.</param>
    public static string GetTowerName(string id, int index) => GetText(LocalizeKey.TOWER_NAME + id + index);

    public static string GetDifficultyText(DifficultyType type) => GetText(type switch
    {
        DifficultyType.NIGHTMARE => LocalizeKey.MODE_NIGHTMARE,
        DifficultyType.HELL => LocalizeKey.MODE_CHALLENGE,
        _ => LocalizeKey.MODE_NORMAL,
    });

    public static string GetStatName(StatType type) => type switch
    {
        StatType.HEALTH => GetText(LocalizeKey.health),
        StatType.MOVE_SPEED => GetText(LocalizeKey.move_speed),
        StatType.ATTACK_SPEED => GetText(LocalizeKey.attack_speed),
        StatType.ARMOR => GetText(LocalizeKey.armor),
        StatType.RESISTANCE => GetText(LocalizeKey.resistance),
        StatType.DAMAGE => GetText(LocalizeKey.damageStat),
        StatType.CRIT_RATE => GetText(LocalizeKey.crit_rate),
        StatType.CRIT_DAMAGE => GetText(LocalizeKey.crit_damage),
        StatType.LIFE_STEAL => GetText(LocalizeKey.life_steal),
        StatType.ATTACK_RANGE => GetText(LocalizeKey.attack_range),
        StatType.HP_REGEN => GetText(LocalizeKey.hp_regen),
        StatType.TIME_RESPAWN => GetText(LocalizeKey.time_respawn),
        StatType.SKILL_COOLDOWN => GetText(LocalizeKey.skill_cooldown),
        _ => "",
    };

    public static string GetRuneValueName(StatValueType runeType) => runeType switch
    {
        StatValueType.HP => GetStatName(StatType.HEALTH),
        StatValueType.MOVE_SPEED => GetStatName(StatType.MOVE_SPEED),
        StatValueType.ATTACK_SPEED => GetStatName(StatType.ATTACK_SPEED),
        StatValueType.DEFENSE or StatValueType.BONUS_DAMAGE_FROM_ARMOR => GetStatName(StatType.ARMOR),
        StatValueType.RESISTANCE or StatValueType.BONUS_DAMAGE_FROM_RESISTANCE => GetStatName(StatType.RESISTANCE),
        StatValueType.ATTACK_DAMAGE => GetStatName(StatType.DAMAGE),
        StatValueType.CRIT_RATE => GetStatName(StatType.CRIT_RATE),
        StatValueType.CRIT_DAMAGE => GetStatName(StatType.CRIT_DAMAGE),
        StatValueType.LIFE_STEAL => GetStatName(StatType.LIFE_STEAL),
        StatValueType.ATTACK_RANGE => GetStatName(StatType.ATTACK_RANGE),
        StatValueType.HP_REGEN => GetStatName(StatType.HP_REGEN),
        StatValueType.RESPAWN_TIME => GetStatName(StatType.TIME_RESPAWN),
        StatValueType.SKILL_COOLDOWN => GetStatName(StatType.SKILL_COOLDOWN),
        _ => "",
    };

    /// <summary>Renames towers, power-ups, runes and most enemies in the current language. Tables that aren't loaded yet are left out.</summary>
    public static void RefreshLocalize()
    {
        Rename(LocalDataType.Archer, row => GetTowerName(0, row));
        Rename(LocalDataType.Barrack, row => GetTowerName(1, row));
        Rename(LocalDataType.Mage, row => GetTowerName(2, row));
        Rename(LocalDataType.Golem, row => GetTowerName(3, row));
        Rename(LocalDataType.EnemyNormal, GetEnemyName);
        Rename(LocalDataType.EnemyHard, GetEnemyName);
        Rename(LocalDataType.EnemyChallenge, GetEnemyName);
        Rename(LocalDataType.Item, GetPowerUpName);
        Rename(LocalDataType.RuneItem, GetRuneName);
    }

    static void Rename(LocalDataType table, Func<int, string> nameOfRow)
    {
        if (!BaseData.Instance.CheclExistAllLocalData(table))
            return;

        foreach (var (row, record) in (BaseData.Instance.GetAllLocalData<INamedData>(table) ?? []).Index())
            record.MyName = nameOfRow(row);
    }
}
