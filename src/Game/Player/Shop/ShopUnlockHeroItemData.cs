namespace Lampway;

/// <summary>The offer of a hero or of a purple tower. Its id is that of the hero or of the tower's family.</summary>
public class ShopUnlockHeroItemData(Row row) : ShopItemData(row)
{
    public readonly float PurchasePrice = BadCells.Forgive(or => row.Float("purchase_price", or), 0f);   // the price in money
    public readonly int MapUnlockId = row.Int("map_unlock_id", or: 0);   // the map that must be won first; below 0 if there is none

    /// <summary>The price in money. The other price is in gems or stars.</summary>
    public override float MoneyPrice => PurchasePrice;

    public override bool IsOnlyForMoney => CanBuyIAP() && !CanBuyItem(checkNullProduct: false);

    public UnlockTowerPurpleType GetUnlockTowerPurpleType() => (UnlockTowerPurpleType)Id;

    /// <summary>True if the tower is for sale.</summary>
    public bool CheckUnlockTowerPurple() => unlockPrice < 1;
}

/// <summary>The families of towers. In each one, the third specialisation, the purple tower, must be bought.</summary>
public enum UnlockTowerPurpleType
{
    Archer = 0,
    Barrack = 1,
    Mage = 2,
    Golem = 3,
}
