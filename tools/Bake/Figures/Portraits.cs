using Bake.Art;
using SkiaSharp;
using Stack = Bake.Art.Stack;

namespace Bake.Figures;

/// <summary>Places figures in a round frame whose middle is 0,0.</summary>
static class Portraits
{
    const float FrameRadius = 40;

    /// <summary>Returns the head with all that is attached to it, not cut to the frame: hats and beards reach beyond. Null if the figure has no head.</summary>
    public static Stack? Head(FigureSkin skin, ContentFiles files) =>
        Framing(skin) is { } framing ? new Stack([Layer.Of(skin, skin.PartsAt().Where(part => part.IsOnHead), files)]).At(framing) : null;

    /// <summary>Returns the whole figure with its face in the frame. A figure without a head is fitted into the frame.</summary>
    public static Stack Bust(FigureSkin skin, ContentFiles files)
    {
        var figure = new Stack([Layer.Of(skin, skin.PartsAt(), files)]);
        return Framing(skin) is { } framing ? figure.At(framing) : figure.Fitted(2 * FrameRadius);
    }

    static SKMatrix? Framing(FigureSkin skin)
    {
        var (centre, radius) = skin.Figure.Portrait;
        return skin.PartsAt().Find(part => part.Slot == "head") is { } head
            ? head.Place.ToSkia().Invert().PostConcat(SKMatrix.CreateTranslation(-centre.X, -centre.Y)).PostConcat(SKMatrix.CreateScale(FrameRadius / radius, FrameRadius / radius))
            : null;
    }
}
