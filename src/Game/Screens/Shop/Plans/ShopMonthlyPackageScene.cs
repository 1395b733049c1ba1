namespace Lampway;

/// <summary>The plans, each on its own tab. After the purchase, a plan pays the player for each day or for each map that they have won.</summary>
public class ShopMonthlyPackageScene : SceneController
{
    [Authored] public ShopTabbarWidget ShopTabbar = null!;
    public PlanUI plan = null!;

    /// <summary>Prepares the showroom's example: the fifth day of a plan, with two payments claimed.</summary>
    public override object? Sample
    {
        get
        {
            UsualPlayer.GrowUpTo(map: 10);
            var savings = BaseUser.Instance.ShopData.InvestSmall;
            savings.Begin();
            savings.currentDay = 5;
            savings.listDayClaimed.AddRange([1, 2]);
            return null;
        }
    }

    static List<PlanItemData> Plans => [.. BaseData.Instance.RowsOf<PlanItemData>(LocalDataType.ShopSubcription)];

    public override void Created() => ShopTabbar.onTabbarChanged += index => plan.Show(Plans[index], index);

    /// <summary>Opens the tab with the given index, or that of a <see cref="ShopOffer"/>. Without either, opens the first one.</summary>
    public override void OnSet(object? data)
    {
        // Without a store, only the plans that the player already has are shown.
        foreach (var (index, plan) in Plans.Index())
            ShopTabbar.SetTabHide(index, isHidden: !OfferKind.IsOwned(plan) && !ShopService.Instance.IsForSale(plan));
        ShopTabbar.SetSelected(data switch
        {
            int tab => tab,
            ShopOffer { Data: PlanItemData offer } => Plans.IndexOf(offer),
            _ => ShopTabbar.Tabs is [var first, ..] ? first.index : 0,
        });
    }
}
