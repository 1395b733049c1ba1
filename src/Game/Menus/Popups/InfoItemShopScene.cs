namespace Lampway;

/// <summary>The small print of an offer.</summary>
public class InfoItemShopScene : SceneController
{
    public Text lb = null!;

    public override object? Sample => LocalizeUtils.GetText(LocalizeKey.SHOP_ANCIENT_DESCRIPTION);

    public override void OnSet(object? data) => lb.text = data as string ?? "";
}
