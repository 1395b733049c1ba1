namespace Runtime;

/// <summary>Lets its object fly and fall. The path is an exact parabola, however long the ticks are.</summary>
public class Body : Component
{
    /// <summary>In world units per second.</summary>
    public Vector2 velocity;
    public float mass = 1, gravityScale = 1;

    /// <summary>If false, the object neither flies nor falls, and shapes on it and below it touch nothing.</summary>
    public bool simulated
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            TellShapes(Node);
        }
    } = true;

    public override void Activated() => World.Contacts.Bodies.Add(this);

    public override void Destroyed() => TellShapes(Node);

    public void Push(Vector2 impulse) => velocity += impulse / mass;

    protected internal override IEnumerable<string> Mistakes() => mass > 0 ? [] : ["mass must be more than 0"];

    internal void Fly(float seconds, float gravity)
    {
        var gain = new Vector2(0, gravity * gravityScale * seconds);
        var way = (velocity + gain / 2) * seconds;
        velocity += gain;
        if (way != Vector2.Zero)
            Node.WorldPosition += new Vector3(way, 0);
    }

    static void TellShapes(Node node)
    {
        foreach (var component in node.ComponentSpan)
            (component as Shape)?.NodeChanged();
        foreach (var child in node.ChildSpan)
            TellShapes(child);
    }
}
