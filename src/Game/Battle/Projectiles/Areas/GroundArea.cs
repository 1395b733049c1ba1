namespace Lampway;

/// <summary>A circle on the ground that affects living units in it. Its layer decides which units.</summary>
public abstract class GroundArea : AreaBullet
{
    public AreaLook look = null!;
    public HeroSound sound = new();

    protected sealed override void Reach(BaseUnit unit)
    {
        if (!unit.isDead)
            Affect(unit);
    }

    protected abstract void Affect(BaseUnit unit);

    protected void LieFor(float seconds)
    {
        look.Show(Radius, seconds);
        PlaySound(sound);
        PushBulletToPool(seconds);
    }
}

/// <summary>The visible part of an area, drawn for a radius of 1. It grows when it is shown, and shrinks just before its time is over.</summary>
public class AreaLook : Component
{
    const float SpreadSeconds = 0.2f, ShrinkSeconds = 0.3f, FirstSize = 0.4f;

    Action Shrink => field ??= () => Node.ScaleTo(0, ShrinkSeconds).Ease(Ease.InQuad);

    public void Show(float radius, float seconds)
    {
        Node.Active = true;
        Node.Scale = new Vector2(radius * FirstSize);
        Node.ScaleTo(radius, SpreadSeconds).Ease(Ease.OutBack);
        InvokeProxy.Iinvoke.Invoke(this, Shrink, Math.Max(seconds - ShrinkSeconds, SpreadSeconds));
    }

    public override void Deactivated() => InvokeProxy.Iinvoke.DropInvoke(this);
}
