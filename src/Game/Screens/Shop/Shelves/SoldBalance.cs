namespace Lampway;

/// <summary>Turns the number of the player's gems, crystals or energy into a button to the shelf that sells more, if that has offers.</summary>
public class SoldBalance : BalanceView
{
    public ShopPlace place;
    public Node plus = null!;

    public override void LoadData() => Node.Get<Image>()!.blocksTaps = plus.Active = place.IsOpen();

    public void OnClick() => SceneUtils.GoToShop(place);
}
