namespace Lampway;

/// <summary>The kinds of runes. The numbers are their ids. A <see cref="Random"/> rune gets its kind at the latest when it is granted.</summary>
public enum RuneType
{
    Random = -1,
    Damage = 0,
    Armor = 1,
    Resistance = 2,
    Health = 3,
    AttackSpeed = 4,
    CritRate = 5,
    CritDamage = 6,
    Life = 7,
    Immortality = 8,
    Cooldown = 9,
    None = 10,
}
