using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Lampway.Desktop;

/// <summary>A texture into which pages of pictures are copied.</summary>
interface ISheetTexture : IDisposable
{
    void Write(int x, int y, PagePixels page);
}

/// <summary>An <see cref="ISheetTexture"/> on the graphics card.</summary>
sealed class SheetTexture(GraphicsDevice device, int width, int height) : ISheetTexture
{
    // No mipmaps: without a graphics card they make drawing a quarter slower. Instead, pages drawn small are halved when the game reads them.
    public Texture2D Texture { get; } = new(device, width, height);

    /// <summary>The size of one pixel, as a share of the texture's width and height.</summary>
    public Vector2 PixelSize { get; } = new(1f / width, 1f / height);

    public void Write(int x, int y, PagePixels page) =>
        Texture.SetData(0, new Xna.Rectangle(x, y, page.Width, page.Height), page.Pixels, 0, page.Pixels.Length);

    public void Dispose() => Texture.Dispose();
}
