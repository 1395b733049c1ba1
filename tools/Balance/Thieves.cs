namespace Lampway.Balance;

/// <summary>Plays maps, and prints which enemies take how many flames and how many of these fast packs take.</summary>
static class Thieves
{
    public const int UsualBattles = 40;

    /// <summary>If no map is named, the campaign is played from this one on. Earlier towers and heroes can't answer several dangers.</summary>
    const int FirstMap = 9;

    /// <summary>World units a second. Only Goat Riders, Goblin Slingers and Twinblades walk at least this fast.</summary>
    const float Fast = .8f;

    /// <summary>Returns the number of battles that had errors or didn't end.</summary>
    public static int Play(List<Battleground> named, List<DifficultyType> difficulties, List<string> ways, int battles)
    {
        var grounds = named is [] ? Choice.AllGrounds.FindAll(ground => ground is { Mode: GameMode.CAMPAIGN, MapId: >= FirstMap }) : named;
        var rows = from ground in grounds
                   from difficulty in ground.Difficulties.Count == 1 ? ground.Difficulties : difficulties is [] ? [DifficultyType.NIGHTMARE] : difficulties
                   from way in ways is [] ? ["sensible"] : ways
                   select (Name: $"{ground,-16} {difficulty.ToString().ToLowerInvariant(),-10} {way,-8}",
                       Battles: Enumerable.Range(0, battles).Select(seed => Task.Run(() => Play(ground, difficulty, way, seed))).ToList());

        Console.WriteLine($"Flames are those lost in a battle. Fast packs are all who walk at {Fast} or faster.\n"
            + "map              difficulty way      flames  by fast packs  taken by");
        var faults = 0;
        foreach (var (name, row) in rows.ToList())
        {
            var played = Task.WhenAll(row).Result;
            var thefts = played.SelectMany(it => it.Thefts).ToList();
            var thieves = from theft in thefts
                          group theft by theft.Thief into kind
                          orderby FlamesOf(kind) descending
                          select $"{kind.Key} {FlamesOf(kind) / battles:0.0}";
            Console.WriteLine($"{name}{FlamesOf(thefts) / battles,7:0.0}{FlamesOf(thefts.Where(it => it.IsFast)) / Math.Max(FlamesOf(thefts), 1),15:0 %}  {string.Join(", ", thieves)}");
            faults += Battles.PrintFaults(Array.ConvertAll(played, it => it.Outcome));
        }
        Console.WriteLine($"{faults} battles had errors or didn't end");
        return faults;
    }

    static (Outcome Outcome, List<Theft> Thefts) Play(Battleground ground, DifficultyType difficulty, string way, int seed)
    {
        using var trial = new Trial(ground, difficulty, Bot.Ways[way](seed), seed);
        List<Theft> thefts = [];
        var left = GameData.Instance.CurrentHealth;
        EventManager.EnemyPassGate += enemy =>
        {
            var isFast = enemy.maxMoveSpeed >= Fast && !enemy.IsType(UnitType.FLY);
            thefts.Add(new(LocalizeUtils.GetEnemyName(enemy.id), isFast, left - GameData.Instance.CurrentHealth));
            left = GameData.Instance.CurrentHealth;
        };
        return (trial.Play(), thefts);
    }

    static float FlamesOf(IEnumerable<Theft> thefts) => thefts.Sum(it => it.Flames);

    /// <param name="Thief">The name of the enemy who got through.</param>
    /// <param name="Flames">How many it took. A boss takes no more than are left.</param>
    readonly record struct Theft(string Thief, bool IsFast, int Flames);
}
