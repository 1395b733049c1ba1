namespace Lampway;

/// <summary>
/// A button that shows a price. Its screen only learns of a press if the player can pay. Otherwise the player is told what is missing and asked whether to go
/// to the shop.
/// </summary>
public class PriceButton : Component
{
    /// <summary>How long further presses are ignored. Two quick ones are meant as one, and the price may be another by then.</summary>
    const float RestSeconds = .5f;

    /// <summary>The label for whatever isn't a price in the game's currencies: real money, "free" or "owned".</summary>
    public Text caption = null!;

    /// <summary>The labels of the price, one for each currency that it can consist of.</summary>
    public List<PriceTag> tag = [];

    /// <summary>If true, the screen learns of every press. It first asks a question, and then checks itself whether the player can pay.</summary>
    public bool asksFirst;

    public event Action? onClick;

    /// <summary>True if the price is in real money.</summary>
    public bool IsMoney { get; private set; }

    BaseItem[] _price = [];
    double _readyAt;

    /// <summary>Shows the price of an offer: real money, one of the game's currencies, or free.</summary>
    public void Show(ShopItemData offer)
    {
        if (offer.CanBuyIAP())
            Show(offer.GetPrice());
        else
            Show(offer.GetSpentItem());
        IsMoney = offer.CanBuyIAP();
    }

    /// <summary>Shows a price in one or more of the game's currencies, or "free" if it is empty.</summary>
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

    /// <summary>Shows a text instead of a price. The screen then learns of every press, unless it disables the button.</summary>
    public void Show(string words)
    {
        Show(price: Array.Empty<BaseItem>());
        caption.text = words;
    }

    /// <summary>Enables or disables the button, whether or not the player can pay.</summary>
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
