namespace Lampway;

/// <summary>Finds where a card that tells of something on the screen hides least of the fight.</summary>
public static class CardPlace
{
    const float Gap = 6;

    /// <summary>World units between the places of a road that are looked at.</summary>
    const float RoadStep = .25f;

    /// <summary>So many before the lamp, where flames are lost, each place counts for so many others.</summary>
    const float LastStretch = 6;
    const int WorthOfLast = 8;

    static readonly ImmutableArray<Vector2> Sides = [new(-1, 0), new(1, 0), new(0, 1), new(0, -1), new(-1, .7f), new(1, .7f), new(-1, -.7f), new(1, -.7f)];

    /// <summary>Its middle: next to that thing, within the room, and of equal places the nearest to that point.</summary>
    public static Vector2 Beside(Rect thing, Vector2 size, Rect room, Vector2 near)
    {
        var half = size / 2;
        var away = thing.Size / 2 + half + new Vector2(Gap);
        return Sides
            .Select(side => Vector2.Clamp(thing.Centre + side * away, room.Min + half, room.Max - half))
            .MinBy(place => (!AreaAt(place).Within(thing).IsEmpty, RoadBeneath(AreaAt(place)), Vector2.Distance(place, near)));

        Rect AreaAt(Vector2 place) => new(place - half, place + half);
    }

    static int RoadBeneath(Rect area)
    {
        var (camera, hidden) = (CameraController.Instance.myCamera, 0);
        foreach (var lane in MapController.Instance.GetPaths().SelectMany(road => road.wayPoint))
        {
            for (var way = 0f; way < lane.length; way += RoadStep)
            {
                if (area.Contains(camera.ToScreen(lane.PositionAt(way))))
                    hidden += lane.length - way < LastStretch ? WorthOfLast : 1;
            }
        }
        return hidden;
    }
}
