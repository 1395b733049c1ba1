namespace Lampway;

/// <summary>Where a feast's money buys something: shelf over shelf, each opened by a trade on the one before.</summary>
public class FeastExchangeScene : FeastScene
{
    public FeastFloorUI floorTemplate = null!;
    public ScrollArea floors = null!;

    readonly List<FeastFloorUI> _floors = [];

    /// <summary>One trade has opened the second shelf.</summary>
    public override object? Sample
    {
        get
        {
            _ = base.Sample;
            Record.MapExchangeData.AddNumberPuchased(Feast.Data.Tiers[0].items[0].Id);
            return null;
        }
    }

    protected override void LoadData() => GameObjectUtils.Fill(_floors, [.. Enumerable.Range(0, Feast.Data.Tiers.Count)], floorTemplate, floors.Content, (view, floor) =>
        view.SetData(floor, Feast.Data.Tiers[floor].items.ConvertAll(item => Present(item, floor)), Record.IsFloorOpen(floor), onTrade: LoadData));

    ShopOffer Present(ShopItemData item, int floor) => new(item, NameOf(item.gifts[0]), PathUtils.GetIcon(item.gifts[0], isLarge: true), DetailsKey: "", Source: $"{Feast.Name}_exchange")
    {
        Counter = () => Record.MapExchangeData,
        IsUnlocked = () => Record.IsFloorOpen(floor),
    };

    /// <summary>Of an outfit, whose it is comes first.</summary>
    static string NameOf(BaseItem gift)
    {
        var name = LocalizeUtils.GetItemName(gift, isShowQuantity: false);
        return RewardUtils.IsTypeHeroSkin(gift.ItemType) ? LocalizeUtils.Pair(LocalizeUtils.GetHeroName((int)RewardUtils.GetHeroType(gift.ItemType)), name) : name;
    }
}

/// <summary>One shelf. Before it is opened it says how.</summary>
public class FeastFloorUI : Component
{
    public Text textTitle = null!;
    public Node lockGo = null!;
    public EventOffers offers = null!;

    Action _onTrade = null!;

    public void SetData(int floor, IReadOnlyList<ShopOffer> items, bool isOpen, Action onTrade)
    {
        _onTrade = onTrade;
        textTitle.key = $"{LocalizeKey.halloween_floor_title}{floor + 1}";
        lockGo.Active = !isOpen;
        offers.SetData(items);
    }

    public void OnTrade() => _onTrade();
}
