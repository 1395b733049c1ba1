namespace Lampway.Tests;

/// <summary>Checks the waves of every level. The game reads a level only when its battle begins, so this reads them all.</summary>
[FindsWrongCell("levels/campaign/map_3", 5, "enemy_id", "999")]
[FindsWrongCell("levels/campaign/map_1", 0, "tower_lock", "2_0_0@3_1")]
[FindsWrongCell("levels/campaign/map_3", 0, "tower_lock", "2_2_0@3_2_0")]
[FindsWrongCell("levels/campaign/map_4", 0, "rate_3_star", "21")]
[FindsWrongCell("levels/topaz/depth_2", 20, "wave", "7")]
[FindsWrongCell("levels/endless/stage_20", 1, "time", "0.1")]
[FindsWrongCell("levels/endless/stage_10", 3, "loop", "4")]
[FindsWrongCell("levels/campaign/map_1", 0, "max_bonus_gem", "30")]
[FindsWrongCell("levels/campaign/map_20", 0, "max_bonus_gem", "80")]
[FindsWrongCell("design/maps/side_gates", 4, "wave_trigger", "2")]
public class LevelRules : DesignRules
{
    const int Gates = 4, Lanes = 3, TowerLevels = 4, Branches = 3;

    /// <summary>The least distance, in world units, between enemies who follow each other. Any closer, a pack would run past the towers like a single enemy.</summary>
    const float Gap = .35f;

    /// <summary>The most enemies of a wave who may come within <see cref="CarpetSeconds"/>. More are a carpet that nobody can read.</summary>
    const int MostTogether = 40;

    const float CarpetSeconds = 10;

    /// <summary>The one wave, counted from 0, that may be denser: its 42 slingers are so weak that they read as one crowd.</summary>
    static readonly (string Level, int Wave) CrowdOfSlingers = ("levels/campaign/map_9.csv", 8);

    /// <summary>Tolerated when seconds are added up.</summary>
    const float Rounding = .001f;

    /// <summary>The most that one victory on a map may pay, as a part of what a regular player earns between that map and the next.</summary>
    const float MostOfRepetition = 1 / 3f;

    /// <summary>How many waves an ordinary tournament battle lasts. It pays about one gem for each.</summary>
    const int WavesOfNight = 36;

    static readonly int[] Stages = [0, 10, 15, 20, 25, 30];
    static readonly string[] Increments = ["health_increment", "damage_increment", "armor_increment", "resistance_increment", "move_increment"];

    public override void Check()
    {
        // The campaign's last row isn't a level, but the place where the road will continue.
        List<Table> campaign = [.. Listed(Data.map_data, Build.LimitNumberMap + 1, "maps").SkipLast(1)];
        var toCome = Table(Data.map_data[^1]);
        Need(toCome.Has("wave") && toCome.Count == 0, toCome, "the last place of the world map has no waves");
        foreach (var (map, level) in campaign.Index())
        {
            Ordinary(level);
            HasTexts(level, LocalizeKey.MAP_NAME + map, LocalizeKey.MAP_DETAILS + map);
        }
        Permits(campaign);
        var hell = Listed(Data.chanllenge_map_data, Build.LimitNumberMap, "challengeMaps");
        foreach (var level in hell.Except(campaign))
            Ordinary(level);
        foreach (var (depth, level) in Listed(Data.daily_dungeon_toppaz_data, DataUtils.GetEnumValues<DifficultyType>().Count, "dailyDungeonsTopazMaps").Index())
        {
            Ordinary(level);
            HasTexts(level, LocalizeKey.topaz_map_name + depth);
        }

        foreach (var feast in FeastKind.All)
            Feast(feast);

        foreach (var (level, stage) in Listed(Data.tournament_map_data, Stages.Length, "tournamentMaps").Zip(Stages))
        {
            Endless(level);
            HasTexts(level, LocalizeKey.TOURNAMENT_MAP_NAME + stage, LocalizeKey.TOURNAMENT_MAP_DETAILS + stage);
        }

        foreach (var (difficulty, road) in ((List<Table>[])[campaign, campaign, hell]).Index())
        {
            foreach (var (map, level) in road.Index().Skip(ConfigStatics.MapTutorialId + 1))
                Repetition(map, (DifficultyType)difficulty, level, next: road.ElementAtOrDefault(map + 1));
        }
        SideGates([campaign, campaign, hell]);
        var trial = Table("design/maps/trial_heroes").FirstRow;
        Need(Stages.Contains(trial.Int("map_id")), trial, "map_id", "there is no such endless stage");
    }

