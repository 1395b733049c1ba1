namespace Lampway;

/// <summary>One way to tell others of the game: what the next time pays, and how often it still does. Without an address it isn't shown.</summary>
public class FBItemUI : Component
{
    public FBType deed;
    public Text lbCount = null!;

    /// <summary>Marks that all is paid. He may still tell others.</summary>
    public Node receiveGo = null!;

    /// <summary>Either one amount, or a step for each time.</summary>
    public FBGiftItemUI? next;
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

        // The last step is paid again for as long as there is pay.
        var nextStep = Math.Min(times, row.Gifts.Count - 1);
        foreach (var (step, gift) in Gifts.Index())
            gift.SetData(new BaseItem(0, row.GetQuantityGift(step, canMin: false), row.ItemType), isReceived: step < nextStep, isNext: step == nextStep);
    }
}

/// <summary>What one time pays: golden if it is the next of several, grey if it has been taken.</summary>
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
