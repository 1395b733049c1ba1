namespace Lampway;

/// <summary>The same numbers as in <see cref="UpgradeItemData"/>, in the form of an item. Not used.</summary>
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
