namespace Lampway;

/// <summary>What a map's first victory brings: gems, and often runes. Where there is nothing, it isn't seen.</summary>
public class FoundRunes : Component
{
    public List<RuneItemUI> runes = [];
    public Text gems = null!;
    public Node gemsGo = null!;

    public void Show(IReadOnlyList<BaseItem> finds)
    {
        Node.Active = finds.Count > 0;
        var promised = finds.Where(item => item.ItemType == ItemType.Ruby).Sum(item => item.Quantity);
        (gemsGo.Active, gems.text) = (promised > 0, $"+{promised}");
        var found = finds.OfType<RuneItem>().ToList();
        foreach (var (place, rune) in runes.Index())
            rune.SetData(found.ElementAtOrDefault(place));
    }

    public void OnClickRune(int place) => PopUpUtils.ShowItemInfo(runes[place].Data!);
}
