using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Lampway.Desktop;

/// <summary>Sends the quads of a draw list to the graphics card. Successive quads that share a texture share draw calls.</summary>
sealed class QuadWriter(GraphicsDevice device) : IDisposable
{
    // How many quads fit into one draw call: each has four corners, which are numbered with shorts (up to 32767).
    const int MostQuadsACall = short.MaxValue / 4;

    // The share of a pixel by which everything is shifted. OpenGL stores what is drawn into a texture upside down: without the shift, edges through
    // the middle of a row of pixels would be rounded the other way there than in the window.
    const float OffTheMiddle = 1f / 128;

    static readonly int[] TwoTriangles = [0, 1, 2, 0, 2, 3];

    readonly short[] _indices = NumberCorners();
    readonly VertexPositionColorTexture[] _vertices = new VertexPositionColorTexture[MostQuadsACall * 4];
    readonly SpriteEffect _effect = new(device);

    SheetTexture? _texture;
    int _vertexCount;
    bool _needsBlending;

    /// <summary>Draws a part of the list into the device's viewport.</summary>
    /// <param name="slots">For each batch, the place of its page of pictures in a texture.</param>
    /// <param name="first">The index of the first quad to draw. The rearmost quad of the picture has the index 0.</param>
    /// <param name="end">The index after the last quad to draw.</param>
    public void Write(DrawList list, ReadOnlySpan<Slot<SheetTexture>> slots, int first, int end)
    {
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        device.SamplerStates[0] = SamplerState.LinearClamp;
        _effect.TransformMatrix = Xna.Matrix.CreateScale(list.PixelsPerUnit, -list.PixelsPerUnit, 1)
            * Xna.Matrix.CreateTranslation(0, device.Viewport.Height + OffTheMiddle, 0);
        _effect.CurrentTechnique.Passes[0].Apply();
        for (var i = 0; i < slots.Length; i++)
        {
            var batch = list.Batches[i];
            var slot = slots[i];
            var (from, to) = (Math.Max(batch.First, first), Math.Min(batch.First + batch.Count, end));
            if (from >= to)
                continue;
            if (slot.Texture != _texture)
                Flush();

            _texture = slot.Texture;
            foreach (ref readonly var quad in list.Quads[from..to])
                Add(quad, slot);
        }
        Flush();
    }

    public void Dispose() => _effect.Dispose();

    static short[] NumberCorners()
    {
        var indices = new short[MostQuadsACall * TwoTriangles.Length];
        for (var i = 0; i < indices.Length; i++)
            indices[i] = (short)(i / TwoTriangles.Length * 4 + TwoTriangles[i % TwoTriangles.Length]);
        return indices;
    }

    void Add(in Quad quad, Slot<SheetTexture> slot)
    {
        if (_vertexCount == _vertices.Length)
            Flush();

        // Positions on a picture count upwards from its bottom, those on a texture downwards from its top.
        var area = quad.Picture.Area;
        var origin = (slot.Corner + new Vector2(area.Min.X, area.Max.Y) * slot.Scale) * slot.Texture.PixelSize;
        var span = area.Size * new Vector2(slot.Scale, -slot.Scale) * slot.Texture.PixelSize;

        // Colours are premultiplied, so with an opacity of 0 a picture only adds light.
        var opacity = quad.Look == Look.Glow ? 0 : 1;
        _needsBlending |= !slot.IsOpaque || opacity == 0 || quad is not { A.Tint.A: >= 1, B.Tint.A: >= 1, C.Tint.A: >= 1, D.Tint.A: >= 1 };
        _vertices[_vertexCount++] = Vertex(quad.A, origin, span, opacity);
        _vertices[_vertexCount++] = Vertex(quad.B, origin, span, opacity);
        _vertices[_vertexCount++] = Vertex(quad.C, origin, span, opacity);
        _vertices[_vertexCount++] = Vertex(quad.D, origin, span, opacity);
    }

    static VertexPositionColorTexture Vertex(in Corner corner, Vector2 origin, Vector2 span, float opacity)
    {
        var tint = Vector4.ClampNative(new Vector4(corner.Tint.R, corner.Tint.G, corner.Tint.B, corner.Tint.A), Vector4.Zero, Vector4.One);
        var bytes = (tint with { W = opacity }) * (tint.W * byte.MaxValue) + new Vector4(.5f);
        var color = new Xna.Color((byte)bytes.X, (byte)bytes.Y, (byte)bytes.Z, (byte)bytes.W);
        return new VertexPositionColorTexture(new Xna.Vector3(corner.Place.X, corner.Place.Y, 0), color, origin + corner.Part * span);
    }

    void Flush()
    {
        if (_vertexCount == 0)
            return;

        // Blend only if necessary: without a graphics card, blending a map's ground takes a good part of the frame.
        device.BlendState = _needsBlending ? BlendState.AlphaBlend : BlendState.Opaque;
        device.Textures[0] = _texture!.Texture;
        device.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, _vertices, 0, _vertexCount, _indices, 0, _vertexCount / 2);
        _vertexCount = 0;
        _needsBlending = false;
    }
}
