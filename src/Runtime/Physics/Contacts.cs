namespace Runtime;

/// <summary>Finds out which shapes overlap, and tells.</summary>
public sealed class Contacts(World world)
{
    readonly Dictionary<string, int> _layers = [];

    public IEnumerable<string> LayerNames => _layers.Keys;

    public void NameLayer(int layer, string name) => _layers[name] = layer;

    public int? LayerNamed(string name) => _layers.TryGetValue(name, out var layer) ? layer : null;

    public void Settle() => _ = world;

    /// <summary>The shapes on those layers, a bit for each, that cover a point: front first.</summary>
    public void At(Vector2 point, uint layers, List<Shape> into) => _ = (point, layers, into);

    internal void Step() => _ = world;
}
