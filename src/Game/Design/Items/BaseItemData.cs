namespace Lampway;

/// <summary>A row that names an item: which one, how many, of what kind.</summary>
public class BaseItemData(int id, int quantity, int type) : INamedData
{
    public BaseItemData(Row row) : this(row.Int("id", or: 0), row.Int("quantity", or: 0), row.Int("type", or: 0)) { }

    public int Id { get; set; } = id;
    public int Quantity { get; set; } = quantity;

    /// <summary>An <see cref="Lampway.ItemType"/>; tables of other things count their own kinds here.</summary>
    public int Type { get; set; } = type;

    public ItemType ItemType => (ItemType)Type;

    public string MyName { get; set; } = "";
}
