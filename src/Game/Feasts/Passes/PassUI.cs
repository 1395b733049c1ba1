namespace Lampway;

/// <summary>The steps of a pass side by side: above what everybody gets, below what he gets besides who has bought it. It sells that, too.</summary>
public class PassUI : Component
{
    public BattlePassItemUI stepTemplate = null!;
    public ScrollArea steps = null!;

    /// <summary>Stands before the steps and says which row is whose; of the second also the price, as long as that isn't bought.</summary>
    public Node rows = null!;
    public PriceButton price = null!;

    /// <summary>What the purchase brings at once.</summary>
    public RewardItemUI atOnce = null!;
    public Node owned = null!;

    readonly List<BattlePassItemUI> _steps = [];

    Vector2 _besideRows;

    IPass _pass = null!;
    Func<int, string> _labelOf = null!;

    /// <summary>Where the second row can't be bought, the first has the whole page.</summary>
    public bool HasPremium => owned.Active || price.Node.Active;

    public override void Created() => _besideRows = steps.Node.Get<Box>()!.size;

    /// <param name="labelOf">What stands over a step.</param>
    public void SetData(IPass pass, Func<int, string> labelOf)
    {
        (_pass, _labelOf) = (pass, labelOf);
        LoadData();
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
    }

    void LoadData()
    {
        var offer = _pass.Pass.Premium;
        (owned.Active, price.Node.Active) = (_pass.IsPremium, !_pass.IsPremium && ShopService.Instance.IsForSale(offer));
        rows.Active = HasPremium;
        steps.Node.Get<Box>()!.size = HasPremium ? _besideRows : default;
        price.Show(offer);
        atOnce.SetData(offer.gifts[0]);
        GameObjectUtils.Fill(_steps, [.. Enumerable.Range(0, _pass.Pass.Steps.Count)], stepTemplate, steps.Content, (view, step) => view.SetData(this, _pass, step, _labelOf(step)));
    }

    /// <summary>The first reward that waits is seen, else the first step that is still to be reached.</summary>
    void ShowPlace()
    {
        var count = _pass.Pass.Steps.Count;
        var place = Enumerable.Range(0, count).FirstOrDefault(step => !_pass.IsReached(step) || _pass.CanClaim(step, PassTrack.Free) || _pass.CanClaim(step, PassTrack.Premium), count - 1);
        steps.Place = new Vector2(Math.Max(place - 1, 0) / (float)Math.Max(count - 1, 1), 1);
    }
}
