namespace Lampway;

public enum TypeSelectItem { Hero, Skin, Rune }

/// <summary>Things of which the player may pick one. <paramref name="OnSelected"/> hears of it once: with the pick, or with an empty list.</summary>
/// <param name="Count">So many are picked together. Only of runes, of which he may take the same again.</param>
public record SelectItemData(List<BaseItem> DataSelect, Action<List<BaseItem>>? OnSelected, TypeSelectItem TypeSelectItem, int Count = 1);
