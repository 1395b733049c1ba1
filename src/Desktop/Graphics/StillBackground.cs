using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Lampway.Desktop;

/// <summary>
/// Keeps a painting of what is at the back and doesn't move, such as a map's ground. Without a graphics card, showing it is faster
/// than drawing all of that again in each frame.
/// </summary>
sealed class StillBackground(GraphicsDevice device, QuadWriter writer, SpriteBatch sprites) : IDisposable
{
    readonly StillQuads _still = new();
    RenderTarget2D? _painting;

    /// <summary>Paints what has stopped moving. Returns how many of the rearmost quads <see cref="Lay"/> then shows.</summary>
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

    /// <summary>Draws the painted background over the device's whole viewport.</summary>
    public void Lay()
    {
        sprites.Begin(blendState: BlendState.Opaque, samplerState: SamplerState.PointClamp);
        sprites.Draw(_painting, Xna.Vector2.Zero, Xna.Color.White);
        sprites.End();
    }

    public void Dispose() => _painting?.Dispose();
}