    Table Table(TextFile level) => Table(Path.ChangeExtension(level.Path, null));

    List<Table> Listed(List<TextFile> levels, int count, string list) => levels.Count == count
        ? levels.ConvertAll(Table)
        : throw new ContentException("screens/Core/parts/datastorage.xml", 1, $"{list}: it has {levels.Count} levels, not {count}");

    void Feast(FeastKind feast)
    {
        var level = Table(feast.Data.Levels.Single());
        Ordinary(level);
        HasTexts(level, feast.MapNameKey(0), feast.MapDetailsKey(0));
        Need(ConfigStatics.listBossEnemyId.Contains(level[^1].Int("enemy_id")), level[^1], "enemy_id", "a feast's boss comes after all his people");
    }

    /// <summary>Checks that winning the same map again and again doesn't earn more than going on.</summary>
    void Repetition(int map, DifficultyType difficulty, Table level, Table? next) => Apart(() =>
    {
        var kinds = Data.GetAllLocalData<BaseEnemyData>(GamePlayUtils.GetEnemyDataType(difficulty))!;
        var head = Head(level);
        Need(next == null || BonusOf(head) < BonusOf(next.FirstRow), head, "max_bonus_gem", "the next map should have the higher bonus");
        var gems = head.Int("max_bonus_gem") + level.Sum(row => GemsOf(kinds.ElementAtOrDefault(row.Int("enemy_id"))));
        var most = MostOfRepetition * (UsualPlayer.GemsUpTo(map + 1, difficulty) - UsualPlayer.GemsUpTo(map, difficulty));
        Need(gems <= most, head, "max_bonus_gem", $"each victory on {difficulty} pays about {gems:0} gems, and should pay {most:0} at most");
    });

    static int BonusOf(Row head) => head.Int("min_bonus_gem") + head.Int("max_bonus_gem");

    /// <summary>Returns how many gems an enemy drops on average. 0 for an unknown one, which is reported with its wave.</summary>
    static float GemsOf(BaseEnemyData? kind) => kind != null ? kind.GemDrop * kind.ChanceDropGem / 100f : 0;

    void Ordinary(Table level) => Apart(() =>
    {
        ReadMapData.StartReadMap(level, new GameData());
        var head = Head(level);
        Range(head, "rate_3_star", 2, head.Int("health"));
        Range(head, "rate_2_star", 1, head.Int("rate_3_star") - 1);
        Range(head, "min_bonus_gem", 0, head.Int("max_bonus_gem"));
        Columns(level, "tower_lock min_bonus_gem");
        foreach (var tower in head.Text("tower_lock", or: "").Split('@', StringSplitOptions.RemoveEmptyEntries))
            Need(IsTower(tower), head, "tower_lock", $"'{tower}' is no family_level_branch");

        Groups(level, "wave").ForEach(Spawns);
    });

    /// <summary>Checks that all towers that a map allows are also allowed on later maps.</summary>
    void Permits(List<Table> campaign)
    {
        foreach (var (level, next) in campaign.Skip(1).Zip(campaign.Skip(2)))
        {
            var locked = ReadMapData.LocksOf(level.FirstRow).ToList();
            foreach (var tower in ReadMapData.LocksOf(next.FirstRow))
                Need(locked.Exists(it => it == tower || (it.id == tower.id && it.level < tower.level)), level.FirstRow, "tower_lock", $"it allows {tower}, which the next map locks");
        }
    }

    void Endless(Table level) => Apart(() =>
    {
        var night = new GameData();
        var kinds = Data.GetAllLocalData<BaseEnemyData>(LocalDataType.EnemyTournament)!;
        ReadMapData.ReadMapTournament(level, night);
        var gems = night.enemyWaves.Take(WavesOfNight).SelectMany(wave => wave.listEnemies).Sum(enemy => GemsOf(kinds.ElementAtOrDefault(enemy.id)));
        Need(gems >= WavesOfNight, Head(level), "enemy_id", $"its first {WavesOfNight} waves pay about {gems:0} gems, and each should be worth one");
        Columns(level, $"loop {string.Join(' ', Increments)}");
        foreach (var (number, wave) in Groups(level, "wave").Index())
        {
            Spawns(wave.FindAll(row => !row.Has("loop")));
            foreach (var row in wave.Where(row => row.Has("loop")))
                Range(row, "loop", 0, number - 1);
        }
        foreach (var increment in Increments)
            Range(level, increment, 0);
    });

