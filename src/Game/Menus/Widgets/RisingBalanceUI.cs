namespace Lampway;

/// <summary>Shows how much the player has of a currency or an energy. When the balance changes, the number counts up or down.</summary>
public class RisingBalanceUI : BalanceView
{
    const double Seconds = .5;

    public ItemType type;
    public Text amount = null!;
    public Node icon = null!;

    double _owned, _shown, _perSecond;

    public override void Activated()
    {
        base.Activated();
        Show(_owned);
    }

    public override void LoadData()
    {
        _owned = User.MoneyData.BalanceOf(type) ?? 0;
        _perSecond = Math.Abs(_owned - _shown) / Seconds;
    }

    public override void Step()
    {
        if (_shown == _owned)
            return;

        var most = _perSecond * World.Clock.RealDelta;
        Show(_shown + Math.Clamp(_owned - _shown, -most, most));
        if (_shown == _owned)
            BaseButtonUI.Jolt(icon);
    }

    void Show(double amountNow)
    {
        _shown = amountNow;
        amount.text = $"{Math.Round(amountNow)}";
    }
}
