namespace Lampway;

/// <summary>A service that isn't a component. Each running game has one, made when it is first used.</summary>
public abstract class Singleton<T> where T : class, new()
{
    static readonly PerWorld<T?> One = new(() => null);

    public static T Instance => One.Value ??= new T();

    /// <summary>Drops the service. The next use makes a new one.</summary>
    public static void Reset() => One.Value = null;
}

/// <summary>A service that exists once its template is loaded, usually <c>RootScene.xml</c>. Using it earlier throws.</summary>
public abstract class RootService<T> : Component where T : RootService<T>
{
    static readonly PerWorld<T?> One = new(() => null);

    public static T Instance => IsNull ? throw new InvalidOperationException($"There is no {typeof(T).Name}: its scene isn't loaded") : One.Value!;

    public static bool IsNull => !One.Value.Exists();

    public override void Created() => One.Value = (T)this;

    /// <summary>Forgets this service. Otherwise its whole scene would stay in memory until another such service is made.</summary>
    public override void Destroyed()
    {
        if (One.Value == this)
            One.Value = null;
    }
}

/// <summary>
/// A component of which a scene has one: found in the scene, or made when it is first used. If it has members that a template must set, it is never
/// made, and using it too early throws.
/// </summary>
public abstract class SceneService<T> : Component where T : SceneService<T>, new()
{
    static readonly PerWorld<T?> One = new(() => null);

    public static T Instance => IsNull ? Keep(World.Current.First<T>() ?? Make()) : One.Value!;

    public static bool IsNull => !One.Value.Exists();

    protected virtual bool SurvivesLoads => false;

    /// <summary>If the scene already has such a component, destroys this one with its whole object.</summary>
    public override void Created()
    {
        if (IsNull || One.Value == this)
            Keep((T)this);
        else
            Node.Destroy();
    }

    /// <inheritdoc cref="RootService{T}.Destroyed"/>
    public override void Destroyed()
    {
        if (One.Value == this)
            One.Value = null;
    }

    static T Make() => Content.NeedsFile(new T())
        ? throw new InvalidOperationException($"There is no {typeof(T).Name} yet: it exists only once the file of its scene is loaded")
        : new Node(typeof(T).Name).Add<T>();

    static T Keep(T one)
    {
        one.Node.SurvivesLoads |= one.SurvivesLoads;
        return One.Value = one;
    }
}

/// <summary>One component for the whole game: a <see cref="SceneService{T}"/> that stays when scenes change.</summary>
public abstract class SingletonMonoDontDestroy<T> : SceneService<T> where T : SingletonMonoDontDestroy<T>, new()
{
    protected override bool SurvivesLoads => true;
}
