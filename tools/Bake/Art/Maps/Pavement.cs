using SkiaSharp;

namespace Bake.Art;

/// <summary>Stones, tiles or boards laid in rows. Lengths are in screen units.</summary>
/// <param name="Stagger">How far each row is shifted against the one before, as a part of a stone's length.</param>
/// <param name="Roughness">How much the stones vary in length and stray from their row, from 0 to 1.</param>
/// <param name="Chequer">How strongly light and dark stones alternate, from 0 to 1.</param>
sealed record Pavement(Vector2 Stone, float Stagger, float Roughness, float Rounding, float Joint, float Chequer = 0)
{
    static readonly Dictionary<string, Pavement> Kinds = new()
    {
        ["cobbles"] = new(new(15, 9.5f), Stagger: .5f, Roughness: .8f, Rounding: 4, Joint: 1.3f),
        ["bricks"] = new(new(19, 8), Stagger: .5f, Roughness: .1f, Rounding: 1.5f, Joint: 1.1f),
        ["flags"] = new(new(38, 21), Stagger: .4f, Roughness: .7f, Rounding: 4, Joint: 1.5f),
        ["tiles"] = new(new(44, 28), Stagger: 0, Roughness: 0, Rounding: 1.5f, Joint: 1, Chequer: 1),
        ["planks"] = new(new(84, 10), Stagger: .37f, Roughness: .3f, Rounding: 1, Joint: 1.1f),
        ["furrows"] = new(new(120, 11), Stagger: .3f, Roughness: .6f, Rounding: 4, Joint: 3.6f),
    };

    public static Pavement Named(SourceLine line) => Kinds.GetValueOrDefault(line[1]) ?? throw line.Unknown("pavement", line[1], Kinds.Keys);

    /// <summary>Draws the joints, and a slightly different shade for each stone. The ground that was painted before shows through.</summary>
    public void Lay(SKCanvas canvas, SKRect area, Color[] tones, Luck luck, float scale)
    {
        var size = Stone * scale;
        using var joint = Skia.Pen(tones[0].Faded(.55f), Joint * scale);
        for (var row = (int)MathF.Floor(area.Top / size.Y); row * size.Y < area.Bottom; row++)
        {
            var first = (int)MathF.Floor(area.Left / size.X) - 2;
            var x = (first + row * Stagger % 1) * size.X;
            for (var column = first; x < area.Right; column++)
            {
                var stone = SKRect.Create(x, row * size.Y + Stray() * 2.2f * scale, size.X * (1 + Stray()), size.Y);
                var shade = Math.Clamp(luck.Between(-.3f, .3f) + Chequer * ((row + column) % 2 == 0 ? .4f : -.4f), -1, 1);
                using var face = Skia.Brush((shade < 0 ? tones[0] : tones[^1]).Faded(Math.Abs(shade) * 1.4f));
                using var edge = Skia.Pen(Color.Mix(tones[^1], Color.White, .3f).Faded(.3f), scale);
                canvas.DrawRoundRect(stone, Rounding * scale, Rounding * scale, face);
                canvas.DrawLine(stone.Left + Rounding * scale, stone.Top + Joint * scale, stone.Right - Rounding * scale, stone.Top + Joint * scale, edge);
                canvas.DrawRoundRect(stone, Rounding * scale, Rounding * scale, joint);
                x = stone.Right;
            }
        }

        float Stray() => luck.Between(-.45f, .45f) * Roughness;
    }
}
