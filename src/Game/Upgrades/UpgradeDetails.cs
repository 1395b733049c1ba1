namespace Lampway;

/// <summary>What the chosen node gives, what its next level takes, and what is still missing.</summary>
public class UpgradeDetails : Component
{
    const float SwellShare = .12f, SwellSeconds = .45f;

    public Image upgradeIcon = null!, imageStar = null!;
    public Text upgradeNameLb = null!, levelLb = null!, upgradeDetailLb = null!, upgradeNextDetailLb = null!, textStarRequirement = null!, whyNot = null!;
    public Node requirementGo = null!;

    /// <summary>What the next level gives; after the last, the other takes its place.</summary>
    public Node next = null!, best = null!;

    public PriceButton btnUpgrade = null!;

    public void SetData(UpgradeNode node)
    {
        var (level, hurdle) = (node.Level, node.Hurdle);
        var isComplete = hurdle == UpgradeHurdle.Complete;
        upgradeIcon.picture = node.Picture;
        upgradeNameLb.key = node.NameKey;
        levelLb.text = level > 0
            ? LocalizeUtils.GetLevelText(level, ConfigStatics.LimitItemUpgradeLevel)
            : LocalizeUtils.GetText(LocalizeKey.UPGRADE_NOT_OPEN);

        upgradeDetailLb.text = node.Describe(level);
        (next.Active, best.Active) = (!isComplete, isComplete);
        upgradeNextDetailLb.text = level > 0
            ? LocalizeUtils.GetFormattedText(LocalizeKey.NextLevel, node.DescribeNext(level + 1))
            : LocalizeUtils.Pair(LocalizeUtils.GetLevelText(2), node.DescribeNext(2));   // the text above it is the first level's

        requirementGo.Active = btnUpgrade.Node.Active = !isComplete;
        imageStar.picture = node.Star;
        var stars = BaseUser.Instance.InfoData.GetNumberStar(node.Kind);
        textStarRequirement.text = $"<color={(stars >= node.Stars ? "green" : "red")}>{stars}</color>/{node.Stars}";
        if (node.Price is { Quantity: > 0 } price)
            btnUpgrade.Show(price);
        else
            btnUpgrade.Show(LocalizeUtils.GetText(LocalizeKey.UPGRADE_OPEN));   // the stars alone do that
        btnUpgrade.SetState(hurdle == UpgradeHurdle.None);
        whyNot.text = WhyNot(node, hurdle);
    }

    /// <summary>From now on the new number counts.</summary>
    public void Rise() => upgradeDetailLb.Node.Punch(SwellShare, SwellSeconds).RealTime();

    static string WhyNot(UpgradeNode node, UpgradeHurdle hurdle)
    {
        // Before the first star of a kind, where to win it matters more than which node is due.
        if (node.Kind != StarType.NORMAL && BaseUser.Instance.InfoData.GetNumberStar(node.Kind) == 0)
            return LocalizeUtils.GetText($"{LocalizeKey.UPGRADE_CLOSED}{(int)node.Kind}");

        return hurdle switch
        {
            UpgradeHurdle.NodeBefore => LocalizeUtils.GetFormattedText(LocalizeKey.UPGRADE_NODE_BEFORE, LocalizeUtils.GetText((node with { Place = node.Place - 1 }).NameKey)),
            UpgradeHurdle.Stars => LocalizeUtils.GetText($"{LocalizeKey.UPGRADE_MORE_STARS}{(int)node.Kind}"),
            _ => "",
        };
    }
}
