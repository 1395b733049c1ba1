namespace Lampway;

/// <summary>The runes that a map's first victory finds. Where there are none, it isn't seen.</summary>
public class FoundRunes : Component
{
    public List<RuneItemUI> runes = [];

    public void Show(IReadOnlyList<RuneItem> finds)
    {
        Node.Active = finds.Count > 0;
        foreach (var (place, rune) in runes.Index())
            rune.SetData(finds.ElementAtOrDefault(place));
    }

    public void OnClickRune(int place) => PopUpUtils.ShowItemInfo(runes[place].Data!);
}
