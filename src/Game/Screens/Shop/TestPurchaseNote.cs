namespace Lampway;

/// <summary>Says that nothing is charged, where that is so, as long as its screen shows a price in money.</summary>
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
