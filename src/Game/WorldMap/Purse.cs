namespace Lampway;

/// <summary>The balances beside the world map. Each comes up when the player has been told what it is for, and those of stars with the first.</summary>
public class Purse : BalanceView
{
    const float ArriveSeconds = .45f;

    /// <summary>In the order of <see cref="kinds"/>.</summary>
    public List<Node> balances = [];
    public List<ItemType> kinds = [];

    /// <summary>What they lie on.</summary>
    public Node plate = null!;

    bool _isShown;

    public override void Activated()
    {
        _isShown = false;
        base.Activated();
        _isShown = true;
        NewsStrip.Instance.Begin();
    }

    public override void LoadData()
    {
        foreach (var (balance, kind) in balances.Zip(kinds))
        {
            var isKnown = RewardUtils.IsStar(kind) ? User.InfoData.GetNumberStar((StarType)(kind - ItemType.StarNormal)) > 0 : User.TutorialData.Knows(kind);
            if (isKnown && !balance.Active && _isShown)
                SpringUp(balance);
            balance.Active = isKnown;
        }
        plate.Active = balances.Exists(balance => balance.Active);
    }

    static void SpringUp(Node balance)
    {
        balance.Scale = Vector2.Zero;
        balance.ScaleTo(1, ArriveSeconds).Ease(Ease.OutBack);
    }
}
