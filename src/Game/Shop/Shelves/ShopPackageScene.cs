namespace Lampway;

/// <summary>A bundle looked at closely: all that is in it, and its price. It closes by itself once that is paid.</summary>
public class ShopPackageScene : SceneController
{
    public ShopItemUI offer = null!;
    public CardPanel cardPanel = null!;

    /// <summary>The first bundle of a hero whom the player lacks.</summary>
    public override object? Sample
    {
        get
        {
            UsualPlayer.GrowUpTo(map: 10);
            var bundle = BaseData.Instance.RowsOf<ShopHeroItemData>(LocalDataType.ShopHero).ElementAt(1);
            return new ShopOffer(bundle, LocalizeUtils.GetHeroName(bundle.GetHeros()[0].Id), BaseData.Instance.GetImageFromResources(PathUtils.ShopHeroIcon(bundle.Id)),
                DetailsKey: "");
        }
    }

    /// <summary>Opened with a <see cref="ShopOffer"/>.</summary>
    public override void OnSet(object? data)
    {
        var shown = (ShopOffer)data! with { Scene = "" };
        offer.SetData(shown);
        cardPanel.FitTo(shown.Gifts.Count);
    }
}
