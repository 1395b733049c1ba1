namespace Lampway;

/// <summary>While the selected hero is away from his post, to which he returns after fights, marks it and draws a dotted line to it.</summary>
public class PostRing : FootRings
{
    protected override void Draw(Painter painter)
    {
        Units.Clear();
        if (!UIManager.IsNull && UIManager.Instance.currentUnit is BaseHero { isDead: false, movementModule: var legs } hero && legs.CheckCanMoveBack())
            Units.Add((hero, legs.RallyPoint - hero.Position));
        base.Draw(painter);
    }
}
