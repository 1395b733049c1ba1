namespace Lampway;

/// <summary>The bar along the lower edge of the world map. Its large and small buttons and the current offers share the width evenly.</summary>
public class DoorShelf : Component
{
    const float Margin = 8, LargeHeight = 109, SmallHeight = 98;

    /// <summary>The least width of buttons in a single row, in screen units. If they would be narrower, the small ones form two rows.</summary>
    const float NarrowestPlace = 78;

    /// <summary>The parent of the small buttons and the offers.</summary>
    public Stack small = null!;

    /// <summary>The line between the two rows of small buttons.</summary>
    public Node divider = null!;
    public BundleButtonUi offer = null!;
    public WorldmapInvestItemUI treasure = null!;
    public WorldMapChampionPackageButtonUI champion = null!;

    readonly List<BundleButtonUi> _offers = [];

    public override void Activated() => World.Screen.Resized += Arrange;

    public override void Deactivated() => World.Screen.Resized -= Arrange;

    /// <summary>Shows the open offers and what else is open only for some time, and starts the time of new offers.</summary>
    public void Show()
    {
        treasure.SetData();
        champion.SetData();
        foreach (var offer in MapOffers.All)
            offer.Begin();
        GameObjectUtils.Fill(_offers, [.. MapOffers.All.Where(offer => offer.IsOpen)], offer, small.Node,
            (button, offer) => button.SetData(offer, onClick: () => offer.Open(onClose: Show), onEnd: Show));
        Arrange();
    }

    void Arrange()
    {
        var doors = small.Node.Children.Where(place => place.Active).Select(place => place.GetBelow<SmallDoor>(inactive: true)).OfType<SmallDoor>().ToList();
        var width = World.Screen.Size.X - 2 * Margin;
        var large = Node.Children.Count - 1;
        var isOneRow = width / (large + doors.Count) >= NarrowestPlace;

        // Doors stay in the first row. Offers and whatever else may show a time come after and below them.
        var columns = isOneRow ? doors.Count : Math.Max(doors.Count(door => door.time == null), (doors.Count + 1) / 2);
        var place = width / (large + columns);
        small.columns = columns;
        divider.Active = !isOneRow;
        foreach (var child in Node.Children)
            child.Get<Box>()!.size = child == small.Node ? new Vector2(place * columns, SmallHeight) : new Vector2(place, LargeHeight);
        foreach (var (index, door) in doors.Index())
        {
            door.Fit(new Vector2(place, isOneRow ? SmallHeight : SmallHeight / 2), isOneRow);
            door.edge.Active = index % columns > 0;
        }
    }
}

/// <summary>A small button on the world map, for example for an offer, with a picture, a name, and perhaps the time left.</summary>
public class SmallDoor : Component
{
    const float LongestTime = 66, Gap = 4;

    /// <summary>How far the name is raised in two rows, in screen units. Otherwise it would be as near to the picture below as to its own.</summary>
    const float Raised = 3;

    /// <summary>The parent of the picture and, below or beside the picture, the time left.</summary>
    public Stack head = null!;
    public Box sign = null!, caption = null!;
    public Box? time;

    /// <summary>The line that separates the button from the one on its left. Otherwise, two names could be read as one.</summary>
    public Node edge = null!;

    public void Fit(Vector2 place, bool isTall)
    {
        var signSize = isTall ? 50 : 30;
        Node.Get<Box>()!.size = place;
        head.direction = isTall ? Direction.Down : Direction.Right;
        head.along = isTall ? Packing.Start : Packing.Centre;
        sign.size = new Vector2(signSize);
        caption.offset = new Vector2(0, isTall ? 0 : Raised);
        time?.size = time.size with { X = Math.Min(LongestTime, isTall ? place.X : place.X - signSize - 2 * Gap) };
    }
}
