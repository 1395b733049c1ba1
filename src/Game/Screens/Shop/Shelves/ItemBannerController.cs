namespace Lampway;

/// <summary>A banner in the shop. A click opens the shelf that it advertises.</summary>
public class ItemBannerController : Component
{
    public ShopPlace place;

    public void OnClick() => Node.GetAbove<ShopScene>()!.GoTo(place);
}

/// <summary>Shows the shop's banners in turn, except those for the open shelf and for shelves that the shop leaves out.</summary>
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
