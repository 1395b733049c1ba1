/*
 * Builds a chapter of tips numbered from 0, where the number alone ties a tip's picture, title and
 * text together, in the list and on its page.
 */
namespace Lampway;

/// <summary>The chapter of tips, each with a picture that says the same.</summary>
public class GameplayTipsContent : GuideContent
{
    [Authored] public int NumberTips;
    [Authored] public Text TipLb = null!, TipNameLb = null!;
    [Authored] public Image TipImg = null!;

    protected override IEnumerable<GuideEntry> Entries() => Enumerable.Range(0, NumberTips)
        .Select(tip => new GuideEntry(PathUtils.EncyclopediaTips(tip), LocalizeKey.ENCYCLOPEDIA_GAMEPLAY_TIP_TITLE + tip));

    /// <summary>
    /// Takes the index for the tip's number, which holds while Entries starts at 0 and skips none.
    /// </summary>
    protected override void Show(int index)
    {
        TipImg.picture = BaseData.Instance.GetImageFromResources(PathUtils.EncyclopediaTips(index));
        (TipNameLb.key, TipLb.key) = (LocalizeKey.ENCYCLOPEDIA_GAMEPLAY_TIP_TITLE + index, LocalizeKey.ENCYCLOPEDIA_GAMEPLAY_DESCRIPTION + index);
    }
}
