namespace Lampway;

/// <summary>A condition that the player must meet before they can buy a bundle.</summary>
public class SaleBundleConditionData(Row row) : BaseItemData(row)
{
    public readonly SaleBundleConditionType conditionType = row.Enum<SaleBundleConditionType>("condition_type");
    public readonly int ConditionValue = row.Int("condition_value", or: row.Has("quantity") ? row.Int("quantity") : null);   // the id of the map to win or the hero to have

    public bool IsPassCondition() => conditionType switch
    {
        SaleBundleConditionType.PassMap => BaseUser.Instance.InfoData.CheckUnlockMap(ConditionValue),
        SaleBundleConditionType.HeroOwner => BaseUser.Instance.InfoData.CheckUnlockHero(ConditionValue),
        _ => false,
    };
}

public enum SaleBundleConditionType
{
    PassMap = 0,
    HeroOwner = 1,
    None = 2,   // a condition that is never met; a bundle for everybody has no condition at all
}
