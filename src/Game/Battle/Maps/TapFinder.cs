namespace Lampway;

/// <summary>Something on the map that reacts to a tap, but isn't a unit. It needs a shape on its own object.</summary>
public interface ITappable
{
    /// <summary>If true, a tap on it does nothing else: it chooses no target and closes nothing.</summary>
    bool KeepsTap => false;

    void OnPressed();
}

/// <summary>
/// Finds what the player means by a tap on the map. A tap anywhere near the line from a unit's feet to its head counts.
/// For this, the unit needs its tag (hero, tower, soldier, ally, dragon, enemy) and its <see cref="BaseUnit.effectHeadPoint"/>.
/// A broader unit, such as a dragon, has a child on layer 0 with a shape and a <see cref="UnitBody"/>.
/// </summary>
public sealed class TapFinder(World world)
{
    /// <summary>How far beside a unit a tap still counts, in world units. Less for heroes, because they take precedence over others near them.</summary>
    const float Reach = .5f, HeroReach = .35f, TowerReach = .65f;

    /// <summary>Half the width of the drawn figure, in world units.</summary>
    const float HeroHalf = .25f, TowerHalf = .5f;

    static readonly ImmutableArray<string> Heroes = [TagConstants.HERO], Towers = [TagConstants.TOWER];
    static readonly ImmutableArray<string> Figures = [TagConstants.HERO, TagConstants.SOLDIER, TagConstants.ALLY, TagConstants.DRAGON, TagConstants.ENEMY];

    readonly List<Shape> _shapes = [];
    readonly List<Node> _tagged = [];

    /// <summary>
    /// Returns what was tapped: an <see cref="ITappable"/>, a unit or null. What the player commands comes before enemies.
    /// A tower or build spot comes before a hero in front of it, because he can also be selected by his portrait.
    /// </summary>
    public object? At(Vector2 point)
    {
        var things = ThingsAt(point);
        var tower = FigureAt(point, Towers, TowerHalf);
        return things.Find(thing => thing.KeepsTap)
            ?? things.Find(thing => thing is TowerPointController { myTower: null })
            ?? (tower == null ? FigureAt(point, Heroes, HeroHalf) : null)
            ?? things.FirstOrDefault()
            ?? (object?)tower
            ?? NearestFigure(point, Heroes, HeroReach)
            ?? NearestFigure(point, Towers, TowerReach)
            ?? NearestFigure(point, Figures, Reach)
            ?? _shapes.Select(shape => shape.Node.Get<UnitBody>()?.myUnit).FirstOrDefault(unit => unit is { isDead: false });
    }

    /// <summary>Returns the place that an order is about. If nobody can stand there but a unit is seen, it is the ground under that unit's feet.</summary>
    public Vector3 GroundAt(Vector3 point) =>
        !IsGround(point) && FigureAt(point.AsVector2(), Figures, HeroReach) is { } unit && IsGround(unit.Position) ? unit.Position : point;

    /// <summary>Returns where a hero goes who is sent there. At a tower or build spot, he stays in front, so that he doesn't hide it.</summary>
    public Vector3 PostAt(Vector3 point)
    {
        var place = point.AsVector2();
        var spot = ThingsAt(place).OfType<TowerPointController>().FirstOrDefault() ?? (FigureAt(place, Towers, TowerHalf) as BaseTower)?.myPoint;
        return spot?.Front ?? GroundAt(point);
    }

    /// <summary>True if an order can be about that place, because a unit can stand there.</summary>
    public static bool IsGround(Vector3 place) => !MapController.IsNull && MapController.Instance.IsTerrain(place);

    List<ITappable> ThingsAt(Vector2 point)
    {
        world.Contacts.At(point, uint.MaxValue, _shapes);
        return [.. _shapes.Select(shape => shape.Node.Get<ITappable>()).OfType<ITappable>()];
    }

    /// <summary>Returns the nearest unit whose figure is at that point, not above its head or below its feet.</summary>
    BaseUnit? FigureAt(Vector2 point, ImmutableArray<string> tags, float half) =>
        NearestFigure(point, tags, half) is { } unit && point.Y >= (unit.Position + unit.DrawnAside).Y && point.Y <= (unit.EffectHeadPoint + unit.DrawnAside).Y ? unit : null;

    BaseUnit? NearestFigure(Vector2 point, ImmutableArray<string> tags, float reach)
    {
        BaseUnit? nearest = null;
        foreach (var tag in tags)
        {
            world.Tagged(tag, _tagged);
            foreach (var node in _tagged)
            {
                if (node.Get<BaseUnit>() is { isDead: false } unit && Distance(point, unit) is var distance && distance < reach)
                {
                    nearest = unit;
                    reach = distance;
                }
            }
        }
        return nearest;
    }

    static float Distance(Vector2 point, BaseUnit unit)
    {
        var feet = unit.Position + unit.DrawnAside;
        var head = unit.EffectHeadPoint + unit.DrawnAside;
        return Vector2.Distance(point, new Vector2(feet.X, Math.Clamp(point.Y, feet.Y, Math.Max(feet.Y, head.Y))));
    }
}
