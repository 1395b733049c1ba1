namespace Lampway;

/// <summary>Reads a level's table into the battle's numbers and waves. Throws a <see cref="ContentException"/> if the table can't be read.</summary>
public static class ReadMapData
{
    /// <summary>Reads a level that isn't endless. Each row is an enemy; the first row also has the values for the whole level.</summary>
    public static void StartReadMap(Table table, GameData level)
    {
        var head = ReadHead(table, level);
        level.rate3Star = head.Int("rate_3_star");
        level.rate2Star = head.Int("rate_2_star");
        level.MinBonusGem = head.Int(ParseDataKeyConstant.MIN_BONUS_GEM, or: 0);
        level.MaxBonusGem = head.Int(ParseDataKeyConstant.MAX_BONUS_GEM, or: 0);
        level.listLock.AddRange(LocksOf(head));

        foreach (var row in table)
            level.AddEnemy(WaveOf(row, highest: level.TotalWave), EnemyOf(row));
    }

    /// <summary>Reads an endless level. A row can also repeat an earlier wave, with enemies as much stronger as this row says.</summary>
    public static void ReadMapTournament(Table table, GameData level)
    {
        ReadHead(table, level);
        List<List<EnemySpawnInfo>> waves = [];
        foreach (var row in table)
        {
            var wave = WaveOf(row, highest: int.MaxValue);
            while (waves.Count <= wave)
                waves.Add([]);
            var enemies = row.Has(ParseDataKeyConstant.loop) ? Repeated(row, waves) : [EnemyOf(row)];
            waves[wave].AddRange(enemies.ConvertAll(enemy => Strengthened(enemy, row)));
        }

        foreach (var (wave, enemies) in waves.TakeWhile(enemies => enemies.Count > 0).Index())
            enemies.ForEach(enemy => level.AddEnemy(wave, enemy));
        if (level.TotalWave < waves.Count)
            Log.Error($"[GamePlay] {table.Path}: wave {level.TotalWave} is empty; the level ends before it");
    }

    public static IEnumerable<TowerInfo> LocksOf(Row head) =>
        head.Text("tower_lock", or: "").Split(ParseDataKeyConstant.SPLIT_LIST_CHAR, StringSplitOptions.RemoveEmptyEntries).Select(tower => TowerOf(head, tower));

    static Row ReadHead(Table table, GameData level)
    {
        var head = table.FirstRow;
        level.StartGold = head.Int("gold");
        level.TotalHealth = head.Int("health");
        level.TimeAutoNextWave = head.Int("time_auto_next_wave");
        if (head.Int(ParseDataKeyConstant.LIMIT_TOTAL_WAVE, or: 0) is > 0 and var limit)
            level.limitWaveDisplay = limit;
        return head;
    }

    static TowerInfo TowerOf(Row head, string text)
    {
        var parts = text.Split(ParseDataKeyConstant.SPLIT_ITEM, StringSplitOptions.RemoveEmptyEntries);
        return parts.Length == 3 && int.TryParse(parts[0], out var family) && int.TryParse(parts[1], out var level) && int.TryParse(parts[2], out var branch)
            ? new(family, level, branch)
            : throw head.Mistake("tower_lock", $"'{text}' is no family_level_branch");
    }

    static int WaveOf(Row row, int highest)
    {
        var wave = row.Int("wave");
        return wave >= 0 && wave <= highest ? wave : throw row.Mistake("wave", "waves must be numbered from 0, without gaps");
    }

    static EnemySpawnInfo EnemyOf(Row row) => row.Int("enemy_id") is var id && id >= 0 && id < BaseData.Instance.configGuide.MaxNumberEnemy
        ? new(row.Float("time"), id, row.Int("gate"), row.Int("lane", or: EnemySpawnInfo.AnyLane))
        : throw row.Mistake("enemy_id", $"there is no enemy {id}");

    static List<EnemySpawnInfo> Repeated(Row row, List<List<EnemySpawnInfo>> waves) =>
        waves.ElementAtOrDefault(row.Int(ParseDataKeyConstant.loop)) ?? throw row.Mistake(ParseDataKeyConstant.loop, "there is no such wave above");

    static EnemySpawnInfo Strengthened(EnemySpawnInfo enemy, Row row) => enemy with
    {
        HealthIncrease = row.Percent("health_increment", or: 0),
        DamageIncrease = row.Percent("damage_increment", or: 0),
        ArmorIncrease = row.Percent("armor_increment", or: 0),
        ResistanceIncrease = row.Percent("resistance_increment", or: 0),
        MoveSpeedIncrease = row.Percent("move_increment", or: 0),
    };
}
