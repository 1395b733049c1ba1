namespace Runtime;

/// <summary>A band along the path of its object, which gets thinner and fainter with age. The path is recorded only while the trail is drawn.</summary>
public class Trail : Visual
{
    const int UsualFramesASecond = 60;

    /// <summary>How far back the trail reaches, in seconds.</summary>
    public float seconds = .3f;

    /// <summary>The trail's width at its front end while the object moves, in the object's units.</summary>
    public float width = .1f;

    /// <summary>The picture that is stretched along the trail, with its right end at the front. Null for a plain trail.</summary>
    public Picture? picture;

    // World positions, oldest first.
    readonly List<(Vector2 Place, double Time)> _way = [];

    /// <summary>Reserves memory for the path, so that more is rarely needed during a battle.</summary>
    public override void Created() => _way.EnsureCapacity((int)(Math.Max(0, seconds) * UsualFramesASecond) + 2);

    /// <summary>Forgets the path so far, for example before the object jumps to another place.</summary>
    public void Clear() => _way.Clear();

    public override void Deactivated() => Clear();

    protected internal override void Draw(Painter painter)
    {
        if (seconds <= 0)
            return;

        var now = Canvas.RunsOnRealTime(Node) ? World.Clock.RealNow : World.Clock.Now;
        Follow(now);
        painter.UseWorldPlaces();
        var worldWidth = width * Node.ToWorld.Y.Length();
        for (var i = 1; i < _way.Count; i++)
            RibAt(i - 1, now, worldWidth).DrawTo(RibAt(i, now, worldWidth), picture, painter);
    }

    void Follow(double now)
    {
        var place = Node.WorldPosition.AsVector2();
        if (_way.Count == 0 || _way[^1].Place != place)
            _way.Add((place, now));
        else if (_way.Count == 1)
            _way[0] = (place, now);

        var end = now - seconds;
        while (_way.Count > 1 && _way[1].Time <= end)
            _way.RemoveAt(0);

        // Moves the end smoothly, instead of from point to point.
        if (_way is [var last, var next, ..] && last.Time < end)
            _way[0] = (Vector2.Lerp(last.Place, next.Place, (float)((end - last.Time) / (next.Time - last.Time))), end);
    }

    Rib RibAt(int index, double now, float worldWidth)
    {
        var youth = Math.Max(0, 1 - (float)(now - _way[index].Time) / seconds);
        var heading = _way[Math.Min(index + 1, _way.Count - 1)].Place - _way[Math.Max(index - 1, 0)].Place;
        return new Rib(_way[index].Place, heading, worldWidth * youth, Along: youth, Alpha: youth);
    }
}
