namespace Lampway;

/// <summary>Opens any screen, map, figure or object by the name of its file, to be looked at.</summary>
public static class Showroom
{
    /// <summary>Null if it is shown from the next tick on; else why it can't be.</summary>
    public static string? Show(World world, string name)
    {
        if (world.Content.Template(name)?.Copy() == null)
            return $"There is no screen, map, figure or object named '{name}'";
        if (world.First<Camera>() == null)
            new Node("camera").Add<Camera>().clears = true;
        return null;
    }
}
