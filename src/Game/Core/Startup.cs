using System.Reflection;

namespace Lampway;

/// <summary>Where a window, a test or a balance run begins the game.</summary>
public static class Startup
{
    public const string Title = "Lampway";

    /// <summary>The game's own files, parsed once for all worlds.</summary>
    public static ContentFiles Files { get; } = ContentFiles.OfProject(Assembly.GetExecutingAssembly());

    /// <summary>A world that knows the game's layers and texts, and shows nothing yet.</summary>
    public static World NewWorld(IHost host, SettingsStore settings, int seed)
    {
        var world = new World(host, Files, settings, seed) { SortingLayers = ["map", "ground", "unit", "bullet", "effect", "bar", "UI", "Tutorial"] };
        Languages.Use(world, Languages.English);
        return world;
    }

    /// <summary>Opens what a player sees first.</summary>
    public static void Start(World world) => world.Load(Gallery.Scene, alone: true);
}
