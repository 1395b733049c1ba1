namespace Runtime;

/// <summary>A clip as a file describes it: <c>anim NAME [like OTHER] [SECONDS] [loop] [behind]</c> and the lines below that.</summary>
/// <param name="earlier">The clip of the same name that this one replaces; null if there is none.</param>
sealed class ClipDraft(SourceLine head, ClipDraft? earlier)
{
    /// <summary>What files call the event of a blow. In a finished clip, it is named after the clip, or as a <c>rename</c> line says.</summary>
    public const string Hit = "hit";

    public SourceLine Head => head;
    public ClipDraft? Earlier => earlier;
    public string Name => head[1];
    public List<SourceLine> Lines { get; } = [];

    /// <summary>False for a <c>move</c>, on which other clips are based, but which can't be played itself.</summary>
    public bool IsPlayable => head[0] == "anim";

    /// <summary>Lays a second clip on top of the first, where it repeats. If either shows the figure from behind, so does the result.</summary>
    public static RigClip Plus(RigClip clip, RigClip layer) => clip with
    {
        Curves = [.. clip.Curves, .. layer.Curves.Select(curve => curve.Period > 0 ? curve : curve with { Period = layer.Length })],
        IsBehind = clip.IsBehind || layer.IsBehind,
    };

    public RigClip Finish(Func<SourceLine, string, RigClip> clipNamed, Func<SourceLine, int> boneOf)
    {
        var clip = head[2] == "like" ? WithOptions(clipNamed(head, head[3]), head.Words[4..]) : WithOptions(RigClip.Missing(Name), head.Words[2..]);
        if (clip.Length <= 0)
            throw head.Mistake($"'{Name}' needs a length above 0");

        var own = Lines.Where(line => line[0] != "plus" && line[0][0] != '@').SelectMany(line => BoneCurve.Read(line, boneOf(line), clip.Length)).ToList();
        var kept = clip.Curves.Where(curve => !own.Exists(it => it.Bone == curve.Bone && it.Channel == curve.Channel));
        clip = clip with { Name = Name, Curves = [.. own, .. kept] };
        foreach (var line in Lines.Where(line => line[0] == "plus"))
            clip = Plus(clip, clipNamed(line, line[1]));
        return WithOwnEvents(clip);
    }

    RigClip WithOptions(RigClip clip, string[] options) => options.Aggregate(clip, (clip, option) => option switch
    {
        "loop" => clip with { Loops = true },
        "behind" => clip with { IsBehind = true },
        _ => Lasting(clip, head.Float(option)),
    });

    static RigClip Lasting(RigClip clip, float seconds)
    {
        var factor = clip.Length > 0 ? seconds / clip.Length : 1;
        return clip with
        {
            Length = seconds,
            Curves = [.. clip.Curves.Select(curve => curve.Stretched(factor))],
            Events = [.. clip.Events.Select(it => it with { Time = Math.Min(seconds, it.Time * factor) })],
            Hits = [.. clip.Hits.Select(time => Math.Min(seconds, time * factor))],
        };
    }

    RigClip WithOwnEvents(RigClip clip)
    {
        var events = Lines.Where(line => line[0][0] == '@').SelectMany(line => TimesIn(line, clip).Select(time => new ClipEvent(line[0][1..], time))).ToList();
        var hits = events.Where(it => it.Name == Hit).Select(it => it.Time).ToArray();
        return events.Count == 0 ? clip : clip with { Events = events, Hits = hits.Length > 0 ? hits : clip.Hits };
    }

    static float[] TimesIn(SourceLine line, RigClip clip)
    {
        var times = line.Count > 1 ? [.. line.Words.Skip(1).Select(line.Float)] : clip.Hits;
        return times.Length > 0 && times.All(time => time >= 0 && time <= clip.Length)
            ? times
            : throw line.Mistake($"'{line[0]}' needs a time between 0 and {clip.Length} s");
    }
}
