using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Lampway.Desktop;

/// <summary>Draws a world into the window or into an array of pixels.</summary>
sealed class Renderer : IDisposable
{
    const float LeastRenderScale = .25f;

    readonly DrawList _list = new() { Glyphs = new Glyphs() };
    readonly GraphicsDevice _device;
    readonly Sheets<SheetTexture> _sheets;
    readonly PagesAhead _ahead;
    readonly QuadWriter _writer;
    readonly SpriteBatch _sprites;
    readonly StillBackground _still;
    readonly Texture2D _white;
    RenderTarget2D? _reduced;

    /// <param name="ahead">Reads pages of pictures before they are drawn. If null, each is read when it is first drawn.</param>
    public Renderer(GraphicsDevice device, PagesAhead? ahead = null)
    {
        _ahead = ahead ?? new PagesAhead();
        _device = device;
        _writer = new QuadWriter(device);
        _sprites = new SpriteBatch(device);
        _white = WhiteDot(device);
        _sheets = new Sheets<SheetTexture>((width, height) => new SheetTexture(device, width, height), _ahead);
        _sheets.Begin();
        _still = new StillBackground(device, _writer, _sprites);
    }

    /// <summary>Draws the world into the window.</summary>
    /// <param name="renderScale">The frame's size before it is enlarged, as a share of the window's: at least a quarter. Less is faster.</param>
    public void Draw(World world, float renderScale = 1)
    {
        var window = _device.PresentationParameters.Bounds;
        var box = new Letterbox(window.Width, window.Height);
        if (renderScale >= 1)
        {
            DrawInto(null, world, box);
            return;
        }

        box = box.Reduced(Math.Max(renderScale, LeastRenderScale));
        if (_reduced == null || _reduced.Width != box.Width || _reduced.Height != box.Height)
        {
            _reduced?.Dispose();
            _reduced = new RenderTarget2D(_device, box.Width, box.Height);
        }
        DrawInto(_reduced, world, box);
        _sprites.Begin(blendState: BlendState.Opaque);
        _sprites.Draw(_reduced, window, Xna.Color.White);
        _sprites.End();
    }

    /// <summary>Call it after each frame: copies a few pages of pictures that were read ahead to the graphics card.</summary>
    public void Prepare(World world) => _sheets.PlaceAhead(world.Content.Files);

    /// <summary>What a window of this size would show, as RGBA with the top row first.</summary>
    public byte[] Pixels(World world, int width, int height)
    {
        using var target = new RenderTarget2D(_device, width, height);
        DrawInto(target, world, new Letterbox(width, height));
        var pixels = new byte[width * height * 4];
        target.GetData(pixels);
        return pixels;
    }

    public void Dispose()
    {
        _sheets.Dispose();
        _still.Dispose();
        _writer.Dispose();
        _sprites.Dispose();
        _white.Dispose();
        _reduced?.Dispose();
    }

    void DrawInto(RenderTarget2D? target, World world, Letterbox box)
    {
        _list.PixelsPerUnit = _ahead.PixelsPerUnit = box.PixelsPerUnit;
        world.Draw(_list);
        _sheets.Prepare(_list.Batches, world);
        var still = _still.Update(_list, _sheets.Slots, box);

        _device.SetRenderTarget(target);
        _device.Viewport = new Viewport(0, 0, box.Width, box.Height);
        _device.Clear(Opaque(_list.Background));
        if (box.Rows < box.Height)
            DrawBars(box, Palette.Of(world.Content.Files).Find("ink") ?? Color.Black);
        _device.Viewport = new Viewport(0, box.TopBar, box.Width, box.Rows);
        if (still > 0)
            _still.Lay();
        _writer.Write(_list, _sheets.Slots, still, _list.Quads.Length);
        _device.SetRenderTarget(null);
    }

    void DrawBars(Letterbox box, Color color)
    {
        _sprites.Begin(blendState: BlendState.Opaque);
        _sprites.Draw(_white, new Xna.Rectangle(0, 0, box.Width, box.TopBar), Opaque(color));
        _sprites.Draw(_white, new Xna.Rectangle(0, box.TopBar + box.Rows, box.Width, box.Height), Opaque(color));
        _sprites.End();
    }

    static Xna.Color Opaque(Color color) => new(color.R, color.G, color.B);

    static Texture2D WhiteDot(GraphicsDevice device)
    {
        var dot = new Texture2D(device, 1, 1);
        dot.SetData([Xna.Color.White]);
        return dot;
    }
}
