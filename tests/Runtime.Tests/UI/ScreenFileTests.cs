namespace Runtime.Tests;

public class ScreenFileTests : WorldTest
{
    const string Shop = """
        <object>
          <Canvas />
          <ShopCounter />
          <object name="list" width="100" height="100"><RecyclingList /></object>
          <object name="shelf" anchor="top left" x="10" y="-20" width="100" height="100">
            <ScrollArea />
            <object name="content">
              <Stack fitsContent="true" />
              <object name="look" width="100" height="300"><Image blocksTaps="true" /><Button /></object>
              <object name="buy" width="100" height="50"><Image blocksTaps="true" /><Button onClick="Buy" /></object>
            </object>
          </object>
        </object>
        """;

    public class ShopCounter : Component
    {
        public RecyclingList list = null!;
        public Button look = null!, buy = null!;
        public int Bought;

        public void Buy() => Bought++;
    }

    [Test]
    public void A_screen_from_a_file_works_in_another_window_than_its_prototype_was_made_for()
    {
        UseFiles(("screens/shop.xml", Shop));
        var template = World.Content.Template("shop")!;
        var player = new Player(World);
        Host.ScreenSize = new Vector2(2000, 720);
        Tick();
        var shop = template.Copy().Get<ShopCounter>()!;
        shop.look.onClick += shop.Buy;
        Assert.That(shop.Node.Child("shelf")!.WorldPosition, Is.EqualTo(new Vector3(10, 700, 0)));

        player.Screen.Tap("buy");

        Assert.That(shop.Bought, Is.EqualTo(1));
        Assert.That(shop.buy.HasAuthoredClick);
        Assert.That(shop.look.HasAuthoredClick, Is.False);
        Assert.That(shop.list.Content.Parent, Is.SameAs(shop.list.Node), "The list should have content of its own, not the shelf's");
    }
}
