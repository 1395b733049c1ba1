using Bake.Art;
using SkiaSharp;
using Stack = Bake.Art.Stack;

namespace Bake.Figures;

/// <summary>Puts figures before a round frame whose middle is 0,0.</summary>
static class Portraits
{
    public const float FrameRadius = 40;

    const float OpeningRadius = FrameRadius * .8f;

    /// <summary>Above the frame's middle, hats and horns may break it this far.</summary>
    static readonly SKRect RoomForHats = new(FrameRadius * -2.5f, FrameRadius * -3, FrameRadius * 2.5f, FrameRadius * -.1f);

    /// <summary>The head and what hangs on it; null if it has none.</summary>
    public static Stack? Head(FigureSkin skin, ContentFiles files) =>
        Framing(skin) is { } framing ? new Stack([Layer.Of(skin, skin.PartsAt().Where(part => part.IsOnHead), files)]).At(framing) : null;

    /// <summary>The whole figure with its face in the frame; one without a head fills the frame itself.</summary>
    public static Stack Bust(FigureSkin skin, ContentFiles files)
    {
        var figure = new Stack([Layer.Of(skin, skin.PartsAt(), files)]);
        return Framing(skin) is { } framing ? figure.At(framing) : figure.Fitted(2 * FrameRadius);
    }

    /// <summary>Cut to the frame's opening, but for its hat.</summary>
    public static Cutout Paint(Stack head) => Cutout.Paint(RoomForHats with { Bottom = FrameRadius }, PageWriter.UsualDensity, canvas =>
    {
        using var opening = new SKPathBuilder();
        opening.AddCircle(0, 0, OpeningRadius);
        opening.AddRect(RoomForHats);
        using var cut = opening.Detach();
        canvas.ClipPath(cut, antialias: true);
        head.Draw(canvas);
    });

    static SKMatrix? Framing(FigureSkin skin)
    {
        var (centre, radius) = skin.Figure.Portrait;
        return skin.PartsAt().Find(part => part.Slot == "head") is { } head
            ? head.Place.ToSkia().Invert().PostConcat(SKMatrix.CreateTranslation(-centre.X, -centre.Y)).PostConcat(SKMatrix.CreateScale(FrameRadius / radius, FrameRadius / radius))
            : null;
    }
}
