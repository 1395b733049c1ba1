namespace Lampway;

/// <summary>A label that says for how many days a savings plan pays.</summary>
public class PlanDaysUI : Component
{
    /// <summary>The plan's index in the table of plans.</summary>
    public int plan;
    public bool isCapital;

    public override void Activated()
    {
        var days = LocalizeUtils.GetFormattedText(LocalizeKey.NUMBER_DAYS, BaseData.Instance.GetLocalData<PlanItemData>(LocalDataType.ShopSubcription, plan)!.DayNumberReceive);
        Node.Get<Text>()!.text = isCapital ? days.ToUpperInvariant() : days;
    }
}
