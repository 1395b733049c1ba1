namespace Lampway;

/// <summary>The id, quantity and kind of an item, as a table gives them. Also the base of many records that aren't items.</summary>
public class BaseItemData(int id, int quantity, int type) : INamedData
{
    public BaseItemData(Row row) : this(row.Int("id", or: 0), row.Int("quantity", or: 0), (int)row.Enum<ItemType>("type", or: ItemType.Ruby)) { }

    public int Id { get; set; } = id;
    public int Quantity { get; set; } = quantity;

    /// <summary>An ItemType as a number; in the tournament's buffs, a StatType. Means nothing in most other records that aren't items.</summary>
    public int Type { get; set; } = type;

    public ItemType ItemType => (ItemType)Type;

    public string MyName { get; set; } = "";

    public void SetData(int id, int quantity, int type)
    {
        Id = id;
        Quantity = quantity;
        Type = type;
    }

    /// <summary>Sets the kind, for tables whose rows are all of the same kind.</summary>
    public void SetItemType(ItemType type) => Type = (int)type;

    /// <summary>Adds a row to a record that is made from several. If <see cref="CSVReader"/> groups the rows, it passes the first one, too.</summary>
    public virtual void AddData(Row row) { }
}

/// <summary>A reward or price, usually from a table. Copy it before you change it, because others may use the same one.</summary>
public class RewardItemData : BaseItemData
{
    public RewardItemData(int id, int quantity, int type) : base(id, quantity, type) { }

    public RewardItemData(int id, int quantity, ItemType type) : base(id, quantity, (int)type) { }

    public RewardItemData(BaseItemData other) : base(other.Id, other.Quantity, other.Type) { }

    [Kept] public RewardItemData(Row row) : base(row) { }
}
