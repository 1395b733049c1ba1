namespace Lampway;

/// <summary>In a throng, those who wait behind a fight are a shade darker: so who fights, and who has broken through, stands out.</summary>
public class Throng : Component
{
    /// <summary>So many enemies are a throng, and with so many it is darkest.</summary>
    const int Least = 10, Full = 18;

    /// <summary>Nobody's shade changes at a stroke.</summary>
    const float SecondsBetweenLooks = .1f, PartOfChange = .3f;

    /// <summary>In world units, with room for those who fight beside it.</summary>
    const float HalfARoad = 1.2f;

    static readonly Color Dusk = new(.8f, .77f, .88f);

    readonly List<BaseEnemy> _enemies = [];

    /// <summary>Of each lane, how far from its end the last fight on it is.</summary>
    readonly Dictionary<WayPoint, float> _fronts = [];

    double _nextLook;

    public override void Step()
    {
        if (!GameController.IsReady || World.Clock.Now < _nextLook)
            return;

        // Under a roof, shade means that no shot gets there.
        if (_nextLook == 0 && World.First<IndoorArea>() != null)
        {
            enabled = false;
            return;
        }
        _nextLook = World.Clock.Now + SecondsBetweenLooks;
        Shade();
    }

    void Shade()
    {
        Node.GetAll(_enemies);
        _enemies.RemoveAll(static enemy => enemy.isDead || enemy.path == null);
        _fronts.Clear();
        var dusk = Color.Mix(Color.White, Dusk, Math.Clamp((_enemies.Count - Least) / (float)(Full - Least), 0, 1));
        foreach (var enemy in _enemies)
            enemy.Light = Color.Mix(enemy.Light, Waits(enemy) ? dusk : Color.White, PartOfChange);
    }

    bool Waits(BaseEnemy enemy) =>
        enemy.AIState != BaseEnemy.AI_STATE.ATTACK && !enemy.IsBoss && !enemy.IsType(UnitType.FLY) && enemy.WayLeft > FrontOn(enemy.path!);

    /// <summary>Lanes that have joined share their fights.</summary>
    float FrontOn(WayPoint lane)
    {
        if (_fronts.TryGetValue(lane, out var front))
            return front;

        front = float.PositiveInfinity;
        foreach (var enemy in _enemies)
        {
            if (enemy.AIState == BaseEnemy.AI_STATE.ATTACK && enemy.WayLeft < front
                && MathUtils.IsInCircleRange(enemy.Position, lane.PositionAt(lane.length - enemy.WayLeft), HalfARoad))
                front = enemy.WayLeft;
        }
        return _fronts[lane] = front;
    }
}
