namespace Lampway;

/// <summary>A bundle with heroes, which are shown beside its other items. The more heroes, the wider their part of the popup.</summary>
public class SaleBundleItemUI : ShopItemUI
{
    const float FrameWidth = 230, LeastWidth = 300, Gap = 16, Margins = 110;
    const int MostColumns = 3, MostHeroes = 3;

    public SaleBundleHeroItemUI heroTemplate = null!;
    public Node heroes = null!;

    /// <summary>`heroSide`: the part of the popup with the heroes; `goodsSide`: that with the other items.</summary>
    public Box heroSide = null!, goodsSide = null!;

    public CardPanel goods = null!;

    readonly List<SaleBundleHeroItemUI> _heroes = [];

    public override void SetData(ShopOffer offer)
    {
        base.SetData(offer);
        var bundle = (BundleItemData)offer.Data;
        GameObjectUtils.Fill(_heroes, bundle.GetHeros(), heroTemplate, heroes, (frame, hero) => frame.SetData(hero.GetGiftItem()));
        FitTo(bundle.GetHeros().Count, offer.Gifts.Count(IsListed));
    }

    protected override bool IsListed(BaseItem gift) => gift.ItemType != ItemType.Hero;

    void FitTo(int heroCount, int otherCount)
    {
        var width = Math.Max(heroCount * FrameWidth + Gap, LeastWidth);
        heroSide.size = heroSide.size with { X = width };
        goodsSide.size = goodsSide.size with { X = -width - 3 * Gap };
        goodsSide.offset = goodsSide.offset with { X = (width + Gap) / 2 };
        goods.margins.X = width + Margins;
        goods.mostColumns = heroCount < MostHeroes ? MostColumns : MostColumns - 1;
        goods.FitTo(otherCount);
    }
}

/// <summary>A hero in a bundle, with a special frame and coloured name. A click shows the hero's description.</summary>
public class SaleBundleHeroItemUI : Component
{
    [Authored] public Image HeroImg = null!, HeroBorderImg = null!;
    [Authored] public Text HeroNameLb = null!;
    public Text lbRole = null!;

    BaseItem? _hero;

    public void SetData(BaseItem hero)
    {
        _hero = hero;
        HeroImg.picture = BaseData.Instance.GetImageFromResources(PathUtils.HeroLargeIcon(hero.Id, Constants.DEFAULT_HERO_SKIN_ID));
        HeroBorderImg.picture = BaseData.Instance.GetImageFromResources(PathUtils.SaleBundleHeroBorder(hero.Id));
        HeroNameLb.text = LocalizeUtils.GetHeroName(hero.Id);
        BaseData.Instance.GetColor<SaleBundleColor>(ColorType.Salebundle, hero.Id)?.Letter(HeroNameLb);
        lbRole.key = LocalizeKey.HERO_ROLE + hero.Id;
    }

    public void OnClickHero() => PopUpUtils.ShowItemInfo(_hero!);
}
