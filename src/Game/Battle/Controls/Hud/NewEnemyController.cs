namespace Lampway;

/// <summary>Announces kinds of enemy that are new to the player. A kind waits until a notice is free.</summary>
public class NewEnemyController : Component
{
    public List<NewEnemyItemUI> listEnemyUI = [];

    readonly HashSet<int> _unknown = [];
    readonly Queue<int> _waiting = [];

    static Guide Guide => BaseUser.Instance.GuideData;

    public override void Started()
    {
        _unknown.UnionWith(Guide.Enemies.Where(kind => !kind.IsUnlock).Select(kind => kind.Id));
        listEnemyUI.ForEach(notice => notice.Gone += ShowWaiting);
        EventManager.NewEnemySpawned += Announce;
    }

    public override void Destroyed() => EventManager.NewEnemySpawned -= Announce;

    /// <summary>Announces an enemy, if its kind is new to the player. The encyclopedia describes it at once, even if its notice must wait.</summary>
    public void Announce(BaseEnemy enemy)
    {
        if (!_unknown.Remove(enemy.id))
            return;

        Guide.Meet(enemy.id);
        _waiting.Enqueue(enemy.id);
        ShowWaiting();
    }

    void ShowWaiting()
    {
        if (_waiting.Count > 0)
            listEnemyUI.Find(notice => !notice.Node.Active)?.Show(_waiting.Dequeue());
    }
}
