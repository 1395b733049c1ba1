namespace Lampway;

/// <summary>Marks something on a map that is explained when the player first meets it: a power that is ready to fire, or ground to walk on.</summary>
public class LandRule : Component
{
    /// <summary>The last part of the text's key. A text that the player has read on one map isn't shown on others.</summary>
    public string tells = "";

    /// <summary>The object's height in world units.</summary>
    public float height = .4f;

    MapPower? _power;

    /// <summary>False for a power that has been fired, so the hint about it ends.</summary>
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

/// <summary>Explains each <see cref="LandRule"/> once in a player's life. Points at it from the side, takes no clicks, and disappears by itself.</summary>
public class LandHint : SceneService<LandHint>
{
    /// <summary>How long a hint is shown, in real seconds, however fast the battle is played. Pauses don't count.</summary>
    const float ReadingSeconds = 9;

    /// <summary>The part of the screen where there is room for a text above an object. Elsewhere the text is beside the object, nearer to the middle.</summary>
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

        // In a paused battle, the player is reading something else.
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
