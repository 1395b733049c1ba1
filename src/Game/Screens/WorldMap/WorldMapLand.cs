namespace Lampway;

/// <summary>The landscape of the world map. The lamps along its road burn as far as the player has come.</summary>
public class WorldMapLand : Component
{
    const string LampPicture = "/wayside-lamp";
    const float SecondsBetweenLamps = .25f, LightingSeconds = .4f;

    /// <summary>Multiplied with the colour of a lamp that isn't lit.</summary>
    static readonly Color Dark = Color.Hex(0x6C6290);

    public MapPlan country = null!;

    /// <summary>The lamps along the road, with their colour when lit. Leg is the number of the map that comes before the lamp.</summary>
    List<(Sprite Post, Color Daylight, int Leg)> _lamps = [];

    /// <summary>Restarts the animations that were stopped while something covers the world map.</summary>
    readonly List<Action> _goOn = [];

    public int HaltCount => country.spots.Count;

    /// <summary>The position of a map, measured from the middle of the landscape, in screen units before the landscape is scaled.</summary>
    public Vector2 PlaceOf(int halt) => country.spots[halt] * Screen.UnitsPerWorldUnit;

    public override void Created()
    {
        // The landscape is in world units, but menus use screen units.
        var land = country.Node.Copy(Node);
        _lamps = [.. land.Children.Select(it => it.Get<Sprite>()).OfType<Sprite>().Where(it => it.picture!.Name.Contains(LampPicture))
            .Select(post => (Post: post, Daylight: post.color, Leg: LegAt(post.Node.Position.AsVector2()))).OrderBy(lamp => lamp.Leg)];
        foreach (var thing in land.Children)
            thing.Position *= Screen.UnitsPerWorldUnit;
    }

    public override void Step()
    {
        var isCovered = SceneManager.Instance.GetCurrentScreen() != SceneNameConstants.WORLD_MAP;
        if (isCovered && _goOn.Count == 0)
        {
            StandStill();
        }
        else if (!isCovered && _goOn.Count > 0)
        {
            _goOn.ForEach(goOn => goOn());
            _goOn.Clear();
        }
    }

    /// <summary>Lights all lamps up to this map, and darkens the others.</summary>
    public void LightUpTo(int halt)
    {
        foreach (var (post, daylight, leg) in _lamps)
            post.ColorTo(leg < halt ? daylight : daylight * Dark, 0);
    }

    /// <summary>Lights the lamps between this map and the one before, one after the other. The first one waits for `delay` seconds.</summary>
    public void LightWayTo(int halt, float delay)
    {
        foreach (var (post, daylight, leg) in _lamps)
        {
            if (leg != halt - 1)
                continue;

            post.color = daylight * Dark;
            post.ColorTo(daylight, LightingSeconds).Delay(delay);
            delay += SecondsBetweenLamps;
        }
    }

    /// <summary>Stops the animations on the world map while something covers it. What doesn't move isn't drawn again, which saves time.</summary>
    void StandStill()
    {
        foreach (var figure in AllOnScreen<Puppet>())
        {
            var speed = figure.speed;
            _goOn.Add(() => figure.speed = speed);
            figure.speed = 0;
        }
        foreach (var animator in AllOnScreen<StateAnimator>())
        {
            var speed = animator.speed;
            _goOn.Add(() => animator.speed = speed);
            animator.speed = 0;
        }
        foreach (var flag in AllOnScreen<ButtonMapUI>())
        {
            _goOn.Add(() => flag.Call.Resume());
            flag.Call.Pause();
        }
    }

    List<T> AllOnScreen<T>() where T : Component
    {
        List<T> found = [];
        Node.GetAbove<WorldMapScene>()!.Node.GetAll(found, inactive: true);
        return found;
    }

    /// <summary>The number of the map before this place on the road: the first of the two neighbours with the least total distance from it.</summary>
    int LegAt(Vector2 place) => Enumerable.Range(0, HaltCount - 1)
        .MinBy(leg => Vector2.Distance(country.spots[leg], place) + Vector2.Distance(place, country.spots[leg + 1]));
}
