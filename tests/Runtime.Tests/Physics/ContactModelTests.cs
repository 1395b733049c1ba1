/*
 * Changes 30 shapes at random for 150 rounds and compares, after each round's tick, what every
 * sensor was told with what a simple geometric model finds. Memory keeps a sensor's reports as a
 * set of the shapes it is touching. Gap is the model: it is negative where two shapes overlap, and
 * it measures points from Rim, or the middles, against the other shape. Pairs too close to call
 * are skipped, and the counts at the end make sure that enough clear cases were judged.
 */
namespace Tests;

/// <summary>Compares the contacts of shapes with a slow model that shares no code with them: it tests every pair with points along their edges.</summary>
public class ContactModelTests : WorldTest
{
    /// <summary>The most world units between two points of the model. It can't judge pairs that are so close to touching.</summary>
    const float Doubt = .08f;

    /// <summary>
    /// Sight goes one way, from the sensor's layer to the other's: 1 sees 3, but 3 does not see 1.
    /// Layer 0 is in no pair, and 3 sees its own kind.
    /// </summary>
    static readonly (int Layer, int Other)[] Sight = [(1, 2), (1, 3), (2, 1), (3, 3)];

    [Test]
    public void What_sensors_were_told_is_what_overlaps_after_any_changes()
    {
        foreach (var (layer, other) in Sight)
            World.Contacts.Sees(layer, other);
        var shapes = Enumerable.Range(0, 30).Select(NewShape).ToList();
        var touching = 0;
        var apart = 0;

        for (var round = 0; round < 150; round++)
        {
            for (var i = 0; i < 20; i++)
                Change(shapes[World.Random.Next(shapes.Count)]);
            Tick();

            foreach (var (sensor, other) in shapes.SelectMany(sensor => shapes.Select(other => (sensor, other))))
            {
                var isInSight = sensor != other && sensor.IsActive && other.IsActive && Sight.Contains((sensor.Node.Layer, other.Node.Layer));
                // A pair that can't be in contact gets a gap of 1, which counts as clearly apart,
                // so a contact still remembered for it fails the test.
                var gap = isInSight ? Gap(sensor, other) : 1;
                // Points with spaces between them can miss a slight overlap, so a small positive
                // gap proves nothing. The tiny negative side allows for rounding.
                if (gap is > -1e-3f and < Doubt)
                    continue;

                // The comparison with 0 binds more tightly than the inequality: the test fails if
                // "is remembered" differs from "the gap is negative".
                if (sensor.Node.Get<Memory>()!.Inside.Contains(other) != gap < 0)
                    Assert.Fail($"In round {round}, {sensor} is wrong about {other} at a gap of {gap}");
                (touching, apart) = gap < 0 ? (touching + 1, apart) : (touching, apart + (isInSight ? 1 : 0));
            }
        }
        Assert.That(Math.Min(touching, apart), Is.GreaterThan(1000), "Many pairs should touch and many be apart, or this test proves little");
    }

    Shape NewShape(int number)
    {
        // Ten shapes each begin on layers 1, 2 and 3.
        var node = new Node($"{number}") { Layer = 1 + number / 10 };
        node.Add<Memory>();
        var shape = (Shape)node.Add(number % 3 == 0 ? typeof(CircleShape) : typeof(BoxShape));
        // Away from the node's origin, so that turning, scaling and mirroring the node also move
        // the shape.
        shape.offset = new Vector2(.3f, -.2f);
        (shape as BoxShape)?.size = number % 2 == 0 ? new Vector2(2, 1.5f) : new Vector2(.3f, .1f);
        return shape;
    }

