using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Lampway.Desktop;

/// <summary>What pages are copied into.</summary>
interface ISheetTexture : IDisposable
{
    void Write(int x, int y, PagePixels page);
}

/// <summary>A sheet on the graphics card.</summary>
sealed class SheetTexture(GraphicsDevice device, int width, int height) : ISheetTexture
{
    // No mipmaps: choosing among them costs software rendering a quarter more for each pixel. Batches ask for halved pages instead.
    public Texture2D Texture { get; } = new(device, width, height);

    /// <summary>A pixel's share of the width and of the height.</summary>
    public Vector2 PixelSize { get; } = new(1f / width, 1f / height);

    public void Write(int x, int y, PagePixels page) =>
        Texture.SetData(0, new Xna.Rectangle(x, y, page.Width, page.Height), page.Pixels, 0, page.Pixels.Length);

    public void Dispose() => Texture.Dispose();
}
