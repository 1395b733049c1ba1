using System.Runtime.InteropServices;

namespace Runtime;

/// <summary>A visual and how it is shown. The camera is null for what is drawn over everything.</summary>
readonly record struct Shown(Visual Visual, Camera? Camera, Surroundings Surroundings);

/// <summary>Sorts visuals from back to front, both for drawing and for finding what was tapped.</summary>
sealed class DrawOrder(World world)
{
    const int OrderBits = 24, MostOrder = (1 << OrderBits - 1) - 1;

    /// <summary>How many values of <c>order</c> each sorting layer has room for when <see cref="Raised"/> moves several layers to one.</summary>
    const int OrdersOfLayer = 1000;

    readonly List<Camera> _cameras = [];
    readonly List<Shown> _inTreeOrder = [], _backToFront = [];

    // _free: items sorted among the whole world. _inOpenGroups: those sorted inside the groups being walked, the innermost group last.
    readonly List<Item> _free = [], _inOpenGroups = [];

    // Indices into _inTreeOrder. Each item, a visual or a group, covers a stretch of this list.
    readonly List<int> _members = [];
    bool _canvasesOnly;

    /// <summary>The colour behind everything, as of the last sorting: the background of the last camera that clears, or black.</summary>
    public Color Background { get; private set; }

    /// <summary>Active visuals from back to front, even transparent ones, once for each camera that shows them. Valid until the next call.</summary>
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

    /// <summary>For <see cref="Component.Mistakes"/>: reports a name that isn't one of the world's sorting layers. Empty is allowed.</summary>
    public IEnumerable<string> MistakesInLayer(string? name) =>
        string.IsNullOrEmpty(name) || world.SortingLayers.Contains(name) ? [] : [$"no sorting layer '{name}'{Spelling.Hint(name, world.SortingLayers)}"];

    /// <summary>Combines sorting layer, order and distance (z) into one number, which is larger for what is further in front.</summary>
    public ulong Rank(string? layer, int order, float z)
    {
        // The bits of floats sort like the floats themselves once those of negative ones are inverted. Subtracting from 0 avoids -0.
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

    /// <summary>Notes the cameras and visuals on an object and below it.</summary>
    /// <param name="among">The list in which the visuals of the object's parent are sorted.</param>
    /// <param name="canvasRank">The rank shared by all on a canvas; null if each visual has its own.</param>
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

        // A group can't hold together what different cameras draw.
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

    /// <summary>Sorts the visuals in a group, and adds the group as a single item.</summary>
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
        world.ReportOnce(Severity.Warning, $"[Drawing] no sorting layer '{name}'; objects that name it are drawn behind all others");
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

    /// <summary>A visual or a whole group. If ranks are equal, what comes first in the tree of objects is drawn first.</summary>
    readonly record struct Item(ulong Rank, int First, int Count) : IComparable<Item>
    {
        public int CompareTo(Item other) => Rank != other.Rank ? Rank.CompareTo(other.Rank) : First - other.First;
    }
}
