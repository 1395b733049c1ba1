namespace Lampway;

/// <summary>A balance that opens the shelf where more of it is sold. Only shows the number until the player can go there.</summary>
public class SoldBalance : BalanceView
{
    public ShopPlace place;
    public Node plus = null!;

    public override void LoadData() => Node.Get<Image>()!.blocksTaps = plus.Active = place.IsOpen();

    public void OnClick() => SceneUtils.GoToShop(place);
}
