namespace Lampway;

/// <summary>Lowers the health bars of bosses and heroes at the screen's upper edge, and those of heroes also at the counters there.</summary>
public class KeepsBarsInSight : Component
{
    /// <summary>The space that a boss's health bar needs above it, in screen units. His health is written there as a number.</summary>
    const float RoomOfNumber = 26;

    /// <summary>The space that a hero's health bar needs above it, in screen units.</summary>
    const float RoomOfBar = 8;

    /// <summary>A hero's bar sinks out of the counters' way if it is less than this to their side, in screen units. The nearer, the lower.</summary>
    const float Far = 90;

    /// <summary>A hero's bar must be wholly below the counters if it is less than this to their side, in screen units.</summary>
    const float Near = 30;

    public Box box = null!;

    readonly List<UnitRef> _bosses = [];
    readonly Dictionary<Node, float> _heights = [];

    public override void Created() => EventManager.NewEnemySpawned += HandleOnNewEnemySpawned;

    public override void Destroyed() => EventManager.NewEnemySpawned -= HandleOnNewEnemySpawned;

    public override void Step()
    {
        if (!GameController.IsReady)
            return;

        var controls = box.WorldArea;
        var heroes = GameController.Instance.Heroes;
        for (var i = 0; i < heroes.Count; i++)
            Keep(heroes[i].healthBarBg?.Parent, heroes[i], RoomOfBar, controls);

        for (var i = _bosses.Count - 1; i >= 0; i--)
        {
            if (_bosses[i].Unit is BaseEnemy boss)
                Keep(boss.healthBarModule?.Node, boss, RoomOfNumber, controls: null);   // for bosses, the controls fade instead
            else
                _bosses.RemoveAt(i);
        }
    }

    void HandleOnNewEnemySpawned(BaseEnemy enemy)
    {
        if (enemy.IsBoss)
            _bosses.Add(new(enemy));
    }

    /// <summary>Lowers a health bar that is too near to the screen's upper edge or, if given, controls there. Not below the unit's feet.</summary>
    void Keep(Node? bar, BaseUnit bearer, float room, Rect? controls)
    {
        if (bar?.Parent == null)
            return;

        if (!_heights.TryGetValue(bar, out var height))
            _heights[bar] = height = bar.Position.Y;

        var camera = CameraController.Instance.myCamera;
        var seen = camera.ToScreen(bar.Parent.WorldPosition + Vector3.UnitY * height);
        var edge = controls is { } area ? EdgeAt(seen.X, area) : Screen.Height;
        var sunk = Math.Clamp(seen.Y + room - edge, 0, Math.Max(seen.Y - camera.ToScreen(bearer.Position).Y, 0));
        var y = height - sunk * 2 * camera.halfHeight / Screen.Height;
        if (bar.Position.Y != y)
            bar.Position = bar.Position with { Y = y };
    }

    static float EdgeAt(float x, Rect controls)
    {
        var beside = Math.Max(Math.Max(controls.Min.X - x, x - controls.Max.X), 0);
        return float.Lerp(Screen.Height, controls.Min.Y, Math.Clamp((Far - beside) / (Far - Near), 0, 1));
    }
}
