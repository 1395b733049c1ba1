namespace Lampway;

/// <summary>The circle that shows where a power-up would be used.</summary>
public class ItemAim : AimCircle
{
    public Color color;

    /// <summary>The power-up that is being aimed. Null once it has been used or put back.</summary>
    Item.BaseItem? _item;

    protected override bool IsOver => _item == null;

    public void Follow(Item.BaseItem item)
    {
        _item = item;
        Node.Layer = item.Notices;
        Appear(item.Reach);
    }

    public override void Leave() => _item = null;

    protected override bool Watch() => _item != null && FollowPointer();

    protected override void Point(Vector3 point)
    {
        Node.WorldPosition = MapController.OnMap(point.AsVector2());
        Show(MapController.Instance.IsTerrain(point), color);
    }

    protected override void NameVictims()
    {
        feet.Units.Clear();
        foreach (var unit in Inside)
        {
            if (_item != null && unit.Node.Get<Shape>()!.Reaches(Node.WorldPosition.AsVector2(), _item.Reach))
                feet.Units.Add((unit, Vector3.Zero));
        }
    }
}
