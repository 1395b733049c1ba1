namespace Runtime;

/// <summary>One part of a figure in a fixed pose.</summary>
/// <param name="Place">Where the part is, in units of the drawings at scale 1, with y pointing down.</param>
/// <param name="IsOnHead">True if the part is the head or attached to it.</param>
public sealed record PosedPart(string Slot, string Part, SourceLine Line, Matrix3x2 Place, bool IsOnHead);

/// <summary>One way in which a figure is dressed.</summary>
/// <param name="Name">The name for a puppet's <c>skin</c>, like "heroes/gale" or "heroes/gale/wyrm".</param>
public sealed record FigureSkin(Figure Figure, string Name)
{
    /// <summary>For each slot that isn't empty, its part and the line of the file that put it there.</summary>
    public ImmutableSortedDictionary<string, (string Part, SourceLine Line)> Slots { get; private init; } =
        ImmutableSortedDictionary.Create<string, (string, SourceLine)>(StringComparer.Ordinal);

    ImmutableList<(string[] Bindings, SourceLine Line)> Colors { get; init; } = [];

    /// <summary>Null if there is no such figure, or if it has no such skin.</summary>
    public static FigureSkin? Find(ContentFiles files, string name) =>
        (Figure.Find(files, name) ?? Figure.Find(files, name[..Math.Max(0, name.LastIndexOf('/'))]))?.Skins.FirstOrDefault(skin => skin.Name == name);

    public Palette PaletteFrom(Palette shared) => Colors.Aggregate(shared, (palette, colors) => palette.With(colors.Bindings, colors.Line));

    /// <summary>The names of a part's two pictures. Their sizes are in units of the drawings.</summary>
    public (string Edge, string Fill) PicturesOf(string part, bool behind)
    {
        var stem = $"figures/{Name}/{part}{(behind ? ".behind" : "")}";
        return (stem + ".edge", stem + ".fill");
    }

    /// <summary>The parts that are more than half opaque at one moment of a clip, or at rest, from back to front.</summary>
    public List<PosedPart> PartsAt(RigClip? clip = null, float time = 0)
    {
        var rig = Figure.Rig;
        var pose = new Pose(rig);
        var bones = new PlacedBone[rig.Bones.Length];
        var upsideDown = Matrix3x2.CreateScale(1, -1);
        pose.Rest();
        if (clip != null)
            pose.Take(clip, time);
        pose.Place(Figure.Scale, Figure.Lift, bones);
        return
        [
            .. from bone in clip is { IsBehind: true } ? rig.OrderBehind : rig.Order
               let slot = rig.Bones[bone].Name
               where Slots.ContainsKey(slot) && bones[bone].Opacity > .5f
               select new PosedPart(slot, Slots[slot].Part, Slots[slot].Line, upsideDown * bones[bone].Matrix * upsideDown, rig.IsOn(bone, "head")),
        ];
    }

    internal FigureSkin Wearing(SourceLine line, string slot, string part) =>
        this with { Slots = part == "-" ? Slots.Remove(slot) : Slots.SetItem(slot, (part, line)) };

    internal FigureSkin Dyed(SourceLine line, IEnumerable<string> bindings) => this with { Colors = Colors.Add(([.. bindings], line)) };

    /// <summary>Makes a variant of this skin from a line like <c>skin NAME slot=part colour=value …</c>.</summary>
    internal FigureSkin Varied(SourceLine line) => line.Words.Skip(2).Aggregate(this with { Name = $"{Name}/{line[1]}" }, (skin, word) =>
        word.Split('=') is [var slot, var part] && Figure.HasSlot(slot) ? skin.Wearing(line, slot, part) : skin.Dyed(line, [word]));
}
