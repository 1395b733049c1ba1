namespace Lampway;

/// <summary>
/// The tutorial's hand, which points at one place of the screen, and a text that says what to do there. Clicks elsewhere don't reach the game, and
/// everything else is dark, except cards that the player should read.
/// </summary>
public class FocusUi : Component
{
    /// <summary>How far the bright area reaches beyond the place at which the hand points, in screen units.</summary>
    const float Margin = 5;

    /// <summary>How far the text stays from the hand, the place to click and the screen's edges, in screen units, if there is room.</summary>
    const float Gap = 14;

    /// <summary>How far the place to click must move in a tick, in screen units, to count as a new one, to which attention is drawn again.</summary>
    const float Leap = 40;

    const float FadeSeconds = .15f, WaySeconds = .3f, CallSeconds = .55f, ToldSeconds = 1.8f;

    /// <summary>For how many seconds after the hand has moved clicks elsewhere draw no attention to it: they may be meant for a speech.</summary>
    const float SurpriseSeconds = .6f;

    /// <summary>How much wider and higher the ring of light is at first than the place round which it closes, in screen units.</summary>
    const float CallSize = 320;

    /// <summary>The longest line of the text, in screen units. A longer text gets several lines.</summary>
    const float LongestLine = 400;

    /// <summary>How much wider and higher a text's background is than the text, in screen units.</summary>
    static readonly Vector2 PlatePadding = new(40, 24);

    /// <summary>The width and height of the area that the tapping hand covers, from its fingertip on, in screen units.</summary>
    static readonly Vector2 HandReach = new(86, 106);

    /// <summary>How far the hand may move up or down from its usual place, in screen units, so that it and the text cover nothing to read.</summary>
    const float FartherOff = 50;

    /// <summary>The sides from which the hand can point, the preferred one first.</summary>
    static readonly ImmutableArray<Vector2> HandSides = [new(1, -1), new(-1, -1), new(1, 1), new(-1, 1)];

    public Node focusElement = null!;
    public Group fading = null!;

    /// <summary>Invisible areas around the place to click. They keep clicks from the game, and show the player where to click instead.</summary>
    public Box left = null!, right = null!, below = null!, above = null!;

    /// <summary>`dark`: the parent of the dark areas. `shade`: the template for one. `rounding`: the template that rounds a bright card.</summary>
    public Node dark = null!, shade = null!, rounding = null!;

    /// <summary>`ring`: the frame around the place to click. `hand`: the hand, whose fingertip is near the middle of that place.</summary>
    public Box ring = null!, hand = null!;

    /// <summary>A ring of light that closes round the place to click, to draw attention to it.</summary>
    public Box call = null!;
    public Image callLight = null!;

    public Box plate = null!;
    public Text hint = null!;
    public SoundClip sound = null!;

    /// <summary>Cards and texts that the player may want to read. If possible, the hand and its text don't cover them.</summary>
    readonly List<Rect> _cards = [];

    /// <summary>How many of `_cards`, from the first, stay bright. The others are darkened.</summary>
    int _readable;

    /// <summary>The areas of `_cards` that are bright now. If others should be, the screen is darkened anew.</summary>
    readonly List<Rect> _lit = [];
    readonly List<Box> _shades = [], _roundings = [];

    string _text = "";
    Rect _place, _open, _handArea, _plateArea;
    Vector2 _screen, _fingertip;
    double _calledAt, _toldUntil;

    public bool IsShowing => focusElement.Active && fading.takesTaps;

    static Rect Room => new(new Vector2(Gap), World.Current.Screen.Size - new Vector2(Gap));

    /// <param name="place">The area on the screen that the player should click.</param>
    /// <param name="text">The text key of what to do there, without "tutorial/".</param>
    /// <param name="widget">The widget at this place. Null for a place in the battle.</param>
    public void ShowFocus(Rect place, string text, Node? widget)
    {
        SceneManager.Instance.TutorialUi?.RiseAbove(widget);
        FindCards(widget);
        var isNew = !IsShowing || Vector2.Distance(place.Centre, _place.Centre) > Leap;
        var isToldEnough = _toldUntil > 0 && World.Clock.RealNow > _toldUntil;
        if (!isNew && !isToldEnough && (place, text, World.Screen.Size) == (_place, _text, _screen) && _cards.Take(_readable).SequenceEqual(_lit))
            return;

        if (isNew || isToldEnough || text != _text)
            Say(text);
        _place = place;
        _text = text;
        _screen = World.Screen.Size;
        Arrange(isNew);
        if (!isNew)
            return;

        focusElement.Active = fading.takesTaps = true;
        fading.FadeTo(1, FadeSeconds).RealTime();
        SoundManager.Instance.PlaySound(sound);
        Call();
        _calledAt = World.Clock.RealNow;
    }

