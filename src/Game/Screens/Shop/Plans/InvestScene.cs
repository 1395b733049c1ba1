namespace Lampway;

/// <summary>Lists what the days of the Treasure Month bring, from the current day on.</summary>
public class InvestScene : SceneController
{
    [Authored] public Text DetailsLb = null!;
    public RollupItemUI today = null!;
    public BaseContentUI days = null!;

    /// <summary>Prepares the showroom's example: the plan's eighth day.</summary>
    public override object? Sample
    {
        get
        {
            Shop.SetNumberInvestRemain(ConfigStatics.INVEST_MAX_NUMBER_DAY - 7);
            return null;
        }
    }

    static ShopData Shop => BaseUser.Instance.ShopData;

    public override void OnSet(object? data)
    {
        List<InvestItemData> rows = [.. BaseData.Instance.RowsOf<InvestItemData>(LocalDataType.GiftInvest)];
        DetailsLb.text = LocalizeUtils.GetFormattedText(LocalizeKey.INVEST_DETAILS_ALL_DAY, ConfigStatics.INVEST_MAX_NUMBER_DAY);
        today.SetData(rows[Shop.InvestDay], Shop.InvestDay);
        days.SetData(rows);
        days.ScrollView.Scroll(Shop.InvestDay, duration: 0);
    }
}
