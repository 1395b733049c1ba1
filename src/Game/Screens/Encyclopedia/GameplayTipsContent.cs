namespace Lampway;

/// <summary>The encyclopedia's chapter of tips, each with a picture.</summary>
public class GameplayTipsContent : GuideContent
{
    [Authored] public int NumberTips;
    [Authored] public Text TipLb = null!, TipNameLb = null!;
    [Authored] public Image TipImg = null!;

    /// <summary>The page of the open tip. Hidden until the player opens one.</summary>
    [Authored] public Node BgrImg = null!;

    /// <summary>The invitation to choose a tip, shown until the player opens one.</summary>
    public Node question = null!;

    /// <summary>Starts without an open tip.</summary>
    protected override void Begin()
    {
        ChooseNone();
        BgrImg.Active = false;
        question.Active = true;
    }

    protected override IEnumerable<GuideEntry> Entries() => Enumerable.Range(0, NumberTips)
        .Select(tip => new GuideEntry(PathUtils.EncyclopediaTips(tip), LocalizeKey.ENCYCLOPEDIA_GAMEPLAY_TIP_TITLE + tip));

    protected override void Show(int index)
    {
        BgrImg.Active = true;
        question.Active = false;
        TipImg.picture = BaseData.Instance.GetImageFromResources(PathUtils.EncyclopediaTips(index));
        TipNameLb.key = LocalizeKey.ENCYCLOPEDIA_GAMEPLAY_TIP_TITLE + index;
        TipLb.key = LocalizeKey.ENCYCLOPEDIA_GAMEPLAY_DESCRIPTION + index;
    }
}
