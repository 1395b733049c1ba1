namespace Lampway;

/// <summary>What the chosen node changes, what its next level takes, and where to get what is missing.</summary>
public class UpgradeDetails : Component
{
    const float SwellShare = .12f, SwellSeconds = .45f, WordsBesidePrice = 200, WordsAlone = 280;

    public Image imageStar = null!;
    public Text upgradeNameLb = null!, upgradeDetailLb = null!, nowLb = null!, upgradeNextDetailLb = null!, textStarRequirement = null!, whyNot = null!;

    public UpgradeStage stage = null!;

    /// <summary>What it gives at its present level; after the last, only that is left to tell.</summary>
    public Node now = null!, best = null!;
    public Node requirementGo = null!;
    public Box whyNotBox = null!;

    /// <summary>Tells the price while no button does.</summary>
    public PriceTag price = null!;
    public PriceButton btnUpgrade = null!;
    public List<StarMapUI> starMaps = [];

    public void SetData(UpgradeNode node)
    {
        var (level, hurdle) = (node.Level, node.Hurdle);
        var isComplete = hurdle == UpgradeHurdle.Complete;
        upgradeNameLb.key = node.NameKey;
        stage.SetData(node);
        nowLb.text = level > 0 ? node.DescribeNext(level) : LocalizeUtils.GetText(LocalizeKey.UPGRADE_NOT_OPEN);
        upgradeNextDetailLb.text = node.DescribeNext(isComplete ? level : level + 1);
        upgradeDetailLb.text = node.Describe();
        (now.Active, best.Active, requirementGo.Active) = (!isComplete, isComplete, !isComplete);

        var stars = BaseUser.Instance.InfoData.GetNumberStar(node.Kind);
        var lacksStars = !isComplete && stars < node.Stars;
        var toWin = lacksStars ? FindStarsToWin(node.Kind) : node.Kind;
        imageStar.picture = node.Star;
        textStarRequirement.text = $"<color={(lacksStars ? "red" : "green")}>{stars}</color>/{node.Stars}";
        whyNot.text = WhyNot(node, hurdle, isClosed: toWin != node.Kind);
        whyNot.Node.Active = whyNot.text != "";
        ShowMaps(lacksStars ? [.. BaseUser.Instance.InfoData.GetMapsWithStars(toWin).Take(starMaps.Count)] : [], (node with { Kind = toWin }).Star);
        ShowPrice(node.Price, lacksStars);
        btnUpgrade.Node.Active = !isComplete && !lacksStars;
        btnUpgrade.SetState(hurdle == UpgradeHurdle.None);
    }

    /// <summary>From now on the new number counts.</summary>
    public void Rise() => upgradeDetailLb.Node.Punch(SwellShare, SwellSeconds).RealTime();

    void ShowPrice(BaseItem cost, bool isAlone)
    {
        price.Node.Active = isAlone && cost.Quantity > 0;
        whyNotBox.size = whyNotBox.size with { X = price.Node.Active ? WordsBesidePrice : WordsAlone };
        if (cost.Quantity > 0)
        {
            price.Show(cost);
            btnUpgrade.Show(cost);
        }
        else
        {
            btnUpgrade.Show(LocalizeUtils.GetText(LocalizeKey.UPGRADE_OPEN));   // the stars alone do that
        }
    }

    void ShowMaps(List<MapPlayData> battles, Picture star)
    {
        foreach (var (place, map) in starMaps.Index())
        {
            map.Node.Active = place < battles.Count;
            if (place < battles.Count)
                map.SetData(battles[place], star);
        }
    }

    /// <summary>Those of that kind, or while no map has any for him, those that open one.</summary>
    static StarType FindStarsToWin(StarType kind) =>
        kind == StarType.NORMAL || BaseUser.Instance.InfoData.GetMapsWithStars(kind).Any() ? kind : FindStarsToWin(kind - 1);

    /// <param name="isClosed">No map has any of its stars for him.</param>
    static string WhyNot(UpgradeNode node, UpgradeHurdle hurdle, bool isClosed)
    {
        // Before the first star of a kind, and while none can be won, where to win it matters more than which node is due.
        if (isClosed || (node.Kind != StarType.NORMAL && BaseUser.Instance.InfoData.GetNumberStar(node.Kind) == 0))
            return LocalizeUtils.GetText($"{LocalizeKey.UPGRADE_CLOSED}{(int)node.Kind}");

        return hurdle switch
        {
            UpgradeHurdle.NodeBefore => LocalizeUtils.GetFormattedText(LocalizeKey.UPGRADE_NODE_BEFORE, LocalizeUtils.GetText((node with { Place = node.Place - 1 }).NameKey)),
            UpgradeHurdle.Stars => LocalizeUtils.GetText($"{LocalizeKey.UPGRADE_MORE_STARS}{(int)node.Kind}"),
            _ => "",
        };
    }
}
