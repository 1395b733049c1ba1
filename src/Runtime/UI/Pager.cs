namespace Runtime;

/// <summary>A scroll area that always stops at one of its pages, which are the active children of its content.</summary>
public class Pager : ScrollArea
{
    const float TurnSeconds = .35f;

    /// <summary>The speed, in screen units per second, above which a throw reaches the next page in its direction, however short it was.</summary>
    const float FlickSpeed = 250;

    int _page;
    float _notches;

    public Pager()
    {
        horizontal = true;
        vertical = false;
    }

    public event Action<int>? onPage;

    /// <summary>The current page, counted from 0. Setting it scrolls there, or jumps there if the pager is hidden or has just appeared.</summary>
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

    /// <summary>How far the content moves from the first page to the last.</summary>
    Vector2 Way => new(-Room.X, Room.Y);

    /// <summary>The page at the current place, counted from 0. Half-way between the first two, it is 0.5.</summary>
    float PagesMoved => Way == Vector2.Zero ? 0 : Vector2.Dot(Motion.Shift, Way) / Way.LengthSquared() * LastPage;

    /// <summary>Scrolls to a page. With 0 seconds, jumps there at once.</summary>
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
        // Pages can appear and disappear, and change their size with the window.
        if (!Motion.IsHeld && Motion.Goal == null && (_page > LastPage || Motion.Shift != ShiftOf(_page)))
            Page = _page;
        base.Step();
    }

    internal override bool Scrolls(int axis) => axis == (vertical ? 1 : 0);

    /// <summary>Turns a page for each notch of the wheel. Finer wheels send parts of a notch, which are added up.</summary>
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
