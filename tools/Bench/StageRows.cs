namespace Lampway.Bench;

/// <summary>The benchmark's targets for single tasks of the runtime.</summary>
static class StageRows
{
    const float Frame = 1 / 60f;

    public static Row[] All =>
    [
        Row.InYards("a tick of 300 units and 300 armed bullets, all moving", 12, Ticking),
        Row.InYards("copying a unit of 9 objects and 16 components", .1, Copying),
        Row.InYards("a path across a map with 40 obstacles", 4, FindingPaths),
        Row.InYards("opening a screen of 200 elements, the first time", 80, () => Opening(again: false)),
        Row.InYards("opening a screen of 200 elements again", 8, () => Opening(again: true)),
        Row.InYards("new text on 100 labels", 4, Writing),
    ];

    /// <summary>Measures a tick in which two sides walk through each other and each other's shots, and all notice whom they meet.</summary>
    static double Ticking()
    {
        using var world = NewWorld();
        var random = world.Random;
        (int Body, int Sight)[] sides = [(8, 10), (9, 11)];
        world.Contacts.Sees(sides[0].Sight, sides[1].Body);
        world.Contacts.Sees(sides[1].Sight, sides[0].Body);
        for (var i = 0; i < 300; i++)
        {
            var (body, sight) = sides[i % 2];
            var unit = Marching(body, radius: .25f, speed: 1);
            var parts = Enumerable.Range(0, 8).Select(_ => new Node("part", unit)).ToList();
            parts[0].Layer = sight;
            parts[0].Add<CircleShape>().radius = 2.5f;
            parts[0].Add<Lookout>();
            parts[1].Add<Spin>();
            parts[2].Add<Spin>();
            Marching(sight, radius: .1f, speed: random.Between(5, 10)).Add<Lookout>();
        }
        return Timing.MedianSeconds(() => world.Tick(Frame));

        Node Marching(int layer, float radius, float speed)
        {
            var node = new Node("marching") { Layer = layer, Position = new Vector3(random.Between(-1, 1) * March.HalfWidth, random.Between(-4, 4), 0) };
            node.Add<CircleShape>().radius = radius;
            node.Add<March>().speed = random.Next(2) == 0 ? speed : -speed;
            return node;
        }
    }

    /// <summary>Measures copying an object. It copies a hundred at a time, so that garbage collection is included.</summary>
    static double Copying()
    {
        const int Copies = 100;
        using var world = NewWorld();
        var nodes = new List<Node> { new("unit") };
        for (var i = 0; i < 8; i++)
            nodes.Add(new Node($"part{i}", nodes[i / 3]));
        for (var i = 0; i < 16; i++)
            nodes[i % nodes.Count].Add<Trait>().other = nodes[i / 2];

        var home = new Node("home");
        return Timing.MedianSeconds(Copy, prepare: Clear) / Copies;

        void Copy()
        {
            for (var i = 0; i < Copies; i++)
                nodes[0].Copy(home);
        }

        void Clear()
        {
            home.Destroy();
            home = new Node("home");
            world.Tick(Frame);
        }
    }

    /// <summary>Measures finding a path from a random place on the left edge to one on the right, through a field of hexagons.</summary>
    static double FindingPaths()
    {
        using var world = NewWorld();
        var area = new Node("map").Add<WalkArea>();
        var walker = new Node("hero").Add<Walker>();
        var goal = Vector2.Zero;
        area.walkable = [new(-10, -5.5f), new(10, -5.5f), new(10, 5.5f), new(-10, 5.5f)];
        for (var i = 0; i < 40; i++)
        {
            var middle = new Vector2(-7.7f + i / 5 * 2.2f, -4.5f + i % 5 * 2 + i / 5 % 2);
            var corners = Enumerable.Range(0, 6).Select(corner => new Vector2(float.CosPi(corner / 3f), float.SinPi(corner / 3f)));
            area.blocked.Add(new Outline { points = [.. corners.Select(corner => middle + corner * world.Random.Between(.6f, .9f))] });
        }
        walker.NoWay += () => throw new InvalidOperationException($"No way to {goal}");
        return Timing.MedianSeconds(() => walker.GoTo(goal),
            prepare: () =>
            {
                walker.Node.Position = new Vector3(-9.5f, world.Random.Between(-5, 5), 0);
                goal = new Vector2(9.5f, world.Random.Between(-5, 5));
            });
    }

    /// <summary>Measures from asking for a screen to the end of its first tick. The first time, its template must also be parsed.</summary>
    static double Opening(bool again)
    {
        const int Screens = 100;
        const string Line = """
            <object width="600" height="60">
              <Image picture="ui/paper" blocksTaps="true" />
              <Button />
              <object name="icon" anchor="left" x="40" width="48" height="48"><Image picture="icons/gem" keepsShape="true" /></object>
              <object name="label" anchor="0,0 1,1"><Text text="A pouch of gems" size="24" color="ink" /></object>
              <object name="frame" anchor="0,0 1,1" />
            </object>
            """;
        var screen = $"""<object><Canvas /><object><Stack spacing="8" />{string.Concat(Enumerable.Repeat(Line, 25))}</object></object>""";
        (string, string)[] files = [.. Enumerable.Range(0, Screens).Select(number => ($"screens/timed{number}.xml", screen))];
        var world = NewWorld();
        var opened = 0;
        var seconds = Timing.MedianSeconds(Open, prepare: Close);
        world.Dispose();
        return seconds;

        void Open()
        {
            world.Load($"timed{(again ? 0 : opened % Screens)}", alone: false);
            world.Tick(Frame);
            opened++;
        }

        void Close()
        {
            if (opened % Screens == 0)
            {
                world.Dispose();
                world = NewWorld(Startup.Files.With(files));
                Open();
            }
            world.Roots.Single().Destroy();
            world.Tick(Frame);
        }
    }

    /// <summary>Measures laying out new texts. Asking a label whether its text overflows lays the text out, as drawing would.</summary>
    static double Writing()
    {
        using var world = NewWorld();
        var canvas = new Node("screen").Add<Canvas>().Node;
        var labels = Enumerable.Range(0, 100).Select(_ => new Node("label", canvas).Add<Text>()).ToList();
        labels.ForEach(label => label.Node.Add<Box>().size = new Vector2(300, 40));
        var gold = 0;
        return Timing.MedianSeconds(() => labels.ForEach(label =>
        {
            label.Write($"You have won {10_000 + gold++ % 90_000} gold");
            _ = label.Overflows;
        }));
    }

    static World NewWorld(ContentFiles? files = null) => new(new BlindHost(), files ?? Startup.Files, SettingsStore.InMemory(), seed: 1);

    /// <summary>Moves its object from one end of the field to the other, and back.</summary>
    sealed class March : Component
    {
        public const float HalfWidth = 9;

        public float speed;

        public override void Step()
        {
            if (Node.Position.X * MathF.Sign(speed) > HalfWidth)
                speed = -speed;
            Node.Position += Vector3.UnitX * speed * World.Clock.Delta;
        }
    }

    sealed class Spin : Component
    {
        public override void Step() => Node.Angle += World.Clock.Delta * 90;
    }

    sealed class Lookout : Component
    {
        readonly List<Shape> _inSight = new(32);

        public override void Touched(Shape other) => _inSight.Add(other);

        public override void Parted(Shape other) => _inSight.Remove(other);
    }

    /// <summary>A component with some fields to copy, and with callbacks that do nothing.</summary>
    sealed class Trait : Component
    {
        public int id = 1;
        public float power = 2;
        public string title = "trait";
        public Node? other;

        public override void Created() { }

        public override void Activated() { }
    }
}
