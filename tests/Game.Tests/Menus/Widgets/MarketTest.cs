namespace Lampway.Tests;

/// <summary>Base of tests on a screen with the player's balances and a price.</summary>
public abstract class MarketTest : ProfileTest
{
    protected override ContentFiles Files => Startup.Files.With(
        ("screens/market.xml", """
            <screen>
              <row name="all" width="1200" height="60" spacing="20"><gems /><crystals /><stamps /><energy /><hellstars /><price name="buy" /></row>
            </screen>
            """));

    [SetUp]
    public void OpenMarket()
    {
        UsualPlayer.GrowUpTo(map: 3);
        SceneManager.Instance.Screen("market");
        Player.Step(2);
    }

    protected static void Give(ItemType type, int quantity) => RewardUtils.AddData(new BaseItem(0, quantity, type), isSaveData: true, "test");

    protected string TextOf(string label) => Player.Find<Text>(label).text;

    /// <summary>Returns the shelf that the shop shows. Null if the shop isn't open.</summary>
    protected ShopPlace? ShopOpenedAt()
    {
        Settle();
        return World.First<ShopScene>()?.Node.GetBelow<ContentShopTab>()?.place;
    }
}
