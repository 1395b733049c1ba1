namespace Lampway;

/// <summary>Advertises a shelf of the shop, and leads there.</summary>
public class ItemBannerController : Component
{
    public ShopPlace place;

    public void OnClick() => Node.GetAbove<ShopScene>()!.GoTo(place);
}

/// <summary>The banners take turns. One for the shelf that is shown, or for one that is closed to the player, is left out.</summary>
public class BannerStrip : Component
{
    const float TurnSeconds = 5;

    public Pager pages = null!;

    readonly List<ItemBannerController> _banners = [];

    public override void Created() => Node.GetAll(_banners, inactive: true);

    public override void Activated() => Run(Turn());

    public void LeadAwayFrom(ShopPlace shown)
    {
        foreach (var banner in _banners)
            banner.Node.Active = banner.place != shown && banner.place.IsOpen();
    }

    IEnumerable<Wait> Turn()
    {
        while (true)
        {
            yield return Wait.RealSeconds(TurnSeconds);
            pages.Page = pages.Page < pages.PageCount - 1 ? pages.Page + 1 : 0;
        }
    }
}
