namespace Lampway;

/// <summary>Shows how likely each kind of rune is, and how likely each number of stars is, from two up.</summary>
public class RuneDropRateScene : SceneController
{
    public RuneRateUI rate = null!;
    public Node rates = null!;
    public Text kinds = null!, bonus = null!;

    readonly List<RuneRateUI> _rates = [];

    public override void OnSet(object? data)
    {
        if (BaseData.Instance.GetLocalData<RuneSummomItemData>(LocalDataType.RuneSummon, 0) is { } chest)
            GameObjectUtils.Fill(_rates, [.. chest.Rates.Index().Skip(1)], rate, rates, (it, chance) => it.SetData(chance.Index, chance.Item));
        if (BaseData.Instance.GetLocalData<RuneRateTypeItemData>(LocalDataType.RUNE_RATE_TYPE_DATA, 0) is { } anyKind)
            kinds.text = LocalizeUtils.GetFormattedText(LocalizeKey.RUNE_TYPE_DROP_RATE, anyKind.Rate[0] * 100);
        bonus.text = LocalizeUtils.GetFormattedText(LocalizeKey.SHOP_RUNE_RATES_BONUS, RuneChest.BonusStars);
    }
}

/// <summary>Shows how likely a rune from a chest is to have a certain number of stars.</summary>
public class RuneRateUI : Component
{
    public Image icon = null!;
    public Text chance = null!;

    /// <param name="star">The stars, counted from 0.</param>
    public void SetData(int star, float percent)
    {
        icon.picture = PathUtils.GetIcon(ItemType.Rune, (int)RuneType.Random, star, isLarge: false);
        chance.text = LocalizeUtils.Percent(percent.ToString("0.##", Languages.Numbers));
    }
}
