namespace Lampway;

/// <summary>A part of a status's look. It is drawn for a goblin, and is fitted to whoever wears it, whatever size its effect was given.</summary>
public class Worn : Component
{
    /// <summary>Signs stand side by side above the health bar, smaller on ordinary enemies, since those come in crowds.</summary>
    public enum Place { Feet, Body, Head, Sign }

    /// <summary>World units. A hero may have a gauge on his bar.</summary>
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

    /// <summary>From whatever size it has now.</summary>
    public void Grow() => Node.ScaleTo(_fullSize, GrowSeconds).Ease(Ease.OutBack);

    public void Shrink(float seconds) => Node.ScaleTo(0, seconds).Ease(Ease.InQuad);

    public static void LineUpSigns(BaseUnit unit)
    {
        var count = PutSigns(unit, firstPlace: null);
        if (count > 0)
            PutSigns(unit, firstPlace: (1 - count) / 2f);
    }

    /// <summary>Without a first place it only counts them.</summary>
    static int PutSigns(BaseUnit unit, float? firstPlace)
    {
        var count = 0;
        foreach (var effect in unit.myEffects)
        {
            foreach (var part in effect.WornParts)
            {
                if (part.place != Place.Sign)
                    continue;

                // Of several effects with one id, the oldest speaks for all.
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

/// <summary>Its children are the looks of one thing for each of a hero's skins, in their order. One of them is shown.</summary>
public class SkinLooks : Component
{
    /// <summary>A skin without a look of its own gets the first.</summary>
    public void Show(int skinId)
    {
        var looks = Node.Children;
        for (var i = 0; i < looks.Count; i++)
            looks[i].Active = i == (skinId >= 0 && skinId < looks.Count ? skinId : 0);
    }
}

/// <summary>A rope, chain or thread between two places: all lines on and below it are stretched between them.</summary>
public class Link : Component
{
    /// <summary>What sits at either end.</summary>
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
