namespace Lampway;

/// <summary>Loads the design data through the loaders on its object, in the order in which they are written.</summary>
public sealed class DataStorage : RootService<DataStorage>
{
    readonly List<DataLoader> _loaders = [];

    public override void Created()
    {
        base.Created();
        Node.GetAll(_loaders);
    }

    /// <summary>Replaces every table. A mistake in one throws a <see cref="ContentException"/> and ends the load there.</summary>
    public void LoadData()
    {
        foreach (var loader in _loaders)
            loader.LoadData();
    }

    public T? GetDataLoader<T>() where T : DataLoader => _loaders.OfType<T>().FirstOrDefault();

    /// <summary>Gives one loader's records back the values of their tables.</summary>
    public void ReloadData<T>() where T : DataLoader => GetDataLoader<T>()?.LoadData();
}
