namespace Lampway.Balance;

/// <summary>What the words of a command line select: maps, difficulties, heroes and more, in any order.</summary>
sealed class Choice
{
    public static readonly Dictionary<string, DifficultyType> AllDifficulties = ByName<DifficultyType>();
    public static readonly Dictionary<string, HeroType> AllHeroes = ByName<HeroType>();

    int? _times;

    /// <summary>All maps. They are looked up only when needed, because that reads all tables.</summary>
    public static List<Battleground> AllGrounds => field ??= Trial.Battlegrounds();

    public Choice(IReadOnlyList<string> words)
    {
        Words = words;
        foreach (var word in words.Distinct())
        {
            if (AllGrounds.Find(ground => ground.Name == word) is { } ground)
                Named.Add(ground);
            else if (AllDifficulties.TryGetValue(word, out var difficulty))
                Difficulties.Add(difficulty);
            else if (AllHeroes.TryGetValue(word, out var hero))
                Heroes.Add(hero);
            else if (int.TryParse(word, out var times) && times > 0)
                _times = times;
            else
                Names.Add(word);
        }
    }

    /// <summary>All words except the command, as they were written, for commands that interpret them differently.</summary>
    public IReadOnlyList<string> Words { get; }

    public List<Battleground> Named { get; } = [];
    public List<DifficultyType> Difficulties { get; } = [];
    public List<HeroType> Heroes { get; } = [];

    /// <summary>All other words: ways of playing, words that only a single command knows, and mistakes.</summary>
    public List<string> Names { get; } = [];

    /// <summary>The named maps. Without any, all.</summary>
    public List<Battleground> Grounds => Named is [] ? AllGrounds : Named;

    public List<Battleground> On(GameMode mode) => Grounds.FindAll(ground => ground.Mode == mode);

    /// <summary>Returns how many battles or careers the command line asks for, or the usual number.</summary>
    public int Times(int usual) => _times ?? usual;

    static Dictionary<string, T> ByName<T>() where T : struct, Enum =>
        Enum.GetNames<T>().Where(name => name != "None").ToDictionary(name => name.ToLowerInvariant(), Enum.Parse<T>, StringComparer.OrdinalIgnoreCase);
}
