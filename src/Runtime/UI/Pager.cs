namespace Runtime;

/// <summary>A scroll area that comes to rest on one of its pages, which are the active children of its content.</summary>
public class Pager : ScrollArea
{
    const float TurnSeconds = .35f;

    /// <summary>A throw faster than this turns the page however short it was.</summary>
    const float FlickSpeed = 250;

    int _page;
    float _notches;

    public Pager()
    {
        horizontal = true;
        vertical = false;
    }

    public event Action<int>? onPage;

    /// <summary>Counted from 0. Set before it is first seen, it is there at once; later it glides there.</summary>
    public int Page
    {
        get => _page;
        set => TurnTo(value, MayStep ? TurnSeconds : 0);
    }

    public int PageCount
    {
        get
        {
            var count = 0;
            foreach (var child in Content.ChildSpan)
                count += child.Active ? 1 : 0;
            return count;
        }
    }

    int LastPage => Math.Max(0, PageCount - 1);

    /// <summary>From the first page to the last.</summary>
    Vector2 Way => new(-Room.X, Room.Y);

    /// <summary>Between two whole numbers while it is between two pages.</summary>
    float PagesMoved => Way == Vector2.Zero ? 0 : Vector2.Dot(Motion.Shift, Way) / Way.LengthSquared() * LastPage;

    /// <summary>In 0 seconds it is there at once.</summary>
    public void TurnTo(int page, float seconds)
    {
        LayOut();
        page = Math.Clamp(page, 0, LastPage);
        if (seconds > 0)
            Motion.GlideTo(ShiftOf(page), seconds);
        else
            Motion.JumpTo(ShiftOf(page));
        Choose(page);
    }

    public override void Step()
    {
        // Pages come and go, and change their size with the window.
        if (!Motion.IsHeld && Motion.Goal == null && (_page > LastPage || Motion.Shift != ShiftOf(_page)))
            Page = _page;
        base.Step();
    }

    internal override bool Scrolls(int axis) => axis == (vertical ? 1 : 0);

    /// <summary>Fine wheels send parts of a notch, which add up.</summary>
    internal override void TurnWheel(float notches, int axis)
    {
        _notches += notches;
        var whole = (int)_notches;
        _notches -= whole;
        Page -= whole;
    }

    internal override void JumpTo(Vector2 shift)
    {
        base.JumpTo(shift);
        Choose((int)MathF.Round(PagesMoved));
    }

    private protected override void Thrown()
    {
        var speed = Velocity.Y - Velocity.X;
        Page = (int)(speed > FlickSpeed ? MathF.Ceiling(PagesMoved) : speed < -FlickSpeed ? MathF.Floor(PagesMoved) : MathF.Round(PagesMoved));
    }

    Vector2 ShiftOf(int page) => Motion.Clamp(Way * page / Math.Max(1, LastPage));

    void Choose(int page)
    {
        if (_page == page)
            return;

        _page = page;
        World.Guard(this, onPage, page);
    }
}
