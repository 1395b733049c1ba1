namespace Lampway;

/// <summary>The world map's button to the champion's bundle. Shows the time until the first two bundles take its place, and is hidden if none is set.</summary>
public class WorldMapChampionPackageButtonUI : BaseButtonUI
{
    [Authored] public TimeRemainUI Time = null!;
    public BadgeUI? badgeUI;

    static ShopData Shop => BaseUser.Instance.ShopData;

    static SaleBundleItemData? Bundle => BaseData.Instance.RowsOf<SaleBundleItemData>(LocalDataType.ShopSaleBundle).FirstOrDefault(bundle => bundle.isChampion);

    public void SetData()
    {
        var end = Shop.TimeRemainSalebundleChampion;
        SetActive(end > 0 && Shop.CheckOpenSalebundleChampion() && ShopService.Instance.IsForSale(Bundle));
        if (!Node.Active)
            return;

        UpdateTimeRemainUI(end);
        UpdateBadge(true);
    }

    public void UpdateTimeRemainUI(long timeEndSeconds) => Time.Follow(() => timeEndSeconds - TimeManager.NowInSeconds, TimeRemainFormatType.HHMMSS,
        () => this.PostEvent(EventID.ReloadBadgeWorldmap));

    public void UpdateBadge(bool isShow) => badgeUI?.UpdateBadge(isShow);

    public override void OnClickBtn()
    {
        base.OnClickBtn();
        SceneManager.Instance.PopUpOnce(SceneNameConstants.SHOP_PACKAGE_BUNDLE, ShopSalebundleScene.Present(Bundle!));
    }
}
