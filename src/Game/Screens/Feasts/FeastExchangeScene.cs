namespace Lampway;

/// <summary>A feast's screen where its currency buys things. The first purchase on each shelf unlocks the next shelf.</summary>
public class FeastExchangeScene : FeastScene
{
    public FeastFloorUI floorTemplate = null!;
    public ScrollArea floors = null!;

    readonly List<FeastFloorUI> _floors = [];

    /// <summary>Prepares the showroom's example: one purchase has unlocked the second shelf.</summary>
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

    /// <summary>The name of an item. For a skin, the hero's name comes first.</summary>
    static string NameOf(BaseItem gift)
    {
        var name = LocalizeUtils.GetItemName(gift, isShowQuantity: false);
        return RewardUtils.IsTypeHeroSkin(gift.ItemType) ? LocalizeUtils.Pair(LocalizeUtils.GetHeroName((int)RewardUtils.GetHeroType(gift.ItemType)), name) : name;
    }
}

/// <summary>One shelf of a <see cref="FeastExchangeScene"/>. While locked, it says how to unlock it.</summary>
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
