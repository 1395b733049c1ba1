using static Lampway.SpecialItemType;

namespace Lampway;

/// <summary>A reward that turns into others when it is granted: runes, power-ups, draws from the secret chest, or what the player chose.</summary>
public class SpecialItem : RewardItemData
{
    /// <summary>The most special items or runes in one gift. With more, none is granted: a gift code could ask for millions of objects.</summary>
    public const int MaxQuantity = 1000;

    [Kept] public SpecialItem(RewardItemData reward) : base(reward) { }

    [Kept] public SpecialItem(Row row) : base(row) { }

    [Kept] public SpecialItemType specialType => GetType(Id);

    static int TopStar => LockScene.Instance.LimitMaxStarRune;

    public static SpecialItemType GetType(int id) => (SpecialItemType)id;

    /// <summary>The rewards that a special item turns into. Random ones are drawn anew at each call.</summary>
    /// <param name="quantity">How many special items. For <see cref="Rune5Star"/>, the kind of its single rune.</param>
    /// <param name="index">The gift's index in the bundle, under which the player's choice is stored.</param>
    public static List<BaseItem> GetGifts(int specialType, int quantity, int index = -1, SaleBundleItemData? bundle = null) => GetType(specialType) switch
    {
        _ when quantity > MaxQuantity => Nothing($"[SpecialItem] {quantity} of {GetType(specialType)} are too many; none is given"),
        Rune5Star when quantity >= (int)RuneType.None => Nothing($"[SpecialItem] There is no rune of kind {quantity}; none is given"),
        Rune5Star => [GetRune5StarFromQuantity(quantity)],
        RandomRune3Star => DrawRunes(quantity, stars: 3),
        RandomRune4Star => DrawRunes(quantity, stars: 4),
        RandomRune5Star => DrawRunes(quantity, stars: 5),
        RandomRune6Star => DrawRunes(quantity, stars: 6),
        Rune4StarPower => Repeat(quantity, () => [Rune(RuneType.Damage, 1, TopStar - 1)]),
        Rune3Power3Wisdom => Repeat(quantity, () => Repeat(3, () => [Rune(RuneType.Damage, 1, TopStar), Rune(RuneType.Cooldown, 1, TopStar)])),
        ItemPack => Repeat(quantity, () => DataUtils.GetEnumValues<PowerType>().Select(power => new BaseItem((int)power, 1, ItemType.Power))),
        SecretChest => OpenChests(quantity),
        var kind when IsChoice(kind) && kind != SelectedSkin => Chosen(bundle, index),
        var kind => Nothing($"[SpecialItem] Not implement: {kind}"),
    };

    /// <summary>True if the player chooses what the item gives.</summary>
    public static bool IsChoice(SpecialItemType kind) => kind.ToString().Contains("Selected", StringComparison.Ordinal);

    /// <summary>The star, from 0, of the runes that a gift with a choice offers. Not for other gifts: their runes may have another.</summary>
    public static int GetStarRune(int type) => GetType(type) switch
    {
        RandomRune3Star => 2,
        RandomRune4Star or SelectedRune4Star or Rune4StarPower => 3,
        Rune5Star or RandomRune5Star or SelectedRune5Star or SelectedRune5StarLevel5 or SelectedRune5StarLevel10 or SelectedRune5StarLevel15 => 4,
        SelectedRune6Star or SelectedRune6StarLevel20 => 5,
        _ => 0,
    };

    // "5Star" in the name means the highest star that runes can have, "4Star" the one below, and so on. A negative type gives a random kind.
    public static RuneItem GetRune5StarFromQuantity(int type) => Rune((RuneType)type, 1, TopStar);
    [Kept] public static RuneItem GetRandomRune5StarFromQuantity(int type, int quantity) => Rune((RuneType)type, quantity, TopStar);
    [Kept] public static RuneItem GetRandomRune4StarFromQuantity(int type, int quantity) => Rune((RuneType)type, quantity, TopStar - 1);
    [Kept] public static RuneItem GetRandomRune3StarFromQuantity(int type, int quantity) => Rune((RuneType)type, quantity, TopStar - 2);

    /// <summary>A rune of a random kind. A higher quantity means more runes of the same kind, in one item.</summary>
    /// <param name="star">The star as the player counts them, from 1.</param>
    public static RuneItem GetRandomRuneStarFromQuantity(int quantity, int star) => Rune(RuneType.Random, quantity, star - 1);

    static List<BaseItem> DrawRunes(int count, int stars) => Repeat(count, () => [GetRandomRuneStarFromQuantity(1, stars)]);

    static List<BaseItem> OpenChests(int count)
    {
        var chest = BaseData.Instance.GetLocalData<RandomItemLocalData>(LocalDataType.SECRET_CHEST, 0);
        var gifts = chest == null ? [] : Repeat(count, chest.GetRandomGift);
        if (gifts.Count == 0)
            Log.Info("random empty");
        return gifts;
    }

    static List<BaseItem> Chosen(SaleBundleItemData? bundle, int index)
    {
        if (bundle == null)
            return Nothing("Data null");

        var choice = BaseUser.Instance.ShopData.GetItemSelected(DataUtils.GetKeySelected(bundle, index));
        return choice != null ? [choice] : Nothing("Item selected null");
    }

    static List<BaseItem> Repeat(int times, Func<IEnumerable<BaseItem>> make) => [.. Enumerable.Range(0, Math.Max(times, 0)).SelectMany(_ => make())];

    static RuneItem Rune(RuneType kind, int quantity, int star) =>
        new() { Id = (int)(kind < 0 ? RandomUtils.GetRandomRuneType() : kind), Quantity = quantity, Star = star };

    static List<BaseItem> Nothing(string why)
    {
        Log.Error(why);
        return [];
    }
}