    void Change(Shape shape)
    {
        var node = shape.Node;
        var random = World.Random;
        // Cases 0 to 6 take one number each and the default takes 7 and 8, so a move is twice as
        // likely as any other change.
        switch (random.Next(9))
        {
            case 0: node.Layer = random.Next(4); break;
            case 1: node.Active = random.Next(5) > 0; break;
            case 2: shape.enabled = random.Next(5) > 0; break;
            // Half of the widths are negative, which mirrors the shape. The height stays positive,
            // and Radius relies on that.
            case 3: node.Scale = new Vector2(random.Between(.2f, 1.5f) * (random.Next(2) * 2 - 1), random.Between(.2f, 1.5f)); break;
            case 4: node.Angle = random.Between(0, 360); break;
            // Settles in the midst of the changes, so that contacts are also worked out from
            // half-finished rounds.
            case 5: World.Contacts.Settle(); break;
            case 6: shape.needsMiddle = random.Next(4) == 0; break;
            default: node.Position = new Vector3(random.Between(-3, 3), random.Between(-1.5f, 1.5f), 0); break;
        }
    }

    static Rect Box(Shape shape) => new(-((BoxShape)shape).size / 2, ((BoxShape)shape).size / 2);

    /// <summary>
    /// A circle stays round under an uneven scale and takes the larger of the two.
    /// </summary>
    static float Radius(CircleShape circle) => circle.radius * Math.Max(Math.Abs(circle.Node.Scale.X), circle.Node.Scale.Y);

    static IEnumerable<Vector2> Rim(Shape shape)
    {
        // The longest side is 2 * 1.5 = 3 units, so its points lie 3 / 48 = .0625 apart, which is
        // below Doubt.
        var parts = Enumerable.Range(0, 48).Select(i => i / 48f);
        if (shape is CircleShape circle)
            return parts.Select(part => InWorld(default) + Radius(circle) * new Vector2(float.CosPi(2 * part), float.SinPi(2 * part)));

        var box = Box(shape);
        // Walks along the diagonal and drops each of its points onto the four sides.
        return parts.Select(part => box.Min + box.Size * part)
            .SelectMany(on => new[] { on with { X = box.Min.X }, on with { X = box.Max.X }, on with { Y = box.Min.Y }, on with { Y = box.Max.Y } })
            .Select(InWorld);

        Vector2 InWorld(Vector2 point) => Vector2.Transform(point + shape.offset, shape.Node.ToWorld);
    }

    /// <summary>
    /// A shape that needs the middle touches only if the other's middle lies inside it. If both
    /// need it, the larger gap counts, so both must hold, and -1 stands for "no demand". Otherwise
    /// the deepest rim point decides, tried both ways because a small shape inside a large one
    /// contains none of the large one's rim.
    /// </summary>
    static float Gap(Shape one, Shape other) => one.needsMiddle || other.needsMiddle
        ? Math.Max(one.needsMiddle ? Gap(one, Middle(other)) : -1, other.needsMiddle ? Gap(other, Middle(one)) : -1)
        : Math.Min(Rim(one).Min(point => Gap(other, point)), Rim(other).Min(point => Gap(one, point)));

    static Vector2 Middle(Shape shape) => Vector2.Transform(shape.offset, shape.Node.ToWorld);

    /// <summary>Returns how far a point lies outside a shape. Negative if it is inside.</summary>
    static float Gap(Shape shape, Vector2 point)
    {
        var own = shape.Node.ToLocal(point) - shape.offset;
        // The local distances are multiplied by the scale to be in world units again, as Doubt is.
        var scale = Vector2.Abs(shape.Node.Scale);
        if (shape is CircleShape circle)
            return (own * scale).Length() - Radius(circle);

        var beyond = (Vector2.Abs(own) - Box(shape).Size / 2) * scale;
        // Negative only if the point is inside along both axes. Beyond a corner it gives less than
        // the true distance: .3 and .4 give .4, not .5.
        return Math.Max(beyond.X, beyond.Y);
    }

    /// <summary>Remembers which shapes a sensor touches. Fails the test if the same thing is reported twice in a row.</summary>
    sealed class Memory : Component
    {
        public readonly HashSet<Shape> Inside = [];

        public override void Touched(Shape other) => Assert.That(Inside.Add(other));

        public override void Parted(Shape other) => Assert.That(Inside.Remove(other));
    }
}
