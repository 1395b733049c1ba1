namespace Lampway;

/// <summary>A part of an effect's look. It is drawn for a goblin and scaled to the unit that has the effect, whatever size the effect was given.</summary>
public class Worn : Component
{
    /// <summary>Where on the unit the part is. Signs stand side by side above the health bar, and are smaller on ordinary enemies.</summary>
    public enum Place { Feet, Body, Head, Sign }

    /// <summary>How high signs are above the heads of units, and how wide, in world units. SignOfMany is their scale on ordinary enemies.</summary>
    const float SignAboveHead = 0.36f, SignAboveHero = 0.45f, SignAboveBoss = 0.6f, SignWidth = 0.3f, SignOfMany = 0.75f;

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

    /// <summary>Grows the part to its full size, from whatever size it has now.</summary>
    public void Grow() => Node.ScaleTo(_fullSize, GrowSeconds).Ease(Ease.OutBack);

    public void Shrink(float seconds) => Node.ScaleTo(0, seconds).Ease(Ease.InQuad);

    public static void LineUpSigns(BaseUnit unit)
    {
        var count = PutSigns(unit, firstPlace: null);
        if (count > 0)
            PutSigns(unit, firstPlace: (1 - count) / 2f);
    }

    /// <summary>Places the unit's signs side by side from that place on, and returns how many there are. Without a first place, it only counts them.</summary>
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
    /// <summary>Optional nodes that are moved to the two ends.</summary>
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
