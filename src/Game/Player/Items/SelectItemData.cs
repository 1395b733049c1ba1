namespace Lampway;

public enum TypeSelectItem { Hero, Skin, Rune }

/// <summary>Asks the player which hero, outfit or runes they want as a gift.</summary>
/// <param name="DataSelect">What the player can choose or, for <see cref="SelectedRuneScene"/>, the runes that they have chosen so far.</param>
/// <param name="OnSelected">Called once, with the complete choice. If the player closes the popup instead, the list has fewer items or none.</param>
/// <param name="Count">How many the player must choose. More than one only for runes, of which the same kind can be chosen again.</param>
public record SelectItemData(List<BaseItem> DataSelect, Action<List<BaseItem>>? OnSelected, TypeSelectItem TypeSelectItem, int Count = 1);
