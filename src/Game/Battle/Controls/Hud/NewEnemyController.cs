namespace Lampway;

/// <summary>Announces each kind of enemy that the encyclopedia doesn't know yet, once a battle. Kinds wait until a notice is free.</summary>
public class NewEnemyController : Component
{
    public List<NewEnemyItemUI> listEnemyUI = [];

    readonly Queue<int> _waiting = [];
    HashSet<int> _unknown = [];

    public override void Started()
    {
        _unknown = [.. BaseUser.Instance.GuideData.Enemies.Where(enemy => !enemy.IsUnlock).Select(enemy => enemy.Id)];
        listEnemyUI.ForEach(notice => notice.Gone += ShowWaiting);
        EventManager.NewEnemySpawned += HandleNewEnemySpawned;
    }

    public override void Destroyed() => EventManager.NewEnemySpawned -= HandleNewEnemySpawned;

    void HandleNewEnemySpawned(BaseEnemy enemy)
    {
        if (!enemy.Exists() || !_unknown.Remove(enemy.id))
            return;

        _waiting.Enqueue(enemy.id);
        ShowWaiting();
    }

    void ShowWaiting()
    {
        if (_waiting.Count > 0)
            listEnemyUI.Find(notice => !notice.Node.Active)?.Show(_waiting.Dequeue());
    }
}
