namespace Lampway;

/// <summary>A plan, which pays in parts after the purchase: its price or, once bought, how many payments are left, and all its payments.</summary>
public class PlanUI : ShopItemUI
{
    /// <summary>`about`: describes the plan; `left`: says how many payments are left, once the player has bought it.</summary>
    public Text about = null!, left = null!;

    /// <summary>The labels that say what the plan pays at once, each day or in total. Those that the plan doesn't need are hidden.</summary>
    public List<InfoRewardMonthlyPackage> sums = [];
    public BaseContentUI payments = null!;

    PlanItemData? _plan;
    int _place;

    /// <param name="place">The plan's index in the table of plans, which is also part of the names of its texts and picture.</param>
    public void Show(PlanItemData plan, int place)
    {
        _plan = plan;
        _place = place;
        about.text = LocalizeUtils.GetFormattedText(LocalizeKey.PLAN_DETAILS + place, plan.NumberOfPayments);
        SetData(new ShopOffer(plan.OnSale, Name: "", BaseData.Instance.GetImageFromResources(PathUtils.ShopSubIcon(place)), DetailsKey: ""));
        payments.ScrollView.Scroll(0, duration: 0);
    }

    public override void LoadData()
    {
        base.LoadData();
        if (_plan == null)
            return;

        var number = _plan.CountLeft();
        var sum = _plan.SumUp();
        left.text = number > 0 ? LocalizeUtils.GetFormattedText(LocalizeKey.PLAN_REWARDS_LEFT, number) : LocalizeUtils.GetText(LocalizeKey.OWNED);
        foreach (var (index, view) in sums.Index())
        {
            view.Node.Active = index < sum.Count;
            if (view.Node.Active)
                view.SetInfoValue(sum[index].Title, sum[index].Items);
        }
        payments.SetData([.. Enumerable.Repeat(_plan, _plan.NumberOfPayments)]);
        PostBadges();
    }

    /// <summary>Hides the price if the player can't buy the plan. If they have it, they can still claim its payments here.</summary>
    protected override void ShowPrice(bool canBuy)
    {
        base.ShowPrice(canBuy);
        price.Node.Active = canBuy && ShopService.Instance.IsForSale(Offer!.Data);
    }

    /// <summary>Buys the plan. If its price has changed because the Grand Market event has started or ended, only shows the new price.</summary>
    public void OnClickBuy()
    {
        if (_plan!.OnSale == Offer!.Data)
            OnClickBtnBuy();
        else
            Show(_plan, _place);
    }

    static void PostBadges()
    {
        var shop = User.ShopData;
        Post(BadgeType.InvestSmall, shop.InvestSmall.CheckCanClaim());
        Post(BadgeType.InvestBig, shop.InvestBig.CheckCanClaim());
        Post(BadgeType.Growth, shop.GrowthData.CheckCanReceive());

        static void Post(BadgeType type, bool waits) => NotificationCenter.DefaultCenter.PostNotificationBadge(type, waits ? 1 : 0);
    }
}

/// <summary>One payment of a plan: it has been claimed, is due, or isn't earned yet.</summary>
public class InvestItemUI : BaseDataUI
{
    public Text dayLb = null!;
    public AmountsUI rewards = null!;

    /// <summary>`bgrActive`: the gold behind a payment that is due; `checkGo`: the tick on a claimed one; `lockGo`: the lock on all others.</summary>
    public Node bgrActive = null!, checkGo = null!, lockGo = null!;
    public StateReceiveButtonUI claim = null!;

    PlanItemData _plan = null!;

    public override void SetData(object data, int dataIndex)
    {
        base.SetData(data, dataIndex);
        _plan = (PlanItemData)data;
        var isClaimed = _plan.IsClaimed(dataIndex);
        var isLocked = _plan.IsLocked(dataIndex);
        var isDue = _plan.IsDue(dataIndex);
        dayLb.text = _plan.TitleOf(dataIndex);
        rewards.SetData(_plan.GiftsOf(dataIndex));
        claim.SetData(isDue, isClaimed);
        bgrActive.Active = !isClaimed && !isLocked;
        claim.Node.Active = isDue;
        checkGo.Active = isClaimed;
        lockGo.Active = isLocked;
    }

    public void ClaimClick()
    {
        var gifts = _plan.GiftsOf(DataIndex);
        if (_plan.Claim(DataIndex))
            PopUpUtils.ShowGiftPopup(gifts);
    }
}

/// <summary>Says what a plan pays at once, each day or in total.</summary>
public class InfoRewardMonthlyPackage : Component
{
    public Text lbTitle = null!;
    public AmountsUI value = null!;

    public void SetInfoValue(string title, IReadOnlyList<BaseItem> items)
    {
        lbTitle.text = title;
        value.SetData(items);
    }
}

/// <summary>Shows a few items with their quantities, side by side.</summary>
public class AmountsUI : Component
{
    /// <summary>The template for one item.</summary>
    public RewardItemUI amount = null!;

    readonly List<RewardItemUI> _amounts = [];

    public void SetData(IReadOnlyList<BaseItem> items) => GameObjectUtils.Fill(_amounts, items, amount, Node, (view, item) => view.SetData(item));
}
