namespace Lampway;

/// <summary>Lies beside what does something on a map, and has it told when the player first meets it: as a power that he can fire is ready, or as somebody walks there.</summary>
public class LandRule : Component
{
    /// <summary>The end of its text's key. Whoever has read that on one map knows it on all.</summary>
    public string tells = "";

    /// <summary>World units from its ground to its top.</summary>
    public float height = .4f;

    MapPower? _power;

    /// <summary>A power is spoken of until it is fired.</summary>
    public bool IsThere => _power is not { isReady: false };

    public Rect Area => FindingObjects.AreaOf(Node.WorldPosition, new(-.5f, 0, .5f, height));

    public override void Started() => _power = Node.Get<MapPower>();

    public override void Step()
    {
        if (_power is { isReady: true })
            Tell();
    }

    public override void Touched(Shape other)
    {
        if (_power == null && Sensor.UnitOf(other) is { isDead: false } unit && !unit.IsType(UnitType.FLY))
            Tell();
    }

    void Tell()
    {
        if (!LandHint.IsNull)
            LandHint.Instance.Tell(this);
    }
}

/// <summary>Tells each of these rules once in a player's life. It points there from aside, takes no click, and goes by itself.</summary>
public class LandHint : SceneService<LandHint>
{
    /// <summary>Of the battle, however fast it is played.</summary>
    const float ReadingSeconds = 9;

    /// <summary>The part of the screen in which there is room for words over a thing. Elsewhere they stand beside it, nearer to the middle.</summary>
    static readonly Rect RoomAbove = new(.2f, 0, .8f, .6f);

    public TutorialOverlay bubble = null!;

    LandRule? _rule;
    float _secondsLeft;

    public void Tell(LandRule rule)
    {
        if (_rule != null || GameController.isEndGame || !BaseUser.Instance.TutorialData.Meet(rule.tells))
            return;

        _rule = rule;
        _secondsLeft = ReadingSeconds;
        var place = rule.Area.Centre / World.Screen.Size;
        bubble.TurnOn(LocalizeUtils.GetText($"{LocalizeKey.TUTORIAL_DIALOG}land_{rule.tells}"),
            RoomAbove.Contains(place) ? TutorialComponent.DIRECTION.DOWN
            : place.X < .5f ? TutorialComponent.DIRECTION.LEFT : TutorialComponent.DIRECTION.RIGHT);
    }

    public override void Step()
    {
        if (_rule == null)
            return;

        // While the battle stands, something else is read.
        if (World.Clock.Delta > 0)
            _secondsLeft -= World.Clock.RealDelta;
        if (_secondsLeft > 0 && _rule.IsThere && !GameController.isEndGame)
        {
            bubble.PointAt(_rule.Area);
            return;
        }

        bubble.Hide();
        _rule = null;
    }
}
