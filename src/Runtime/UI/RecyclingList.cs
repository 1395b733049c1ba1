using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>Provides the rows of a <see cref="RecyclingList"/>.</summary>
public interface IListSource
{
    int Count(RecyclingList list);

    /// <summary>The height of a row or, in a horizontal list, its width.</summary>
    float SizeOf(RecyclingList list, int index);

    /// <summary>Returns a row from <see cref="RecyclingList.Take{T}"/>, with the content for this index.</summary>
    Component Row(RecyclingList list, int index);
}

/// <summary>A list or grid of any length. Only the visible entries need objects.</summary>
public class RecyclingList : ScrollArea
{
    /// <summary>The gap between two rows and, if the entries stretch, between two columns.</summary>
    public float spacing;

    /// <summary>How many entries fit into a row, in equal parts. The first one decides the row's height or, in a horizontal list, width.</summary>
    public int columns = 1;

    readonly RowPool _pool = new();

    // Where each row of entries begins, and at the end where another one would.
    readonly List<float> _starts = [0];
    int _count;

    // The visible entries, beginning with FirstVisible. Null where the source has failed.
    readonly List<Component?> _rows = [];

    // The rows that were visible before the list was loaded again. They are hidden unless they are used again.
    readonly List<Component?> _leaving = [];
    bool _isFilling;
    Action? _arrived;

    /// <summary>Where the rows come from. Setting it loads the list.</summary>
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

    int Lines => _starts.Count - 1;

    int Axis => horizontal ? 0 : 1;

    /// <summary>The direction in which the content moves to show later rows.</summary>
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

    /// <summary>Loads the list from the source again, and jumps to a place: 0 is the start of the list, 1 its end.</summary>
    public void Reload(float place = 0)
    {
        Measure();

        // A row may be used again for another entry, so a press on it must end.
        foreach (var row in _leaving)
            row?.Node.Active = false;
        JumpTo(Onwards * Room * place);
    }

    /// <summary>Loads the visible rows again without scrolling, unless the list has become too short for that.</summary>
    public void Refresh()
    {
        var room = Room;
        Measure();
        if (Room != room)
            Motion.Shift = Motion.Clamp(Motion.Shift);
        Show();
    }

    /// <summary>Scrolls until a row is at the start of the view, if possible. <paramref name="done"/> is called however the scrolling ends.</summary>
    public void JumpTo(int index, float seconds = 0, Action? done = null)
    {
        Arrive();
        LayOut();
        var shift = Onwards * _starts[Math.Clamp(index / columns, 0, Lines)];
        _arrived = done;
        if (seconds > 0 && IsActive)
        {
            Motion.GlideTo(shift, seconds);
            return;
        }
        JumpTo(shift);
        Arrive();
    }

    /// <summary>For the source: returns a copy of the template, either a new one or one that is no longer needed.</summary>
    public T Take<T>(T rowTemplate) where T : Component => (T)_pool.Take(rowTemplate, Content);

    /// <summary>The row for an index; null if it isn't visible.</summary>
    public Component? RowAt(int index) => index >= FirstVisible && index < FirstVisible + _rows.Count ? _rows[index - FirstVisible] : null;

    protected internal override IEnumerable<string> Mistakes() => columns < 1 ? [.. base.Mistakes(), "columns must be at least 1"] : base.Mistakes();

    internal override bool Scrolls(int axis) => axis == Axis;

    private protected override void Moved()
    {
        if (_isFilling)
            return;

        var from = Vector2.Dot(Motion.Shift, Onwards);
        var first = Math.Max(0, LinesBefore(from + spacing + .01f) - 1) * columns;
        var end = Math.Min(_count, LinesBefore(from + View.Size[Axis]) * columns);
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

        // Goes backwards, so that each index gets its own row again.
        for (var i = _rows.Count - 1; i >= 0; i--)
            _pool.Give(_rows[i]);
        _leaving.AddRange(_rows);
        _rows.Clear();

        CollectionsMarshal.SetCount(_starts, 1);
        _count = Source?.Count(this) ?? 0;
        for (var i = 0; i < _count; i += columns)
            _starts.Add(_starts[^1] + Source!.SizeOf(this, i) + spacing);
        (Content.Get<Box>() ?? Content.Add<Box>()).Resize(Axis, Math.Max(0, _starts[^1] - spacing));
        LayOut();
    }

    /// <summary>How many rows of entries begin before this distance.</summary>
    int LinesBefore(float distance)
    {
        var found = CollectionsMarshal.AsSpan(_starts)[..Lines].BinarySearch(distance);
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
            PutInPlace(row.Node.Get<Box>() ?? row.Node.Add<Box>(), index);
            return row;
        }
        catch (Exception error)
        {
            World.ReportFailure(this, error, nameof(IListSource.Row));
            return null;
        }
    }

    /// <summary>Places an entry. Across the list, it keeps the size from its template or, if that is 0, fills its column.</summary>
    void PutInPlace(Box row, int index)
    {
        var (line, column) = Math.DivRem(index, columns);
        var start = _starts[line];
        var length = _starts[line + 1] - _starts[line] - spacing;
        var across = 1 - Axis;
        var edge = horizontal ? 0 : 1;
        if (row.size[across] == 0 && !row.Stretches(across))
            (row.anchorMin, row.anchorMax) = (Vector2.Zero, Vector2.One);
        if (columns > 1)
            PutInColumn(row, across, column);
        (row.anchorMin, row.anchorMax) = (row.anchorMin.WithElement(Axis, edge), row.anchorMax.WithElement(Axis, edge));
        row.size = row.size.WithElement(Axis, length);
        row.offset = row.offset.WithElement(Axis, horizontal ? start - row.Area.Min.X : -start - row.Area.Max.Y);
    }

    /// <summary>Centres an entry in its column. If it stretches, it fills the column.</summary>
    void PutInColumn(Box row, int across, int column)
    {
        var (from, to) = (column / (float)columns, (column + 1) / (float)columns);
        if (horizontal)   // rows are counted from the top
            (from, to) = (1 - to, 1 - from);
        if (row.Stretches(across))
            row.size = row.size.WithElement(across, -spacing);
        else
            from = to = (from + to) / 2;
        (row.anchorMin, row.anchorMax) = (row.anchorMin.WithElement(across, from), row.anchorMax.WithElement(across, to));
        row.offset = row.offset.WithElement(across, (row.pivot[across] - .5f) * row.size[across]);
    }

    void Arrive()
    {
        var arrived = _arrived;
        _arrived = null;
        World.Guard(this, arrived);
    }
}