    Row Head(Table level)
    {
        var head = level.FirstRow;
        foreach (var column in new[] { "gold", "health", "time_show_button_next", "time_auto_next_wave" })
            Need(head.Int(column) > 0, head, column, "it should be at least 1");
        return head;
    }

    void Spawns(List<Row> wave)
    {
        Numbered(wave, "no");
        InFile(wave);
        Readable(wave);
        foreach (var row in wave)
        {
            Need(row.Float("time") is >= 0 and <= 30, row, "time", "a wave pauses for 0 to 30 seconds");
            Need(row.Int("gate") is >= 0 and < Gates, row, "gate", $"a map has at most {Gates} gates");
            Need(row.Int("lane", or: 0) is >= 0 and < Lanes, row, "lane", $"a road has {Lanes} lanes");
        }
    }

    /// <summary>Checks that enemies keep their distance on each lane. One without a lane may take any.</summary>
    void InFile(List<Row> wave)
    {
        var kinds = Data.GetAllLocalData<BaseEnemyData>(LocalDataType.EnemyNormal)!;
        var now = 0f;
        var last = new Dictionary<(int Gate, int Lane), float>();
        foreach (var row in wave)
        {
            now += row.Float("time");
            var lanes = row.Has("lane") ? [row.Int("lane")] : Enumerable.Range(0, Lanes).ToArray();
            var seconds = now - lanes.Max(lane => last.GetValueOrDefault((row.Int("gate"), lane), float.MinValue));
            Need(kinds.ElementAtOrDefault(row.Int("enemy_id")) is not { } kind || seconds > Gap / kind.moveSpeed - Rounding, row, "time", $"nobody comes sooner than {Gap} / move_speed seconds after another on the same lane");
            foreach (var lane in lanes)
                last[(row.Int("gate"), lane)] = now;
        }
    }

    /// <summary>Checks that a wave is no carpet. Names only the first enemy who is too many.</summary>
    void Readable(List<Row> wave)
    {
        var now = 0f;
        var times = wave.ConvertAll(row => now += row.Float("time"));
        foreach (var (_, row) in wave.Index().Skip(MostTogether).Where(it => times[it.Index] - times[it.Index - MostTogether] <= CarpetSeconds).Take(1))
            Need((row.Table.Path, row.Int("wave")) == CrowdOfSlingers, row, "time", $"more than {MostTogether} enemies come within {CarpetSeconds} seconds");
    }

    /// <param name="levels">The campaign's levels, by difficulty.</param>
    void SideGates(List<List<Table>> levels)
    {
        foreach (var map in Table("design/maps/side_gates").GroupBy(row => row.Int("map_id")))
        {
            Unique(map, "difficulty_type");
            Need(map.Count() == DataUtils.GetEnumValues<DifficultyType>().Count, map.First(), "difficulty_type", "the map lacks a difficulty");
            Range(map.First(), "map_id", 0, levels[0].Count - 1);

            foreach (var row in map)
            {
                // The plan doesn't say which road is behind the gate, only that one of the later roads must be.
                var level = levels[(int)row.Enum<DifficultyType>("difficulty_type")].ElementAtOrDefault(map.Key);
                List<int> opens = [.. level?.GroupBy(enemy => enemy.Int("gate")).Select(gate => gate.First().Int("wave")).Where(wave => wave > 0) ?? []];
                Need(opens.Contains(row.Int("wave_trigger")), row, "wave_trigger", $"enemies first take a new road in wave {string.Join(" or ", opens)}");
            }
        }
    }

    void HasTexts(Table level, params string[] keys) => Array.ForEach(keys, key => HasText(level.FirstRow, "wave", key));

    static bool IsTower(string text) =>
        Array.ConvertAll(text.Split('_'), piece => int.TryParse(piece, out var number) ? number : -1)
            is [>= 0 and <= (int)TowerType.Golem, >= 0 and < TowerLevels, 0] or [>= 0 and <= (int)TowerType.Golem, TowerLevels - 1, > 0 and < Branches];
}
