namespace Lampway;

/// <summary>The ids of custom items: rewards that give other items instead, such as random runes or what the player chose.</summary>
public enum SpecialItemType
{
    Rune5Star = 0,
    RandomRune3Star = 1,
    RandomRune4Star = 2,
    RandomRune5Star = 3,
    SelectedRune5Star = 4,
    SelectedRune4Star = 5,
    ItemPack = 6,
    Rune3Power3Wisdom = 15,
    SelectedRune5StarLevel5 = 16,
    SelectedRune5StarLevel10 = 17,
    Rune4StarPower = 18,
    SecretChest = 19,
    SelectedRune5StarLevel15 = 20,
    RandomRune6Star = 22,
    SelectedHero = 23,
    SelectedRune6Star = 24,
    SelectedSkin = 25,
    SelectedRune6StarLevel20 = 26,
    None = 27,
}
