namespace Lampway;

/// <summary>Announces each kind of enemy that the player meets for the first time. Kinds wait until a notice is free.</summary>
public class NewEnemyController : Component
{
    /// <summary>In screen units, from the middle of one notice to the next, and at least to that of a call-wave button.</summary>
    const float Pace = 74;

    /// <summary>World units at least from its middle to that of a road or a build spot.</summary>
    const float RoomOfRoad = .7f;

    /// <summary>Their row can begin at so many places, from the pause button to the counters. Where none has room, they hang one below the other.</summary>
    const int Places = 5, NoPlace = -1;

    public List<NewEnemyItemUI> listEnemyUI = [];
    public Box box = null!;
    public Stack stack = null!;

    readonly Queue<(int Kind, UnitRef Boss)> _waiting = [];
    Vector2 _corner;

    static Guide Guide => BaseUser.Instance.GuideData;

    /// <summary>Who is only learning to fight meets them on the first map.</summary>
    public override void Started()
    {
        _corner = box.offset;
        if (StartGameData.IsStory)
            return;

        listEnemyUI.ForEach(notice => notice.Gone += ShowWaiting);
        EventManager.NewEnemySpawned += Announce;
    }

    /// <summary>One notice at a time makes room.</summary>
    public override void Step()
    {
        if (_waiting.Count > 0 && !listEnemyUI.Exists(static notice => notice.IsLeaving))
            listEnemyUI.Find(static notice => notice.MayLeave)?.Leave();
    }

    public override void Destroyed() => EventManager.NewEnemySpawned -= Announce;

    public void Announce(BaseEnemy enemy)
    {
        if (!enemy.Exists() || IsWaiting(enemy.id) || Guide.Enemies.ElementAtOrDefault(enemy.id) is not { IsUnlock: false })
            return;

        _waiting.Enqueue((enemy.id, new(enemy.IsBoss ? enemy : null)));
        ShowWaiting();
    }

    /// <summary>Asked for each enemy that comes.</summary>
    bool IsWaiting(int kind)
    {
        foreach (var next in _waiting)
        {
            if (next.Kind == kind)
                return true;
        }
        return false;
    }

    void ShowWaiting()
    {
        if (_waiting.Count == 0 || listEnemyUI.Find(notice => !notice.Node.Active) is not { } free)
            return;

        var (kind, boss) = _waiting.Dequeue();
        Guide.Meet(kind);
        free.Show(kind, boss);
        var first = Enumerable.Range(0, Places).Where(HasRoomFrom).FirstOrDefault(NoPlace);
        (stack.direction, box.offset) = first == NoPlace ? (Direction.Down, _corner) : (Direction.Right, _corner - new Vector2(first * Pace, 0));
    }

    /// <summary>Whether a row that begins there hides no road, no build spot and no call-wave button, not even of a gate that is yet to open, while all of the map is seen.</summary>
    bool HasRoomFrom(int first)
    {
        var (map, buttons) = (MapController.Instance, StartButtonManager.Instance.btnInUsed);
        var unit = 2 * CameraController.Instance.OrthographicSize / World.Screen.Size.Y;
        var corner = World.Screen.Size / 2 + _corner - new Vector2(Pace / 2);
        return Enumerable.Range(first, listEnemyUI.Count).Select(place => (corner - new Vector2(place * Pace, 0)) * unit)
            .All(middle => map.RoomAt(middle) >= RoomOfRoad && buttons.All(button => Vector2.Distance(button.look.Place.AsVector2(), middle) >= Pace * unit));
    }
}