    /// <summary>Fades the hand and the darkness out. If they vanished at once, the screen would flicker when another place follows.</summary>
    public void HideFocus()
    {
        if (!IsShowing)
            return;

        fading.takesTaps = false;
        fading.FadeTo(0, FadeSeconds).RealTime().OnDone(() => focusElement.Active = fading.takesTaps);
    }

    /// <summary>Called for a click elsewhere. Draws attention to the place to click, and for a moment asks the player to click there first.</summary>
    public void OnClickElsewhere()
    {
        if (World.Clock.RealNow - _calledAt < SurpriseSeconds)
            return;

        Call();
        if (_toldUntil > 0)
            return;

        Say("elsewhere");
        _toldUntil = World.Clock.RealNow + ToldSeconds;
        Arrange(isNew: false);
    }

    void Say(string text)
    {
        hint.key = LocalizeKey.TUTORIAL_DIALOG + text;
        _toldUntil = 0;
    }

    void Call()
    {
        World.Tweens.Stop(call);
        World.Tweens.Run(call, CallSeconds, part =>
        {
            call.size = new(CallSize * (1 - part));
            callLight.color = callLight.color with { A = float.SinPi(part) };
        }).RealTime();
    }

    void Arrange(bool isNew)
    {
        _open = new Rect(_place.Min - new Vector2(Margin), _place.Max + new Vector2(Margin)).Within(new(Vector2.Zero, _screen));
        foreach (var (aside, part) in new[] { left, right, below, above }.Zip(Around(_open, new(Vector2.Zero, _screen))))
            Fit(aside, part);
        Fit(ring, _open);
        Darken();

        var side = PlaceBoth(PlateFor(hint, LongestLine));
        Fit(plate, _plateArea);

        hand.Node.Scale = new(side.X, -side.Y);
        hand.Node.MoveTo(_fingertip, isNew && IsShowing ? WaySeconds : 0).Ease(Ease.OutCubic).RealTime();
    }

    void Darken()
    {
        _lit.Clear();
        _lit.AddRange(_cards.Take(_readable));
        List<Rect> parts = [new(Vector2.Zero, _screen)];
        foreach (var bright in _lit.Prepend(_open))
            parts = [.. parts.SelectMany(part => Meet(part, bright) ? Around(bright.Within(part), part) : [part]).Where(part => !part.IsEmpty)];

        Lay(shade, _shades, parts);
        Lay(rounding, _roundings, _lit);
    }

    /// <summary>Covers each area with a copy of a template.</summary>
    /// <param name="pieces">The copies made so far. Unused ones are hidden.</param>
    void Lay(Node piece, List<Box> pieces, List<Rect> areas)
    {
        while (pieces.Count < areas.Count)
            pieces.Add(piece.Copy(dark).Get<Box>()!);
        for (var i = 0; i < pieces.Count; i++)
        {
            pieces[i].Node.Active = i < areas.Count;
            if (i < areas.Count)
                Fit(pieces[i], areas[i]);
        }
    }

    /// <summary>The four parts of an area around a hole in it: to the left and right of the hole, below and above it.</summary>
    static Rect[] Around(Rect hole, Rect area) =>
    [
        area with { Max = new(hole.Min.X, area.Max.Y) },
        area with { Min = new(hole.Max.X, area.Min.Y) },
        new(hole.Min.X, area.Min.Y, hole.Max.X, hole.Min.Y),
        new(hole.Min.X, hole.Max.Y, hole.Max.X, area.Max.Y),
    ];

    /// <summary>The size of a text's background, margins included. If possible, all lines get about the same length.</summary>
    internal static Vector2 PlateFor(Text words, float longestLine)
    {
        const float Bit = 8;
        var whole = words.PreferredWidth + 1;
        var height = words.PreferredHeight(Math.Min(whole, longestLine));
        var width = whole / MathF.Ceiling(whole / longestLine);
        while (width < longestLine && words.PreferredHeight(width) > height)
            width += Bit;
        return new Vector2(Math.Min(width, longestLine), height) + PlatePadding;
    }

