using Bake.Art;
using SkiaSharp;

namespace Bake.Figures;

/// <summary>Cuts a head to sit in a round frame, held by the frame's middle.</summary>
static class Portraits
{
    const float FrameRadius = 40, OpeningRadius = FrameRadius * .8f;

    /// <summary>Above the frame's middle, hats and horns may break it this far.</summary>
    static readonly SKRect RoomForHats = new(FrameRadius * -1.8f, FrameRadius * -2.5f, FrameRadius * 1.6f, FrameRadius * -.1f);

    /// <param name="radius">How far from <paramref name="centre"/> the frame lies, in the head's own units.</param>
    public static Cutout Paint(Part head, Palette palette, Vector2 centre, float radius) =>
        Cutout.Paint(RoomForHats with { Bottom = FrameRadius }, PageWriter.UsualDensity, canvas =>
        {
            using var opening = new SKPathBuilder();
            opening.AddCircle(0, 0, OpeningRadius);
            opening.AddRect(RoomForHats);
            using var cut = opening.Detach();
            canvas.ClipPath(cut, antialias: true);
            canvas.Scale(FrameRadius / radius);
            canvas.Translate(-centre.X, -centre.Y);
            Lighting.DrawEdge(canvas, head, palette);
            Lighting.DrawFill(canvas, head, palette);
        });
}
