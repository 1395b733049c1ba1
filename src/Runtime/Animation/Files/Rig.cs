namespace Runtime;

/// <summary>A joint's place and angle at rest, relative to its parent. As in rig files, y points down and degrees are clockwise.</summary>
public sealed record RigBone(string Name, int Parent, Vector2 Place, float Angle, bool IsHidden);

/// <summary>Bones and the clips that move them. Shared by all worlds.</summary>
public sealed class Rig
{
    public const string Folder = "art/rigs/", Ending = ".rig";

    readonly Dictionary<string, RigClip> _clips;

    internal Rig(RigBone[] bones, int[] order, int[] orderBehind, float shadow, List<RigClip> clips)
    {
        Bones = bones;
        Order = order;
        OrderBehind = orderBehind;
        Shadow = shadow;
        _clips = clips.ToDictionary(clip => clip.Name);
        Clips = [.. clips.Select(clip => clip.Name)];
        ShadowBone = IndexOf("shadow");
        StaysLit = [.. bones.Select((_, bone) => IsOn(bone, "head", "rider"))];
    }

    public IReadOnlyList<string> Clips { get; }

    /// <summary>A rig without bones, in place of one that is missing, broken or not named.</summary>
    internal static Rig Empty { get; } = new([], [], [], 0, []);

    /// <summary>All bones. Parents come before their children.</summary>
    internal RigBone[] Bones { get; }

    /// <summary>The bones that can carry parts, from back to front.</summary>
    internal int[] Order { get; }
    internal int[] OrderBehind { get; }

    /// <summary>Half the width of the shadow on the ground, in units of the drawings; 0 if there is none.</summary>
    public float Shadow { get; }
    internal int ShadowBone { get; }

    /// <summary>For each bone, true if it keeps its colours when <see cref="Puppet.shade"/> tints the figure.</summary>
    internal bool[] StaysLit { get; }

    /// <summary>The names of all rigs, without files that only contain shared lines.</summary>
    public static List<string> Names(ContentFiles files) =>
        [.. files.List(Folder, Ending).Select(path => path[Folder.Length..^Ending.Length]).Where(name => !name.StartsWith("shared/"))];

    /// <summary>Null if there is no such file. Throws a <see cref="ContentException"/> if the file has a mistake.</summary>
    public static Rig? Find(ContentFiles files, string name) => files.Shared(name, RigReader.ReadRig);

    public RigClip? Clip(string name) => _clips.GetValueOrDefault(name);

    public bool HasBone(string name) => IndexOf(name) >= 0;

    /// <summary>True if the bone, or one above it, has one of these names.</summary>
    internal bool IsOn(int bone, params ReadOnlySpan<string> names) => bone >= 0 && (names.Contains(Bones[bone].Name) || IsOn(Bones[bone].Parent, names));

    internal int IndexOf(string bone)
    {
        for (var i = 0; i < Bones.Length; i++)
        {
            if (Bones[i].Name == bone)
                return i;
        }
        return -1;
    }
}
