namespace Lampway;

/// <summary>Leads from a balance to where more of it is sold. Until the player can go there, it is a mere number.</summary>
public class SoldBalance : BalanceView
{
    public ShopPlace place;
    public Node plus = null!;

    public override void LoadData() => Node.Get<Image>()!.blocksTaps = plus.Active = place.IsOpen();

    public void OnClick() => SceneUtils.GoToShop(place);
}
