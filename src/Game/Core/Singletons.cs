namespace Lampway;

/// <summary>A plain service of which a game has one, made when it is first asked for.</summary>
public abstract class Singleton<T> where T : class, new()
{
    static readonly PerWorld<T?> One = new(() => null);

    public static T Instance => One.Value ??= new T();

    /// <summary>The next <see cref="Instance"/> is a fresh one.</summary>
    public static void Reset() => One.Value = null;
}

/// <summary>A service that its file must set up, and that is therefore never made on demand. Most stand in <c>RootScene.xml</c>.</summary>
public abstract class RootService<T> : Component where T : RootService<T>
{
    static readonly PerWorld<T?> One = new(() => null);

    public static T Instance => IsNull ? throw new InvalidOperationException($"There is no {typeof(T).Name}: its scene isn't loaded") : One.Value!;

    public static bool IsNull => !One.Value.Exists();

    public override void Created() => One.Value = (T)this;

    /// <summary>It lets go of its scene, which would else be kept until the next one comes.</summary>
    public override void Destroyed()
    {
        if (One.Value == this)
            One.Value = null;
    }
}

/// <summary>
/// A component of which a scene has one: found where it stands, else made when it is first asked for. One that its file must set up is
/// never made so: whoever asks too early fails.
/// </summary>
public abstract class SceneService<T> : Component where T : SceneService<T>, new()
{
    static readonly PerWorld<T?> One = new(() => null);

    public static T Instance => IsNull ? Keep(World.Current.First<T>() ?? Make()) : One.Value!;

    public static bool IsNull => !One.Value.Exists();

    protected virtual bool SurvivesLoads => false;

    /// <summary>A second one takes its whole object away.</summary>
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
        ? throw new InvalidOperationException($"There is no {typeof(T).Name} yet: it comes with the file of its scene")
        : new Node(typeof(T).Name).Add<T>();

    static T Keep(T one)
    {
        one.Node.SurvivesLoads |= one.SurvivesLoads;
        return One.Value = one;
    }
}

/// <summary>The same, but one for all scenes.</summary>
public abstract class SingletonMonoDontDestroy<T> : SceneService<T> where T : SingletonMonoDontDestroy<T>, new()
{
    protected override bool SurvivesLoads => true;
}
