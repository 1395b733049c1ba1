namespace Lampway;

/// <summary>The chosen upgrade: what it changes, how many gems and stars its next level needs, and where to win missing stars.</summary>
public class UpgradeDetails : Component
{
    const float SwellShare = .12f, SwellSeconds = .45f;

    public Image upgradeIcon = null!, imageStar = null!;
    public Text upgradeNameLb = null!, upgradeDetailLb = null!, upgradeNextDetailLb = null!, textStarRequirement = null!, remark = null!;

    public UpgradeStage stage = null!;

    /// <summary>`next`: what the upgrade gives at its next level; `best`: shown instead at the highest level.</summary>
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

    /// <summary>Called when the upgrade has gained a level. Animates its description.</summary>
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

    /// <summary>The kind of star to win next: the given one or, if the player can't win any of it now, that of an easier difficulty.</summary>
    static StarType FindStarsToWin(StarType kind) =>
        kind == StarType.NORMAL || BaseUser.Instance.InfoData.GetMapsWithStars(kind).Any() ? kind : FindStarsToWin(kind - 1);

    /// <summary>Says what the player lacks for the next level, except gems. If nothing, that stars aren't spent. Empty at the last level.</summary>
    /// <param name="isClosed">True if the player lacks stars of this kind, but can't win any on any map now.</param>
    static string Remark(UpgradeNode node, UpgradeHurdle hurdle, bool isClosed)
    {
        // Without any star of this kind, it matters more where to win the first one than which upgrade is next.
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
