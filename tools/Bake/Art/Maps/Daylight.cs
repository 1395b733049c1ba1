using SkiaSharp;

namespace Bake.Art;

/// <summary>A map's light: warm from the upper left, plum in the corners, with cloud shadows, the colour of the time of day, and lamps.</summary>
sealed class Daylight(Land land)
{
    const float Coarseness = 6;   // screen units between the places where the ground's light is computed
    const float Bloom = .2f;      // how much of a lamp's colour is added to the ground under it
    const float PoolFlatness = .72f;

    static readonly Color Sun = Color.Hex(0xFFF9E8), Dusk = Color.Hex(0xE4E0FA), Cloud = Color.Hex(0xD4DCF0), Corner = Color.Hex(0xA69ED2);
    static readonly Vector2 CloudSize = new(330, 240);

    /// <summary>Returns the light at this place: colours there are multiplied by it.</summary>
    public Color At(Vector2 place)
    {
        var fromMiddle = place / (land.Map.Size / 2);
        var day = land.Map.Hour * Color.Mix(Sun, Dusk, Luck.Eased(.4f + (fromMiddle.X + fromMiddle.Y) / 4))
            * Color.Mix(Color.White, Cloud, Luck.Eased((land.Luck.Hills(place / CloudSize, layer: 20) - .5f) * 2))
            * Color.Mix(Color.White, Corner, Luck.Eased((fromMiddle.Length() - .75f) / .95f));
        return Lit(day, place);
    }

    public void Paint(SKCanvas canvas)
    {
        var sheet = land.Map.Sheet;
        var columns = (int)(sheet.Width / Coarseness);
        var rows = (int)(sheet.Height / Coarseness);
        Lay(At, SKBlendMode.Modulate);
        if (land.Map.Lights.Count > 0)
            Lay(place => Color.Mix(Color.Black, Lit(Color.Black, place), Bloom), SKBlendMode.Screen);

        void Lay(Func<Vector2, Color> colorAt, SKBlendMode blend)
        {
            using var light = Skia.Compute(sheet, columns, rows, colorAt);
            using var paint = new SKPaint { BlendMode = blend };
            canvas.DrawImage(light, sheet, Skia.Smooth, paint);
        }
    }

    /// <summary>Mixes the light of lamps in. The alpha of a lamp's colour is its strength.</summary>
    Color Lit(Color color, Vector2 place)
    {
        foreach (var (lamp, radius, middle) in land.Map.Lights)
            color = Color.Mix(color, lamp with { A = 1 }, lamp.A * Luck.Eased(1 - ((place - middle) / new Vector2(radius, radius * PoolFlatness)).Length()));
        return color;
    }
}
