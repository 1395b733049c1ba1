namespace Lampway;

/// <summary>The encyclopedia's chapter of runes: what each kind gives, for a number of stars and a level that the player chooses.</summary>
public class GuideContentRune : GuideContent
{
    public Text runeNameText = null!, runeLevelText = null!, bonusValueText = null!;

    /// <summary>`bonusSetTitleText`: the sizes of the sets, from two to four runes. `bonusSetValueText`: the bonus that each set gives.</summary>
    public List<Text> bonusSetTitleText = [], bonusSetValueText = [];

    /// <summary>`iconImage`: the rune's stone, which depends on its stars. `imgType`: the sign on it, which depends on its kind.</summary>
    public Image iconImage = null!, imgType = null!;

    /// <summary>The bright stars, which are shown up to the chosen number.</summary>
    public List<Node> stars = [];

    int _star, _level;

    static List<RuneItemData> Kinds => [.. BaseData.Instance.RowsOf<RuneItemData>(LocalDataType.RuneItem)];

    /// <summary>Starts with the highest stars and level.</summary>
    public override void Created()
    {
        _star = LockScene.Instance.LimitMaxStarRune;
        _level = LockScene.Instance.LimitMaxEnhanceRune;
    }

    /// <summary>Shows the rune with more or fewer stars. After the highest number comes the lowest, and the other way round.</summary>
    [Kept] public void OnAddRuneStarButtonClick(int offset) => Preview(Wrap(_star + offset, LockScene.Instance.LimitMaxStarRune), _level);

    /// <summary>Shows the rune at a higher or lower level. After the highest level comes the lowest, and the other way round.</summary>
    public void OnAddRuneLevelButtonClick(int offset) => Preview(_star, Wrap(_level + offset, LockScene.Instance.LimitMaxEnhanceRune));

    public void OnChangeRuneStarButtonClick(int star) => Preview(star, _level);

    protected override IEnumerable<GuideEntry> Entries() =>
        Kinds.Select(kind => new GuideEntry(PathUtils.GuideRuneIcon(kind.Id), LocalizeKey.RUNE_ITEM_NAME + kind.Id));

    protected override void Show(int index)
    {
        var kind = Kinds[index];
        runeNameText.key = LocalizeKey.RUNE_ITEM_NAME + kind.Id;
        runeLevelText.text = LocalizeUtils.GetLevelText(_level);
        iconImage.picture = BaseData.Instance.GetImageFromResources(PathUtils.RuneIcon(_star));
        imgType.picture = BaseData.Instance.GetImageFromResources(PathUtils.RuneTypeIcon(kind.Id));
        foreach (var (star, shining) in stars.Index())
            shining.Active = star <= _star;

        bonusValueText.text = RuneUtils.GetDetails(kind.GetBonus(_star, _level));
        foreach (var (set, bonus) in kind.GetBonusDataSetRune().Index())
        {
            bonusSetTitleText[set].text = LocalizeUtils.GetFormattedText(LocalizeKey.RUNE_SET_OF, set + 2);
            bonusSetValueText[set].text = RuneUtils.GetDetailsSet(bonus);
        }
    }

    void Preview(int star, int level)
    {
        _star = star;
        _level = level;
        Show(dataIndex);
    }

    static int Wrap(int value, int highest) => (value + highest + 1) % (highest + 1);
}
