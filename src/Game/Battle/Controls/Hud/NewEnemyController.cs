namespace Lampway;

/// <summary>Announces each kind of enemy that the player hadn't met before this battle. Kinds wait until a notice is free.</summary>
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

    /// <summary>The encyclopedia tells of it at once, also while its notice waits.</summary>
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
