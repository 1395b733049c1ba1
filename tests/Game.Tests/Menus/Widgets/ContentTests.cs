namespace Lampway.Tests;

public class ContentTests : MenuTest
{
    const int Tiles = 240;

    protected override string Desk => """
        <screen>
          <list name="tiles" width="560" height="360" columns="6"><BaseScrollView /><BaseContentUI ItemTemplate="Showroom/parts/sampletile" /></list>
          <object name="book" x="400">
            <SnapScrollView scrollList="#pages" nextOffsetButton="#next" preOffsetButton="#previous" />
            <pager name="pages" width="200" height="200"><object width="200" height="200" /><object width="200" height="200" /><object width="200" height="200" /></pager>
            <button name="previous" x="-50" y="-200" width="90" onClick="ShowItemOffset(-1)" />
            <button name="next" x="50" y="-200" width="90" onClick="ShowItemOffset(1)" />
          </object>
        </screen>
        """;

    BaseContentUI Content => Player.Find<BaseContentUI>("tiles");

    RecyclingList List => (RecyclingList)Content.ScrollView.scrollList;

    /// <summary>The numbers of the tiles that are chosen and also look so.</summary>
    string Chosen => string.Join(' ', Content.listItemUI
        .Where(tile => tile.Node.Active && tile.Node.Get<Toggle>() is { on: true, onLook.Active: true })
        .Select(tile => tile.DataIndex));

    [SetUp]
    public void Fill()
    {
        Content.SetData([.. Enumerable.Repeat("icons/gem", Tiles)]);
        Tick();
    }

    [Test]
    public void A_chosen_tile_that_was_scrolled_away_and_back_is_still_chosen()
    {
        List<int> heard = [];
        Content.listItemUI.ForEach(tile => tile.Callback = (_, index) => heard.Add(index));
        Content.Select(3, isScroll: false, duration: 0);

        List.JumpTo(Tiles - 1);
        Assert.That(Chosen, Is.Empty);
        Assert.That(Content.listItemUI, Has.Count.LessThan(40), "Only as many tiles should exist as can be seen");

        List.JumpTo(0);
        Assert.That(Chosen, Is.EqualTo("3"));

        var tile = List.RowAt(9)!.Node.Get<Toggle>()!;
        tile.Click();
        tile.Click();
        Assert.That((Chosen, string.Join(' ', heard)), Is.EqualTo(("9", "3 9")));
    }

    [Test]
    public void A_tile_out_of_sight_comes_into_view_when_it_is_chosen()
    {
        Content.Select(200, isScroll: false, duration: 0);
        Assert.That(Chosen, Is.EqualTo("200"));

        Content.SetData(["icons/gem", "icons/coin"]);
        Content.Select(200, isScroll: false, duration: 0);
        Assert.That(Chosen, Is.Empty);
        Assert.That(List.RowAt(1), Is.Not.Null);
        Assert.That(List.RowAt(2), Is.Null);
    }

    [Test]
    public void Pages_turn_by_buttons_that_rest_at_the_ends()
    {
        var book = Player.Find<SnapScrollView>("book");
        Player.Screen.Tap("next");
        Player.Step(.5f);
        Assert.That((book.GetIndexCurrent(), book.nextOffsetButton!.interactable), Is.EqualTo((1, true)));

        Player.Screen.Tap("next");
        Player.Step(.5f);
        Assert.That(book.GetIndexCurrent(), Is.EqualTo(2));
        Assert.That(book.nextOffsetButton.interactable, Is.False);
        Assert.That(book.preOffsetButton!.interactable);
    }
}
