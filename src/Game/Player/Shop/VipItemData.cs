namespace Lampway;

/// <summary>A rank for players who have spent money: its price and its privileges. The game has no table of ranks yet.</summary>
[Kept]
public class VipItemData : BaseItemData
{
    public readonly List<int> BuffsId = [];   // row numbers in the table of privileges
    public ShopItemData? priceItem;

    public VipItemData(Row row) : base(row) => AddData(row);

    public float VipPoint => priceItem?.price ?? 0;

    public sealed override void AddData(Row row)
    {
        if (row.Has("item_buff_id"))
            BuffsId.Add(row.Int("item_buff_id"));
    }

    public List<VipBuffItemData?> GetBuffsItem() =>
        [.. BuffsId.Where(id => id >= 0).Select(id => BaseData.Instance.GetLocalData<VipBuffItemData>(LocalDataType.VipBuffItem, id))];
}

/// <summary>A privilege that comes with a rank for players who have spent money. The game has no table of privileges yet.</summary>
[Kept]
public class VipBuffItemData(Row row) : BaseItemData(row)
{
    public readonly VipBuffType BuffType = row.Enum<VipBuffType>("buff_type", or: VipBuffType.ReduceUpgradeHero);
    public readonly float ValuePercent = row.Float("value", or: 0);    // in percent if IsRatio is true
    public readonly bool IsRatio = row.Int("is_ratio", or: 0) > 0;
    public readonly bool IsReduce = row.Int("is_redure", or: 0) > 0;

    public float Value => IsRatio ? ValuePercent / 100 : ValuePercent;
}

[Kept]
public enum VipBuffType
{
    ReduceUpgradeHero = 0,
    BonusTournamentEnergyNewDay = 1,
    BonusCampaignGem = 2,
    BonusDailyGiftGem = 3,
    BonusDailyGiftCrystal = 4,
    ReduceTimeReviveHero = 5,
    RedurePriceBuyPowerItem = 6,
    BonusGemBuyShop = 7,
    BonusCrystalBuyShop = 8,
    ReducePricebuyRuneShop = 9,
    None = 10,
}
