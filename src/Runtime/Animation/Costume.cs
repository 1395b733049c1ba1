namespace Runtime;

/// <summary>The two pictures of a part. The edges of all parts are drawn first, so that a figure's joints look clean.</summary>
readonly record struct PartPictures(Picture? Edge, Picture? Fill);

/// <summary>The pictures of a skin, ordered by bone and shared by all worlds.</summary>
sealed class Costume
{
    Costume(Rig rig, FigureSkin? skin, IReadOnlyDictionary<string, Picture> pictures)
    {
        Rig = rig;
        Figure = skin?.Figure;
        Size = Figure.BattleSize * (Figure?.Scale ?? 1);
        Lift = Figure?.Lift ?? 0;
        Front = [.. rig.Bones.Select(bone => PicturesOn(bone, behind: false) ?? default)];
        Behind = [.. rig.Bones.Select((bone, index) => PicturesOn(bone, behind: true) ?? Front[index])];
        Shadow = skin != null && rig.Shadow > 0 ? pictures.GetValueOrDefault("fx/shadow") : null;
        Height = MeasureHeight();

        PartPictures? PicturesOn(RigBone bone, bool behind)
        {
            if (skin == null || !skin.Slots.TryGetValue(bone.Name, out var slot))
                return null;

            var (edge, fill) = skin.PicturesOf(slot.Part, behind);
            return pictures.TryGetValue(fill, out var picture) ? new PartPictures(pictures.GetValueOrDefault(edge), picture) : null;
        }
    }

    public static Costume None { get; } = Bare(Rig.Empty);

    public Rig Rig { get; }
    public Figure? Figure { get; }

    /// <summary>How many screen units one unit of the drawings measures.</summary>
    public float Size { get; }
    public float Lift { get; }
    public PartPictures[] Front { get; }
    public PartPictures[] Behind { get; }
    public Picture? Shadow { get; }

    /// <summary>The height from the ground to the top, at rest, in screen units.</summary>
    public float Height { get; }

    public static Costume? OfSkin(ContentFiles files, string name) =>
        files.Shared(name, static (files, name) => FigureSkin.Find(files, name) is { } skin ? new Costume(skin.Figure.Rig, skin, Picture.All(files)) : null);

    /// <summary>The costume of a rig alone, without any pictures. Null if there is no such rig.</summary>
    public static Costume? OfRig(ContentFiles files, string name) =>
        files.Shared(name + Rig.Ending, static (files, file) => Rig.Find(files, file[..^Rig.Ending.Length]) is { } rig ? Bare(rig) : null);

    static Costume Bare(Rig rig) => new(rig, null, new Dictionary<string, Picture>());

    float MeasureHeight()
    {
        var pose = new Pose(Rig);
        var bones = new PlacedBone[Rig.Bones.Length];
        pose.Rest();
        pose.Place(Size, Lift, bones);
        return Front.Zip(bones, (part, bone) => bone.Opacity > 0 ? part.Fill?.Bounds.Through(bone.Matrix).Max.Y ?? 0 : 0).Append(0).Max();
    }
}
