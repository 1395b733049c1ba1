namespace Lampway;

/// <summary>A row of a table that describes an item: its id, quantity and kind.</summary>
public class BaseItemData(int id, int quantity, int type) : INamedData
{
    public BaseItemData(Row row) : this(row.Int("id", or: 0), row.Int("quantity", or: 0), (int)row.Enum<ItemType>("type", or: ItemType.Ruby)) { }

    public int Id { get; set; } = id;
    public int Quantity { get; set; } = quantity;

    /// <summary>An <see cref="Lampway.ItemType"/>. Tables of other things have numbers of their own here.</summary>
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

    /// <summary>Adds another row, for records that are made from several.</summary>
    public virtual void AddData(Row row) { }
}

/// <summary>A reward or price that belongs to a shared design record. Copy it before you change it or pass it on.</summary>
public class RewardItemData : BaseItemData
{
    public RewardItemData(int id, int quantity, int type) : base(id, quantity, type) { }

    public RewardItemData(int id, int quantity, ItemType type) : base(id, quantity, (int)type) { }

    public RewardItemData(BaseItemData other) : base(other.Id, other.Quantity, other.Type) { }

    [Kept] public RewardItemData(Row row) : base(row) { }
}
