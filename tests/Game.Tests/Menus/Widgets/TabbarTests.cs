namespace Lampway.Tests;

public class TabbarTests : MenuTest
{
    readonly List<int> _told = [];

    // The tabs are in a different order than their numbers.
    protected override string Desk => """
        <screen>
          <row name="bar" width="500" height="50">
            <ShopTabbarWidget initialIndex="1" isChangeColorText="true" colorTextActive="#FF0000" />
            <bartab name="tab2" index="2" content="#page2" key="gallery/go" />
            <bartab name="tab0" index="0" content="#page0" key="gallery/go" />
            <bartab name="tab1" index="1" content="#page1" key="gallery/go" />
          </row>
          <icon name="page0" y="-100" picture="ui/dot" />
          <icon name="page1" y="-100" picture="ui/dot" />
          <icon name="page2" y="-100" picture="ui/dot" />
        </screen>
        """;

    ShopTabbarWidget Bar => Player.Find<ShopTabbarWidget>("bar");

    string Pages => string.Concat(Enumerable.Range(0, 3).Where(page => Player.Sees($"page{page}")));

    [SetUp]
    public void Listen() => Bar.onTabbarChanged += _told.Add;

    [Test]
    public void A_tab_shows_its_page_and_tells_once()
    {
        Assert.That(Pages, Is.EqualTo("1"));

        Player.Screen.Tap("tab2");
        Player.Step(.1f);
        Player.Screen.Tap("tab2");

        Assert.That((Pages, string.Join(' ', _told)), Is.EqualTo(("2", "2")));
        Assert.That(Bar.Tabs.Single(tab => tab.text!.color == Color.Hex(0xFF0000)).index, Is.EqualTo(2));
    }

    [Test]
    public void A_tab_that_is_left_out_cant_be_chosen_until_it_is_back()
    {
        Bar.AddTabHide(0);
        Bar.SetSelected(0);
        Assert.That(Player.Sees("tab0"), Is.False);
        Assert.That(Pages, Is.Empty);
        Assert.That(Bar.activeIndex, Is.EqualTo(1));
        Assert.That(_told, Is.Empty);

        Bar.RemmoveTabHide(0);
        Bar.SetSelected(0);
        Assert.That(Player.Sees("tab0"));
        Assert.That(Pages, Is.EqualTo("0"));
        Assert.That(_told, Is.EqualTo([0]));
    }
}
