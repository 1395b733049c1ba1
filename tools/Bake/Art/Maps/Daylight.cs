using SkiaSharp;

namespace Bake.Art;

/// <summary>The light that ties a map together: warm from the upper left, plum in the corners, slow pools of cloud shade.</summary>
sealed class Daylight(Land land)
{
    const float Coarseness = 10;   // screen units between the places where the ground's light is worked out

    static readonly Color Sun = Color.Hex(0xFFF9E8), Dusk = Color.Hex(0xE4E0FA), Cloud = Color.Hex(0xD4DCF0), Corner = Color.Hex(0xA69ED2);
    static readonly Vector2 CloudSize = new(330, 240);

    /// <summary>What all colours at this place are multiplied by.</summary>
    public Color At(Vector2 place)
    {
        var fromMiddle = place / (land.Map.Size / 2);
        return Color.Mix(Sun, Dusk, Luck.Eased(.4f + (fromMiddle.X + fromMiddle.Y) / 4))
            * Color.Mix(Color.White, Cloud, Luck.Eased((land.Luck.Hills(place / CloudSize, layer: 20) - .5f) * 2))
            * Color.Mix(Color.White, Corner, Luck.Eased((fromMiddle.Length() - .75f) / .95f));
    }

    public void Paint(SKCanvas canvas)
    {
        var sheet = land.Map.Sheet;
        var (columns, rows) = ((int)(sheet.Width / Coarseness), (int)(sheet.Height / Coarseness));
        using var light = Skia.Compute(sheet, columns, rows, At);
        using var multiply = new SKPaint { BlendMode = SKBlendMode.Modulate };
        canvas.DrawImage(light, sheet, Skia.Smooth, multiply);
    }
}
