namespace Lampway;

/// <summary>One way to tell others about the game: its next reward, and how many are already paid. Hidden if it has no address.</summary>
public class FBItemUI : Component
{
    public FBType deed;
    public Text lbCount = null!;

    /// <summary>Shown if all rewards are paid. The player can still tell others.</summary>
    public Node receiveGo = null!;

    /// <summary>Shows either the amount for the next time, or one place for each time.</summary>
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

        // The last amount is paid repeatedly until the limit is reached.
        var nextStep = Math.Min(times, row.Gifts.Count - 1);
        foreach (var (step, gift) in Gifts.Index())
            gift.SetData(new BaseItem(0, row.GetQuantityGift(step, canMin: false), row.ItemType), isReceived: step < nextStep, isNext: step == nextStep);
    }
}

/// <summary>The reward for one time: golden if it is the next of several, faded if it has been received.</summary>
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
