namespace Lampway;

/// <summary>Lets what the player has received rise from the middle of the screen, above everything, and fade.</summary>
public class HudTextManager : RootService<HudTextManager>
{
    const float UsualRise = 150, UsualSeconds = 1, UsualWidth = 900;

    /// <summary>Seconds between the texts of a stack, and how much higher each place in it rises than the one below.</summary>
    [Authored] public float TimeShowDelay = .5f, HeightText = 10;

    const int MostInLine = 2;

    public HudTextItemUI hudTextTemplate = null!;

    readonly Stack<HudTextItemUI> _idle = [];

    /// <param name="place">Counted from the middle of the screen.</param>
    public void ShowGiftText(string text, Vector2 place = default, float rise = UsualRise, float seconds = UsualSeconds)
    {
        if (text != "")
            Get().SetData(text, place, rise, seconds, delay: 0, UsualWidth);
    }

    public void ShowGiftText(string text, Node over, float rise = UsualRise, float seconds = UsualSeconds) =>
        ShowGiftText(text, Node.ToLocal(over.WorldPosition.AsVector2()), rise, seconds);

    /// <summary>In one line, or if they are many one below the other.</summary>
    public void ShowGiftText(IReadOnlyCollection<BaseItem> items, Node over, float rise = UsualRise)
    {
        List<string> names = [.. items.Select(item => LocalizeUtils.GetItemName(item, isShowQuantity: true))];
        if (names.Count > MostInLine)
            ShowGiftText(names, Node.ToLocal(over.WorldPosition.AsVector2()), rise);
        else
            ShowGiftText(string.Join("  ", names), over, rise);
    }

    /// <summary>One after the other, to be read from top to bottom. What is wider than they may be is written smaller.</summary>
    public void ShowGiftText(IReadOnlyList<string> texts, Vector2 place = default, float rise = UsualRise, float seconds = UsualSeconds, float width = UsualWidth)
    {
        foreach (var (index, text) in texts.Index())
            Get().SetData(text, place, rise + HeightText * (texts.Count - index), seconds, delay: TimeShowDelay * index, width);
    }

    public void ShowGiftText(BaseItem item) => ShowGiftText(LocalizeUtils.GetItemName(item, isShowQuantity: true));

    public void ShowGiftText(BaseItemData item) => ShowGiftText(new BaseItem(item));

    /// <summary>Items by their names, and texts as they are.</summary>
    public void ShowGiftText(IEnumerable<object> items, bool showQuantity) =>
        ShowGiftText([.. items.Select(it => it is BaseItem item ? LocalizeUtils.GetItemName(item, showQuantity) : it as string ?? "").Where(text => text != "")]);

    public void Push(HudTextItemUI item)
    {
        item.Node.Active = false;
        _idle.Push(item);
    }

    HudTextItemUI Get() => _idle.TryPop(out var item) ? item : GameObjectUtils.AddChildren(hudTextTemplate, Node);
}

/// <summary>One rising text, also in a paused game.</summary>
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
        (box.offset, box.size, look.alpha) = (place, box.size with { X = width }, 0);
        Run(MoveUp(place, rise, seconds, delay));
    }

    IEnumerable<Wait> MoveUp(Vector2 place, float rise, float seconds, float delay)
    {
        yield return Wait.RealSeconds(delay);
        look.alpha = 1;
        Node.MoveTo(place + new Vector2(0, rise), seconds).Ease(Ease.OutCubic).RealTime();
        look.FadeTo(0, seconds * (1 - FadeShare) + AfterglowSeconds).Delay(seconds * FadeShare).Ease(Ease.OutSine).RealTime();
        yield return Wait.RealSeconds(seconds + AfterglowSeconds);
        HudTextManager.Instance.Push(this);
    }
}
