using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>The direction in which the children of a stack follow each other: downwards or to the right.</summary>
public enum Direction { Down, Right }

/// <summary>Where the children of a stack are if there is space left. <c>Start</c> is left or top.</summary>
public enum Packing { Start, Centre, End }

/// <summary>Arranges its active children in a column, a row or a grid. Children that stretch in its direction stay as they are.</summary>
public class Stack : Component, IArranges
{
    public Direction direction;
    public float spacing;

    /// <summary>Above 0, the stack is a grid, filled row by row. Its cells are as wide as the widest child, and as high as the highest.</summary>
    public int columns;

    /// <summary>The space left free on each side: x at left and right, y at top and bottom.</summary>
    public Vector2 padding;

    /// <summary>Where the children are along the stack's direction.</summary>
    public Packing along;

    /// <summary>Where the children are across the stack's direction.</summary>
    public Packing across = Packing.Centre;

    /// <summary>If true, the stack's box fits its children or a text on its own object, at least along the stack's direction.</summary>
    public bool fitsContent;

    readonly List<Item> _items = [];
    (Rect, Direction, float, int, Vector2, Packing, Packing, bool) _arrangedFor;

    readonly record struct Item(Node Node, Rect Area, bool StretchesAcross);

    int Axis => direction == Direction.Right && columns <= 0 ? 0 : 1;

    public override void Activated() => World.Layout.Add(this);

    bool IArranges.Arrange()
    {
        var (box, text) = fitsContent ? (Node.Get<Box>() ?? Node.Add<Box>(), Node.Get<Text>()) : default;
        var area = Box.AreaOf(Node);
        if (text != null)
            box?.Resize(Axis, 2 * padding[Axis] + MathF.Ceiling(Axis == 0 ? text.PreferredWidth : text.PreferredHeight(area.Size.X)));

        // Places the children only after a change, so that a tween can move one meanwhile.
        if (!GatherItems() && _arrangedFor == (box?.Area ?? area, direction, spacing, columns, padding, along, across, fitsContent))
            return false;

        var (cell, block) = Measure();
        if (box != null && text == null)
            CloseRound(box, block + 2 * padding);
        var fitted = Box.AreaOf(Node);
        Place(new Rect(fitted.Min + padding, fitted.Max - padding), cell, block);
        _arrangedFor = (fitted, direction, spacing, columns, padding, along, across, fitsContent);
        return fitted != area;
    }

    /// <summary>The rectangle that a child covers. If a text's box has no width or height, the text's own counts.</summary>
    static Rect AreaOf(Node child)
    {
        var area = Box.AreaOf(child);
        if (!area.IsEmpty || child.Get<Text>() is not { } text)
            return area;

        var missing = new Vector2(area.Size.X > 0 ? 0 : text.PreferredWidth, area.Size.Y > 0 ? 0 : text.PreferredHeight(area.Size.X));
        return new Rect(area.Min - missing * text.Anchor, area.Max + missing * (Vector2.One - text.Anchor));
    }

    /// <summary>Finds the children to place. True if they or their sizes have changed.</summary>
    bool GatherItems()
    {
        var count = 0;
        var changed = false;
        foreach (var child in Node.ChildSpan)
        {
            var box = child.Active ? child.Get<Box>() : null;
            if (!child.Active || (box != null && box.Stretches(Axis)))
                continue;

            var item = new Item(child, AreaOf(child), box != null && box.Stretches(1 - Axis));
            if (count == _items.Count)
                _items.Add(default);
            changed |= _items[count] != item;
            _items[count++] = item;
        }
        changed |= count != _items.Count;
        CollectionsMarshal.SetCount(_items, count);
        return changed;
    }

    /// <summary>The largest width and height of a child, and the size of all children together.</summary>
    (Vector2 Cell, Vector2 Block) Measure()
    {
        var cell = Vector2.Zero;
        var length = -spacing;
        foreach (var item in _items)
        {
            cell = Vector2.Max(cell, item.Area.Size);
            length += item.Area.Size[Axis];
            length += spacing;
        }

        var gap = new Vector2(spacing);
        var block = columns > 0 ? new Vector2(columns, (_items.Count + columns - 1) / columns) * (cell + gap) - gap : cell.WithElement(Axis, length);
        return (cell, _items.Count == 0 ? Vector2.Zero : block);
    }

    void CloseRound(Box box, Vector2 size)
    {
        box.Resize(Axis, size[Axis]);
        if (!box.Stretches(1 - Axis) && _items.Count > 0 && !_items.Exists(static item => item.StretchesAcross))
            box.Resize(1 - Axis, size[1 - Axis]);
    }

    /// <summary>Places the children one after another: downwards, to the right or, in a grid, row by row.</summary>
    void Place(Rect room, Vector2 cell, Vector2 block)
    {
        var shares = new Vector2((int)across).WithElement(Axis, (int)along) / 2;
        var next = (room.Size - block) * shares;
        for (var i = 0; i < _items.Count; i++)
        {
            var (node, area, stretchesAcross) = _items[i];
            var corner = columns > 0
                ? next + new Vector2(i % columns, i / columns) * (cell + new Vector2(spacing)) + (cell - area.Size) / 2
                : ((room.Size - area.Size) * shares).WithElement(Axis, next[Axis]);
            if (columns <= 0)
                next[Axis] += area.Size[Axis] + spacing;

            var place = new Vector3(room.Min.X + corner.X - area.Min.X, room.Max.Y - corner.Y - area.Max.Y, node.Position.Z);
            node.Position = stretchesAcross ? node.Position.WithElement(Axis, place[Axis]) : place;
        }
    }
}
