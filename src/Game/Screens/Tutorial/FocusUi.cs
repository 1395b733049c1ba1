namespace Lampway;

/// <summary>
/// The hand. It leaves one place of the screen bright and open to the player's, and darkens all others but what there is to read. A plate beside it says
/// what to do there.
/// </summary>
public class FocusUi : Component
{
    /// <summary>How far the light reaches beyond what it is for, and what is kept free round it and at the rims of the screen.</summary>
    const float Margin = 5, Gap = 14;

    /// <summary>What moves further than this within a tick is another place, and calls the eye anew.</summary>
    const float Leap = 40;

    const float FadeSeconds = .15f, WaySeconds = .3f, CallSeconds = .55f, ToldSeconds = 1.8f;

    /// <summary>Whoever still clicks a speech away hasn't seen the hand yet.</summary>
    const float SurpriseSeconds = .6f;

    /// <summary>How much larger than the place the ring is that closes round it.</summary>
    const float CallSize = 320;

    /// <summary>Of the words; a longer hint has two lines.</summary>
    const float LongestLine = 400;

    /// <summary>Between the words and the rim.</summary>
    static readonly Vector2 PlatePadding = new(40, 24);

    /// <summary>What the hand covers from its fingertip on, while it taps.</summary>
    static readonly Vector2 HandReach = new(86, 106);

    /// <summary>So much farther above or below the place it may point at it, rather than lie on what there is to read.</summary>
    const float FartherOff = 50;

    /// <summary>The sides from which it may point. At the first its picture is as it was drawn.</summary>
    static readonly ImmutableArray<Vector2> HandSides = [new(1, -1), new(-1, -1), new(1, 1), new(-1, 1)];

    public Node focusElement = null!;
    public Group fading = null!;

    /// <summary>All round the place. Whoever presses there is told where to look.</summary>
    public Box left = null!, right = null!, below = null!, above = null!;

    /// <summary>The dark, the piece of which it is made, and what rounds a bright card off.</summary>
    public Node dark = null!, shade = null!, rounding = null!;

    /// <summary>Lies round the place; the hand's fingertip is near its middle.</summary>
    public Box ring = null!, hand = null!;

    /// <summary>A ring of light that closes round a new place.</summary>
    public Box call = null!;
    public Image callLight = null!;

    public Box plate = null!;
    public Text hint = null!;
    public SoundClip sound = null!;

    /// <summary>These tell what it is that is being pressed, and what comes of it. The hand and the words leave them free.</summary>
    readonly List<Rect> _cards = [];

    /// <summary>So many of them come first that have a paper of their own: these are bright. The others are only lines.</summary>
    int _readable;

    /// <summary>As they are shown.</summary>
    readonly List<Rect> _lit = [];
    readonly List<Box> _shades = [], _roundings = [];

    string _text = "";
    Rect _place, _open, _handArea, _plateArea;
    Vector2 _screen, _fingertip;
    double _calledAt, _toldUntil;

    public bool IsShowing => focusElement.Active && fading.takesTaps;

    static Rect Room => new(new Vector2(Gap), World.Current.Screen.Size - new Vector2(Gap));

    /// <param name="place">On the screen.</param>
    /// <param name="text">What to do there, after "tutorial/".</param>
    /// <param name="widget">None for a place of the battle.</param>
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

    /// <summary>The next place may follow at once, so the dark only fades.</summary>
    public void HideFocus()
    {
        if (!IsShowing)
            return;

        fading.takesTaps = false;
        fading.FadeTo(0, FadeSeconds).RealTime().OnDone(() => focusElement.Active = fading.takesTaps);
    }

    /// <summary>Told once, and not again for each press of an impatient finger.</summary>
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

    /// <param name="pieces">Those that there are. The ones left over wait.</param>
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

    /// <summary>What is left of an area to the left and right of a hole in it, below and above.</summary>
    static Rect[] Around(Rect hole, Rect area) =>
    [
        area with { Max = new(hole.Min.X, area.Max.Y) },
        area with { Min = new(hole.Max.X, area.Min.Y) },
        new(hole.Min.X, area.Min.Y, hole.Max.X, hole.Min.Y),
        new(hole.Min.X, hole.Max.Y, hole.Max.X, area.Max.Y),
    ];

    /// <summary>The size at which its words have lines of about one length: a last one with a single word looks forgotten.</summary>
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

    /// <summary>Finds the first side for the hand from which it is seen whole, and that leaves room for the plate; if possible beside what is told of the place.</summary>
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

        // The place fills the screen: the words lie over its upper rim.
        _plateArea = Inside(new(_screen.X / 2, _screen.Y), plateSize);
        _fingertip = FingertipFrom(HandSides[0]);
        return HandSides[0];
    }

    /// <summary>Across from the hand if there is room, else beyond it.</summary>
    bool PlacePlate(Vector2 size, Vector2 handSide, List<Rect> cards)
    {
        var taken = new Rect(Vector2.Min(_open.Min, _handArea.Min), Vector2.Max(_open.Max, _handArea.Max));
        var away = taken.Size / 2 + size / 2 + new Vector2(Gap);
        return TryRow(-handSide.Y) || Try(new(taken.Centre.X - handSide.X * away.X, _open.Centre.Y))
            || TryRow(handSide.Y) || Try(new(taken.Centre.X + handSide.X * away.X, _open.Centre.Y));

        // In the middle, or ending just before the left or the right end of the place.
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

        // It may still be growing.
        void Add(Node? card)
        {
            if (card is { ActiveInTree: true } && card.Get<Box>() is { } box)
                _cards.Add(new(card.WorldPosition.AsVector2() + box.Area.Min, card.WorldPosition.AsVector2() + box.Area.Max));
        }
    }

    /// <summary>Beside the middle, so that the hand doesn't hide what is written there.</summary>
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
