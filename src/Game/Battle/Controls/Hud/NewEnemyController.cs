namespace Lampway;

/// <summary>Announces each kind of enemy that the player meets for the first time. Kinds wait until a notice is free.</summary>
public class NewEnemyController : Component
{
    /// <summary>In screen units, from the middle of one notice to the next.</summary>
    const float Pace = 74;

    public List<NewEnemyItemUI> listEnemyUI = [];
    public Box box = null!;
    public Stack stack = null!;

    readonly Queue<(int Kind, UnitRef Boss)> _waiting = [];

    static Guide Guide => BaseUser.Instance.GuideData;

    /// <summary>Who is only learning to fight meets them on the first map.</summary>
    public override void Started()
    {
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
        stack.direction = RoomTowards(new(0, -Pace)) > RoomTowards(new(-Pace, 0)) ? Direction.Down : Direction.Right;
    }

    /// <summary>How far all notices but the first would be from any road and build spot.</summary>
    float RoomTowards(Vector2 next)
    {
        var (first, camera) = (box.WorldArea.Max - new Vector2(Pace / 2), CameraController.Instance.myCamera);
        return Enumerable.Range(1, listEnemyUI.Count - 1).Min(place => MapController.Instance.RoomAt(camera.ToWorld(first + place * next).AsVector2()));
    }
}
