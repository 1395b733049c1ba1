using SkiaSharp;

namespace Bake.Art;

/// <summary>The random choices of a landscape. The same seed always gives the same ones.</summary>
sealed class Luck(int seed)
{
    readonly Random _random = new(seed);

    public float Between(float least, float most) => float.Lerp(least, most, _random.NextSingle());

    public bool Happens(float chance) => _random.NextSingle() < chance;

    public T OneOf<T>(T[] choices) => choices[_random.Next(choices.Length)];

    /// <summary>Returns random places in an area, on average this distance apart.</summary>
    public IEnumerable<Vector2> Scatter(SKRect area, float apart) =>
        Enumerable.Range(0, (int)(area.Width * area.Height / (apart * apart)))
            .Select(_ => new Vector2(Between(area.Left, area.Right), Between(area.Top, area.Bottom)));

    /// <summary>Returns the height, from 0 to 1, of smooth random hills that lie one unit apart. Each layer has other hills.</summary>
    public float Hills(Vector2 place, int layer = 0)
    {
        var (x, y) = ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
        var across = Eased(place.X - x);
        var down = Eased(place.Y - y);
        return float.Lerp(float.Lerp(Height(x, y), Height(x + 1, y), across), float.Lerp(Height(x, y + 1), Height(x + 1, y + 1), across), down);

        float Height(int column, int row)
        {
            var hash = (uint)(column * 374761393 + row * 668265263 + (seed * 31 + layer) * 974711);
            hash = (hash ^ hash >> 13) * 1274126177;
            return (ushort)(hash ^ hash >> 16) / (float)ushort.MaxValue;
        }
    }

    /// <summary>Like <see cref="Hills"/>, with smaller hills on the large ones.</summary>
    public float RoughHills(Vector2 place, int layer = 0) =>
        Hills(place, layer) * .6f + Hills(place * 2.3f, layer + 1) * .28f + Hills(place * 5.1f, layer + 2) * .12f;

    /// <summary>Rises from 0 to 1 while <paramref name="part"/> does, with a soft start and end.</summary>
    public static float Eased(float part)
    {
        part = Math.Clamp(part, 0, 1);
        return part * part * (3 - 2 * part);
    }
}
