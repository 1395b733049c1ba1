namespace Lampway;

public enum TypeSelectItem { Hero, Skin, Rune }

/// <summary>Things of which the player may pick one. <paramref name="OnSelected"/> hears of it once: with the pick, or with an empty list.</summary>
public record SelectItemData(List<BaseItem> DataSelect, Action<List<BaseItem>>? OnSelected, TypeSelectItem TypeSelectItem);
