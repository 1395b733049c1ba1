namespace Lampway;

/// <summary>What the chosen node changes, what its next level takes, and where to get what is missing.</summary>
public class UpgradeDetails : Component
{
    const float SwellShare = .12f, SwellSeconds = .45f;

    public Image upgradeIcon = null!, imageStar = null!;
    public Text upgradeNameLb = null!, upgradeDetailLb = null!, upgradeNextDetailLb = null!, textStarRequirement = null!, remark = null!;

    public UpgradeStage stage = null!;

    /// <summary>What its next level gives; after the last, the other takes its place.</summary>
    public Node next = null!, best = null!;

    public PriceButton btnUpgrade = null!;
    public List<StarMapUI> starMaps = [];

    public void SetData(UpgradeNode node)
    {
        var hurdle = node.Hurdle;
        var isComplete = hurdle == UpgradeHurdle.Complete;
        upgradeIcon.picture = node.Picture;
        upgradeIcon.look = isComplete || hurdle == UpgradeHurdle.None ? Look.Normal : Look.Grey;
        upgradeNameLb.key = node.NameKey;
        stage.SetData(node);
        upgradeDetailLb.text = node.Describe();
        next.Active = !isComplete;
        best.Active = isComplete;
        upgradeNextDetailLb.text = LocalizeUtils.GetFormattedText(LocalizeKey.NextLevel, node.DescribeNext());

        var stars = BaseUser.Instance.InfoData.GetNumberStar(node.Kind);
        var lacksStars = !isComplete && stars < node.Stars;
        var toWin = lacksStars ? FindStarsToWin(node.Kind) : node.Kind;
        imageStar.picture = node.Star;
        textStarRequirement.text = $"<color={(lacksStars ? "red" : "green")}>{node.Stars}</color>";
        remark.text = Remark(node, hurdle, isClosed: toWin != node.Kind);
        remark.Node.Active = remark.text != "";
        ShowMaps(lacksStars ? [.. BaseUser.Instance.InfoData.GetMapsWithStars(toWin).Take(starMaps.Count)] : [], (node with { Kind = toWin }).Star);
        btnUpgrade.Show(node.Price);
        btnUpgrade.SetState(hurdle == UpgradeHurdle.None);
    }

    /// <summary>From now on the new number counts.</summary>
    public void Rise() => upgradeDetailLb.Node.Punch(SwellShare, SwellSeconds).RealTime();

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

    /// <summary>Why it can't be had, or that its stars aren't a price.</summary>
    /// <param name="isClosed">No map has any of its stars for him.</param>
    static string Remark(UpgradeNode node, UpgradeHurdle hurdle, bool isClosed)
    {
        // Before the first star of a kind, and while none can be won, where to win it matters more than which node is due.
        if (isClosed || (node.Kind != StarType.NORMAL && BaseUser.Instance.InfoData.GetNumberStar(node.Kind) == 0))
            return LocalizeUtils.GetText($"{LocalizeKey.UPGRADE_CLOSED}{(int)node.Kind}");

        return hurdle switch
        {
            UpgradeHurdle.NodeBefore => LocalizeUtils.GetFormattedText(LocalizeKey.UPGRADE_NODE_BEFORE, LocalizeUtils.GetText((node with { Place = node.Place - 1 }).NameKey)),
            UpgradeHurdle.Stars => LocalizeUtils.GetText($"{LocalizeKey.UPGRADE_MORE_STARS}{(int)node.Kind}"),
            UpgradeHurdle.None => LocalizeUtils.GetText(LocalizeKey.UPGRADE_STARS_KEPT),
            _ => "",
        };
    }
}
