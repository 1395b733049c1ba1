using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>A visual as one camera shows it; the camera is null for what lies over everything.</summary>
readonly record struct Shown(Visual Visual, Camera? Camera, Surroundings Surroundings);

/// <summary>Who is in front of whom: for the eye and for the finger alike.</summary>
sealed class DrawOrder(World world)
{
    const int OrderBits = 24, MostOrder = (1 << OrderBits - 1) - 1;

    /// <summary>What is raised has so many orders for each layer that it comes from.</summary>
    const int OrdersOfLayer = 1000;

    readonly List<Camera> _cameras = [];
    readonly List<Shown> _inTreeOrder = [], _backToFront = [];

    // What sorts against the whole world, and what sorts inside the groups that the walk is in, the innermost last.
    readonly List<Item> _free = [], _inOpenGroups = [];

    // Places in _inTreeOrder: a run for each item.
    readonly List<int> _members = [];
    bool _canvasesOnly;

    /// <summary>What lay behind everything at the last call: the background of the last camera that clears.</summary>
    public Color Background { get; private set; }

    /// <summary>Every visual that is shown, from back to front, once for each camera that shows it; good until the next call.</summary>
    public ReadOnlySpan<Shown> BackToFront(bool canvasesOnly = false)
    {
        Sort(canvasesOnly);
        _backToFront.Clear();
        var clearing = _cameras.FindLastIndex(static camera => camera.clears);
        Background = clearing < 0 ? Color.Black : _cameras[clearing].background;
        foreach (var camera in CollectionsMarshal.AsSpan(_cameras)[Math.Max(0, clearing)..])
            Show(camera);
        Show(null);
        return CollectionsMarshal.AsSpan(_backToFront);
    }

    /// <summary>For <see cref="Component.Mistakes"/>: nothing if the world has a sorting layer of that name, or if none is named.</summary>
    public IEnumerable<string> MistakesInLayer(string? name) =>
        string.IsNullOrEmpty(name) || world.SortingLayers.Contains(name) ? [] : [$"no sorting layer '{name}'{Spelling.Hint(name, world.SortingLayers)}"];

    /// <summary>Sorting layer, order and depth as one number that grows towards the front.</summary>
    public ulong Rank(string? layer, int order, float z)
    {
        // The bits of a float sort as the float does once the negative ones are mirrored. Subtracting from 0 makes no -0.
        var nearness = BitConverter.SingleToInt32Bits(0 - z);
        var sortable = (uint)(nearness < 0 ? ~nearness : nearness ^ int.MinValue);
        return ((ulong)LayerNumber(layer) << OrderBits | (uint)(Math.Clamp(order, -MostOrder, MostOrder) + MostOrder)) << 32 | sortable;
    }

    void Sort(bool canvasesOnly)
    {
        _canvasesOnly = canvasesOnly;
        _cameras.Clear();
        _inTreeOrder.Clear();
        _members.Clear();
        _free.Clear();
        foreach (var root in world.RootList)
            Walk(root, new Surroundings(), _free, canvasRank: null);
        CollectionsMarshal.AsSpan(_free).Sort();
        _cameras.Sort(static (a, b) => a.depth != b.depth ? a.depth.CompareTo(b.depth) : a.Serial.CompareTo(b.Serial));
    }

    /// <param name="among">The items that it sorts against.</param>
    /// <param name="canvasRank">The one rank of all that is on a canvas; null where each visual has its own.</param>
    void Walk(Node node, in Surroundings above, List<Item> among, ulong? canvasRank)
    {
        if (!node.ActiveInTree)
            return;

        var here = above;
        DrawGroup? group = null;
        foreach (var component in node.ComponentSpan)
        {
            if (component is Canvas { enabled: false } && above.Canvas == null)
                return;
            if (!component.IsActive)
                continue;

            if (component is Camera camera)
                _cameras.Add(camera);
            else if (component is DrawGroup found)
                group = found;
            else if (component is ISurrounds surrounds && !surrounds.Surround(ref here))
                return;
        }

        if (here.Canvas != above.Canvas)
            canvasRank = Rank(here.SortingLayer, here.Order, here.Z, here);

        // No group can hold together what different cameras draw.
        if (here.Camera != above.Camera || here.IsOverEverything != above.IsOverEverything)
            among = _free;

        if (group == null)
            WalkInside(node, here, among, canvasRank);
        else
            WalkGroup(node, here, among, canvasRank ?? Rank(group.sortingLayer, group.order, node.WorldPosition.Z, here));
    }

    void WalkInside(Node node, in Surroundings here, List<Item> among, ulong? canvasRank)
    {
        foreach (var component in _canvasesOnly && here.Canvas == null ? [] : node.ComponentSpan)
        {
            if (component is not Visual { IsActive: true } visual)
                continue;

            among.Add(new Item(canvasRank ?? Rank(visual.sortingLayer, visual.order, node.WorldPosition.Z - visual.nearer, here), _members.Count, 1));
            _members.Add(_inTreeOrder.Count);
            _inTreeOrder.Add(new Shown(visual, here.Camera, here));
        }
        foreach (var child in node.ChildSpan)
            Walk(child, here, among, canvasRank);
    }

    /// <summary>Sorts what is in the group and puts one item in the place of it all.</summary>
    void WalkGroup(Node node, in Surroundings here, List<Item> among, ulong rank)
    {
        var opened = _inOpenGroups.Count;
        WalkInside(node, here, _inOpenGroups, canvasRank: null);
        var inside = CollectionsMarshal.AsSpan(_inOpenGroups)[opened..];
        inside.Sort();

        var first = _members.Count;
        foreach (var item in inside)
        {
            for (var i = item.First; i < item.First + item.Count; i++)
                _members.Add(_members[i]);
        }
        _inOpenGroups.RemoveRange(opened, inside.Length);
        among.Add(new Item(rank, first, _members.Count - first));
    }

    ulong Rank(string? layer, int order, float z, in Surroundings here)
    {
        z += here.Aside.Z;
        return here.Raised is { } raised && LayerNumber(layer) is var number && number >= LayerNumber(raised.from)
            ? Rank(raised.to, (int)number * OrdersOfLayer + order, z)
            : Rank(layer, order, z);
    }

    uint LayerNumber(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return 0;

        var layers = world.SortingLayers;
        for (var i = 0; i < layers.Count; i++)
        {
            if (layers[i] == name)
                return (uint)i + 1;
        }
        world.ReportOnce(Severity.Warning, $"[Drawing] no sorting layer '{name}'; what names it is drawn behind all others");
        return 0;
    }

    void Show(Camera? camera)
    {
        var visuals = CollectionsMarshal.AsSpan(_inTreeOrder);
        foreach (var item in CollectionsMarshal.AsSpan(_free))
        {
            foreach (var member in CollectionsMarshal.AsSpan(_members).Slice(item.First, item.Count))
            {
                ref readonly var shown = ref visuals[member];
                if (shown.Surroundings.IsOverEverything ? camera == null : camera != null && (shown.Camera == null || shown.Camera == camera))
                    _backToFront.Add(shown with { Camera = camera });
            }
        }
    }

    /// <summary>A visual or a whole group. Runs of members are made in the order of the tree, which so decides between equal ranks.</summary>
    readonly record struct Item(ulong Rank, int First, int Count) : IComparable<Item>
    {
        public int CompareTo(Item other) => Rank != other.Rank ? Rank.CompareTo(other.Rank) : First - other.First;
    }
}
