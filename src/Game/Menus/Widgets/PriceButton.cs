namespace Lampway;

/// <summary>
/// A button with a price. A press reaches the screen through <see cref="onClick"/>. If the player lacks some of the price, it instead tells them so,
/// or offers to take them to the shop, except with <see cref="asksFirst"/>.
/// </summary>
public class PriceButton : Component
{
    /// <summary>How long further presses are ignored. Two quick ones are meant as one, and the price may be another by then.</summary>
    const float RestSeconds = .5f;

    /// <summary>The label for whatever isn't a price in the game's currencies, such as real money or "free".</summary>
    public Text caption = null!;

    /// <summary>The labels of the price, one for each of its currencies. Unused ones are hidden.</summary>
    public List<PriceTag> tag = [];

    /// <summary>If true, the screen learns of a press even if the player can't pay, and must check that itself.</summary>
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

    /// <summary>Shows a price in one or more of the game's currencies, or "free" if there is nothing to pay.</summary>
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

    /// <summary>Shows a text instead of a price. What the player owns then doesn't matter for a press.</summary>
    public void Show(string words)
    {
        Show(price: Array.Empty<BaseItem>());
        caption.text = words;
    }

    /// <summary>Enables or disables the button. Doesn't check whether the player can pay.</summary>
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
