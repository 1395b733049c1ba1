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
    public static event Action<TowerButton, TowerOption.ACTION> OnConfirmed { add => Told.Value.Confirmed += value; remove => Told.Value.Confirmed -= value; }

    public abstract TowerOption.ACTION myAction { get; }

    /// <summary>The next press carries it out.</summary>
    public bool isConfirm { get; private set; }

    /// <summary>No gold would buy it.</summary>
    public virtual bool isLock => IsExhausted;

    public bool notEnough => GameData.Instance.Gold < Price;
    public bool CanBeBought => !isLock && !notEnough;

    /// <summary>What the player can do about it once it has been pressed, if anything.</summary>
    public virtual string Advice => isLock ? ""
        : notEnough ? LocalizeUtils.GetFormattedText("gameplay/gold_lacking", Price - GameData.Instance.Gold)
        : LocalizeUtils.GetText(ConfirmKey);

    /// <summary>Counted from the middle of the ring.</summary>
    public Rect Extent => new(box.offset - new Vector2(Radius, PriceDepth), box.offset + new Vector2(Radius));

    protected TowerOption Ring { get; private set; } = null!;
    protected TowerPointController Spot { get; private set; } = null!;
    protected BaseTower Tower => Spot.myTower!;

    /// <summary>There is no more of it to be had.</summary>
    protected virtual bool IsExhausted => false;

    protected virtual int Price => 0;

    /// <summary>Empty for no tag at all.</summary>
    protected virtual string PriceText => $"{Price}";

    /// <summary>The text that asks for the second press.</summary>
    protected virtual string ConfirmKey => "gameplay/again_to_upgrade";

    /// <summary>Each time the ring opens.</summary>
    public void Init(TowerOption ring, TowerPointController spot)
    {
        (Ring, Spot) = (ring, spot);
        Node.Active = IsOffered(spot.myTower);
        if (Node.Active)
            Dress();
        Refresh();
    }

    /// <summary>Shows whether the gold covers it, and whether it waits to be confirmed.</summary>
    public void Refresh()
    {
        if (!Node.Active)
            return;

        var isTooDear = !isLock && notEnough;
        isConfirm = Ring.Chosen == this && CanBeBought;
        confirm.Active = isConfirm;
        face.look = icon.look = isTooDear ? Look.Grey : Look.Normal;
        (cost.text, cost.color) = (PriceText, isTooDear ? inactiveColor : priceColor);
        priceTag.Active = cost.text != "";
    }

    /// <summary>Once the ring has closed, it does nothing.</summary>
    public void PressButton()
    {
        if (TowerOption.Instance.IsOpen)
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
        if (isConfirm && CanBeBought)
            Confirm();
        else
            Choose();
    }

    protected virtual void Preview() => Ring.info.ShowAdvice(this);

    protected abstract void CarryOut();

    void Choose()
    {
        Ring.Choose(this);
        Preview();
        if (CanBeBought)
            Node.Punch(PunchShare, PunchSeconds).RealTime();
        else
            face.Node.Refuse(refusal);
    }

    void Confirm()
    {
        // First, so that a ghost has left the spot, and a second press finds nothing to confirm.
        isConfirm = false;
        UIManager.Instance.CloseCurrentUI(isFree: true);
        Ring.Close();   // a lesson opens it past the manager
        CarryOut();
        Told.Value.Confirmed?.Invoke(this, myAction);
    }

    bool Offers(TowerOption.ACTION action)
    {
        var ring = TowerOption.Instance;
        if (action != myAction || ring.tpc == null)
            return false;

        ring.Open();
        return Node.Active;
    }

    sealed class Listeners
    {
        public Action<TowerButton, TowerOption.ACTION>? Confirmed;
    }
}
