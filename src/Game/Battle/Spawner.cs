namespace Lampway;

[Kept]
public interface IPoolItem
{
    /// <summary>Called when the object is taken from its pool, to reset what its last use has changed.</summary>
    void PoolReset();
}

/// <summary>An object that a battle can use again instead of creating a new one.</summary>
public abstract class PooledObject : Component, IPoolItem
{
    public int id;

    /// <summary>The number by which the pool knows the object's template. Unused objects of the same template wait in one queue.</summary>
    public int PoolKey { get; set; }

    public bool IsPooled { get; set; }

    /// <summary>How many times the object was taken from its pool.</summary>
    public int Uses { get; set; }

    /// <summary>True if a single object serves all requests, even while it is in use.</summary>
    public virtual bool IsShared => false;

    public virtual void PoolReset() { }
}

/// <summary>A battle's pool of objects, with a queue of unused ones for each template. Creates one more when a queue is empty.</summary>
public abstract class Spawner<TSpawner, TItem> : SceneService<TSpawner> where TSpawner : Spawner<TSpawner, TItem>, new() where TItem : PooledObject
{
    readonly Dictionary<int, Queue<TItem>> _waiting = [];

    /// <summary>How many objects are in use.</summary>
    public int Count { get; private set; }

    /// <summary>Takes an object with that id from the pool. Throws if its template is missing or has another class.</summary>
    public static T Take<T>(int id) where T : TItem =>
        Instance.Get(id) as T ?? throw new InvalidOperationException($"{Instance.TemplateOf(id)} is missing, has a mistake or is no {typeof(T).Name}");

    protected abstract string TemplateOf(int id);

    /// <summary>Called once for each new object, before its first use.</summary>
    protected virtual void Made(TItem item) { }

    /// <summary>Takes an object from the pool. Null if its template is missing or has a mistake, which is logged once.</summary>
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

    /// <summary>Returns an object to the pool and cancels its delayed calls. Does nothing if it was already returned.</summary>
    protected void Push(TItem? item)
    {
        if (!item.Exists() || item.IsPooled)
            return;

        // An object that was never taken from the pool belongs to the map, or to whatever created it. It is only switched off.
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
