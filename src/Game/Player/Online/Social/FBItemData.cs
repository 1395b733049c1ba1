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

/// <summary>The reward for an action on the social network. The quantity says how often it is paid, the type what is paid.</summary>
public class FBItemData(Row row) : BaseItemData((int)row.Enum<FBType>("id"), row.Int("quantity"), (int)row.Enum<ItemType>("type"))
{
    /// <summary>The amounts for the first time, the second time, and so on.</summary>
    public readonly List<int> Gifts = row.Ints("gift");

    /// <param name="canMin">If true, an index outside the list gets the last amount; if false, 0.</param>
    public int GetQuantityGift(int index, bool canMin) => index >= 0 && index < Gifts.Count ? Gifts[index] : canMin ? Gifts.LastOrDefault() : 0;
}
