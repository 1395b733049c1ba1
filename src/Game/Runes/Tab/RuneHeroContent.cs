namespace Lampway;

/// <summary>The six places for a hero's runes.</summary>
public class RuneHeroContent : Component
{
    /// <summary>By slot.</summary>
    public List<RuneItemUI> runes = [];

    /// <summary>Hears of each tap on a rune that he wears.</summary>
    public event Action<RuneItem>? OnClick;

    public void SetData(int heroId)
    {
        foreach (var (slot, cell) in runes.Index())
            cell.SetData(BaseUser.Instance.Accessories.RuneData.GetHeroRune(heroId, slot));
    }

    public void HandleOnClick(int slotIndex)
    {
        if (runes[slotIndex].Data is { } rune)
            OnClick?.Invoke(rune);
    }
}
