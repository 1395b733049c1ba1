namespace Lampway;

/// <summary>The offer of a hero, or of a tower family's third specialisation. Its id is that of the hero or of the family.</summary>
public class ShopUnlockHeroItemData(Row row) : ShopItemData(row)
{
    public readonly float PurchasePrice = BadCells.Forgive(or => row.Float("purchase_price", or), 0f);   // the price in dollars
    public readonly int MapUnlockId = row.Int("map_unlock_id", or: 0);   // the map to win before gems can buy the hero; below 0 if there is none

    /// <summary>The price in dollars of a hero, or of a tower family's third specialisation.</summary>
    public override float MoneyPrice => PurchasePrice;

    public override bool IsOnlyForMoney => CanBuyIAP() && !CanBuyItem(checkNullProduct: false);

    public UnlockTowerPurpleType GetUnlockTowerPurpleType() => (UnlockTowerPurpleType)Id;

    /// <summary>True if the shop sells the tower, for stars or for money. Otherwise its place in the shop is marked as "coming soon".</summary>
    public bool CheckUnlockTowerPurple() => unlockPrice < 1;
}

/// <summary>The families of towers. In each one, the third specialisation, the purple tower, must be unlocked with stars or real money.</summary>
public enum UnlockTowerPurpleType
{
    Archer = 0,
    Barrack = 1,
    Mage = 2,
    Golem = 3,
}
