namespace Lampway;

/// <summary>A row that names an item: which one, how many, of what kind.</summary>
public class BaseItemData(int id, int quantity, int type) : INamedData
{
    public BaseItemData(Row row) : this(row.Int("id", or: 0), row.Int("quantity", or: 0), (int)row.Enum<ItemType>("type", or: ItemType.Ruby)) { }

    public int Id { get; set; } = id;
    public int Quantity { get; set; } = quantity;

    /// <summary>An <see cref="Lampway.ItemType"/>; tables of other things count their own kinds here.</summary>
    public int Type { get; set; } = type;

    public ItemType ItemType => (ItemType)Type;

    public string MyName { get; set; } = "";

    public void SetData(int id, int quantity, int type)
    {
        Id = id;
        Quantity = quantity;
        Type = type;
    }

    /// <summary>For a table whose rows are all of one kind, whatever they say.</summary>
    public void SetItemType(ItemType type) => Type = (int)type;

    /// <summary>Takes one more row into a record that is made of several.</summary>
    public virtual void AddData(Row row) { }
}

/// <summary>A reward or a price that a record carries. Whoever hands it on makes a copy.</summary>
public class RewardItemData : BaseItemData
{
    public RewardItemData(int id, int quantity, int type) : base(id, quantity, type) { }

    public RewardItemData(int id, int quantity, ItemType type) : base(id, quantity, (int)type) { }

    public RewardItemData(BaseItemData other) : base(other.Id, other.Quantity, other.Type) { }

    [Kept] public RewardItemData(Row row) : base(row) { }
}
