/*
 * Walks the tree of objects from its roots and writes each object's line before those of its
 * children, all into one shared text. `Sight` decides which objects appear at all and which are in
 * view. A line is written first and cut off again if it turns out not to be needed.
 */
using System.Text;

namespace Runtime;

/// <summary>Describes what is on the screen, covered or not: a line for each object, indented as in the tree.</summary>
static class PlayerReport
{
    public static string Of(World world)
    {
        // Whether an object is seen depends on its rectangle, so the layout has to be current
        // before the walk.
        world.Layout.Step();
        var lines = new StringBuilder();
        var camera = Sight.WorldCamera(world);
        foreach (var root in world.Roots)
            Describe(root, camera, depth: 0, lines);
        return lines.ToString();
    }

    static void Describe(Node node, Camera? camera, int depth, StringBuilder lines)
    {
        // Without a sight, the whole branch is left out, children included.
        if (Sight.Of(node, camera) is not { } sight)
            return;

        var start = lines.Length;
        lines.Append(' ', 2 * depth).Append(node.Name);
        foreach (var component in node.ComponentSpan)
        {
            if (component.IsActive && Words(component) is { } words)
                lines.Append(' ').Append(words);
        }
        lines.Append('\n');

        // An invisible object is only listed if something below it is visible.
        var end = lines.Length;
        foreach (var child in node.ChildSpan)
            Describe(child, camera, depth + 1, lines);
        // An unchanged length means that no child kept its line, since each cuts off its own in
        // the same way.
        if (lines.Length == end && !sight.IsSeen)
            lines.Length = start;
    }

    /// <summary>
    /// The first fitting case wins, so the disabled one must precede the general `Pressable`. A
    /// fill of .25 adds "25%" to the picture.
    /// </summary>
    static string? Words(Component component) => component switch
    {
        Text label => $"\"{label.text}\"",
        Pressable { interactable: false } => $"[{component.GetType().Name}, disabled]",
        Toggle toggle => toggle.on ? "[Toggle, on]" : "[Toggle, off]",
        Pressable or TapArea or ScrollArea => $"[{component.GetType().Name}]",
        Image { picture: { } picture } image => image.fill < 1 ? $"<{picture} {image.fill * 100:0}%>" : $"<{picture}>",
        Sprite { picture: { } picture } => $"<{picture}>",
        _ => null,
    };
}
