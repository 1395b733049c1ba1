namespace Lampway.Tests;

/// <summary>Every enemy has a table for each of its skills, with just the numbers that the skill reads.</summary>
public class EnemySkillRules : DesignRules
{
    const string Folder = "design/enemies/skills";
    const int Difficulties = 3;

    /// <summary>By id and slot: the columns. Each is measured as its name says, or as it says behind a colon.</summary>
    static readonly string[][] Skills =
    [
        /*  0 */ ["cooldown:never ratio value time"],
        /*  1 */ ["cooldown value ratio time"],
        /*  2 */ ["cooldown:never"],
        /*  3 */ ["cooldown value value_per_time time"],
        /*  4 */ ["ratio ratio1 time"],
        /*  5 */ ["cooldown value"],
        /*  6 */ ["cooldown value region"],
        /*  7 */ ["cooldown value stack ratio range"],
        /*  8 */ ["cooldown value region time"],
        /*  9 */ ["cooldown value range time", "cooldown range"],
        /* 10 */ [],
        /* 11 */ ["cooldown value_per_time time:tick time1"],
        /* 12 */ ["cooldown ratio time region"],
        /* 13 */ [],
        /* 14 */ ["cooldown value ratio time"],
        /* 15 */ ["cooldown value ratio time"],
        /* 16 */ ["cooldown time", "cooldown value", "cooldown:never ratio"],
        /* 17 */ ["cooldown value", "cooldown ratio time", "cooldown ratio time ratio2 ratio1 time1"],
        /* 18 */ ["cooldown ratio:multiple time"],
        /* 19 */ ["value:third ratio:multiple"],
        /* 20 */ ["cooldown ratio time"],
        /* 21 */ ["cooldown ratio:multiple"],
        /* 22 */ ["ratio stack ratio1 range"],
        /* 23 */ ["cooldown value time_per_time:tick time ratio time1"],
        /* 24 */ ["ratio ratio1:multiple"],
        /* 25 */ ["cooldown value ratio time"],
        /* 26 */ ["cooldown value", "cooldown value time"],
        /* 27 */ ["cooldown value time range", "cooldown value ratio ratio1 time", "cooldown max_value:stack value_per_time time1:tick time range", "cooldown value range ratio"],
        /* 28 */ ["cooldown:never ratio ratio1 time"],
        /* 29 */ ["cooldown value time_per_time:tick time", "cooldown value"],
        /* 30 */ ["cooldown value_per_time time value:fraction ratio"],
    ];

    public static int Kinds => Skills.Length;

    public override void Check()
    {
        List<Table> used = [];
        foreach (var (id, slots) in Skills.Index())
        {
            foreach (var (slot, columns) in slots.Index())
            {
                used.Add(Table($"{Folder}/enemy{id}_skill{slot}"));
                CheckSkill(used[^1], [.. columns.Split(' ').Select(column => column.Split(':'))]);
            }
        }

        var loaded = DataStorage.Instance.GetDataLoader<EnemyDataLoader>()!.enemySkills;
        foreach (var table in TablesIn(Folder))
        {
            Need(used.Contains(table), table, "no enemy has this skill");
            Need(loaded.Exists(file => file.Path == table.Path), table, "the loader doesn't list it");
        }
    }

    void CheckSkill(Table table, List<string[]> columns)
    {
        RowCount(table, Difficulties);
        foreach (var column in table.Columns.Except(columns.Select(parts => parts[0])))
            Need(false, table, $"{column}: the skill doesn't read this column");

        foreach (var parts in columns)
        {
            var (column, (least, most, lessIsHarder)) = (parts[0], Limits(parts[^1]));
            Range(table, column, least, most);
            Rises(lessIsHarder ? table.Reverse() : table, column);
        }
    }

    static (float Least, float Most, bool LessIsHarder) Limits(string measure) => measure switch
    {
        "cooldown" => (5, 60, true),
        "never" => (3600, float.MaxValue, true),   // whenever such a skill is ready, its owner wastes an attack on it
        "tick" => (0.1f, 2, true),
        "value" or "value_per_time" => (1, 2000, false),
        "time" or "time1" => (0.5f, 15, false),
        "range" or "region" => (0.5f, 4, false),
        "ratio" or "ratio1" or "ratio2" => (1, 100, false),
        "multiple" => (10, 500, false),
        "fraction" => (0, 0.9f, false),
        "stack" => (1, 10, false),
        "third" => (3, 3, true),                   // as his texts promise
        _ => throw new ArgumentException($"No such measure: {measure}"),
    };
}
