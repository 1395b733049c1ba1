namespace Lampway;

/// <summary>Announces each kind of enemy that the player meets for the first time. Kinds wait until a notice is free.</summary>
public class NewEnemyController : Component
{
    public List<NewEnemyItemUI> listEnemyUI = [];

    readonly Queue<int> _waiting = [];

    public override void Started()
    {
        listEnemyUI.ForEach(notice => notice.Gone += ShowWaiting);
        EventManager.NewEnemySpawned += HandleNewEnemySpawned;
    }

    public override void Destroyed() => EventManager.NewEnemySpawned -= HandleNewEnemySpawned;

    void HandleNewEnemySpawned(BaseEnemy enemy)
    {
        if (!enemy.Exists() || !BaseUser.Instance.GuideData.Meet(enemy.id))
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
