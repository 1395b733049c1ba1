namespace Lampway;

/// <summary>What a power-up of the shop does, in numbers.</summary>
public class InfoItemShopScene : SceneController
{
    public Text lb = null!;

    public override object? Sample => LocalizeUtils.DescribePowerUp(LocalizeKey.SHOP_ITEM_DETAILS, (int)PowerType.Glacia);

    public override void OnSet(object? data) => lb.text = data as string ?? "";
}
