namespace Lampway.Balance;

/// <summary>One day of a simulated career: how long the player played, and what they owned in the evening.</summary>
/// <param name="day">The number of the day, counted from 0.</param>
/// <param name="before">The day before. Null for the first.</param>
sealed class LifeDay(int day, LifeDay? before)
{
    /// <summary>The heading of a table of days.</summary>
    public const string Head = " day minutes  won on each  gems +, left  crystals +, left  heroes  level  nodes  runes (stars, level)  new";

    static readonly ImmutableArray<DifficultyType> Roads = [DifficultyType.NORMAL, DifficultyType.NIGHTMARE, DifficultyType.HELL];

    public int Day => day;
    public float Minutes { get; private set; }

    /// <summary>How many battles the player couldn't start for lack of energy.</summary>
    public int Waits { get; set; }

    /// <summary>How many maps are won on each difficulty.</summary>
    public ImmutableArray<int> Won { get; private set; } = before?.Won ?? [0, 0, 0];

    // Totals since the career began
    public Account Gems { get; private set; } = before?.Gems ?? new(0, 0);
    public Account Crystals { get; private set; } = before?.Crystals ?? new(0, 0);
    public double Keys { get; private set; } = before?.Keys ?? 0;

    public Possessions? Has { get; private set; } = before?.Has;

    /// <summary>What the player unlocked or received that day.</summary>
    public IEnumerable<string> News => Things.Except(before?.Things ?? []);

    ImmutableArray<string> Things { get; set; } = before?.Things ?? [];

    static BaseUser User => BaseUser.Instance;

    /// <summary>Adds a battle. Must be called before its world is disposed, because it reads the profile.</summary>
    public void Add(Outcome battle)
    {
        Minutes += battle.Seconds / 60;

        var info = User.InfoData;
        var totals = User.AnalyticData;
        Won = [.. Roads.Select(road => info.Maps.Count(map => map.Id != ConfigStatics.MapTutorialId && map.StarsOf(road) > 0))];
        Gems = new(totals.RubyEarned, totals.RubyUse);
        Crystals = new(totals.TopazEarned, totals.TopazUse);
        Keys = totals.KeyEarned;
        Has = Possessions.Now((int)totals.RubyEarned);
        Things = [.. ThingsOf(info)];
    }

    public override string ToString()
    {
        var gems = Gems.Since(before?.Gems);
        var crystals = Crystals.Since(before?.Crystals);
        return $"{day + 1,4}{Minutes,8:0}{string.Concat(Won.Select(won => $"{won,4}"))}{gems,13}{crystals,14}"
            + $"{Has?.Heroes,8:0}{Has?.Level,7:0.0}{Has?.Nodes,7:0}   {$"{Has?.Runes:0} ({Has?.RuneStars:0.0}, {Has?.RuneLevel:0.0})",-15}{string.Join(", ", News)}";
    }

    static IEnumerable<string> ThingsOf(Info info) =>
    [
        .. from hero in info.GetListHero() where hero.IsUnlock select LocalizeUtils.GetItemName(hero, isShowQuantity: false),
        .. from road in Roads[1..] where info.GetNumberStar((StarType)road) > 0 select road.ToString().ToLowerInvariant(),
    ];
}

/// <summary>How much of one currency a player has earned and spent.</summary>
readonly record struct Account(double Earned, double Spent)
{
    public double Left => Earned - Spent;

    /// <summary>Returns as text how much was earned since an earlier state, and how much is left now.</summary>
    /// <param name="before">The earlier state. Null for the start of the career.</param>
    public string Since(Account? before) => $"{Earned - (before?.Earned ?? 0):0}, {Left:0}";
}
