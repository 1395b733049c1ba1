namespace Lampway;

/// <summary>A circle on the ground that does something to each living unit in it, and is seen to come and go.</summary>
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

/// <summary>Is drawn for a radius of 1. It spreads as its area is put down, and draws together before that goes.</summary>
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
