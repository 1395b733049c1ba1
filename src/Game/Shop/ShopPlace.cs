namespace Lampway;

/// <summary>The shop's tabs.</summary>
public enum ShopTabMainType { Comsumables = 0, Special = 1, Equipement = 2, Mileage = 3, UnlockTower = 4 }

// The sub-tabs of each.
public enum SubTabConsumable { Topaz = 0, Gem = 1, Stamina = 2 }
public enum SubTabSpecial { Hero = 0, Skin = 1, Subcription = 2, Package = 3 }
public enum SubTabEquipment { Rune = 0, PowerUp = 1 }

/// <summary>A sub-tab of the shop, wherever somebody wants to lead there.</summary>
public readonly record struct ShopPlace(ShopTabMainType Tab, int SubTab = 0)
{
    public static readonly ShopPlace Crystals = new(ShopTabMainType.Comsumables, (int)SubTabConsumable.Topaz);
    public static readonly ShopPlace Gems = new(ShopTabMainType.Comsumables, (int)SubTabConsumable.Gem);
    public static readonly ShopPlace Energy = new(ShopTabMainType.Comsumables, (int)SubTabConsumable.Stamina);
    public static readonly ShopPlace Runes = new(ShopTabMainType.Equipement, (int)SubTabEquipment.Rune);
    public static readonly ShopPlace Stamps = new(ShopTabMainType.Mileage);
    public static readonly ShopPlace Towers = new(ShopTabMainType.UnlockTower);
}
