namespace Lampway;

/// <summary>Marks something on a map that needs explaining: a plant that the player can set off with a click, or ground that affects units.</summary>
public class LandRule : Component
{
    /// <summary>The key of the explaining text, without "tutorial/land_". A text that was shown on one map isn't shown again on others.</summary>
    public string tells = "";

    /// <summary>The height of the object that a hint explains, in world units.</summary>
    public float height = .4f;

    MapPower? _power;

    /// <summary>False while a marked plant can't be set off. The hint about it then ends.</summary>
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

/// <summary>Explains each kind of <see cref="LandRule"/> to the player once, with a hint that takes no clicks and disappears by itself.</summary>
public class LandHint : SceneService<LandHint>
{
    /// <summary>How long a hint is shown at most, in real seconds, however fast the battle is played. Pauses don't count.</summary>
    const float ReadingSeconds = 9;

    /// <summary>The part of the screen, in shares of its size, where a hint is above what it explains. Elsewhere, the hint is beside it.</summary>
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

        // Pauses don't count, because the player then reads something else.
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
