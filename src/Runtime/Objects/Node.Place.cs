namespace Runtime;

// Where an object is. Its place in the world is cached. If that is out of date, so are those of all objects below it.
public sealed partial class Node
{
    Vector3 _position;
    Vector2 _scale = Vector2.One;
    float _angle, _innerScale = 1;
    Matrix3x2 _toWorld;
    float _worldZ;
    bool _placeIsStale = true;

    /// <summary>Relative to its parent. Z is only depth: larger is farther away.</summary>
    public Vector3 Position
    {
        get => _position;
        set
        {
            _position = value;
            MarkPlaceStale();
        }
    }

    public Vector2 Scale
    {
        get => _scale;
        set
        {
            if (_scale == value)
                return;

            _scale = value;
            MarkPlaceStale();
            TellRescaled();
        }
    }

    /// <summary>Relative to its parent, in degrees, counter-clockwise.</summary>
    public float Angle
    {
        get => _angle;
        set
        {
            _angle = value;
            MarkPlaceStale();
        }
    }

    public Vector3 WorldPosition
    {
        get => new(ToWorld.Translation, _worldZ);
        set => Position = Parent == null ? value : new Vector3(Parent.ToLocal(value.AsVector2()), value.Z - Parent.WorldPosition.Z);
    }

    /// <summary>The angle in the world. Below a mirrored parent, its own angle counts in the other direction.</summary>
    public float WorldAngle
    {
        get => Parent == null ? _angle : Parent.WorldAngle + (Parent.IsMirrored ? -_angle : _angle);
        set => Angle = Parent == null ? value : (value - Parent.WorldAngle) * (Parent.IsMirrored ? -1 : 1);
    }

    /// <summary>How large it appears in the world: its scale, multiplied by those of all objects above it and of the canvas that it is on.</summary>
    public Vector2 WorldScale => _scale * _innerScale * (Parent?.WorldScale ?? Vector2.One);

    /// <summary>Converts points relative to this object to points in the world.</summary>
    public ref readonly Matrix3x2 ToWorld
    {
        get
        {
            if (_placeIsStale)
                FindPlace();
            return ref _toWorld;
        }
    }

    /// <summary>A second scale, with which a canvas makes everything on it count in screen units. 1 for objects without a canvas.</summary>
    internal float InnerScale
    {
        get => _innerScale;
        set
        {
            _innerScale = value;
            MarkPlaceStale();
        }
    }

    bool IsMirrored => ToWorld.GetDeterminant() < 0;

    /// <summary>Converts a point in the world to one relative to this object. At scale 0, always the origin.</summary>
    public Vector2 ToLocal(Vector2 world) => Matrix3x2.Invert(ToWorld, out var back) ? Vector2.Transform(world, back) : Vector2.Zero;

    void FindPlace()
    {
        var scale = _scale * _innerScale;
        var (sin, cos) = _angle == 0 ? (0, 1) : float.SinCosPi(_angle / 180);
        _toWorld = new Matrix3x2(cos * scale.X, sin * scale.X, -sin * scale.Y, cos * scale.Y, _position.X, _position.Y);
        _worldZ = _position.Z;
        if (Parent != null)
        {
            _toWorld *= Parent.ToWorld;
            _worldZ += Parent._worldZ;
        }
        _placeIsStale = false;
    }

    void MarkPlaceStale()
    {
        if (_placeIsStale)
            return;

        _placeIsStale = true;
        foreach (var child in ChildSpan)
            child.MarkPlaceStale();
    }

    void TellRescaled()
    {
        foreach (var component in ComponentSpan)
            component.NodeChanged();
        foreach (var child in ChildSpan)
            child.TellRescaled();
    }

    /// <summary>Changes its place, angle and scale so that they stay the same in the world once it is moved to a new parent, or to none.</summary>
    void KeepPlaceBelow(Node? parent)
    {
        var place = WorldPosition;
        var angle = WorldAngle;
        var scale = WorldScale / _innerScale;
        var oldParent = Parent;
        var above = parent?.WorldScale ?? Vector2.One;
        Parent = parent;
        Box.Refit(this);
        WorldPosition = place;
        WorldAngle = angle;
        if (above.X != 0 && above.Y != 0)
            Scale = scale / above;
        Parent = oldParent;
    }
}
