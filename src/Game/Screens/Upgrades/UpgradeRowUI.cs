namespace Lampway;

/// <summary>One row of upgrades: for a tower family, for heroes, or for a power-up.</summary>
public class UpgradeRowUI : Component
{
    static readonly ImmutableArray<string> FamilyPictures =
        [PathUtils.GuideTowerIcon(0, 1), PathUtils.GuideTowerIcon(1, 1), PathUtils.GuideTowerIcon(2, 1), PathUtils.GuideTowerIcon(3, 1), PathUtils.HeroBattleIcon(0, 0)];

    /// <summary>`family`: the row's colour while it is for a tower family or for heroes; `power`: while it is for a power-up.</summary>
    public Color family, power;

    public Image picture = null!;
    public Text owner = null!;

    /// <summary>The upgrades, in the order in which they can be opened.</summary>
    public List<UpgradeItemUI> nodes = [];

    public void SetData(StarType kind, int row)
    {
        var isPowerUp = kind == StarType.HARD;
        picture.picture = isPowerUp ? PathUtils.GetIcon(ItemType.Power, row, star: 0, isLarge: false) : BaseData.Instance.GetImageFromResources(FamilyPictures[row]);
        owner.key = isPowerUp ? $"{LocalizeKey.SHOP_ITEM_NAME}{row}" : $"{LocalizeKey.UPGRADE_OWNER}{row}";
        foreach (var (place, node) in nodes.Index())
            node.SetData(new UpgradeNode(kind, row, place), isPowerUp ? power : family);
    }
}
