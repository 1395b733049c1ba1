namespace Lampway;

[Kept]
public interface IPoolItem
{
    /// <summary>It is about to be used again, and forgets its last use.</summary>
    void PoolReset();
}

/// <summary>What a battle uses again and again instead of making it anew.</summary>
public abstract class PooledObject : Component, IPoolItem
{
    public int id;

    /// <summary>What its pool was asked for when it made it, and so the queue in which it waits.</summary>
    public int PoolKey { get; set; }

    public bool IsPooled { get; set; }

    /// <summary>How often it was handed out.</summary>
    public int Uses { get; set; }

    /// <summary>One object answers every request, even while it is in use.</summary>
    public virtual bool IsShared => false;

    public virtual void PoolReset() { }
}

/// <summary>A battle's pool: for each template a queue of objects that wait. More are made when one runs empty, and none is destroyed.</summary>
public abstract class Spawner<TSpawner, TItem> : SceneService<TSpawner> where TSpawner : Spawner<TSpawner, TItem>, new() where TItem : PooledObject
{
    readonly Dictionary<int, Queue<TItem>> _waiting = [];

    /// <summary>How many are in use.</summary>
    public int Count { get; private set; }

    /// <summary>For ids that code names, whose templates are known to be of that class.</summary>
    public static T Take<T>(int id) where T : TItem =>
        Instance.Get(id) as T ?? throw new InvalidOperationException($"{Instance.TemplateOf(id)} is no {typeof(T).Name}");

    protected abstract string TemplateOf(int id);

    /// <summary>Once in its life, before it is first handed out.</summary>
    protected virtual void Made(TItem item) { }

    /// <summary>None if its template is missing or has a mistake, which is logged once.</summary>
    protected TItem? Get(int key)
    {
        if (!_waiting.TryGetValue(key, out var queue))
            _waiting[key] = queue = new();
        while (queue.TryPeek(out var first) && !first.Exists())
            queue.Dequeue();
        if (queue.Count == 0 && !MakeOneMore(key, queue))
            return null;

        var item = queue.Peek().IsShared ? queue.Peek() : queue.Dequeue();
        Count += item.IsPooled ? 1 : 0;
        item.IsPooled = false;
        item.Uses++;
        item.Node.Active = true;
        item.PoolReset();
        return item;
    }

    /// <summary>Nothing that it had planned happens any more. A second return does nothing.</summary>
    protected void Push(TItem? item)
    {
        if (!item.Exists() || item.IsPooled)
            return;

        // One that was never handed out belongs to the map or the object that brought it along: it only goes to sleep, and may wake there again.
        item.IsPooled = item.Uses > 0;
        item.Node.Active = false;
        InvokeProxy.Iinvoke.DropInvoke(item);
        if (!item.IsPooled)
            return;

        if (item.Node.Parent != Node)
            item.Node.MoveTo(Node);
        Count--;
        if (!item.IsShared)
            _waiting[item.PoolKey].Enqueue(item);
    }

    bool MakeOneMore(int key, Queue<TItem> queue)
    {
        if (World.Content.Load<TItem>(TemplateOf(key))?.CreateInstance(Node) is not { } item)
            return false;

        item.PoolKey = key;
        item.IsPooled = true;
        Made(item);
        queue.Enqueue(item);
        return true;
    }
}
