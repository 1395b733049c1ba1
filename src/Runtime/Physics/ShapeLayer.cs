namespace Runtime;

/// <summary>The shapes on one layer that take part in contacts. Sorted from left to right, so that a search only looks at those nearby.</summary>
sealed class ShapeLayer(int number)
{
    (Rect Bounds, Shape Shape)[] _shapes = [];
    int _count;
    float _widest;

    /// <summary><c>Sees</c>: the layers that this one notices. <c>SeenBy</c>: those that notice this one. One bit for each.</summary>
    public uint Sees, SeenBy;

    /// <summary>The layer's shapes and their bounds, from left to right. Call <see cref="Measure"/> first, which updates them.</summary>
    public ReadOnlySpan<(Rect Bounds, Shape Shape)> Shapes => _shapes.AsSpan(0, _count);

    /// <summary>Lets a shape take part in this layer's contacts, until <see cref="Measure"/> finds that it has left the layer.</summary>
    public void Add(Shape shape)
    {
        if ((shape.ListedOn & 1u << number) != 0)
            return;

        shape.ListedOn |= 1u << number;
        if (_count == _shapes.Length)
            Array.Resize(ref _shapes, Math.Max(64, _count * 2));
        _shapes[_count++].Shape = shape;
    }

    /// <summary>Measures all shapes, and sorts them again. Their order changes little within a tick, so insertion sort has little to do.</summary>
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

    /// <summary>Adds all shapes on the layer that touch this one and belong to other objects, as they were last measured.</summary>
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
