namespace Lampway;

/// <summary>Shows how many stamps, a currency of the shop, come with a purchase. Hidden if there are none.</summary>
public class VipBonusUI : Component
{
    public Text bonusLb = null!;

    public void SetData(float bonus)
    {
        Node.Active = bonus > 0;
        bonusLb.text = $"+{bonus}";
    }
}
