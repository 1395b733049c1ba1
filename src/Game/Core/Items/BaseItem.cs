using Newtonsoft.Json;

namespace Lampway;

/// <summary>A reward, price or possession: its kind, its id within that kind, and its quantity. Also the base of other saved records.</summary>
[JsonObject(MemberSerialization.OptIn)]
public class BaseItem
{
    [JsonProperty("i")] public int Id;
    [JsonProperty("q")] public int Quantity;   // below 0, granting a currency takes this much from the player
    [JsonProperty("t")] public int Type;

    public BaseItem() { }

    public BaseItem(int id, int quantity, int type)
    {
        Id = id;
        Quantity = quantity;
        Type = type;
    }

    public BaseItem(int id, int quantity, ItemType type) : this(id, quantity, (int)type) { }

    public BaseItem(BaseItemData data) => SetData(data);

    public BaseItem(GiftCodeItem gift) : this(gift.id, gift.number, gift.type) { }

    public ItemType ItemType => (ItemType)Type;

    /// <summary>Fills each item from the saved one with the same id. Items that the save lacks stay as they are.</summary>
    public static void Merge(IEnumerable<BaseItem> items, IEnumerable<BaseItem> saved)
    {
        foreach (var item in items)
            item.InsertData(saved.FirstOrDefault(it => it.Id == item.Id));
    }

    [Kept] public virtual void ParseFromData(BaseItemData item) => SetData(item);

    /// <summary>Reads the item from a table. Values that the row leaves out stay as they are. Not used.</summary>
    [Kept]
    public virtual void ParseData(Row row)
    {
        Id = row.Int("id", or: Id);
        Quantity = row.Int("quantity", or: Quantity);
        Type = row.Int("type", or: Type);
    }

    /// <summary>Takes over the values of a saved item. Null changes nothing.</summary>
    public virtual void InsertData(BaseItem? data)
    {
        if (data != null)
            RecordJson.CopyUnknown(data, this);
        foreach (var member in RecordJson.MembersOf(this))
        {
            if (member.DeclaringType!.IsInstanceOfType(data))
                RecordJson.Insert(member, data!, this);
        }
    }

    public virtual BaseItem Clone() => new(Id, Quantity, Type);

    /// <summary>True if both are the same thing, whatever their quantities.</summary>
    public virtual bool CheckSame(BaseItem item) => item.Id == Id && item.Type == Type;

    /// <summary>A text for comparing items, whatever their quantities. Unlike <see cref="CheckSame"/>, it tells levels of runes apart.</summary>
    public virtual string GetKeyCheckSame() => $"{Id}_{Type}";

    [Kept] public void SetId(int id) => Id = id;
    [Kept] public void SetQuantity(int quantity) => Quantity = quantity;
    [Kept] public void SetType(int type) => Type = type;

    public void SetData(BaseItemData? data)
    {
        if (data != null)
        {
            Id = data.Id;
            Quantity = data.Quantity;
            Type = data.Type;
        }
    }
}

/// <summary>A list of items, for saving it as a text of its own. Not used.</summary>
[Kept]
public class ListBaseItem
{
    public List<BaseItem> items = [];
}

/// <summary>One reward of a gift code, with the server's names for its values.</summary>
public record GiftCodeItem(int id, int number, int type, int star = 0, int level = 0);
