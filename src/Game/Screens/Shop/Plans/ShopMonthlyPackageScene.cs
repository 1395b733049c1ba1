namespace Lampway;

/// <summary>The plans that pay out bit by bit, a tab for each.</summary>
public class ShopMonthlyPackageScene : SceneController
{
    [Authored] public ShopTabbarWidget ShopTabbar = null!;
    public PlanUI plan = null!;

    /// <summary>On its fifth day, with two claimed.</summary>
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

    /// <summary>Opened with the number of a tab, or with a <see cref="ShopOffer"/> of the shop; else it shows the first.</summary>
    public override void OnSet(object? data)
    {
        // Without a store, only those are left that he has.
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
