namespace Lampway;

public enum TypeSelectItem { Hero, Skin, Rune }

/// <summary>Things from which the player can choose. <paramref name="OnSelected"/> is called once. Its list is empty if there was no choice.</summary>
/// <param name="Count">How many the player chooses. Only runes allow more than one, and the same rune can then be chosen again.</param>
public record SelectItemData(List<BaseItem> DataSelect, Action<List<BaseItem>>? OnSelected, TypeSelectItem TypeSelectItem, int Count = 1);
