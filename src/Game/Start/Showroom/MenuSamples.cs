/*
 * Puts the menu widgets into typical states and connects them, so that they react as in use. The
 * claim button passes from ready to received, the sync button restarts the countdown, and a chosen
 * tile writes its number into a label.
 */
namespace Lampway;

/// <summary>Fills the menu widgets in the gallery with sample data.</summary>
public class MenuSamples : Component
{
    const string Pictures = "HerosIcons/";
    const int Tiles = 240, MinuteAndABit = 75;

    public StateReceiveButtonUI ready = null!, claimed = null!, locked = null!;
    public TimeRemainUI countdown = null!;
    public RequireConnectUI sync = null!;
    public BaseContentUI tiles = null!;
    public Text chosen = null!;
    public Node fading = null!;

    public override void Started()
    {
        foreach (var type in (ReadOnlySpan<BadgeType>)[BadgeType.Quest, BadgeType.Shop])
            NotificationCenter.DefaultCenter.PostNotificationBadge(type, 1);
        ready.SetData(interactable: true, isReceived: false);
        claimed.SetData(interactable: false, isReceived: true);
        locked.SetData(interactable: false, isReceived: false);
        // Sets what a claim does; the call above set the button's look.
        ready.SetData(OnClaim);
        sync.SetData(_ => CountDown());
        CountDown();

        var pictures = Picture.All(World.Content.Files).Keys.Where(name => name.StartsWith(Pictures)).Order(StringComparer.Ordinal).ToList();
        // Repeats the sorted pictures until there are enough tiles: with 100 pictures, tile 100
        // shows the first one again. At least one picture must exist, or the remainder divides by
        // zero.
        tiles.SetData([.. Enumerable.Range(0, Tiles).Select(number => pictures[number % pictures.Count])]);
        tiles.listItemUI.ForEach(tile => tile.Callback = (_, number) => chosen.Write($"{number + 1} / {Tiles}"));
        // Comes after the callbacks are set, since a tile reports its choice through them.
        tiles.Select(0, isScroll: false, duration: 0);
    }

    public void OnClickShowText() =>
        HudTextManager.Instance.ShowGiftText([new BaseItem(0, 50, ItemType.Ruby), new BaseItem(0, 200, ItemType.Topaz)], showQuantity: true);

    public void OnClickFade() => fading.Restart();

    void CountDown() => countdown.SetTimeRemain(MinuteAndABit, TimeRemainFormatType.AutoDetect);

    void OnClaim()
    {
        // Disables the button at once, so that the gift can't be claimed twice.
        ready.SetData(interactable: false, isReceived: true);
        OnClickShowText();
    }
}

/// <summary>A tile with a picture. Calls its callback when it is chosen.</summary>
public class SampleTile : BaseDataUI
{
    public Image icon = null!;

    string _picture = "";

    public override void SetData(object data, int dataIndex)
    {
        base.SetData(data, dataIndex);
        // Expects the data to be a picture's name, and keeps it for the callback.
        icon.picture = World.Content.Load<Picture>(_picture = (string)data);
    }

    /// <summary>
    /// Takes the same path as a tile being switched on, so both report the choice alike.
    /// </summary>
    public override void Select() => OnChosen(true);

    public void OnChosen(bool isOn)
    {
        // A tile that is switched off reports nothing; otherwise changing tiles could call back
        // twice.
        if (isOn)
            Callback?.Invoke(_picture, DataIndex);
    }
}
