namespace Lampway;

/// <summary>Shows the steps of a pass, and sells it. The upper rewards are for everybody, the lower ones for players who have bought it.</summary>
public class PassUI : Component
{
    public BattlePassItemUI stepTemplate = null!;
    public ScrollArea steps = null!;

    /// <summary>The labels in front of the two rows. The second one shows the price until the pass is bought.</summary>
    public Node rows = null!;
    public PriceButton price = null!;

    /// <summary>The reward that comes at once with the purchase.</summary>
    public RewardItemUI atOnce = null!;
    public Node owned = null!;

    /// <summary>If true, scrolls to the next reward or step after a claim, unless one is visible. If false, the scroll position stays.</summary>
    public bool followsClaims;

    readonly List<BattlePassItemUI> _steps = [];

    Vector2 _besideRows;

    bool _isPlaced = true;
    IPass _pass = null!;
    Func<int, string> _labelOf = null!;

    /// <summary>All steps with a reward to claim. If there are none, the next step to reach, or the last one.</summary>
    List<int> Next
    {
        get
        {
            var all = Enumerable.Range(0, _steps.Count).ToList();
            return all.FindAll(step => _pass.CanClaim(step, PassTrack.Free) || _pass.CanClaim(step, PassTrack.Premium)) is [_, ..] due ? due
                : [Math.Min(all.Count(_pass.IsReached), all.Count - 1)];
        }
    }

    /// <summary>True if there is a second row, because it is bought or for sale. Otherwise the first one has all the space.</summary>
    public bool HasPremium => owned.Active || price.Node.Active;

    public override void Created() => _besideRows = steps.Node.Get<Box>()!.size;

    /// <param name="labelOf">Returns the text above a step.</param>
    public void SetData(IPass pass, Func<int, string> labelOf)
    {
        _pass = pass;
        _labelOf = labelOf;
        LoadData();
        _isPlaced = false;
    }

    /// <summary>Calls <see cref="ShowPlace"/> once after <see cref="SetData"/>, but not at once, because new steps have no positions yet.</summary>
    public override void Step()
    {
        if (!_isPlaced)
            ShowPlace();
    }

    public void OnClickBuy()
    {
        if (!_pass.IsPremium)
            ShopService.Instance.BuyGifts(_pass.Pass.Premium, isPaid =>
            {
                if (isPaid)
                    LoadData();
            });
    }

    public void Claim(int step, PassTrack track)
    {
        if (_pass.Claim(step, track) is not [_, ..] gifts)
            return;

        PopUpUtils.ShowGiftPopup(gifts);
        LoadData();
        if (followsClaims && !Next.Exists(IsInView))
            ShowPlace();
    }

    void LoadData()
    {
        var offer = _pass.Pass.Premium;
        owned.Active = _pass.IsPremium;
        price.Node.Active = !_pass.IsPremium && ShopService.Instance.IsForSale(offer);
        rows.Active = HasPremium;
        steps.Node.Get<Box>()!.size = HasPremium ? _besideRows : default;
        price.Show(offer);
        atOnce.SetData(offer.gifts[0]);
        GameObjectUtils.Fill(_steps, [.. Enumerable.Range(0, _pass.Pass.Steps.Count)], stepTemplate, steps.Content, (view, step) => view.SetData(this, _pass, step, _labelOf(step)));
    }

    /// <summary>Scrolls to the first step with a reward to claim or, if there is none, to the next step. The one before it stays visible.</summary>
    void ShowPlace()
    {
        _isPlaced = true;
        steps.Place = Vector2.UnitY;
        var first = _steps[Math.Max(Next[0] - 1, 0)];
        var hidden = AreaOf(steps.Content).Max.X - AreaOf(steps.Node).Max.X;
        if (hidden > 0)
            steps.Place = new Vector2(Math.Min((AreaOf(first.Node).Min.X - AreaOf(steps.Node).Min.X) / hidden, 1), 1);
    }

    bool IsInView(int step)
    {
        const float Unnoticed = 1;
        var area = AreaOf(_steps[step].Node);
        var view = AreaOf(steps.Node);
        return area.Min.X > view.Min.X - Unnoticed && area.Max.X < view.Max.X + Unnoticed;
    }

    static Rect AreaOf(Node widget) => widget.Get<Box>()!.WorldArea;
}