    /// <summary>Places hand and text, if possible away from what the player should read. Returns on which side of the place the hand is.</summary>
    Vector2 PlaceBoth(Vector2 plateSize)
    {
        foreach (var (away, offHand, offPlate) in new (float, List<Rect>, List<Rect>)[] { (0, _cards, _cards), (FartherOff, _cards, _cards), (0, [], _cards), (0, [], []) })
        {
            foreach (var side in HandSides)
            {
                _fingertip = FingertipFrom(side) + new Vector2(0, side.Y * away);
                var end = _fingertip + side * HandReach;
                _handArea = new(Vector2.Min(_fingertip, end), Vector2.Max(_fingertip, end));
                if (_handArea.Within(new(Vector2.Zero, _screen)) == _handArea && !MeetsCard(_handArea, offHand) && PlacePlate(plateSize, side, offPlate))
                    return side;
            }
        }

        // There is no room beside the place, so the text goes to the screen's upper edge.
        _plateArea = Inside(new(_screen.X / 2, _screen.Y), plateSize);
        _fingertip = FingertipFrom(HandSides[0]);
        return HandSides[0];
    }

    /// <summary>Places the text opposite the hand or, if there is no room, on the hand's side. False if neither is possible.</summary>
    bool PlacePlate(Vector2 size, Vector2 handSide, List<Rect> cards)
    {
        var taken = new Rect(Vector2.Min(_open.Min, _handArea.Min), Vector2.Max(_open.Max, _handArea.Max));
        var away = taken.Size / 2 + size / 2 + new Vector2(Gap);
        return TryRow(-handSide.Y) || Try(new(taken.Centre.X - handSide.X * away.X, _open.Centre.Y))
            || TryRow(handSide.Y) || Try(new(taken.Centre.X + handSide.X * away.X, _open.Centre.Y));

        // In the middle, or so far aside that it ends just inside the place's right or left edge.
        bool TryRow(float up)
        {
            var middle = _open.Centre.X;
            var aside = (size.X - _open.Size.X) / 2 + Gap;
            var y = taken.Centre.Y + up * away.Y;
            return Try(new(middle, y)) || Try(new(middle - aside, y)) || Try(new(middle + aside, y));
        }

        bool Try(Vector2 centre)
        {
            _plateArea = Inside(centre, size);
            return !Meet(_plateArea, taken) && !MeetsCard(_plateArea, cards);
        }
    }

    void FindCards(Node? widget)
    {
        _cards.Clear();
        Add(widget?.Get<SkillButton>()?.card.Node);
        if (!TowerOption.IsNull && TowerOption.Instance.IsOpen)
            Add(TowerOption.Instance.info.box.Node);
        if (!UIManager.IsNull)
        {
            Add(UIManager.Instance.wavepreview?.box.Node);
            Add(UIManager.Instance.unitInfo?.sheet.Node);
        }
        if (!InventoryButton.IsNull)
            Add(InventoryButton.Instance.card.Node);
        var room = FindingObjects.HeroRoom;
        var runes = (room?.contents[Constants.HERO_INFO_RUNE_TAB] as RuneSceneContent)?.composeController;
        Add(widget?.GetAbove<RuneComposeContent>()?.stat.Node);
        _readable = _cards.Count;
        Add(widget?.Get<ButtonMapUI>()?.caption.Node);
        Add(runes?.menu.change.Node);
        Add(room?.heroDetails.unlock.lbNote.Node);
        var question = FindingObjects.Question;
        Add(question?.RequireLb.Node);
        Add(question?.layout);
        if (FindingObjects.HeroChoice is { } choice)
        {
            Add(choice.rules);
            foreach (var call in choice.calls)
                Add(call.Parent);
        }

        // Without the card's scale, because it may still be growing.
        void Add(Node? card)
        {
            if (card is { ActiveInTree: true } && card.Get<Box>() is { } box)
                _cards.Add(new(card.WorldPosition.AsVector2() + box.Area.Min, card.WorldPosition.AsVector2() + box.Area.Max));
        }
    }

    /// <summary>Where the fingertip points: beside the middle of the place to click, so that the hand doesn't hide what is written there.</summary>
    Vector2 FingertipFrom(Vector2 side) => _open.Centre + side * Vector2.Min(_open.Size * new Vector2(.35f, .25f), new(40, 14));

    static Rect Inside(Vector2 centre, Vector2 size)
    {
        var corner = Vector2.Clamp(centre - size / 2, Room.Min, Vector2.Max(Room.Min, Room.Max - size));
        return new(corner, corner + size);
    }

    static bool Meet(Rect one, Rect other) => !one.Within(other).IsEmpty;

    static bool MeetsCard(Rect area, List<Rect> cards)
    {
        foreach (var card in cards)
        {
            if (Meet(area, card))
                return true;
        }
        return false;
    }

    static void Fit(Box box, Rect area)
    {
        box.offset = area.Min + area.Size * box.pivot;
        box.size = Vector2.Max(area.Size, Vector2.Zero);
    }
}
