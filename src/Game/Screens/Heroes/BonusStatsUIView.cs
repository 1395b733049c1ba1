namespace Lampway;

/// <summary>Lists the stats that a skin adds to the hero who wears it.</summary>
public class BonusStatsUIView : Component
{
    /// <summary>If there are more stats than this, they are in two columns.</summary>
    const int MostInColumn = 3;

    public Stack lines = null!;
    public StatsUIView bonusTemplate = null!;

    /// <summary>Shown if the skin adds nothing.</summary>
    public Node? nothing;

    readonly List<StatsUIView> _lines = [];

    public void ShowBonusStats(IReadOnlyList<StatBonus> bonuses)
    {
        GameObjectUtils.Fill(_lines, bonuses, bonusTemplate, Node, (line, bonus) => line.ShowStats(bonus));
        lines.columns = bonuses.Count > MostInColumn ? 2 : 1;
        nothing?.Active = bonuses.Count == 0;
    }

    /// <summary>Makes the numbers swell for a moment, to celebrate that the skin was bought or put on.</summary>
    public void Rise() => _lines.ForEach(line => line.Rise());
}

/// <summary>One stat in a <see cref="BonusStatsUIView"/>, with how much is added to it.</summary>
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
