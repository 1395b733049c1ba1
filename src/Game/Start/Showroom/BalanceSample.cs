namespace Lampway;

/// <summary>A small shop in the <see cref="Gallery"/> for the game's makers: sells energy for gems, and gives gems for free.</summary>
public class BalanceSample : Component
{
    const string Source = "gallery";

    public PriceButton buy = null!, take = null!;

    static BaseItem Price => new(0, 120, ItemType.Ruby);

    /// <summary>Spends some energy, so that the gallery shows how it comes back.</summary>
    public override void Created()
    {
        BaseUser.Instance.EnergyUserData.CalculateEnergy();
        RewardUtils.AddSpentData(new BaseItem(0, 8, ItemType.CampaignEnergy), isSaveData: true, Source);
    }

    public override void Started()
    {
        buy.Show(Price);
        take.Show([]);
    }

    public void OnClickBuy() => RewardUtils.Buy(Price, [new BaseItem(0, 5, ItemType.CampaignEnergy)], Source);

    public void OnClickTake() => RewardUtils.AddData(new BaseItem(0, 100, ItemType.Ruby), isSaveData: true, Source);
}
