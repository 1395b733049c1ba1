namespace Lampway;

/// <summary>A figure that walks along a lane again and again, so that a shown map isn't empty.</summary>
public class Marcher : Component
{
    const float Speed = .5f, LookAhead = .3f;

    /// <summary>From this steepness on, a figure uses the clips for walking up or down the screen, not sideways. 1 is straight up or down.</summary>
    const float Steep = .93f;

    public Puppet puppet = null!;

    public WayPoint? Lane { get; set; }

    /// <summary>World units from the start of the lane.</summary>
    public float Way { get; set; }

    public override void Step()
    {
        if (Lane == null)
            return;

        Way = (Way + Speed * World.Clock.Delta) % Lane.length;
        Node.Position = Lane.PositionAt(Way);
        var heading = Vector2.Normalize((Node.Position - Lane.PositionAt(Way - LookAhead)).AsVector2());
        puppet.Node.Scale = new Vector2(heading.X < 0 ? -1 : 1, 1);

        var clip = heading.Y > Steep ? "run_90" : heading.Y < -Steep ? "run_270" : "run";
        if (puppet.Now()?.Clip != clip)
            puppet.Play(clip, loop: true);
    }
}
