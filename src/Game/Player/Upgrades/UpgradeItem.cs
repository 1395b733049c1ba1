namespace Lampway;

/// <summary>The stars of a tree's nodes, as an item that a profile could hold.</summary>
[Kept]
public class UpgradeItem : BaseItem
{
    public List<UpgradeData> list = [];
    public UpgradeType upgradeType;

    public override void ParseData(Row row)
    {
        base.ParseData(row);
        list = [.. UpgradeItemData.StarsIn(row).Select(star => new UpgradeData { star = star })];
    }
}

[Kept]
public class UpgradeData : BaseItem
{
    public int star;
    public string name = "", description = "";
}
