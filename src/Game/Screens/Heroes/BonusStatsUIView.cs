namespace Lampway;

/// <summary>Shows the stats that something adds to a hero, one in each line.</summary>
public class BonusStatsUIView : Component
{
    /// <summary>The most lines in one column. More are split into two columns.</summary>
    const int MostInColumn = 3;

    public Stack lines = null!;
    public StatsUIView bonusTemplate = null!;

    /// <summary>Shown if there are no stats.</summary>
    public Node? nothing;

    readonly List<StatsUIView> _lines = [];

    public void ShowBonusStats(IReadOnlyList<StatBonus> bonuses)
    {
        GameObjectUtils.Fill(_lines, bonuses, bonusTemplate, Node, (line, bonus) => line.ShowStats(bonus));
        lines.columns = bonuses.Count > MostInColumn ? 2 : 1;
        nothing?.Active = bonuses.Count == 0;
    }

    /// <summary>Animates the values, because they count from now on.</summary>
    public void Rise() => _lines.ForEach(line => line.Rise());
}

/// <summary>One line of a <see cref="BonusStatsUIView"/>.</summary>
public class StatsUIView : Component
{
    const float SwellShare = .5f, SwellSeconds = .45f;

    public Image icon = null!;
    public Text statName = null!, value = null!;

    public void ShowStats(StatBonus bonus)
    {
        icon.picture = BaseData.Instance.GetImageFromResources(PathUtils.StatIcon(bonus.Type));
        statName.text = LocalizeUtils.Pair(LocalizeUtils.GetStatName(bonus.Type), "").TrimEnd();
        value.text = $"{bonus}";
    }

    public void Rise() => value.Node.Punch(SwellShare, SwellSeconds);
}
