namespace Lampway;

/// <summary>Shows testers which units have dealt the most damage in a battle, and how much health they have lost.</summary>
public class AnalyticsGameScene : SceneController, IListSource
{
    const float RowHeight = 100;

    public RecyclingList scroller = null!;
    public AnalyticsGamePlayItemUI line = null!;

    List<AnalyticsUnitData> _rows = [];
    AnalyticsUnitData _most = null!;

    static List<AnalyticsUnitData> Units => AnalyticsGamePlay.Instance.GetListData();

    public override void OnSet(object? data) => SetData(Units.FindAll(unit => unit.Id >= 0));

    public void OnClickBtnOnlyHero() => ShowOnly(ItemType.Hero);
    public void OnClickBtnOnlyTower() => ShowOnly(ItemType.Tower);
    public void OnClickBtnOnlyEnemy() => ShowOnly(ItemType.Enemy);

    public int Count(RecyclingList list) => _rows.Count;
    public float SizeOf(RecyclingList list, int index) => RowHeight;
    public Component Row(RecyclingList list, int index) => list.Take(line).SetData(_rows[index], _most);

    void ShowOnly(ItemType type) => SetData(Units.FindAll(unit => unit.ItemType == type));

    void SetData(List<AnalyticsUnitData> units)
    {
        _rows = [.. units.OrderByDescending(unit => unit.TotalDamage)];
        _most = new("", 0, ItemType.None, null)
        {
            TotalDamage = units.Select(unit => unit.TotalDamage).DefaultIfEmpty().Max(),
            DealHealth = units.Select(unit => unit.DealHealth).DefaultIfEmpty().Max(),
            TakeHealth = units.Select(unit => unit.TakeHealth).DefaultIfEmpty().Max(),
        };
        scroller.Source = this;
    }
}

/// <summary>One kind of unit in the list of <see cref="AnalyticsGameScene"/>. Its bars compare its values with the highest ones.</summary>
public class AnalyticsGamePlayItemUI : Component
{
    public Text nameLb = null!, damageLb = null!, dealHealthLb = null!, takeHealthLb = null!;
    public Image spriteImg = null!, processImg = null!, processDealHealthImg = null!, processTakeHealthImg = null!;

    public AnalyticsGamePlayItemUI SetData(AnalyticsUnitData unit, AnalyticsUnitData most)
    {
        nameLb.text = unit.Name;
        spriteImg.picture = unit.Sprite;
        Show(damageLb, processImg, unit.TotalDamage, most.TotalDamage);
        Show(dealHealthLb, processDealHealthImg, unit.DealHealth, most.DealHealth);
        Show(takeHealthLb, processTakeHealthImg, unit.TakeHealth, most.TakeHealth);
        return this;
    }

    static void Show(Text label, Image bar, float figure, float most)
    {
        label.text = $"{figure:0}";
        bar.fill = most > 0 ? figure / most : 0;
    }
}
