namespace Lampway;

/// <summary>Something on the map that is no unit and answers a tap. It needs a shape on its own object.</summary>
public interface ITappable
{
    /// <summary>The tap is its alone: it gives no target and closes nothing.</summary>
    bool KeepsTap => false;

    void OnPressed();
}

/// <summary>
/// Finds what the player means by a tap on the map.
/// A unit needs only its tag (hero, tower, soldier, ally, dragon, enemy) and its <see cref="BaseUnit.effectHeadPoint"/>: it is hit
/// anywhere near the line from its feet to its head. One that is broader, as a dragon, adds a child on layer 0 with a shape and a
/// <see cref="UnitBody"/>.
/// </summary>
public sealed class TapFinder(World world)
{
    /// <summary>World units beside a figure that still count. A hero gets fewer, since it wins over whatever walks near it.</summary>
    const float Reach = .5f, HeroReach = .35f, TowerReach = .65f;

    /// <summary>Half the width of what is drawn.</summary>
    const float HeroHalf = .25f, TowerHalf = .5f;

    static readonly ImmutableArray<string> Heroes = [TagConstants.HERO], Towers = [TagConstants.TOWER];
    static readonly ImmutableArray<string> Figures = [TagConstants.HERO, TagConstants.SOLDIER, TagConstants.ALLY, TagConstants.DRAGON, TagConstants.ENEMY];

    readonly List<Shape> _shapes = [];
    readonly List<Node> _tagged = [];

    /// <summary>
    /// An <see cref="ITappable"/>, a unit or nothing. What the player commands comes before what merely walks past, and a tower or a spot for
    /// one before the hero in front of it, who has his portrait to be chosen by.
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

    /// <summary>What an order to that point is about: where nobody could stand, but somebody is seen, it is the ground under his feet.</summary>
    public Vector3 GroundAt(Vector3 point) =>
        !IsGround(point) && FigureAt(point.AsVector2(), Figures, HeroReach) is { } unit && IsGround(unit.Position) ? unit.Position : point;

    /// <summary>Where a hero goes who is sent to that point. In a tower, or on a spot for one, he would hide it: there the ground before it is meant.</summary>
    public Vector3 PostAt(Vector3 point)
    {
        var place = point.AsVector2();
        var spot = ThingsAt(place).OfType<TowerPointController>().FirstOrDefault() ?? (FigureAt(place, Towers, TowerHalf) as BaseTower)?.myPoint;
        return spot?.Front ?? GroundAt(point);
    }

    /// <summary>Whether an order can be about that place.</summary>
    public static bool IsGround(Vector3 place) => !MapController.IsNull && MapController.Instance.IsTerrain(place);

    List<ITappable> ThingsAt(Vector2 point)
    {
        world.Contacts.At(point, uint.MaxValue, _shapes);
        return [.. _shapes.Select(shape => shape.Node.Get<ITappable>()).OfType<ITappable>()];
    }

    /// <summary>Neither above its head nor below its feet.</summary>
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
