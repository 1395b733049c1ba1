namespace Lampway;

/// <summary>The board along the lower edge of the world map. Large doors, small ones and the offers of the day share its width evenly.</summary>
public class DoorShelf : Component
{
    const float Margin = 8, LargeHeight = 109, SmallHeight = 98;

    /// <summary>Where less would be left for each, the small ones stand in two rows.</summary>
    const float NarrowestPlace = 78;

    /// <summary>Holds the small doors, and behind them the offers.</summary>
    public Stack small = null!;
    public BundleButtonUi offer = null!;

    readonly List<BundleButtonUi> _offers = [];

    public override void Activated() => World.Screen.Resized += Arrange;

    public override void Deactivated() => World.Screen.Resized -= Arrange;

    /// <summary>The time of all offers that are open begins now.</summary>
    public void Show()
    {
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

        // Doors stay in the first row, whatever offers come and go behind and below them.
        var columns = isOneRow ? doors.Count : Math.Max(doors.Count - _offers.Count(offer => offer.Node.Active), (doors.Count + 1) / 2);
        var place = width / (large + columns);
        small.columns = columns;
        foreach (var child in Node.Children)
            child.Get<Box>()!.size = child == small.Node ? new Vector2(place * columns, SmallHeight) : new Vector2(place, LargeHeight);
        doors.ForEach(door => door.Fit(new Vector2(place, isOneRow ? SmallHeight : SmallHeight / 2), isOneRow));
    }
}

/// <summary>A place on the shelf for a sign, the time that is left, and a name.</summary>
public class SmallDoor : Component
{
    const float LongestTime = 66, Gap = 4;

    /// <summary>Holds the sign, and the time below or beside it.</summary>
    public Stack head = null!;
    public Box sign = null!;
    public Box? time;

    public void Fit(Vector2 place, bool isTall)
    {
        var signSize = isTall ? 50 : 32;
        Node.Get<Box>()!.size = place;
        head.direction = isTall ? Direction.Down : Direction.Right;
        head.along = isTall ? Packing.Start : Packing.Centre;
        sign.size = new Vector2(signSize);
        time?.size = time.size with { X = Math.Min(LongestTime, isTall ? place.X : place.X - signSize - 2 * Gap) };
    }
}
