namespace Runtime;

/// <summary>The shapes that take part on one layer. Sorted from left to right, so that a search only looks at those nearby.</summary>
sealed class ShapeLayer(int number)
{
    (Rect Bounds, Shape Shape)[] _shapes = [];
    int _count;
    float _widest;

    /// <summary>The layers that this one notices and those that notice it, one bit for each.</summary>
    public uint Sees, SeenBy;

    /// <summary>As they were at the last <see cref="Measure"/>.</summary>
    public ReadOnlySpan<(Rect Bounds, Shape Shape)> Shapes => _shapes.AsSpan(0, _count);

    /// <summary>Adds a shape. It is removed automatically when it no longer belongs here.</summary>
    public void Add(Shape shape)
    {
        if ((shape.ListedOn & 1u << number) != 0)
            return;

        shape.ListedOn |= 1u << number;
        if (_count == _shapes.Length)
            Array.Resize(ref _shapes, Math.Max(64, _count * 2));
        _shapes[_count++].Shape = shape;
    }

    /// <summary>Updates the places and the order. Little changes within a tick, so insertion sort has little to do.</summary>
    public void Measure()
    {
        var kept = 0;
        _widest = 0;
        for (var i = 0; i < _count; i++)
        {
            var shape = _shapes[i].Shape;
            if (!shape.IsInPlay || shape.Layer != number)
            {
                shape.ListedOn &= ~(1u << number);
                continue;
            }

            // If an object has an invalid place, that mustn't upset the order of the others.
            shape.Measure();
            var bounds = float.IsFinite(shape.Bounds.Size.X) ? shape.Bounds : Geometry.BoundsOf([]);
            _widest = Math.Max(_widest, bounds.Size.X);
            var place = kept++;
            for (; place > 0 && _shapes[place - 1].Bounds.Min.X > bounds.Min.X; place--)
                _shapes[place] = _shapes[place - 1];
            _shapes[place] = (bounds, shape);
        }
        Array.Clear(_shapes, kept, _count - kept);
        _count = kept;
    }

    /// <summary>Adds all shapes of other objects that overlap this one, as they were last measured.</summary>
    public void Search(Shape shape, List<Shape> into)
    {
        var bounds = shape.Bounds;
        foreach (ref readonly var other in Shapes[FirstFrom(bounds.Min.X - _widest)..])
        {
            if (other.Bounds.Min.X > bounds.Max.X)
                break;
            if (Geometry.Meet(bounds, other.Bounds) && shape.Overlaps(other.Shape) && other.Shape.Node != shape.Node)
                into.Add(other.Shape);
        }
    }

    int FirstFrom(float x)
    {
        var (low, high) = (0, _count);
        while (low < high)
        {
            var middle = (low + high) / 2;
            (low, high) = _shapes[middle].Bounds.Min.X < x ? (middle + 1, high) : (low, middle);
        }
        return low;
    }
}
