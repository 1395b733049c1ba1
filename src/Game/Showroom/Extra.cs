namespace Lampway;

/// <summary>A figure of the battle picture that stays where it stands.</summary>
public class Extra : Component
{
    const float BarAboveHead = .1f;

    public Puppet puppet = null!;
    public Node bar = null!;

    public override void Started()
    {
        bar.Position = Vector3.UnitY * (puppet.Height + BarAboveHead);
        puppet.Now()!.Time = World.Looks.Between(0, puppet.Now()!.Length);
        Stand(Node.Position.AsVector2());
    }

    /// <summary>Who stands higher up stands farther away.</summary>
    protected void Stand(Vector2 place) => Node.Position = new Vector3(place, place.Y / 10);
}

/// <summary>Comes out of the mist, loses its health on the way, falls, and comes again.</summary>
public class MarchingExtra : Extra
{
    const float LookAhead = .3f, LieSeconds = .6f;

    /// <summary>More than full at first: it is unhurt for the first third of its way.</summary>
    const float FirstHealth = 1.4f, LastHealth = .25f;

    /// <summary>A road that leads more steeply than this is walked up or down, and not to the side.</summary>
    const float Steep = .93f;

    public StagedRoad road = null!;
    public Image health = null!;

    /// <summary>In world units along the road: where it is, and where it falls.</summary>
    public float way, end = 11.6f;

    /// <summary>Its distance to the left of the road's middle, and world units a second.</summary>
    public float side, speed = .5f;

    public override void Started()
    {
        Run(March());
        base.Started();
    }

    IEnumerable<Wait> March()
    {
        for (; ; way = 0)
        {
            for (; way < end; way += speed * World.Clock.Delta)
            {
                Walk();
                yield return Wait.NextTick;
            }

            bar.Active = false;
            yield return Wait.Seconds(puppet.Play("die").Length + LieSeconds);
        }
    }

    void Walk()
    {
        var heading = Vector2.Normalize(road.At(way + LookAhead) - road.At(way - LookAhead));
        Stand(road.At(way) + new Vector2(-heading.Y, heading.X) * side);
        puppet.Node.Scale = new Vector2(heading.X < 0 ? -1 : 1, 1);
        health.fill = Math.Min(1, float.Lerp(FirstHealth, LastHealth, way / end));
        bar.Active = health.fill < 1;

        var clip = heading.Y > Steep ? "run_90" : heading.Y < -Steep ? "run_270" : "run";
        if (puppet.Now()?.Clip != clip)
            puppet.Play(clip, loop: true);
    }
}

/// <summary>A shot of the battle picture: it flies from its object to the same place again and again.</summary>
public class StagedShot : Component
{
    public Node shot = null!;

    /// <summary>Its particles play when the shot arrives.</summary>
    public Node target = null!;

    /// <summary>The world units by which it rises above the straight line.</summary>
    public float arc;
    public float flightSeconds = .5f, restSeconds = .6f, firstSeconds;

    public override void Started() => Run(Shoot());

    IEnumerable<Wait> Shoot()
    {
        shot.Active = false;
        yield return Wait.Seconds(firstSeconds);
        while (true)
        {
            shot.Active = true;
            for (var part = 0f; part < 1; part += World.Clock.Delta / flightSeconds)
            {
                var (way, rise) = (target.Position.AsVector2(), Vector2.UnitY * 4 * arc);
                var heading = way + rise * (1 - 2 * part);
                (shot.Position, shot.Angle) = (new Vector3((way + rise * (1 - part)) * part, 0), float.RadiansToDegrees(MathF.Atan2(heading.Y, heading.X)));
                yield return Wait.NextTick;
            }

            shot.Active = false;
            target.Get<Particles>()!.Play();
            yield return Wait.Seconds(restSeconds);
        }
    }
}
