namespace Lampway;

/// <summary>Marks the place to which the selected hero returns. While he is elsewhere, a dotted line leads there from his feet.</summary>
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
