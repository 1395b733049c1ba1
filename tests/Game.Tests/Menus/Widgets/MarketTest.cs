namespace Lampway.Tests;

/// <summary>A screen with balances and a price, and a shop that only notes where it is opened.</summary>
public abstract class MarketTest : ProfileTest
{
    protected override ContentFiles Files => Startup.Files.With(
        ("screens/ShopScene.xml", "<screen />"),
        ("screens/market.xml", """
            <screen>
              <row name="all" width="1200" height="60" spacing="20"><gems /><crystals /><stamps /><energy /><hellstars /><price name="buy" /></row>
            </screen>
            """));

    [SetUp]
    public void OpenMarket()
    {
        var shop = World.Content.Template(SceneNameConstants.SHOP)!;
        shop.Remove(shop.Get<SceneController>()!);
        shop.Add<NotedShop>();
        SceneManager.Instance.Screen("market");
        Player.Step(2);
    }

    protected static void Give(ItemType type, int quantity) => RewardUtils.AddData(new BaseItem(0, quantity, type), isSaveData: true, "test");

    protected string TextOf(string label) => Player.Find<Text>(label).text;

    /// <summary>Where the shop has been opened; null if it hasn't.</summary>
    protected string? ShopOpenedAt()
    {
        Settle();
        return World.First<NotedShop>()?.Opened;
    }

    sealed class NotedShop : SceneController
    {
        public string? Opened { get; private set; }

        public override void OnSet(object? data) => Opened = string.Join(' ', (int[])data!);
    }
}
