namespace Lampway;

/// <summary>Reads the enemy tables of all difficulties. The same row in each table is the same kind of enemy.</summary>
public sealed class EnemyDataLoader : DataLoader
{
    const string SkillFolder = "design/enemies/skills";

    public TextFile enemy = null!, enemyHard = null!, enemyChallenge = null!, enemyTournament = null!;

    /// <summary>All tables in the skill folder. Their names tell whose skill it is: <c>enemy12_skill0</c> is the first skill of enemy 12.</summary>
    public List<TextFile> enemySkills = [];

    public override void Created() =>
        enemySkills = World.Content.Files.List(SkillFolder, ".csv").ConvertAll(path => World.Content.Load<TextFile>(path)!);

    public override void LoadData()
    {
        var normal = CSVReader.Read(enemy);
        var hard = CSVReader.Read(enemyHard);
        var challenge = CSVReader.Read(enemyChallenge);
        if (normal.Count != hard.Count)
        {
            Log.Once(Severity.Error, "[ReadEnemy] Error enemy and enemy hard match count mismatch",
                hard.Mistake($"it has {hard.Count} rows, but there are {normal.Count} kinds of enemies"));
            return;
        }
        if (challenge.Count < normal.Count)
            throw challenge.Mistake($"it has {challenge.Count} rows, but there are {normal.Count} kinds of enemies");

        var skills = normal.Select(row => SkillsOf(row.Int("id"))).ToList();

        Register(LocalDataType.EnemyNormal, Records(normal, EnemyDataType.NORMAL, skills));
        Register(LocalDataType.EnemyHard, Records(hard, EnemyDataType.NIGHMARE, skills));
        Register(LocalDataType.EnemyChallenge, Records(challenge, EnemyDataType.CHALLENGE, skills));

        // The tournament has its own enemy stats, but its enemies' skills are as strong as those of CHALLENGE.
        Register(LocalDataType.EnemyTournament, Records(CSVReader.Read(enemyTournament), EnemyDataType.CHALLENGE, skills));
    }

    /// <summary>Returns the index of the table with that name in <see cref="enemySkills"/>, or -1 if there is none.</summary>
    public int GetEnemySkillIndex(string name) => enemySkills.FindIndex(file => file.Name == name);

    /// <summary>
    /// Creates an empty record for the table of a skill. Its class is named after the enemy, such as <c>Enemy12SkillData0</c>.
    /// If there is no such class, the skill on the enemy's template creates the record. Null if neither gives one.
    /// </summary>
    public static SkillAllLevelData? GetSkillEnemy(int id, int slot) => OwnRecord(id, slot) ?? SkillOnTemplate(id, slot)?.NewRecord();

    internal static SkillAllLevelData? OwnRecord(int id, int slot) => SkillRecord.New<SkillAllLevelData>($"Enemy{id}SkillData{slot}");

    static BaseSkillEnemy? SkillOnTemplate(int id, int slot)
    {
        List<BaseSkillEnemy> skills = [];
        World.Current.Content.Load<BaseEnemy>(PrefabPathUtils.Enemy(id))?.Node.GetAll(skills);
        return skills.ElementAtOrDefault(slot);
    }

    List<SkillAllLevelData> SkillsOf(int id) =>
    [
        .. from slot in Enumerable.Range(0, Constants.MAX_NUMBER_ENEMY_SKILL)
           let index = GetEnemySkillIndex($"enemy{id}_skill{slot}")
           where index >= 0
           select ReadSkill(id, slot, CSVReader.Read(enemySkills[index])),
    ];

    /// <summary>Reads the table of a skill. If the skill has no record of its own, the columns can only be read by name.</summary>
    static SkillAllLevelData ReadSkill(int id, int slot, Table table)
    {
        var skill = GetSkillEnemy(id, slot) ?? new SkillAllLevelData();
        skill.Read(table);
        return skill;
    }

    static List<BaseEnemyData> Records(Table table, EnemyDataType type, List<List<SkillAllLevelData>> skillsByRow)
    {
        List<BaseEnemyData> records = [];
        foreach (var (row, skills) in table.Zip(skillsByRow))
        {
            var record = new BaseEnemyData(row, type);
            record.SetSkills(skills);
            record.MyName = LocalizeUtils.GetEnemyName(record.Id);
            records.Add(record);
        }
        return records;
    }
}
