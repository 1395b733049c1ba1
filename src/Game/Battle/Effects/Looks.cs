namespace Lampway;

/// <summary>A part of an effect's look. Drawn for a goblin and fitted to the unit that has the effect, whatever size the effect was given.</summary>
public class Worn : Component
{
    /// <summary>Where on the unit this part of an effect's look is. A Sign is a small picture above the health bar, in a row with others.</summary>
    public enum Place { Feet, Body, Head, Sign }

    /// <summary>How high the small signs of effects are above the head of a unit that is neither a hero nor a boss, in world units.</summary>
    const float SignAboveHead = 0.36f;

    /// <summary>How high the small signs of effects are above a hero's head, in world units.</summary>
    const float SignAboveHero = 0.45f;

    /// <summary>How high the small signs of effects are above a boss's head, in world units.</summary>
    const float SignAboveBoss = 0.6f;

    /// <summary>The distance from one small sign of an effect above a unit to the next one, in world units.</summary>
    const float SignWidth = 0.3f;

    /// <summary>The scale of the small signs of effects above ordinary enemies. Above all other units it is 1.</summary>
    const float SignOfMany = 0.75f;

    const float GrowSeconds = 0.15f, FirstSize = 0.5f;

    public const float ShrinkSeconds = 0.25f;

    public Place place;

    float _rowMiddle, _effectWidth = 1;
    Vector2 _fullSize;

    public void Fit(DynamicEffect effect, BaseUnit unit)
    {
        var size = UnitSizeConstants.GetUnitSize(unit.mySize) / UnitSizeConstants.TINY;
        var (point, scale) = place switch
        {
            Place.Feet => (Vector3.Zero, size),
            Place.Body => (unit.effectPoint, size),
            Place.Head => (unit.effectHeadPoint, MathF.Sqrt(size)),
            _ => (unit.effectHeadPoint + Vector3.UnitY * (unit.IsBoss ? SignAboveBoss : unit is BaseHero ? SignAboveHero : SignAboveHead), unit is BaseEnemy { IsBoss: false } ? SignOfMany : 1),
        };
        Node.WorldPosition = unit.GetEffectPosition() + point with { Z = DynamicEffect.BOTTOM_POSITION.Z };
        _rowMiddle = Node.Position.X;
        _effectWidth = effect.Node.Scale.X;

        _fullSize = new Vector2(scale) / effect.Node.Scale;
        Node.Scale = _fullSize * FirstSize;
        Grow();
    }

    /// <summary>Grows this part of the effect's look to its full size, from whatever size it has now.</summary>
    public void Grow() => Node.ScaleTo(_fullSize, GrowSeconds).Ease(Ease.OutBack);

    public void Shrink(float seconds) => Node.ScaleTo(0, seconds).Ease(Ease.InQuad);

    public static void LineUpSigns(BaseUnit unit)
    {
        var count = PutSigns(unit, firstPlace: null);
        if (count > 0)
            PutSigns(unit, firstPlace: (1 - count) / 2f);
    }

    /// <summary>Counts the signs of a unit's effects. With a firstPlace, also lines them up from there: -1 is one sign left of the middle.</summary>
    static int PutSigns(BaseUnit unit, float? firstPlace)
    {
        var count = 0;
        foreach (var effect in unit.myEffects)
        {
            foreach (var part in effect.WornParts)
            {
                if (part.place != Place.Sign)
                    continue;

                // Of several effects with one id, only the oldest shows its sign.
                part.Node.Active = unit.GetEffect(effect.id) == effect;
                if (!part.Node.Active)
                    continue;

                if (firstPlace is { } first)
                    part.Node.Position = part.Node.Position with { X = part._rowMiddle + (first + count) * SignWidth / part._effectWidth };
                count++;
            }
        }
        return count;
    }
}

/// <summary>Shows the look that matches a hero's skin. The looks are its children, in the order of the skins.</summary>
public class SkinLooks : Component
{
    /// <summary>Shows the look for that skin, or the first one if there is none for it.</summary>
    public void Show(int skinId)
    {
        var looks = Node.Children;
        for (var i = 0; i < looks.Count; i++)
            looks[i].Active = i == (skinId >= 0 && skinId < looks.Count ? skinId : 0);
    }
}

/// <summary>A rope, chain or thread between two places. Stretches all lines on its object and below it from one to the other.</summary>
public class Link : Component
{
    /// <summary>Optional nodes at the ends of the rope, chain or thread: <c>near</c> where it starts, <c>far</c> where it ends.</summary>
    public Node? near, far;

    readonly List<Line> _lines = [];

    public override void Created() => Node.GetAll(_lines, inactive: true);

    public void Span(Vector3 from, Vector3 to)
    {
        near?.WorldPosition = from;
        far?.WorldPosition = to;
        foreach (var line in _lines)
            (line.from, line.to) = (line.Node.ToLocal(from.AsVector2()), line.Node.ToLocal(to.AsVector2()));
    }
}
