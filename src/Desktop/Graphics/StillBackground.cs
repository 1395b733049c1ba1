using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Lampway.Desktop;

/// <summary>
/// Keeps a painting of what lies at the back of the picture and doesn't move: the ground of a map, or all that a popup covers. Without a
/// graphics card, a frame costs what it paints; laying this under it costs less than painting one screen.
/// </summary>
sealed class StillBackground(GraphicsDevice device, QuadWriter writer, SpriteBatch sprites) : IDisposable
{
    readonly StillQuads _still = new();
    RenderTarget2D? _painting;

    /// <summary>Paints on what has come to rest since. How many of the list's quads, from the back, <see cref="Lay"/> then shows.</summary>
    public int Update(DrawList list, ReadOnlySpan<Slot<SheetTexture>> slots, Letterbox box)
    {
        if (_painting == null || _painting.Width != box.Width || _painting.Height != box.Rows)
        {
            _painting?.Dispose();
            _painting = new RenderTarget2D(device, box.Width, box.Rows, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);
            _still.Forget();
        }

        var painted = _still.Painted;
        _still.Follow(list.Quads, list.Background);
        if (_still.Painted <= painted)
            return _still.Painted;

        device.SetRenderTarget(_painting);
        if (painted == 0)
            device.Clear(new Xna.Color(list.Background.R, list.Background.G, list.Background.B));
        writer.Write(list, slots, painted, _still.Painted);
        return _still.Painted;
    }

    /// <summary>Over the whole of the device's viewport.</summary>
    public void Lay()
    {
        sprites.Begin(blendState: BlendState.Opaque, samplerState: SamplerState.PointClamp);
        sprites.Draw(_painting, Xna.Vector2.Zero, Xna.Color.White);
        sprites.End();
    }

    public void Dispose() => _painting?.Dispose();
}
