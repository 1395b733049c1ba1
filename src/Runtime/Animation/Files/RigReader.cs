/*
 * Builds a Rig from lines of text that may be spread over several files. Read goes through the
 * lines in order: those that belong to a clip are added to the latest draft, and the rest go to
 * ReadStatement, which gathers bones, drawing orders and the shadow, or hands the line to the
 * callback. An include calls Read again on the same reader, so everything lands in the same lists.
 * Finish comes last, because only then are the drafts turned into clips and their bone names into
 * indexes.
 */
namespace Runtime;

/// <summary>Reads the lines of a rig from wherever they are: its own file, files that it includes, or a figure's file.</summary>
/// <param name="readOther">Called for lines that don't describe the rig, such as a figure's colours.</param>
sealed class RigReader(ContentFiles files, Action<SourceLine> readOther)
{
    static readonly ImmutableArray<string> Words = ["from", "bone", "order", "behind", "shadow", "anim", "move", "plus", "twins", "prefix", "rename"];

    readonly List<RigBone> _bones = [];
    readonly ClipBook _clips = new();
    readonly HashSet<string> _filesBeingRead = [];
    int[] _order = [];
    int[]? _orderBehind;
    float _shadow;
    /// <summary>
    /// Stays false when MovedBone adds bones, which a check for an empty list could not tell apart
    /// from bone lines.
    /// </summary>
    bool _hasBoneLines;

    public static Rig? ReadRig(ContentFiles files, string name)
    {
        if (LinesOf(files, name) is not { } lines)
            return null;

        var reader = new RigReader(files, line => throw line.Mistake($"a rig has no line '{line[0]}'{Spelling.Hint(line[0], Words)}"));
        reader.Read(lines);
        return reader.Finish();
    }

    public void Read(List<SourceLine> lines)
    {
        // Local to each call, so lines at the top of an included file can't continue a clip of the
        // file that includes it.
        ClipDraft? clip = null;
        foreach (var line in lines)
        {
            if (line[0] == "plus" || line[0].StartsWith('@') || line[0].Contains('.'))
            {
                (clip ?? throw line.Mistake($"'{line[0]}' belongs below an 'anim' line")).Lines.Add(line);
            }
            else if (line[0] is "anim" or "move")
            {
                clip = _clips.Add(line);
            }
            else
            {
                clip = null;
                ReadStatement(line);
            }
        }
    }

    /// <summary>Reads the rig file that a line names, as if its lines were written in place of that one.</summary>
    public void TakeFrom(SourceLine line)
    {
        var name = line[1];
        if (!_filesBeingRead.Add(name))
            throw line.Mistake($"'{name}' includes itself");

        Read(LinesOf(files, name) ?? throw line.Unknown("rig", name, Rig.Names(files)));
        // Only the chain of open includes is remembered, so a file may be included twice in a row,
        // but not from within itself.
        _filesBeingRead.Remove(name);
    }

    public Rig Finish()
    {
        // Must run before the bones are copied, because MovedBone may still add some.
        var clips = _clips.Finish(MovedBone);
        return new Rig([.. _bones], _order, _orderBehind ?? _order, _shadow, clips);
    }

    static List<SourceLine>? LinesOf(ContentFiles files, string name) =>
        files.Shared(Rig.Folder + name + Rig.Ending, static (files, path) => files.Read(path) is { } text ? SourceLine.Split(path, text) : null);

    void ReadStatement(SourceLine line)
    {
        switch (line[0])
        {
            case "from": TakeFrom(line); break;
            case "bone": ReadBone(line); break;
            // Names become indexes at once, so the bones must be written above this line. A later
            // line replaces the whole order.
            case "order": _order = BonesIn(line); break;
            case "behind": _orderBehind = BonesIn(line); break;
            case "shadow": _shadow = line.Float(1); break;
            case "twins": _clips.AddTwins(line); break;
            case "prefix": _clips.AddPrefixes(line); break;
            case "rename": _clips.Rename(line); break;
            default: readOther(line); break;
        }
    }

    void ReadBone(SourceLine line)
    {
        var isHidden = line.Words[^1] == "hidden";
        // Without an angle there are 5 words, or 6 with "hidden" at the end; one more means that
        // word 5 is the angle.
        var angle = line.Count > (isHidden ? 6 : 5) ? line.Float(5) : 0;
        var bone = new RigBone(line[1], line[2] == "-" ? -1 : BoneNamed(line, line[2]), new Vector2(line.Float(3), line.Float(4)), angle, isHidden);
        var earlier = _bones.FindIndex(it => it.Name == bone.Name);
        if (earlier < 0)
            _bones.Add(bone);
        else
            _bones[earlier] = bone.Parent < earlier ? bone : throw line.Mistake($"'{line[2]}' must be written before its child '{bone.Name}'");
        _hasBoneLines = true;
    }

    int[] BonesIn(SourceLine line) => [.. line.Words.Skip(1).Select(name => BoneNamed(line, name))];

    int BoneNamed(SourceLine line, string name) => _bones.FindIndex(bone => bone.Name == name) is var index and >= 0
        ? index
        : throw line.Unknown("bone", name, _bones.Select(bone => bone.Name));

    /// <summary>The bone that a line of a clip moves. A file without bones is for moving objects: there, every name in a clip makes a bone.</summary>
    int MovedBone(SourceLine line)
    {
        // Cuts at the last dot, so a bone's name may contain dots itself: "a.b.x" moves "a.b".
        var name = line[0][..line[0].LastIndexOf('.')];
        if (!_hasBoneLines && !_bones.Exists(bone => bone.Name == name))
            _bones.Add(new RigBone(name, -1, Vector2.Zero, 0, false));
        return BoneNamed(line, name);
    }
}
