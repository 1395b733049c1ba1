namespace Lampway;

/// <summary>What the player can do on the social network. The first four are rewarded.</summary>
public enum FBType
{
    LIKE = 0,
    INVITE = 1,
    SHARE = 2,
    JOIN = 3,
    LOGIN = 4,
    LOGOUT = 5,
    NONE = 6,
}

/// <summary>The reward for one social action. Its quantity is how often the action pays, its type in what.</summary>
public class FBItemData(Row row) : BaseItemData((int)row.Enum<FBType>("id"), row.Int("quantity"), (int)row.Enum<ItemType>("type"))
{
    /// <summary>How much it pays the first time, the second, and so on.</summary>
    public readonly List<int> Gifts = row.Ints("gift");

    /// <param name="canMin">Whether the last amount holds outside the list; else there is nothing.</param>
    public int GetQuantityGift(int index, bool canMin) => index >= 0 && index < Gifts.Count ? Gifts[index] : canMin ? Gifts.LastOrDefault() : 0;
}
