namespace Lampway;

/// <summary>Shows short texts that rise in front of all screens and fade, such as the names of items that the player has just received.</summary>
public class HudTextManager : RootService<HudTextManager>
{
    const float UsualRise = 150, UsualSeconds = 1, UsualWidth = 900;

    /// <summary>How long after one text of a list the next one appears, in seconds.</summary>
    [Authored] public float TimeShowDelay = .5f;

    /// <summary>How much higher each text of a list rises than the next one, in screen units.</summary>
    [Authored] public float HeightText = 10;

    const int MostInLine = 2;

    /// <summary>How far a text stays below the upper edge of the scroll area where it starts, in screen units. Three or more may rise a little higher.</summary>
    const float Margin = 24;

    public HudTextItemUI hudTextTemplate = null!;

    readonly Stack<HudTextItemUI> _idle = [];

    /// <summary>Shows a short text that rises and fades. It can be about anything, not only gifts.</summary>
    /// <param name="place">Where the text begins to rise, in screen units from the middle of the screen.</param>
    public void ShowGiftText(string text, Vector2 place = default, float rise = UsualRise, float seconds = UsualSeconds)
    {
        if (text != "")
            Get().SetData(text, place, rise, seconds, delay: 0, UsualWidth);
    }

    public void ShowGiftText(string text, Node over, float rise = UsualRise, float seconds = UsualSeconds) =>
        ShowGiftText(text, PlaceOf(over), RoomOver(over, rise), seconds);

    /// <summary>Shows the names and quantities of items above an object: one or two in one line, more in a line each.</summary>
    public void ShowGiftText(IReadOnlyCollection<BaseItem> items, Node over, float rise = UsualRise)
    {
        List<string> names = [.. items.Select(item => LocalizeUtils.GetItemName(item, isShowQuantity: true))];
        if (names.Count > MostInLine)
            ShowGiftText(names, PlaceOf(over), Math.Max(RoomOver(over, rise + HeightText * names.Count) - HeightText * names.Count, 0));
        else
            ShowGiftText(string.Join("  ", names), over, rise);
    }

    /// <summary>Shows any texts, not only gifts, one after the other, from top to bottom. Those wider than `width` get smaller letters.</summary>
    public void ShowGiftText(IReadOnlyList<string> texts, Vector2 place = default, float rise = UsualRise, float seconds = UsualSeconds, float width = UsualWidth)
    {
        foreach (var (index, text) in texts.Index())
            Get().SetData(text, place, rise + HeightText * (texts.Count - index), seconds, delay: TimeShowDelay * index, width);
    }

    public void ShowGiftText(BaseItem item) => ShowGiftText(LocalizeUtils.GetItemName(item, isShowQuantity: true));

    [Kept] public void ShowGiftText(BaseItemData item) => ShowGiftText(new BaseItem(item));

    /// <summary>Shows the names of items, and strings as they are.</summary>
    [Kept]
    public void ShowGiftText(IEnumerable<object> items, bool showQuantity) =>
        ShowGiftText([.. items.Select(it => it is BaseItem item ? LocalizeUtils.GetItemName(item, showQuantity) : it as string ?? "").Where(text => text != "")]);

    public void Push(HudTextItemUI item)
    {
        item.Node.Active = false;
        _idle.Push(item);
    }

    Vector2 PlaceOf(Node node) => Node.ToLocal(node.WorldPosition.AsVector2());

    /// <summary>How far a text can rise above an object. In a scroll area it stays inside, because the player's balances may be above.</summary>
    float RoomOver(Node node, float rise) => node.GetAbove<ScrollArea>()?.Node.Get<Box>() is { } list
        ? Math.Clamp(Node.ToLocal(list.WorldArea.Max).Y - Margin - PlaceOf(node).Y, 0, rise)
        : rise;

    HudTextItemUI Get() => _idle.TryPop(out var item) ? item : GameObjectUtils.AddChildren(hudTextTemplate, Node);
}

/// <summary>One rising text. Moves even in a paused game, and disappears when another screen or popup comes to the front.</summary>
public class HudTextItemUI : Component
{
    const float FadeShare = .5f, AfterglowSeconds = .1f;

    public Text lbText = null!;
    public Group look = null!;

    public void SetData(string text, Vector2 place, float rise, float seconds, float delay, float width)
    {
        Node.Active = true;
        lbText.text = text;
        var box = Node.Get<Box>()!;
        box.offset = place;
        box.size = box.size with { X = width };
        look.alpha = 0;
        Run(MoveUp(place, rise, seconds, delay));
    }

    IEnumerable<Wait> MoveUp(Vector2 place, float rise, float seconds, float delay)
    {
        var window = SceneManager.Instance.GetCurrentScreen();
        bool HasGone() => SceneManager.Instance.GetCurrentScreen() != window;

        yield return Patience.Until(HasGone, delay);
        look.alpha = HasGone() ? 0 : 1;
        Node.MoveTo(place + new Vector2(0, rise), seconds).Ease(Ease.OutCubic).RealTime();
        look.FadeTo(0, seconds * (1 - FadeShare) + AfterglowSeconds).Delay(seconds * FadeShare).Ease(Ease.OutSine).RealTime();
        yield return Patience.Until(HasGone, seconds + AfterglowSeconds);
        World.Tweens.Stop(Node);
        World.Tweens.Stop(look);
        HudTextManager.Instance.Push(this);
    }
}
