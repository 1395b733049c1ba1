namespace Lampway;

/// <summary>
/// A button that says what something costs. It passes a press on to its screen only if the player can pay; else he is told what he lacks,
/// and asked whether he wants to go to the shop.
/// </summary>
public class PriceButton : Component
{
    /// <summary>Two quick presses are meant as one. After this the screen shows what the next costs.</summary>
    const float RestSeconds = .5f;

    /// <summary>What isn't paid in the game's currencies: money, "free", "owned".</summary>
    public Text caption = null!;

    /// <summary>One for each currency that a single price may be made of.</summary>
    public List<PriceTag> tag = [];

    /// <summary>Every press is passed on: its screen has a question first, and then tells him itself what he lacks.</summary>
    public bool asksFirst;

    public event Action? onClick;

    /// <summary>What it shows is paid in money.</summary>
    public bool IsMoney { get; private set; }

    BaseItem[] _price = [];
    double _readyAt;

    /// <summary>The price of an offer, be it money, a currency of the game or nothing.</summary>
    public void Show(ShopItemData offer)
    {
        if (offer.CanBuyIAP())
            Show(offer.GetPrice());
        else
            Show(offer.GetSpentItem());
        IsMoney = offer.CanBuyIAP();
    }

    /// <summary>A price that may be made of several currencies. What costs nothing is free.</summary>
    public void Show(params IEnumerable<BaseItem> price)
    {
        IsMoney = false;
        _price = [.. price.Where(cost => cost.Quantity != 0)];
        foreach (var (place, it) in tag.Index())
        {
            it.Node.Active = place < _price.Length;
            if (it.Node.Active)
                it.Show(_price[place]);
        }
        caption.Node.Active = _price.Length == 0;
        caption.key = LocalizeKey.FreeName;
    }

    /// <summary>Words in place of a price. Every press is passed on, unless the screen puts the button out of use.</summary>
    public void Show(string words)
    {
        Show(price: Array.Empty<BaseItem>());
        caption.text = words;
    }

    /// <summary>Puts it in or out of use, whatever the player can pay.</summary>
    public void SetState(bool interactable) => SceneUtils.SetStateButton(Node.Get<Button>()!, interactable);

    public void OnClickBtn()
    {
        if (World.Clock.RealNow < _readyAt)
            return;

        _readyAt = World.Clock.RealNow + RestSeconds;
        if (asksFirst || _price.All(cost => BaseUser.Instance.MoneyData.CheckCanBuyItem(cost, isShowNotifyPopup: true)))
            World.Guard(this, onClick);
    }
}
