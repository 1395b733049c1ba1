namespace Runtime;

/// <summary>What a world loads by name.</summary>
public sealed class Content(World world, ContentFiles files)
{
    public ContentFiles Files => files;

    public T? Load<T>(string name) where T : class => Picture.All(files).GetValueOrDefault(name) as T ?? SoundClip.All(files).GetValueOrDefault(name) as T;

    public bool Has<T>(string name) where T : class => Load<T>(name) != null;

    public Node? Template(string name) => Node.Prototype(world, name);
}
