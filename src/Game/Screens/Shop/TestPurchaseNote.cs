namespace Lampway;

/// <summary>Says that nothing is charged. Shown in builds with a test store, while the screen shows a price in real money.</summary>
public class TestPurchaseNote : Component
{
    public Node testNote = null!;

    readonly List<PriceButton> _prices = [];

    public override void Step() => testNote.Active = Backend.Get<IStore>().IsTest && ShowsMoney();

    bool ShowsMoney()
    {
        Node.GetAbove<SceneRoot>()!.Node.GetAll(_prices);
        return _prices.Exists(static price => price.IsMoney);
    }
}
