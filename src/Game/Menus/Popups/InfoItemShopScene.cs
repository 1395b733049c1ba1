namespace Lampway;

/// <summary>A popup with a text about an item in the shop, such as what a power-up does.</summary>
public class InfoItemShopScene : SceneController
{
    public Text lb = null!;

    public override object? Sample => LocalizeUtils.DescribePowerUp(LocalizeKey.SHOP_ITEM_DETAILS, (int)PowerType.Glacia);

    public override void OnSet(object? data) => lb.text = data as string ?? "";
}
