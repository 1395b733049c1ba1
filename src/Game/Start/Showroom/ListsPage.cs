/*
 * Supplies a recycling list with made-up quests and keeps a pager's label and buttons up to date.
 * The list asks the page for the number, size and content of its rows. A click on a row's button
 * goes up to the page, which notes the claim and refreshes the list, so that the row is shown anew
 * as claimed.
 */
namespace Lampway;

/// <summary>The gallery's three ways to scroll: a recycling list, pages and a long text.</summary>
public class ListsPage : Component, IListSource
{
    const int Deeds = 1000;

    public RecyclingList deeds = null!;
    public DeedRow deedRow = null!;
    public Pager towers = null!;
    public Button previous = null!, next = null!;
    public Text pageNumber = null!;

    /// <summary>
    /// Holds quest numbers, which start at 1, not list indexes. Claims are kept here because a row
    /// object may show another quest later.
    /// </summary>
    readonly HashSet<int> _claimed = [];

    public override void Created() => deeds.Source = this;

    /// <summary>
    /// Sets the label and both buttons for the page that is open at the start.
    /// </summary>
    public override void Started() => OnPage(towers.Page);

    public int Count(RecyclingList list) => Deeds;
    public float SizeOf(RecyclingList list, int index) => 80;
    public Component Row(RecyclingList list, int index) => list.Take(deedRow).Show(index + 1, _claimed.Contains(index + 1));

    public void Claim(int deed)
    {
        _claimed.Add(deed);
        deeds.Refresh();
    }

    public void OnClickTurn(int pages) => towers.Page += pages;

    public void OnPage(int page)
    {
        pageNumber.Write($"{page + 1} / {towers.PageCount}");
        previous.interactable = page > 0;
        next.interactable = page < towers.PageCount - 1;
    }
}

/// <summary>A made-up quest. Its progress depends only on its number.</summary>
public class DeedRow : Component
{
    const int Goal = 8;

    public Image sheet = null!, progress = null!;
    public Text heading = null!, count = null!, caption = null!;
    public Button claim = null!;

    int _number;

    public DeedRow Show(int number, bool isClaimed)
    {
        // The remainder runs from 0 to 10 and is capped at Goal, so 8, 9 and 10 all count as done.
        // Quest 1 gives 10 and shows 8/8; quest 2 gives 17 % 11 = 6 and shows 6/8.
        var done = Math.Min(Goal, (number * 7 + 3) % 11);
        _number = number;
        heading.text = string.Format(World.Translate("gallery/deed"), number);
        count.Write($"{done}/{Goal}");
        progress.fill = done / (float)Goal;
        caption.key = isClaimed ? "gallery/claimed" : "gallery/claim";
        claim.interactable = done == Goal && !isClaimed;
        sheet.picture = World.Content.Load<Picture>(claim.interactable ? "ui/paper-gold" : "ui/paper");
        return this;
    }

    public void OnClickClaim() => Node.GetAbove<ListsPage>()!.Claim(_number);
}
