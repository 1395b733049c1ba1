namespace Lampway;

/// <summary>One choice of the ring. The first press shows what it would do, the second does it.</summary>
public abstract class TowerButton : Component
{
    const float PunchShare = .18f, PunchSeconds = .18f;

    /// <summary>From its middle to its rim, and down to the foot of its price.</summary>
    const float Radius = 32, PriceDepth = 44;

    static readonly PerWorld<Listeners> Told = new(() => new());

    /// <summary>Which family, branch or skill it stands for.</summary>
    public int id;

    public Box box = null!;
    public Image face = null!, icon = null!;
    public Node confirm = null!, priceTag = null!;
    public Picture lockImage = null!;
    public Text cost = null!;
    public Color priceColor, inactiveColor;
    public SoundClip? refusal;

    /// <summary>What that button offered has been done.</summary>
    [Kept] public static event Action<TowerButton, TowerOption.ACTION> OnConfirmed { add => Told.Value.Confirmed += value; remove => Told.Value.Confirmed -= value; }

    public abstract TowerOption.ACTION myAction { get; }

    /// <summary>No gold would buy it.</summary>
    public virtual bool isLock => IsExhausted;

    /// <summary>The next press carries it out.</summary>
    public bool isConfirm => Ring.Waiting == this;

    public int GoldLacking => isLock ? 0 : Math.Max(Price - GameData.Instance.Gold, 0);
    public bool notEnough => GoldLacking > 0;
    public bool CanBeBought => !isLock && !notEnough;

    /// <summary>Counted from the middle of the ring.</summary>
    public Rect Extent => new(box.offset - new Vector2(Radius, PriceDepth), box.offset + new Vector2(Radius));

    protected static TowerOption Ring => TowerOption.Instance;

    protected TowerPointController Spot { get; private set; } = null!;
    protected BaseTower Tower => Spot.myTower!;

    /// <summary>There is no more of it to be had.</summary>
    protected virtual bool IsExhausted => false;

    protected virtual int Price => 0;

    /// <summary>Empty for no tag at all.</summary>
    protected virtual string PriceText => $"{Price}";

    /// <summary>Each time the ring opens.</summary>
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

    /// <summary>Shows whether the gold covers it, and whether it waits to be confirmed.</summary>
    public void Refresh()
    {
        if (!Node.Active)
            return;

        confirm.Active = isConfirm;
        face.look = icon.look = notEnough ? Look.Grey : Look.Normal;
        cost.color = notEnough ? inactiveColor : priceColor;
    }

    /// <summary>Once the ring has closed, it does nothing.</summary>
    public void PressButton()
    {
        if (Ring.IsOpen)
            Press();
    }

    /// <summary>The first press, by a lesson or a tester, at the ring's spot. A button that offers no such action there does nothing.</summary>
    public void FakeOnPressed(TowerOption.ACTION action)
    {
        if (Offers(action))
            Choose();
    }

    /// <summary>Likewise the second, which needs neither the gold nor the map's leave.</summary>
    public void FakeOnConfirmed(TowerOption.ACTION action)
    {
        if (Offers(action) && !IsExhausted)
            Confirm();
    }

    /// <param name="tower">None on an empty spot.</param>
    protected abstract bool IsOffered(BaseTower? tower);

    /// <summary>Takes its picture from what it is offered for.</summary>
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

    /// <summary>Tells what it would do. Where there is nothing to tell, what another told goes.</summary>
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
        // First, so that a ghost has left the spot, and a second press finds nothing to confirm.
        UIManager.Instance.CloseCurrentUI(isFree: true);
        Ring.Close();   // a lesson opens it past the manager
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
