namespace Lampway;

/// <summary>The offer of a hero or of a purple tower; its id is the hero or the tower's family.</summary>
public class ShopUnlockHeroItemData(Row row) : ShopItemData(row)
{
    public readonly float PurchasePrice = BadCells.Forgive(or => row.Float("purchase_price", or), 0f);   // money, for its product
    public readonly int MapUnlockId = row.Int("map_unlock_id", or: 0);   // to be won first; below 0 none

    /// <summary>Its other price is in gems or stars.</summary>
    public override float MoneyPrice => PurchasePrice;

    public override bool IsOnlyForMoney => CanBuyIAP() && !CanBuyItem(checkNullProduct: false);

    public UnlockTowerPurpleType GetUnlockTowerPurpleType() => (UnlockTowerPurpleType)Id;

    /// <summary>Whether the tower is on sale.</summary>
    public bool CheckUnlockTowerPurple() => unlockPrice < 1;
}

/// <summary>The families of towers whose third specialisation has to be bought.</summary>
public enum UnlockTowerPurpleType
{
    Archer = 0,
    Barrack = 1,
    Mage = 2,
    Golem = 3,
}
