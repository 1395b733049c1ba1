namespace Lampway;

/// <summary>Enlarges a picture made for 16:9 in wider windows. In those up to 20:9, it still reaches the edges.</summary>
[Kept]
public class ScreenScaleFit : Component
{
    const float UsualRatio = 16f / 9, Spare = .05f;

    Vector2 _scale;

    public override void Created() => _scale = Node.Scale;

    public override void Activated()
    {
        World.Screen.Resized += Fit;
        Fit();
    }

    public override void Deactivated() => World.Screen.Resized -= Fit;

    void Fit()
    {
        var screen = World.Screen.Size;
        var ratio = UsualRatio * screen.Y / screen.X;
        Node.Scale = _scale + new Vector2(ratio < 1 ? 1 - ratio + Spare : 0);
    }
}
