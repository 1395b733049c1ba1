using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>What a recycling list shows.</summary>
public interface IListSource
{
    int Count(RecyclingList list);

    /// <summary>The row's height; in a horizontal list its width.</summary>
    float SizeOf(RecyclingList list, int index);

    /// <summary>A row from <see cref="RecyclingList.Take{T}"/>, filled for that index.</summary>
    Component Row(RecyclingList list, int index);
}

/// <summary>A list of any length, of which only the visible rows exist.</summary>
public class RecyclingList : ScrollArea
{
    /// <summary>Between two rows.</summary>
    public float spacing;

    readonly RowPool _pool = new();

    // Where each row begins, and last where one more would.
    readonly List<float> _starts = [0];

    // From FirstVisible on; null where the source failed.
    readonly List<Component?> _rows = [], _leaving = [];
    bool _isFilling;
    Action? _arrived;

    /// <summary>Setting it loads the list.</summary>
    public IListSource? Source
    {
        get;
        set
        {
            field = value;
            Reload();
        }
    }

    public int FirstVisible { get; private set; }

    int Count => _starts.Count - 1;

    int Axis => horizontal ? 0 : 1;

    /// <summary>The way in which the content moves to show later rows.</summary>
    Vector2 Onwards => horizontal ? -Vector2.UnitX : Vector2.UnitY;

    public override void Step()
    {
        base.Step();
        if (Motion.Goal == null)
            Arrive();
    }

    public override void Deactivated()
    {
        base.Deactivated();
        Arrive();
    }

    /// <summary>Asks the source for everything anew. The place is 0 at the first row and 1 at the last.</summary>
    public void Reload(float place = 0)
    {
        Measure();

        // They may come back for other entries, so a press on one must end.
        foreach (var row in _leaving)
            row?.Node.Active = false;
        JumpTo(Onwards * Room * place);
    }

    /// <summary>Fills the visible rows again without moving, unless the list has become too short for that.</summary>
    public void Refresh()
    {
        var room = Room;
        Measure();
        if (Room != room)
            Motion.Shift = Motion.Clamp(Motion.Shift);
        Show();
    }

    /// <summary>Brings a row to the start of the view, as far as the list allows. <paramref name="done"/> comes however the move ends.</summary>
    public void JumpTo(int index, float seconds = 0, Action? done = null)
    {
        Arrive();
        LayOut();
        var shift = Onwards * _starts[Math.Clamp(index, 0, Count)];
        _arrived = done;
        if (seconds > 0 && IsActive)
        {
            Motion.GlideTo(shift, seconds);
            return;
        }
        JumpTo(shift);
        Arrive();
    }

    /// <summary>For the source: a copy of the template, new or used before.</summary>
    public T Take<T>(T rowTemplate) where T : Component => (T)_pool.Take(rowTemplate, Content);

    /// <summary>Null for one that isn't visible.</summary>
    public Component? RowAt(int index) => index >= FirstVisible && index < FirstVisible + _rows.Count ? _rows[index - FirstVisible] : null;

    internal override bool Scrolls(int axis) => axis == Axis;

    private protected override void Moved()
    {
        if (_isFilling)
            return;

        var from = Vector2.Dot(Motion.Shift, Onwards);
        var (first, end) = (Math.Max(0, RowsBefore(from + spacing + .01f) - 1), RowsBefore(from + View.Size[Axis]));
        while (_rows.Count > 0 && FirstVisible < first)
            Hide(0);
        while (_rows.Count > 0 && FirstVisible + _rows.Count > end)
            Hide(_rows.Count - 1);
        if (_rows.Count == 0)
            FirstVisible = first;

        _isFilling = true;
        while (FirstVisible > first)
            _rows.Insert(0, Fill(--FirstVisible, asChild: 0));
        while (FirstVisible + _rows.Count < end)
            _rows.Add(Fill(FirstVisible + _rows.Count, asChild: int.MaxValue));
        _isFilling = false;

        foreach (var row in _leaving)
            row?.Node.Active = _rows.Contains(row);
        _leaving.Clear();
    }

    void Measure()
    {
        if (_isFilling)
            throw new InvalidOperationException("A list can't be loaded anew while it asks for a row");

        // Backwards, so that each index gets its own row again.
        for (var i = _rows.Count - 1; i >= 0; i--)
            _pool.Give(_rows[i]);
        _leaving.AddRange(_rows);
        _rows.Clear();

        CollectionsMarshal.SetCount(_starts, 1);
        for (var (i, count) = (0, Source?.Count(this) ?? 0); i < count; i++)
            _starts.Add(_starts[i] + Source!.SizeOf(this, i) + spacing);
        (Content.Get<Box>() ?? Content.Add<Box>()).Resize(Axis, Math.Max(0, _starts[^1] - spacing));
        LayOut();
    }

    /// <summary>How many rows begin before that distance.</summary>
    int RowsBefore(float distance)
    {
        var found = CollectionsMarshal.AsSpan(_starts)[..Count].BinarySearch(distance);
        return found < 0 ? ~found : found;
    }

    void Hide(int visibleIndex)
    {
        var row = _rows[visibleIndex];
        _rows.RemoveAt(visibleIndex);
        if (visibleIndex == 0)
            FirstVisible++;
        _pool.Give(row);
        row?.Node.Active = false;
    }

    Component? Fill(int index, int asChild)
    {
        try
        {
            var row = Source!.Row(this, index);
            row.Node.Index = asChild;
            PutInPlace(row.Node.Get<Box>() ?? row.Node.Add<Box>(), _starts[index], _starts[index + 1] - _starts[index] - spacing);
            return row;
        }
        catch (Exception error)
        {
            World.ReportFailure(this, error, nameof(IListSource.Row));
            return null;
        }
    }

    /// <summary>Across the list a row keeps the size of its template; one that has none fills the list.</summary>
    void PutInPlace(Box row, float start, float length)
    {
        var (across, edge) = (1 - Axis, horizontal ? 0 : 1);
        if (row.size[across] == 0 && !row.Stretches(across))
            (row.anchorMin, row.anchorMax) = (Vector2.Zero, Vector2.One);
        (row.anchorMin, row.anchorMax) = (row.anchorMin.WithElement(Axis, edge), row.anchorMax.WithElement(Axis, edge));
        row.size = row.size.WithElement(Axis, length);
        row.offset = row.offset.WithElement(Axis, horizontal ? start - row.Area.Min.X : -start - row.Area.Max.Y);
    }

    void Arrive()
    {
        var arrived = _arrived;
        _arrived = null;
        World.Guard(this, arrived);
    }
}
