namespace Lampway;

/// <summary>A circle on the ground that shows a range. Its picture has a radius of 1.</summary>
public class RangeCircle : Component
{
    const float GrowSeconds = .16f, FadeSeconds = .12f, FirstShare = .8f;

    public Sprite myRenderer = null!;

    BaseUnit? _followed;

    /// <summary>The range that is shown, or 0 while the circle is hidden.</summary>
    public float Radius { get; private set; }

    public override void Step()
    {
        if (_followed.Exists())
            Node.WorldPosition = _followed.Position;
    }

    /// <summary>Shows the circle around that unit, and follows the unit.</summary>
    public void Show(BaseUnit unit, float radius, Color color)
    {
        World.Tweens.Stop(myRenderer);
        _followed = unit;
        Radius = radius;
        myRenderer.color = color;
        Node.Active = true;
        Node.WorldPosition = unit.Position;
        Node.Scale = new(radius * FirstShare);
        Node.ScaleTo(radius, GrowSeconds).Ease(Ease.OutQuad).RealTime();
    }

    public void Hide()
    {
        if (Radius == 0)
            return;

        _followed = null;
        Radius = 0;
        myRenderer.FadeTo(0, FadeSeconds).RealTime().OnDone(() => Node.Active = false);
    }
}
