namespace Lampway;

/// <summary>Something on the map that reacts to a tap, but isn't a unit. It needs a shape on its own object.</summary>
public interface ITappable
{
    /// <summary>If true, a tap that calls <see cref="OnPressed"/> does nothing else: it sends no hero there and closes nothing.</summary>
    bool KeepsTap => false;

    void OnPressed();
}

/// <summary>
/// Finds what the player means by a tap on the map: a build spot or another <see cref="ITappable"/>, a unit, or a place to go to.
/// A tap anywhere near the line from a unit's feet to its head means the unit.
/// For this, it needs its tag (hero, tower, soldier, ally, dragon, enemy) and its <see cref="BaseUnit.effectHeadPoint"/>.
/// A broader unit, such as Azarish as a dragon, has a child on layer 0 with a shape and a <see cref="UnitBody"/>.
/// </summary>
public sealed class TapFinder(World world)
{
    /// <summary>How far beside a hero, soldier or enemy a tap still counts, in world units.</summary>
    const float Reach = .5f;

    /// <summary>How far beside a hero a tap means the hero, even if a soldier or enemy is nearer. In world units.</summary>
    const float HeroReach = .35f;

    /// <summary>How far beside a tower a tap still counts, in world units.</summary>
    const float TowerReach = .65f;

    /// <summary>Half the width of a hero's figure, in world units.</summary>
    const float HeroHalf = .25f;

    /// <summary>Half the width of a tower, in world units.</summary>
    const float TowerHalf = .5f;

    static readonly ImmutableArray<string> Heroes = [TagConstants.HERO], Towers = [TagConstants.TOWER];
    static readonly ImmutableArray<string> Figures = [TagConstants.HERO, TagConstants.SOLDIER, TagConstants.ALLY, TagConstants.DRAGON, TagConstants.ENEMY];

    readonly List<Shape> _shapes = [];
    readonly List<Node> _tagged = [];

    /// <summary>
    /// Returns what was tapped: an <see cref="ITappable"/>, a unit or null. Heroes and towers come before soldiers and enemies.
    /// A tower or build spot comes before a hero in front of it, because most heroes can also be selected by their portraits.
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

    /// <summary>
    /// Returns the place on the map that a tap means. That is the tapped point or, if nobody can stand there
    /// but a hero, soldier or enemy is drawn there, the ground at the figure's feet.
    /// </summary>
    public Vector3 GroundAt(Vector3 point) =>
        !IsGround(point) && FigureAt(point.AsVector2(), Figures, HeroReach) is { } unit && IsGround(unit.Position) ? unit.Position : point;

    /// <summary>
    /// Returns the place to which a tap sends a hero. On a tower or build spot, that is its <see cref="TowerPointController.Front"/>,
    /// so that the hero doesn't hide it.
    /// </summary>
    public Vector3 PostAt(Vector3 point)
    {
        var place = point.AsVector2();
        var spot = ThingsAt(place).OfType<TowerPointController>().FirstOrDefault() ?? (FigureAt(place, Towers, TowerHalf) as BaseTower)?.myPoint;
        return spot?.Front ?? GroundAt(point);
    }

    /// <summary>True if a unit can stand there. The player can choose no other place for an order, a skill or a power-up.</summary>
    public static bool IsGround(Vector3 place) => !MapController.IsNull && MapController.Instance.IsTerrain(place);

    List<ITappable> ThingsAt(Vector2 point)
    {
        world.Contacts.At(point, uint.MaxValue, _shapes);
        return [.. _shapes.Select(shape => shape.Node.Get<ITappable>()).OfType<ITappable>()];
    }

    /// <summary>Returns the nearest unit with one of the tags. Null if the point is beside its figure, above its head or below its feet.</summary>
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
