namespace Lampway;

/// <summary>The bag: every rune that nobody wears on the current page, the best first.</summary>
public class RuneListItem : BaseContentUI
{
    readonly HashSet<RuneItem> _chosen = [];

    /// <summary>Hears of each rune that is tapped.</summary>
    public event Action<RuneItem>? OnClickItem;

    static RuneData Runes => BaseUser.Instance.Accessories.RuneData;

    /// <summary>Shows the bag as it is now, and stays where it is scrolled to.</summary>
    public void ReloadData() => SetData([.. Runes.GetRunes().OrderByDescending(rune => (rune.Star, rune.Id, rune.Level))]);

    /// <summary>Marks those runes, and no others.</summary>
    public void Choose(params IEnumerable<RuneItem> runes)
    {
        _chosen.Clear();
        _chosen.UnionWith(runes);
        ReloadData();
    }

    public bool IsChosen(RuneItem rune) => _chosen.Contains(rune);

    internal void HandleOnClick(RuneItem rune) => OnClickItem?.Invoke(rune);
}

/// <summary>A rune of the bag.</summary>
public class RuneBagItemUI : BaseDataUI
{
    public RuneItemUI cell = null!;

    public override void SetData(object data, int dataIndex)
    {
        base.SetData(data, dataIndex);
        cell.SetData((RuneItem)data);
    }

    public void OnClickBtn()
    {
        if (cell.Data is { } rune)
            Node.GetAbove<RuneListItem>()!.HandleOnClick(rune);
    }
}
