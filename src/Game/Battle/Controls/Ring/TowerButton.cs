namespace Lampway;

/// <summary>One button of the ring around a build spot. Normally, the first press shows what it would do, and the second does it.</summary>
public abstract class TowerButton : Component
{
    const float PunchShare = .18f, PunchSeconds = .18f;

    /// <summary>The distance from the button's middle to its rim, in screen units without zoom.</summary>
    const float Radius = 32;

    /// <summary>The distance from the button's middle down to the lower end of its price, in screen units without zoom.</summary>
    const float PriceDepth = 44;

    static readonly PerWorld<Listeners> Told = new(() => new());

    /// <summary>The number of the family, branch or skill that the button offers.</summary>
    public int id;

    public Box box = null!;
    public Image face = null!, icon = null!;
    public Node confirm = null!, priceTag = null!;
    public Picture lockImage = null!;
    public Text cost = null!;
    public Color priceColor, inactiveColor;
    public SoundClip? refusal;

    /// <summary>Called when a button that needs a second press has carried out its action.</summary>
    [Kept] public static event Action<TowerButton, TowerOption.ACTION> OnConfirmed { add => Told.Value.Confirmed += value; remove => Told.Value.Confirmed -= value; }

    public abstract TowerOption.ACTION myAction { get; }

    /// <summary>True if gold can't buy the button's offer: it is locked, or the player already has all of it.</summary>
    public virtual bool isLock => IsExhausted;

    /// <summary>True if the button waits for its second press.</summary>
    public bool isConfirm => Ring.Waiting == this;

    public int GoldLacking => isLock ? 0 : Math.Max(Price - GameData.Instance.Gold, 0);
    public bool notEnough => GoldLacking > 0;
    public bool CanBeBought => !isLock && !notEnough;

    /// <summary>The button's area with its price, measured from the middle of the ring, in screen units without zoom.</summary>
    public Rect Extent => new(box.offset - new Vector2(Radius, PriceDepth), box.offset + new Vector2(Radius));

    protected static TowerOption Ring => TowerOption.Instance;

    protected TowerPointController Spot { get; private set; } = null!;
    protected BaseTower Tower => Spot.myTower!;

    /// <summary>True if the player has already bought everything that the button offers.</summary>
    protected virtual bool IsExhausted => false;

    protected virtual int Price => 0;

    /// <summary>The text of the price tag. If it is empty, there is no tag.</summary>
    protected virtual string PriceText => $"{Price}";

    /// <summary>Prepares the button for a build spot. Called each time the ring opens.</summary>
    public void Init(TowerPointController spot)
    {
        Spot = spot;
        Node.Active = IsOffered(spot.myTower);
        if (!Node.Active)
            return;

        Dress();
        cost.text = PriceText;
        priceTag.Active = cost.text != "";
        Refresh();
    }

    /// <summary>Shows whether the player has enough gold, and whether the button waits for its second press.</summary>
    public void Refresh()
    {
        if (!Node.Active)
            return;

        confirm.Active = isConfirm;
        face.look = icon.look = notEnough ? Look.Grey : Look.Normal;
        cost.color = notEnough ? inactiveColor : priceColor;
    }

    /// <summary>Called when the player presses the button. Does nothing once the ring has closed.</summary>
    public void PressButton()
    {
        if (Ring.IsOpen)
            Press();
    }

    /// <summary>For code that builds: selects the button like a first press, if it offers that action now. Gold and locks don't matter.</summary>
    public void FakeOnPressed(TowerOption.ACTION action)
    {
        if (Offers(action))
            Choose();
    }

    /// <summary>Does what a second press does, for code that builds by itself. Works even without enough gold or if the map forbids it.</summary>
    public void FakeOnConfirmed(TowerOption.ACTION action)
    {
        if (Offers(action) && !IsExhausted)
            Confirm();
    }

    /// <param name="tower">The tower on the spot, or null if the spot is empty.</param>
    protected abstract bool IsOffered(BaseTower? tower);

    /// <summary>Prepares the button's offer and picture. Called when the ring opens, unless the button is hidden.</summary>
    protected virtual void Dress() { }

    protected virtual void Press()
    {
        if (isLock)
            PressLocked();
        else if (notEnough)
            Refuse();
        else if (isConfirm)
            Confirm();
        else
            Choose();
    }

    protected virtual void PressLocked()
    {
        Ring.Await(null);
        Refuse();
    }

    protected virtual void Choose()
    {
        Ring.Await(this);
        Preview();
        Node.Punch(PunchShare, PunchSeconds).RealTime();
    }

    /// <summary>Shows what the button would do. If there is nothing to show, hides what another button has shown.</summary>
    protected virtual void Preview()
    {
        Ring.info.Hide();
        RangeCircles.Instance.range2.Hide();
    }

    protected abstract void CarryOut();

    void Refuse()
    {
        Preview();
        face.Node.Refuse(refusal);
    }

    void Confirm()
    {
        // First, so that the preview tower has left the spot, and another press finds nothing to confirm.
        UIManager.Instance.CloseCurrentUI(isFree: true);
        Ring.Close();   // the line above doesn't close a ring that code has opened without the UIManager
        CarryOut();
        Told.Value.Confirmed?.Invoke(this, myAction);
    }

    bool Offers(TowerOption.ACTION action)
    {
        if (action != myAction || Ring.tpc == null)
            return false;

        Ring.Open();
        return Node.Active;
    }

    sealed class Listeners
    {
        public Action<TowerButton, TowerOption.ACTION>? Confirmed;
    }
}
