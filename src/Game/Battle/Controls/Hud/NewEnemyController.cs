namespace Lampway;

/// <summary>Announces each kind of enemy that the player meets for the first time. Kinds wait until a notice is free.</summary>
public class NewEnemyController : Component
{
    public List<NewEnemyItemUI> listEnemyUI = [];

    readonly Queue<int> _waiting = [];

    static Guide Guide => BaseUser.Instance.GuideData;

    /// <summary>Who is only learning to fight meets them on the first map.</summary>
    public override void Started()
    {
        if (StartGameData.IsStory)
            return;

        listEnemyUI.ForEach(notice => notice.Gone += ShowWaiting);
        EventManager.NewEnemySpawned += Announce;
    }

    public override void Destroyed() => EventManager.NewEnemySpawned -= Announce;

    public void Announce(BaseEnemy enemy)
    {
        if (!enemy.Exists() || _waiting.Contains(enemy.id) || Guide.Enemies.ElementAtOrDefault(enemy.id) is not { IsUnlock: false })
            return;

        _waiting.Enqueue(enemy.id);
        ShowWaiting();
    }

    void ShowWaiting()
    {
        if (_waiting.Count == 0 || listEnemyUI.Find(notice => !notice.Node.Active) is not { } free)
            return;

        Guide.Meet(_waiting.Peek());
        free.Show(_waiting.Dequeue());
    }
}
