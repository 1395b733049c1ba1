namespace Lampway;

/// <summary>One way to follow the game or tell others about it, with its rewards. Hidden if this build has no address for it.</summary>
public class FBItemUI : Component
{
    public FBType deed;
    public Text lbCount = null!;

    /// <summary>Says that there is no further reward, at least today.</summary>
    public Node receiveGo = null!;

    /// <summary>The reward for a visit, share or invitation. Null if `Gifts` shows one for each instead.</summary>
    public FBGiftItemUI? next;

    /// <summary>The rewards for the first visit, share or invitation, for the second, and so on. Empty if only `next` is shown.</summary>
    [Authored] public List<FBGiftItemUI> Gifts = [];

    public void SetData()
    {
        var shown = new SocialDeed(deed);
        var row = shown.Row;
        var times = shown.Times;
        Node.Active = shown.HasAddress;
        lbCount.text = $"{times} / {row.Quantity}";
        receiveGo.Active = times >= row.Quantity;
        next?.SetData(new BaseItem(0, row.GetQuantityGift(times, canMin: true), row.ItemType), isReceived: false, isNext: true);

        // The last amount is paid repeatedly until the limit is reached.
        var nextStep = Math.Min(times, row.Gifts.Count - 1);
        foreach (var (step, gift) in Gifts.Index())
            gift.SetData(new BaseItem(0, row.GetQuantityGift(step, canMin: false), row.ItemType), isReceived: step < nextStep, isNext: step == nextStep);
    }
}

/// <summary>The reward for one visit, share or invitation.</summary>
public class FBGiftItemUI : Component
{
    public RewardItemUI gift = null!;
    public Group words = null!;
    public Node? gilt, check;

    public void SetData(BaseItem pay, bool isReceived, bool isNext)
    {
        Node.Active = pay.Quantity > 0;
        gift.SetData(pay);
        words.alpha = isReceived ? .45f : 1;
        gilt?.Active = isNext;
        check?.Active = isReceived;
    }
}
