namespace Lampway;

/// <summary>
/// The tutorial's hand, which points at one place of the screen. Only that place can be clicked; everything else is dark, except what the player should read. A
/// text beside it says what to do.
/// </summary>
public class FocusUi : Component
{
    /// <summary>How far the bright area reaches beyond the place, and the space that is kept free around it and at the screen's edges.</summary>
    const float Margin = 5, Gap = 14;

    /// <summary>How far the place must move within a tick to count as a new one. Attention is then drawn to it again.</summary>
    const float Leap = 40;

    const float FadeSeconds = .15f, WaySeconds = .3f, CallSeconds = .55f, ToldSeconds = 1.8f;

    /// <summary>How long clicks elsewhere are ignored at first. The player may still be clicking a speech away, without having seen the hand.</summary>
    const float SurpriseSeconds = .6f;

    /// <summary>How much larger than the place the ring of light is at first, before it closes.</summary>
    const float CallSize = 320;

    /// <summary>The longest line of the text, in screen units. A longer text gets two lines.</summary>
    const float LongestLine = 400;

    /// <summary>The space between the text and the edge of its plate.</summary>
    static readonly Vector2 PlatePadding = new(40, 24);

    /// <summary>The area that the tapping hand covers, from its fingertip.</summary>
    static readonly Vector2 HandReach = new(86, 106);

    /// <summary>How much further above or below the place the hand may be, if it would otherwise cover something to read.</summary>
    const float FartherOff = 50;

    /// <summary>The sides from which the hand can point. The first one needs no mirroring.</summary>
    static readonly ImmutableArray<Vector2> HandSides = [new(1, -1), new(-1, -1), new(1, 1), new(-1, 1)];

    public Node focusElement = null!;
    public Group fading = null!;

    /// <summary>The areas around the place. A click there shows the player where to click instead.</summary>
    public Box left = null!, right = null!, below = null!, above = null!;

    /// <summary>The parent of the dark areas, the template for one of them, and the template that rounds off the corners of a bright card.</summary>
    public Node dark = null!, shade = null!, rounding = null!;

    /// <summary>The frame around the place, and the hand, whose fingertip is near the middle of it.</summary>
    public Box ring = null!, hand = null!;

    /// <summary>A ring of light that closes round a new place.</summary>
    public Box call = null!;
    public Image callLight = null!;

    public Box plate = null!;
    public Text hint = null!;
    public SoundClip sound = null!;

    /// <summary>Cards and texts that explain what the player is about to click. The hand and its text don't cover them.</summary>
    readonly List<Rect> _cards = [];

    /// <summary>How many cards, from the first, have a background of their own. These stay bright. The others are only lines of text.</summary>
    int _readable;

    /// <summary>The bright cards, as last shown.</summary>
    readonly List<Rect> _lit = [];
    readonly List<Box> _shades = [], _roundings = [];

    string _text = "";
    Rect _place, _open, _handArea, _plateArea;
    Vector2 _screen, _fingertip;
    double _calledAt, _toldUntil;

    public bool IsShowing => focusElement.Active && fading.takesTaps;

    static Rect Room => new(new Vector2(Gap), World.Current.Screen.Size - new Vector2(Gap));

    /// <param name="place">The area on the screen.</param>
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

    /// <summary>Fades the hand and the darkness out, because the next place may follow at once.</summary>
    public void HideFocus()
    {
        if (!IsShowing)
            return;

        fading.takesTaps = false;
        fading.FadeTo(0, FadeSeconds).RealTime().OnDone(() => focusElement.Active = fading.takesTaps);
    }

    /// <summary>Called for a click outside the place. Draws attention to the place. Says so only once, not at each impatient click.</summary>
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

    /// <summary>The parts of an area to the left and right of a hole in it, and below and above it.</summary>
    static Rect[] Around(Rect hole, Rect area) =>
    [
        area with { Max = new(hole.Min.X, area.Max.Y) },
        area with { Min = new(hole.Max.X, area.Min.Y) },
        new(hole.Min.X, area.Min.Y, hole.Max.X, hole.Min.Y),
        new(hole.Min.X, hole.Max.Y, hole.Max.X, area.Max.Y),
    ];

    /// <summary>The size of a plate for a text. Its lines get about the same length, so that the last one doesn't consist of a single word.</summary>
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

    /// <summary>Finds places for hand and text, if possible away from what the player should read. Returns the side from which the hand points.</summary>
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

        // The place fills the screen, so the text covers its upper edge.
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
        Add(runes?.compose.stat.Node);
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

    /// <summary>Where the fingertip points: beside the middle, so that the hand doesn't hide what is written there.</summary>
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
