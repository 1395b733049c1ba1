namespace Runtime;

/// <summary>A cross-section of a line or trail, which is drawn from rib to rib.</summary>
/// <param name="Heading">The direction of the band at this point, of any length.</param>
/// <param name="Along">The place on the picture: 0 at its left, 1 at its right.</param>
readonly record struct Rib(Vector2 Centre, Vector2 Heading, float Width, float Along, float Alpha = 1)
{
    /// <summary>Draws the band from this rib to the next. Without a picture, its edges fade over a pixel, or they would look jagged.</summary>
    public void DrawTo(in Rib next, Picture? picture, Painter painter)
    {
        if (picture != null)
        {
            painter.Draw(picture, Edge(-1), next.Edge(-1), next.Edge(1), Edge(1));
            return;
        }

        var rim = .5f / painter.PixelsPerUnit;
        painter.Draw(Painter.Blank, Outer(-1, rim), next.Outer(-1, rim), next.Inner(-1, rim), Inner(-1, rim));
        painter.Draw(Painter.Blank, Inner(-1, rim), next.Inner(-1, rim), next.Inner(1, rim), Inner(1, rim));
        painter.Draw(Painter.Blank, Inner(1, rim), next.Inner(1, rim), next.Outer(1, rim), Outer(1, rim));
    }

    Corner Edge(int side) => Beside(side, Width / 2, Alpha);

    Corner Outer(int side, float rim) => Beside(side, Width / 2 + rim, 0);

    /// <summary>The corner where the band's solid part ends, at its left (side 1) or right (-1). A band thinner than a pixel gets fainter.</summary>
    Corner Inner(int side, float rim) => Beside(side, Math.Max(0, Width / 2 - rim), Alpha * Math.Min(1, Width / 2 / rim));

    Corner Beside(int side, float distance, float alpha)
    {
        var left = Heading == Vector2.Zero ? Vector2.Zero : Vector2.Normalize(new Vector2(-Heading.Y, Heading.X));
        return new Corner(Centre + left * side * distance, new Vector2(Along, (side + 1) / 2f), Color.White with { A = alpha });
    }
}
